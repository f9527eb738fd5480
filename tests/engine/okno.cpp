/*
 * Opens forms with otworzFormularz() from short descriptions and follows them until they are
 * closed or replaced: what is saved, which messages appear, which buttons the toolbar shows.
 * Saving is a callback in the description, so a test can count the calls or make them fail.
 * Several tests also call exported functions by name with a list of QVariant arguments, as the
 * host does, and expect wrong arguments to end in an exception.
 */
#include "probnastrona.h"

#include "engine/rodzaje.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QPushButton>

// The form window from its opening to its end.
class Okno : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    // The same page layout serves whatever kind is asked for, so differences between toolbars come
    // from the kind, the edition and the company.
    static OpisFormularza opis(int rodzaj, double edycja = 2019) {
        return {.rodzaj = rodzaj, .edycja = edycja, .tytul = "Próba", .strony = {{"ORDZU-3-1", "1"}}};
    }
    // Captions of the toolbar from left to right.
    static QString przyciski() {
        // The map sorts by x, since findChildren() gives no order from left to right. Hidden
        // buttons are left out.
        std::map<int, QString> podpisy;
        for (const auto *p : zmienne().oOknoFormularza->drawingarea->findChildren<PrzyciskZIkona *>())
            if (p->isVisible())
                podpisy[p->x()] = p->text();
        QStringList wKolejnosci;
        for (const auto &[x, podpis] : podpisy)
            wKolejnosci << podpis;
        return wKolejnosci.join(' ');
    }

