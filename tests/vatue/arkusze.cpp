// Sheets of a VAT-UE: rows typed on them, and where the year keeps them.
#include "engine/okno.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/zmienne.h"
#include "pomoc.h"

#include <QDir>

// Types rows on two sheets of one month and checks that each lands in its own slots of FormData
// and comes back from there. The fields on the screen are shared: pokazArkusz() fills the same
// ones from another sheet, counted from 0, so a value left over from the sheet before would show.
class ArkuszeVatUE : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void typedRowsStayOnTheirSheet();
};

static void wpisz(int strona, int pole, const QString &tekst) {
    Formularz &f = *zmienne().F[strona];
    f.p(pole, tekst);
    f.Zmiana(strona, pole, nullptr);
}

void ArkuszeVatUE::typedRowsStayOnTheirSheet() {
    CzysteSrodowisko srodowisko;
    ustawOkresKsiegowy(2021, 3);
    QVERIFY(QDir().mkpath(host().KatalogDanych));
    QVERIFY(otworzZestawienie(vatUE5()));
    QCOMPARE(zmienne().F[1]->Pole[2].tresc, QString("03"));
    wpisz(1, 5, "3");
    wpisz(1, 16, "DE");
    pokazArkusz(vatUE5(), 1);
    QCOMPARE(zmienne().F[1]->Pole[4].tresc, QString("02"));
    QCOMPARE(zmienne().F[1]->Pole[5].tresc, QString("03"));
    QCOMPARE(zmienne().F[1]->Pole[16].tresc, QString());
    wpisz(1, 16, "CZ");
    wpisz(2, 65, "SK");
    // March begins at 11000; a sheet of deliveries takes 48 slots, one of the call-off stock 24.
    QCOMPARE(zmienne().FormData[11000], QString("DE"));
    QCOMPARE(zmienne().FormData[11048], QString("CZ"));
    QCOMPARE(zmienne().FormData[14024], QString("SK"));
    // Only sheets 0 and 1 hold rows, so a request for 7 ends at 2, the first empty one.
    pokazArkusz(vatUE5(), 7);
    QCOMPARE(zmienne().VatUEForm, 2);
    pokazArkusz(vatUE5(), 0);
    QCOMPARE(zmienne().F[1]->Pole[16].tresc, QString("DE"));
    QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    // The last argument opens the second sheet, now from what closing saved.
    QVERIFY(otworzZestawienie(vatUE5(), {}, false, 1));
    QCOMPARE(zmienne().F[1]->Pole[16].tresc, QString("CZ"));
    QVERIFY(ZAMKNIJFORMULARZJAKJEST());
}

static const Rejestracja<ArkuszeVatUE> test("arkusze");
#include "arkusze.moc"
