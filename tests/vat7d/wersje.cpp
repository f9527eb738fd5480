#include "pomoc.h"

#include "engine/okno.h"
#include "host/tekst.h"
#include "host/zmienne.h"
#include "vat7d/strony.h"

#include <QDir>

class WersjeVat7D : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // Where the third quarter keeps its positions: the edges of every run. Year files depend on these
    // numbers.
    void miejsca_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("miejsca");
        QTest::newRow("8") << 8
                           << "1=401 4=402 7=405 8=408 9=412 9.2=413 10=427 42=459 2=460 43=461 67=485 "
                              "75=493 76=494 78=496 80=497 81=498";
    }
    void miejsca() {
        QFETCH(int, wersja);
        QFETCH(QString, miejsca);
        CzysteSrodowisko srodowisko;
        sprawdzMiejsca(vat7d(wersja), miejsca);
    }

    void przeniesienie() {
        CzysteSrodowisko srodowisko;
        const auto kwartal = [](int rok, int ktory, const QString &kwota, const QString &nip = "123") {
            const WersjaDeklaracji &wersja = wersjaVat7D(rok, ktory);
            ustawOkresKsiegowy(rok, 1);
            QDir().mkpath(host().KatalogDanych);
            Wartosci wartosci = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
            wartosci[poczatekBloku(wersja, ktory) + 1] = nip;
            wartosci[poczatekBloku(wersja, ktory) + wersja.naNastepny] = kwota;
            QVERIFY(wersja.plik.zapisz(wartosci));
        };
        const auto przeniesiona = [](int rok, int doKwartalu) {
            ustawOkresKsiegowy(rok, 1);
            return kwotaPrzeniesieniaVat7D(doKwartalu);
        };
        kwartal(2018, 4, " 40 ");
        kwartal(2019, 1, "10");
        kwartal(2019, 2, "20", "!");
        QCOMPARE(przeniesiona(2019, 0), "40");
        QCOMPARE(przeniesiona(2019, 2), "10"); // the marked quarter was filed in another way
        QCOMPARE(przeniesiona(2019, 3), "");   // the third stands empty, and that is its answer
        QCOMPARE(przeniesiona(2018, 0), "");   // no year before
    }

    // The real window: quarters keep to themselves, and the toolbar's period picker changes them.
    void okno() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2020, 8);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7D());
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7D - kwartał 3");
        zmienne().FMapa->P(20, QString("500"));
        przelicz(vat7dv8());
        zmienne().PrzeczytajForm(4, 0);
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7D - kwartał 4");
        QCOMPARE(zmienne().FMapa->T(20), "");
        zmienne().PrzeczytajForm(3, 0);
        QCOMPARE(zmienne().FMapa->T(57), "500");
        ZAMKNIJFORMULARZJAKJEST();
    }
};

static const Rejestracja<WersjeVat7D> testy("wersje");
#include "wersje.moc"
