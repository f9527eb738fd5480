#include "pomoc.h"

#include "engine/okno.h"
#include "forms/vat7/vat7.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>

class OknoVat7 : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void otwieranie() {
        CzysteSrodowisko srodowisko;
        QDir().mkpath(host().KatalogDanych);
        ustawOkresKsiegowy(2020, 5);
        QVERIFY(URUCHOMVAT7());
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7 - maj");
        pokazOkres(vat7v20(), 6);
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7 - czerwiec");
        ZAMKNIJFORMULARZJAKJEST();
    }
};

static const Rejestracja<OknoVat7> testy("okno");
#include "okno.moc"
