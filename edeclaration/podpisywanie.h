// Signing a declaration of the register.
#pragma once

#include "host/tabela.h"

// Signs as the company's settings say, or lets the user choose how. A signed declaration can then be sent at
// once; one of many (`wiele`) is.
void OknoPodpisu(qint64 rekord, bool wiele = false);

// "qualified" signs with a certificate, "pureExternal" in another program.
void podpiszPodpisem(qint64 rekord, const QString &rodzaj = "qualified");

// What both ways of signing share: whether the declaration may still be signed (it may ask the user), and
// keeping the signed document.
bool moznaPodpisac(const Tabela &wpis, const QString &tytulPytania = {});
bool zachowajPodpis(qint64 rekord, int widzianyStan, const QByteArray &podpisany, int rodzaj);

// A collective declaration is signed and sent as a ZIP archive in Base64, one unbroken line; empty, with a
// message, when it can't be made.
QByteArray zamienNaSpakowanyZipemBase64(const QString &xml);
