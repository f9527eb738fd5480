// The functions by which a host reads and writes a VAT-UE's year: where they look for a row, and what an
// update of the host leaves there.
#include "pomoc.h"

#include "engine/okno.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/zmienne.h"

#include <QDir>

class NazwyVatUE : public QObject {
    Q_OBJECT

    static QVariant wywolaj(const QString &nazwa, QVariantList argumenty) {
        return Eksporty::wywolaj(nazwa, argumenty);
    }

private Q_SLOTS:
    void miejsca() {
        CzysteSrodowisko srodowisko;
        zmienne().VatUEDodatkoweZalaczniki = true;
        const std::tuple<const char *, QVariantList, int> wiersze[] = {
            {"VATUEV5OBLICZWP", {"N", 1, 1, 1, 4}, 2048},
            {"VATUEV5OBLICZWP", {"U", 2, 0, 12, 3}, 8033},
            {"VATUEV5OBLICZWP", {"C", 12, 19, 6, 4}, 59476},
            {"VATUEV5OBLICZWP", {"X", 1, 0, 1, 4}, 1000},
            {"VATUEV4OBLICZWP", {3, 12, 0, 1, 3}, 36000},
            {"VATUEV3OBLICZWP", {2, 3, 2, 1, 4}, 19764},
            {"VATUEV3OBLICZWP", {3, 12, 5, 54, 3}, 43073},
            {"VATUEV3OBLICZWP", {3, 12, 15, 54, 3}, 126087},
            {"VATUEKV5OBLICZWP", {"U", 2, 1, 3, 6}, 8048},
            {"VATUEKV5OBLICZWP", {"C", 12, 19, 3, 8}, 59472},
            {"VATUEKV3OBLICZWP", {true, 3}, 400},
            {"VATUEKV4OBLICZWP", {false, 3, 2}, 5200},
        };
        for (const auto &[nazwa, argumenty, miejsce] : wiersze)
            QCOMPARE(QString(nazwa) + ' ' + wywolaj(nazwa, argumenty).toString(),
                     QString("%1 %2").arg(nazwa).arg(miejsce));
    }

    void aktualizacjaHosta() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2021, 3);
        QVERIFY(QDir().mkpath(host().KatalogDanych));
        QVERIFY(wywolaj("URUCHOMVATUEV5", {QVariant(), 3}).toBool());
        // The second client comes again; the lists have room for one more than there are.
        QVariantList kraje{"DE", "CZ", "  "}, numery{"1", "2", " "}, kwoty{100.4, 5, 0};
        QVariantList dodaj{kraje, numery, kwoty, 3, -1239.4, "CZ", "2"};
        QCOMPARE(wywolaj("VATUEDODAJWIERSZ", dodaj).toInt(), 3);
        wywolaj("VATUEV5AKTUALIZUJWIERSZE",
                {"D", 3, kraje, numery, QVariantList{100.4, -1234.4, 0}, QVariantList{false, true, false}});
        QCOMPARE(wierszeZRoku(vatUE5(), vatUE5().sekcje[0], 3, 1)[1], QStringList({"CZ", "2", "-1234", "1"}));
        QCOMPARE(wierszeZRoku(vatUE5(), vatUE5().sekcje[0], 3, 1)[2], QStringList({"", "", "0", "0"}));

        // One client more than there are rows: the message names the section as it is printed.
        const Odpowiedzi odpowiedzi;
        wywolaj("VATUEV5AKTUALIZUJWIERSZE",
                {"N", 4, QVariantList(241, "DE"), QVariantList(241, "1"), QVariantList(241, 1)});
        QVERIFY(odpowiedzi.teksty.value(0).endsWith("W części D pominięto ostatnich: 1."));

        // A row of a later sheet onto the page, and the month's own values behind it.
        zmienne().FormData[11048 + 4] = " FR ";
        const QVariant strona = QVariant::fromValue(zmienne().F[1].get());
        wywolaj("VATUEV5PRZECZYTAJWIERSZE", {"D", 3, 1, 2, 1, strona, 20, 4});
        QCOMPARE(zmienne().F[1]->Pole[20].tresc, "FR");
        wywolaj("VATUEV5ZAPISZDANADODATKOWA", {3, 5, "REF"});
        wywolaj("VATUEV5PRZECZYTAJDANEDODATKOWE", {3, 5, 1, strona, 84});
        QCOMPARE(zmienne().F[1]->Pole[84].tresc, "REF");
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }
};

static const Rejestracja<NazwyVatUE> testy("nazwy");
#include "nazwy.moc"