private Q_SLOTS:
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }
    // Runs after a failed test too, so a form may still be open; it has to be closed before its
    // environment goes.
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        srodowisko.reset();
    }

    // The host may keep a page when its form has closed, and have something drawn on it.
    void stronaZamknietego() {
        QVERIFY(otworzFormularz(opis(Rodzaj::Vat8)));
        // A copy of the pointer, which keeps the page alive when the form gives up its own.
        const std::shared_ptr<Formularz> strona = zmienne().F[1];
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        strona->x = strona->y = 0;
        const auto narysowana = [&](const char *nazwa) {
            QVariantList argumenty{QVariant::fromValue(strona.get())};
            Eksporty::wywolaj(nazwa, argumenty);
            // copy() detaches the picture from the page, so the other drawing can't change the one
            // already taken.
            return strona->oPSForm->obraz().copy();
        };
        // If nothing were drawn the two pictures would be equal, so a difference proves that
        // drawing still works.
        QVERIFY(narysowana("RYSUJORDZUV3") != narysowana("RYSUJVATZZV5"));
    }

    // An object of the wrong class among the arguments is refused. The second call differs only in
    // the sixth argument, which shows that it was the cause.
    void zakladkaZamiastGrupy() {
        QVERIFY(otworzFormularz(opis(Rodzaj::Vat8)));
        const QVariant zakladka = QVariant::fromValue(zmienne().ZFormularz->zakladka(1));
        QVariantList argumenty{5, 2100, 2950, 800, 1123, zakladka, zakladka};
        QVERIFY_THROWS_EXCEPTION(std::invalid_argument, Eksporty::wywolaj("FORMULARZ", argumenty));
        argumenty[5] = QVariant::fromValue(zmienne().ZFormularz.data());
        QVERIFY(Eksporty::wywolaj("FORMULARZ", argumenty).isValid());
    }

    // Nor need it have been on the screen yet.
    void stronaNiepokazana() {
        QVERIFY(otworzFormularz(opis(Rodzaj::Vat8)));
        // Tries a page just made by the export and one belonging to the open form. The list is
        // made on the heap because the call wants one it can write to, which a plain temporary is
        // not.
        for (const QVariant &strona :
             {Eksporty::wywolaj("FORMULARZ",
                                *std::make_unique<QVariantList>(QVariantList{5, 2100, 2950, 800, 1123})),
              QVariant::fromValue(zmienne().F[1])}) {
            // There is nothing to compare: an exception from either call would fail the test.
            QVariantList numer{strona, "PIT-5", 14, 1, 4}, blok{strona, 2000, 1};
            Eksporty::wywolaj("NUMERSTRONY", numer);
            Eksporty::wywolaj("FORMULARZWYSWIETLNIPPESEL", blok);
        }
    }

    // A damaged page is told before the open form gives way; one that may be attached later counts too.
    void zlyUklad() {
        QDir(srodowisko->folder.path()).mkdir("uklady");
        host().KatalogRdzenia = srodowisko->folder.path();
        for (const auto &[nazwa, wiersz] :
             {std::pair("DOBRY", "pola\n  1. Nazwa = tekst"), std::pair("ZLY", "kwota bez pola")})
            QVERIFY(zapiszPlik(srodowisko->folder.path() + "/uklady/" + nazwa + ".txt",
                               QByteArray("formularz X (1) 1/1\n") + wiersz));
        OpisFormularza dobry{.rodzaj = Rodzaj::Vat8, .tytul = "Próba", .strony = {{"DOBRY", "1"}}};
        QVERIFY(otworzFormularz(dobry));
        const QPointer<OknoFormularza> otwarte = zmienne().oOknoFormularza;
        // One description shows the damaged page at once, the other merely names it among layouts
        // for later.
        OpisFormularza zly = dobry, pozniejZly = dobry;
        zly.strony.push_back({"ZLY", "2"});
        pozniejZly.inneUklady = {"ZLY"};
        for (const OpisFormularza &ten : {zly, pozniejZly}) {
            // Made anew in each pass, so value(0) is the first message of this attempt.
            Odpowiedzi odpowiedzi;
            QVERIFY(!otworzFormularz(ten));
            QVERIFY(odpowiedzi.teksty.value(0).contains("ZLY.txt:2"));
            // The pointer turns null if the window is destroyed, so this tells the old window kept
            // from one opened in its place.
            QVERIFY(otwarte && otwarte->isVisible());
        }
    }

    void pustyMowiJakGoWypelnic() {
        QVERIFY(otworzFormularz(opis(Rodzaj::Vat8)));
        // Searches again at each call, because what is visible changes between the two.
        const auto mowi = [] {
            const auto napisy = zmienne().oOknoFormularza->findChildren<QLabel *>();
            return std::ranges::any_of(napisy, [](const QLabel *napis) {
                return napis->isVisible() && napis->text().contains("Aktualizuj");
            });
        };
        QVERIFY(mowi());
        zmienne().F[1]->Pole[1].tresc = "9994395630";
        // The text was set past the form, so the page has to be shown again before the hint can
        // go.
        POKAZ(*zmienne().F[1], zmienne().ZFormularz, zmienne().ZFormularz->zakladka(1), true);
        QVERIFY(!mowi());
    }

    // Whoever presses Enter at one message after another doesn't lose what couldn't be saved.
    void nieudanyZapis() {
        bool zapisany = false;
        OpisFormularza ten = opis(Rodzaj::Vat8);
        // Captures the flag by reference, so the outcome can be switched while the form is open.
        ten.zapisz = [&] { return zapisany; };
        QVERIFY(otworzFormularz(ten));
        {
            PrawdziweKomunikaty komunikaty;
            QVERIFY(!ZAMKNIJFORMULARZJAKJEST());
            QVERIFY(komunikaty.teksty.value(0).contains("nie został zapisany"));
        }
        // With saving possible again the form does close, and cleanup() finds nothing left to
        // save.
        zapisany = true;
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }

    void pasek_data() {
        QTest::addColumn<int>("rodzaj");
        QTest::addColumn<double>("edycja");
        QTest::addColumn<int>("wspolnicy"); // 0: no company is open
        QTest::addColumn<QString>("edytowany");
        QTest::addColumn<QString>("podglad");
        const auto wiersz = [](const char *nazwa, int rodzaj, double edycja, int wspolnicy,
                               const QString &edytowany, const QString &podglad) {
            QTest::newRow(nazwa) << rodzaj << edycja << wspolnicy << edytowany << podglad;
        };
        wiersz("VAT-7", Rodzaj::Vat7, 2019.1, 1, "Okres Aktualizuj Drukuj Przelew Załączniki E-Deklaracje",
               "Drukuj Załączniki");
        // The same kind as above; the earlier edition alone takes the attachments button away, in
        // the preview too.
        wiersz("VAT-7 before it had attachments", Rodzaj::Vat7, 2012, 1,
               "Okres Aktualizuj Drukuj Przelew E-Deklaracje", "Drukuj");
        wiersz("VAT-7D", Rodzaj::Vat7D, 2016, 1, "Kwartał Aktualizuj Drukuj Przelew Załączniki E-Deklaracje",
               "Drukuj Załączniki");
        wiersz("VAT-ZD", Rodzaj::VatZD, 2018, 1, "Miesiąc Aktualizuj Drukuj", "Drukuj");
        wiersz("VAT-UE/C", Rodzaj::VatUEC, 3, 1, "Miesiąc Aktualizuj Drukuj Załączniki E-Deklaracje",
               "Drukuj Załączniki");
        // A single owner gets ZUS and no choice of partner. With two partners it is the other way
        // round, and having no company open counts like having several.
        wiersz("PIT-5 of the only owner", Rodzaj::Pit5, 2007, 1,
               "Miesiąc Aktualizuj Obliczenia Drukuj Przelew ZUS Zaliczki", "Drukuj ZUS Zaliczki");
        wiersz("PIT-5 of partners", Rodzaj::Pit5, 2007, 2,
               "Miesiąc Wspólnik Aktualizuj Obliczenia Drukuj Przelew Zaliczki", "Drukuj Zaliczki");
        wiersz("PIT-5 without a company", Rodzaj::Pit5, 2007, 0,
               "Miesiąc Wspólnik Aktualizuj Obliczenia Drukuj Przelew Zaliczki", "Drukuj Zaliczki");
    }
    void pasek() {
        QFETCH(int, rodzaj);
        QFETCH(double, edycja);
        QFETCH(int, wspolnicy);
        // With 0 the company is left unset, which is not the same as a company with no partners.
        if (wspolnicy)
            host().oFirma = ZmienneHosta::Firma{wspolnicy};
        OpisFormularza ten = opis(rodzaj, edycja);
        ten.wspolnicy = rodzaj == Rodzaj::Pit5;
        QVERIFY(otworzFormularz(ten));
        QTEST(przyciski(), "edytowany");
        // Opens the same description again for viewing, which first has to close the one being
        // edited.
        QVERIFY(otworzFormularz(ten, true));
        QTEST(przyciski(), "podglad");
    }

    // Another form takes the place of the open one, which is saved; when that fails, nothing is lost unless
    // the user says so.
    void innyFormularz() {
        int zapisy = 0;
        bool udane = true;
        OpisFormularza pierwszy = opis(Rodzaj::Vat7);
        // Counts failed attempts as well, as the counter goes up before the result is given.
        pierwszy.zapisz = [&] {
            ++zapisy;
            return udane;
        };
        QVERIFY(otworzFormularz(pierwszy));
        QVERIFY(otworzFormularz(opis(Rodzaj::Vat8)));
        QCOMPARE(zapisy, 1);
        QCOMPARE(zmienne().FormWersja, int(Rodzaj::Vat8));

        QVERIFY(otworzFormularz(pierwszy));
        // Something to lose: the text must still be there after the refused change of form.
        zmienne().F[1]->Pole[11].tresc = "dopisane";
        udane = false;
        {
            // Answers no to the one question asked, so the old form stays and the new one isn't
            // opened.
            Odpowiedzi nie(false);
            QVERIFY(!otworzFormularz(opis(Rodzaj::Vat8)));
            QCOMPARE(nie.teksty.size(), 1);
            QVERIFY(zmienne().oOknoFormularza->isVisible());
            QCOMPARE(zmienne().FormWersja, int(Rodzaj::Vat7));
            QCOMPARE(zmienne().F[1]->Pole[11].tresc, "dopisane");
        }
        // The host asks and ends the form by name, and gets what it asked for in its own variables.
        QVariantList wielkosc{QVariant(), 0, 0};
        // The call writes the width and height into the second and third elements of the list.
        Eksporty::wywolaj("FORMULARZUSTALWIELKOSCOKNA", wielkosc);
        QVERIFY(wielkosc[1].toInt() >= 600 && wielkosc[2].toInt() >= 400);
        udane = true;
        // Reset because the failed save above was counted too.
        zapisy = 0;
        Eksporty::wywolaj("ZAKONCZENIEFORMULARZA");
        QCOMPARE(zapisy, 1);
        QVERIFY(!zmienne().JestFormularz);
    }
};

static const Rejestracja<Okno> testy("okno");
#include "okno.moc"
