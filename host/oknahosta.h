// Windows of the host application that the module opens by name: the owner's data, the company's, checks of
// clients.
#pragma once

#include "host/wspolne.h"

namespace OknaHosta {
// A window waits until the user has closed it. The argument is for whatever the window needs to know.
void dodaj(const QString &nazwa, std::function<void(const QVariant &)> okno);
bool otworz(const QString &nazwa, const QVariant &argument = {}); // false when the host has no such window
} // namespace OknaHosta
