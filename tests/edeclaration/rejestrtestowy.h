// An empty register of e-declarations in a company folder of its own.
#pragma once

#include "pomoc.h"

#include "edeclaration/rejestr.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QSqlQuery>

// The base class prepares the environment first; the constructor then creates the tables in the
// data folder it has set, so records can be added at once.
class RejestrTestowy : public CzysteSrodowisko {
public:
    RejestrTestowy() { QCOMPARE(uaktualnijStrukture(host().KatalogDanych), ""); }
    // Runs SQL on the same database, for what the program's own functions do not offer, such as a
    // trigger that makes a write fail.
    void polecenie(const QString &sql) {
        QSqlQuery q(bazaRoku(host().KatalogDanych));
        QVERIFY2(q.exec(sql), qPrintable(sql));
    }

    // A new record with these fields over the usual ones.
    qint64 dodaj(const QVariantMap &pola) {
        QVariantMap wszystkie = polaNowejDeklaracji();
        // Each insert overwrites equal keys, so the caller's fields win over these, and these over
        // the defaults of a new declaration.
        wszystkie.insert({{"TYP", "VAT-7"}, {"NAZWA", "VAT-7 (20) 2020-03"}, {"XML_EDEK", "<Deklaracja/>"}});
        wszystkie.insert(pola);
        return Tabela::otworz("EDEK")->dodaj(wszystkie);
    }
    qint64 dodajPodpisana(const QVariantMap &pola = {}) {
        // The same order holds here: a caller who passes STATUS Wyslana gets a sent record that
        // keeps the sample signature.
        QVariantMap podpisana{
            {"STATUS", Stan::Podpisana}, {"SIG_TYPE", RodzajPodpisu::Certyfikat}, {"XML_SIG", "UEs="}};
        podpisana.insert(pola);
        return dodaj(podpisana);
    }
    QVariant pole(qint64 rekord, const QString &nazwa) const {
        const auto wpis = wpisRejestru(rekord);
        // The text makes a comparison with a record that is not there fail readably.
        return wpis ? wpis->pole(nazwa) : QVariant("nie ma wpisu");
    }
    int stan(qint64 rekord) const { return pole(rekord, "STATUS").toInt(); }
};
