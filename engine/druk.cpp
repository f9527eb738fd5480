#include "engine/druk.h"

#include "engine/rodzaje.h"
#include "host/drukarka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"

namespace {

// Paper printable wider than this (tenths of a millimetre) keeps a margin on the right and at the top.
constexpr double szerokiPapier = 2050, poszerzanie = 60;

// The colours that suit the printer; the form's own come back at the end.
class KoloryWydruku {
public:
    KoloryWydruku() {
        if (!drukarka().zUstawieniami())
            return;
        if (!drukarka().Zacieniowanie)
            ustaw(RGB(255, 255, 255), RGB(255, 255, 255), RGB(255, 255, 255), RGB(255, 255, 255));
        else if (drukarka().Mono)
            ustaw(RGB(220, 220, 220), RGB(150, 150, 150), RGB(180, 180, 180), RGB(240, 240, 240));
    }
    ~KoloryWydruku() {
        const ZmienneFormularza &z = zmienne();
        ustaw(z.FormSzaryK, z.FormCiemnyK, z.FormKolorK, z.FormKolor2K);
    }

private:
    static void ustaw(Kolor szary, Kolor ciemny, Kolor kolor, Kolor kolor2) {
        ZmienneFormularza &z = zmienne();
        z.FormSzary = szary;
        z.FormCiemny = ciemny;
        z.FormKolor = kolor;
        z.FormKolor2 = kolor2;
    }
};

QRectF obszarStron() {
    const QSizeF rozmiar = drukarka().arkusz().rozmiar();
    const double mniej = rozmiar.width() > szerokiPapier ? poszerzanie : 0;
    return {0, 0, rozmiar.width() - mniej, rozmiar.height() - mniej};
}

void drukujStrone(int strona, QRectF obszar) {
    if (const auto *formularz = zmienne().F.wez(strona))
        (*formularz)->Drukuj(drukarka().arkusz(), obszar);
}

// The next sheet of the document; sheet by sheet it is a document of its own, begun when the user has put the
// paper in.
bool nastepnyArkusz(bool odRazu, const QString &prosba) {
    if (odRazu)
        return drukarka().nowyArkusz();
    if (!drukarka().zakoncz())
        return false;
    POWIADOMIENIE(prosba);
    return drukarka().zacznij(drukarka().DwieStrony);
}

// `poczatek`: nothing is on the first sheet of paper yet.
bool drukujPojedynczo(int pierwsza, int ostatnia, bool odRazu, bool &poczatek) {
    for (int strona = pierwsza; strona <= ostatnia; ++strona) {
        if (!std::exchange(poczatek, false) &&
            !nastepnyArkusz(odRazu,
                            "Proszę umieścić prawidłowo następną stronę.\r\n\r\nKomunikat ten pojawia się, "
                            "ponieważ nie jest ustawiona opcja:\r\nKsięgowość\\Formularze\\Ogólne\\Wydruki\\"
                            "Drukuj wszystkie strony od razu"))
            return false;
        drukujStrone(strona, obszarStron());
    }
    return true;
}

bool drukujKsiazeczki(int pierwsza, int ostatnia, bool odRazu, bool &poczatek) {
    for (const auto &[lewa, prawa] : bokiKsiazeczki(pierwsza, ostatnia)) {
        if (!std::exchange(poczatek, false) &&
            !nastepnyArkusz(odRazu, "Proszę umieścić prawidłowo następną stronę"))
            return false;
        const QRectF obszar = obszarStron();
        const QSizeF strona(0.48 * obszar.width(), obszar.height());
        drukujStrone(lewa, {obszar.topLeft(), strona});
        drukujStrone(prawa, {obszar.topLeft() + QPointF(0.52 * obszar.width(), 0), strona});
    }
    return true;
}

} // namespace

std::vector<std::pair<int, int>> bokiKsiazeczki(int pierwsza, int ostatnia) {
    std::vector<std::pair<int, int>> boki;
    const auto jesliJest = [&](int strona) { return strona <= ostatnia ? strona : 0; };
    for (int strona = pierwsza; strona <= ostatnia; strona += 4) {
        boki.emplace_back(jesliJest(strona + 3), strona);
        if (strona < ostatnia)
            boki.emplace_back(strona + 1, jesliJest(strona + 2));
    }
    return boki;
}

