/*
 * Checks which element of the stored year arrays belongs to a value, person and month. One test
 * gathers the places that a form describes, writes a different text to each and then reads them
 * all back, so that two values sharing an element are noticed. The other fixes single indices: it
 * fills an array element directly and expects the matching MiejsceRoku to read it.
 */
#include "forms/pit5/opis.h"
#include "pomoc.h"

// Where the year files keep the values: files written once must be read for ever.
class TestOpisu : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // Every place of a form belongs to one value: each is written with a text of its own, and all are found
    // again.
    void kazdaWartoscMaSwojeMiejsce() {
        for (const OpisPit5 *opis : formularzePit5()) {
            const CzysteSrodowisko srodowisko;
            ZmienneFormularza &z = zmienne();
            z.Pit5Wspolnik = 2;
            std::vector<MiejsceRoku> miejsca;
            const auto dodaj = [&](const MiejsceRoku &m, int ile) {
                // A place whose tablica is null adds nothing, as there is no array to write to.
                for (int i = 0; i < ile && m.tablica; ++i)
                    miejsca.push_back(m[i]);
            };
            for (const auto &pole : opis->zapis)
                dodaj(pole.miejsce, pole.ile);
            for (const auto &pole : opis->sumowane) {
                dodaj(pole.kwota, 1);
                dodaj(pole.notka, 1);
            }
            // Four pages more than the form's own bring in the rows of two copies of the
            // attachment.
            const int stron = opis->edycja == 2012 ? 2 : int(opis->strony.size()) + 4;
            for (const auto &wiersze : {opis->dzialalnosci(stron), opis->najem(stron), opis->zwolnione})
                for (const WierszPit5 &w : wiersze) {
                    dodaj(w.dane, w.opisujace);
                    // Share, revenue and costs are in each row; dalsze counts the amounts after
                    // them.
                    dodaj(w.skladniki, 3 + w.dalsze);
                }
            if (opis->edycja == 2012)
                for (int wiersz = 1; wiersz <= wierszyProstego; ++wiersz)
                    for (int pole = 1; pole <= polWierszaProstego; ++pole)
                        dodaj(miejsceProstego(wiersz, pole), 1);
            // Everything is written before anything is read: were places 7 and 9 one element, 1.9
            // would replace 1.7 and the comparison of 1.7 would fail. January and December
            // together also catch a value whose last month runs into its neighbour's first.
            for (int miesiac : {1, 12})
                for (size_t i = 0; i < miejsca.size(); ++i)
                    miejsca[i].zapisz(miesiac, QString("%1.%2").arg(miesiac).arg(i));
            for (int miesiac : {1, 12})
                for (size_t i = 0; i < miejsca.size(); ++i)
                    QCOMPARE(miejsca[i].tekst(miesiac), QString("%1.%2").arg(miesiac).arg(i));
        }
    }

    void miejsca_data() {
        QTest::addColumn<int>("osoba");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<MiejsceRoku>("miejsce");
        QTest::addColumn<int>("indeks");
        const OpisPit5 &p = formularzPit5(), &l = formularzPit5L();
        QTest::newRow("NIP pierwszej firmy") << 3 << 5 << p.dzialalnosci(6)[0].dane << 2262;
        QTest::newRow("jej przychód") << 3 << 5 << p.dzialalnosci(6)[0].skladniki[1] << 1564;
        QTest::newRow("druga kopia załącznika") << 2 << 3 << p.daneZalacznika(7, 1) << 1441;
        QTest::newRow("najem w niej") << 2 << 3 << p.najem(8)[8].dane << 1467;
        QTest::newRow("strona 6 należy do pierwszej") << 1 << 1 << p.daneZalacznika(6, 23) << 23;
        QTest::newRow("a w PIT-5L do drugiej") << 1 << 1 << l.daneZalacznika(6, 1) << 41;
        QTest::newRow("NIP w PIT-5L") << 1 << 12 << l.dzialalnosci(5)[1].dane << 687;
        QTest::newRow("udział w PIT-5L") << 1 << 12 << l.dzialalnosci(5)[1].skladniki << 560;
        QTest::newRow("uproszczony") << 2 << 3 << prostyPit5().miejsce(1, 17) << 4217;
        QTest::newRow("znak najmu") << 2 << 3 << miejsceProstego(2, 5) << 4481;
    }
    void miejsca() {
        const CzysteSrodowisko srodowisko;
        QFETCH(int, osoba);
        QFETCH(int, miesiac);
        QFETCH(MiejsceRoku, miejsce);
        QFETCH(int, indeks);
        // The places were built in miejsca_data, before the person is set here, so tekst has to
        // work the person into the index when it is called.
        zmienne().Pit5Wspolnik = osoba;
        (zmienne().*miejsce.tablica)[indeks] = "tu";
        QCOMPARE(miejsce.tekst(miesiac), "tu");
    }
};

static const Rejestracja<TestOpisu> rejestracja("opis");
#include "opis.moc"
