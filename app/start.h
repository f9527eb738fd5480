// The program's folders and its company: the first start makes the sample company in the user's own data
// folder.
#pragma once

#include <QString>

// Sets the host's variables and opens the books. False, after a message, when the company could not be
// prepared. Without a folder the program's data are where the desktop keeps them.
bool otworzProgram(const QString &folder = {});

// Opens the books of a month, and the next start opens them again.
void przejdzDoOkresu(int rok, int miesiac);