QString USTALPROPONOWANANAZWEWYDRUKU() {
    const RodzajFormularza &rodzaj = rodzajFormularza(zmienne().FormWersja);
    return rodzaj.nazwaWydruku ? rodzaj.nazwaWydruku() : rodzaj.nazwa;
}

static bool drukujStrony(int pierwsza, int ostatnia, bool odRazu, const ArkuszeFormularza &arkusze) {
    if (pierwsza > ostatnia)
        return false;
    const bool ksiazeczki = drukarka().zUstawieniami() && drukarka().DwieStrony;
    bool gotowe = drukarka().zacznij(ksiazeczki), poczatek = true;
    for (int arkusz = 1; gotowe && arkusz <= arkusze.ile && pierwsza <= ostatnia; ++arkusz) {
        gotowe = !arkusze.pokaz || arkusze.pokaz(arkusz);
        const KoloryWydruku kolory;
        const int stron = zmienne().F.dlugosc(), od = std::max(pierwsza, 1), po = std::min(ostatnia, stron);
        if (gotowe && od <= po)
            gotowe = ksiazeczki ? drukujKsiazeczki(od, po, odRazu, poczatek)
                                : drukujPojedynczo(od, po, odRazu, poczatek);
        pierwsza -= stron;
        ostatnia -= stron;
    }
    return drukarka().zakoncz(gotowe) && gotowe;
}

bool DRUKUJFORMULARZ_SAMWYDRUK(std::optional<int> pierwsza, std::optional<int> ostatnia,
                               std::optional<bool> odRazu) {
    const int ile = zmienne().F.dlugosc();
    return drukujStrony(std::max(pierwsza.value_or(1), 1), std::min(ostatnia.value_or(ile), ile),
                        odRazu.value_or(true), {});
}

bool DRUKUJFORMULARZ(std::optional<bool> pdf, const QString &nazwa, std::optional<bool> wybor) {
    return drukujArkusze({}, pdf, nazwa, wybor);
}

bool drukujArkusze(const ArkuszeFormularza &arkusze, std::optional<bool> pdf, const QString &nazwa,
                   std::optional<bool> wybor) {
    ZmienneFormularza &z = zmienne();
    const RodzajFormularza &rodzaj = rodzajFormularza(z.FormWersja);
    QString tytul = nazwa;
    if (tytul.isEmpty()) {
        tytul = USTALPROPONOWANANAZWEWYDRUKU();
        if (rodzaj.dopisekWydruku)
            tytul += rodzaj.dopisekWydruku();
    }
    const bool doPliku = pdf.value_or(true);
    if (!wybor.value_or(true) && !(doPliku && drukarka().papier()))
        drukarka().takJakOstatnio(tytul);
    else if (!(doPliku ? drukarka().wybierzPDF(tytul)
                       : drukarka().wybierz(tytul, arkusze.ile * z.F.dlugosc())))
        return false;

    bool odRazu = true;
    if (drukarka().papier()) {
        if (!z.FormWszystkieOdRazu)
            z.FormWszystkieOdRazu =
                PYTANIE("Czy wydrukować wszystkie od razu? (\"Nie\" oznacza pytanie przed "
                        "rozpoczęciem drukowania następnej strony)");
        odRazu = *z.FormWszystkieOdRazu;
    }
    const int ostatnia = rodzaj.ostatniaStrona ? rodzaj.ostatniaStrona() : arkusze.ile * z.F.dlugosc();
    if (!odRazu && drukarka().LiczbaKopii > 1) {
        POWIADOMIENIE("Została wybrana opcja druku każdej strony osobno.\r\n\r\nProgram wydrukuje jeden "
                      "egzemplarz formularza.");
        drukarka().LiczbaKopii = 1;
    }
    return drukujStrony(drukarka().pierwszaStrona(), std::min(ostatnia, drukarka().ostatniaStrona()), odRazu,
                        arkusze);
}

static const Eksport eksport[] = {{"USTALPROPONOWANANAZWEWYDRUKU", USTALPROPONOWANANAZWEWYDRUKU},
                                  {"DRUKUJFORMULARZ", DRUKUJFORMULARZ},
                                  {"DRUKUJFORMULARZ_SAMWYDRUK", DRUKUJFORMULARZ_SAMWYDRUK}};
