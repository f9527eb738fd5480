// The sample company files every month: each return is filled from its books, takes over what the one before
// carried forward, whatever the version, and fits the schema of its time.
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/vat7.h"
#include "host/firma.h"
#include "host/tekst.h"
#include "host/zmienne.h"

class PrzykladowaFirma : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void kazdyMiesiac() {
        CzysteSrodowisko srodowisko;
        Odpowiedzi odpowiedzi;
        host().KatalogKorzenia = sciezka(srodowisko.folder.path(), "firma");
        QVERIFY(przygotujFirme(host().KatalogKorzenia));
        // What the previous month carried forward. It starts empty, so January 2014 must take over
        // nothing.
        QString przeniesiona;
        // These are 81 months, up to September 2020. They have to run in order, because each is
        // compared with the amount left by the one before.
        for (QDate dzien(2014, 1, 1); dzien < QDate(2020, 10, 1); dzien = dzien.addMonths(1)) {
            otworzOkres(dzien.year(), dzien.month());
            const WersjaVat &wersja = wersjaVat7(dzien.year(), dzien.month());
            const QString ktora = QString("VAT-7 (%1) %2: ").arg(wersja.numer).arg(dzien.toString("yyyy-MM"));
            stronyBezOkna(wersja);
            zwiazVatZD(wersja);
            // The year file is read only after stronyBezOkna, which puts blank data in FormData
            // and would wipe what was loaded.
            wersja.plik.wczytaj(zmienne().FormData);
            QVERIFY2(aktualizujVat7(dzien.month(), false), qPrintable(ktora + odpowiedzi.teksty.join('\n')));
            // The text in ktora stands on both sides so that a failure names the version and the
            // month.
            QCOMPARE(ktora + zmienne().FMapa->T(wersja.ksiegi.przeniesiona), ktora + przeniesiona);
            przeniesiona =
                zmienne().FormData[poczatekBloku(wersja, dzien.month()) + wersja.ksiegi.naNastepny];
            // Without this check, an amount missing here and again in the next month would compare
            // as equal.
            QVERIFY2(!przeniesiona.isEmpty(), qPrintable(ktora));

            EDeklaracjaWersji e(wersja);
            e.Stworz();
            e.StworzXML();
            QVERIFY2(e.SprawdzSchemat(true) == EDeklaracja::Schemat::Zgodny, qPrintable(ktora));
        }
    }
};

static const Rejestracja<PrzykladowaFirma> testy("przykladowafirma");
#include "przykladowafirma.moc"
