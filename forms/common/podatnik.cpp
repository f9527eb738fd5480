/*
 * Works out from the FIRMA and WSPOLNIK tables who files a return for a month and whom the tax
 * office may call about it. The taxpayer is put together in two layers: the owner's row goes in
 * first, then the company's NIP, office and address replace the owner's unless a person files. The
 * owner's name, PESEL and record number therefore stay in the result even when the company files.
 * The choice of the contact person builds on this: it takes that result and tests the record
 * number and the flag for a person separately.
 */
#include "forms/common/podatnik.h"

#include "engine/opcje.h"
#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/tekst.h"

QString bezKresek(const QString &numer) {
    return QString(numer).remove('-').trimmed();
}

// The month is padded to two digits to give the column's name: 3 reads UDZIAL03, 12 reads
// UDZIAL12.
static double udzial(const Tabela &wspolnicy, int miesiac) {
    return wspolnicy.liczba(QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')));
}

// On success the table stays on the row that was found, so the caller can read the owner's fields
// from it directly.
bool znajdzWlasciciela(Tabela &wspolnicy, int miesiac) {
    for (bool jest = wspolnicy.pierwszy(); jest; jest = wspolnicy.nastepny())
        if (udzial(wspolnicy, miesiac) == 100)
            return true;
    return false;
}

// A blank column still gives an entry, so a place in the list keeps its meaning: index 4 is the
// street, whatever is missing before it.
static QStringList adres(const Tabela &tabela) {
    QStringList czesci;
    for (const char *pole : {"KRAJ", "WOJEWODZTW", "POWIAT", "GMINA", "ULICA", "NRDOMU", "NRLOKALU",
                             "MIEJSCOWOS", "KOD", "POCZTA"})
        czesci << tabela.tekst(pole).trimmed();
    return czesci;
}

// The owner of the month, for whom a share of 100 per cent speaks, or, where `nipFirmy` is given, the
// company's own NIP.
static void dodajWlasciciela(Podatnik &podatnik, int miesiac, const QString &nipFirmy) {
    const auto wspolnicy = Tabela::otworz("WSPOLNIK");
    if (!wspolnicy)
        return;
    for (bool jest = wspolnicy->pierwszy(); jest; jest = wspolnicy->nastepny()) {
        const QString nip = bezKresek(wspolnicy->tekst("NIP"));
        // The first row that passes either test wins, so a half owner with the company's NIP is
        // taken before a sole owner further down. An empty `nipFirmy` leaves only the test of the
        // share; without the check for an empty `nip`, an owner with no number would match it.
        if (udzial(*wspolnicy, miesiac) != 100 && (nip.isEmpty() || nip != nipFirmy))
            continue;
        // The caller tells by this number whether an owner was found; without a match the taxpayer
        // is left untouched.
        podatnik.rekordWlasciciela = wspolnicy->numer();
        podatnik.NIP = nip;
        podatnik.urzad = wspolnicy->tekst("URZADSKARB").trimmed();
        podatnik.nazwisko = wspolnicy->tekst("NAZWISKO").trimmed();
        podatnik.imie = wspolnicy->tekst("IMIE").trimmed();
        podatnik.PESEL = wspolnicy->tekst("PESEL").trimmed();
        podatnik.dataUrodzenia = wspolnicy->data("DATAURODZE");
        podatnik.adres = adres(*wspolnicy);
        return;
    }
}

Podatnik podatnik(int miesiac, bool daneFirmy, const Skladanie &skladanie, bool cicho) {
    Podatnik p;
    QString nipFirmy, nipWlasciciela;
    QStringList adresFirmy;
    if (const auto firma = Tabela::otworz("FIRMA")) {
        nipFirmy = skladanie.kreskiFirmy ? firma->tekst("NIP").trimmed() : bezKresek(firma->tekst("NIP"));
        // This copy never has dashes, whatever `kreskiFirmy` says, because it is compared with an
        // owner's number that has lost its own. Left empty, it switches the match by NIP off.
        if (!skladanie.calyUdzial)
            nipWlasciciela = bezKresek(firma->tekst("NIP"));
        p.urzadFirmy = firma->tekst("URZADSKARB").trimmed();
        adresFirmy = adres(*firma);
        p.pelnaNazwa = firma->tekst("NAZWAPELNA").replace('#', ' ').trimmed();
        p.REGON = firma->tekst("REGON").trimmed();
        p.firma = p.pelnaNazwa + ", " + p.REGON;
    }
    dodajWlasciciela(p, miesiac, nipWlasciciela);
    if (!daneFirmy && !p.rekordWlasciciela && skladanie.pytanie && !cicho) {
        if (PYTANIE(
                "Wybrano wprowadzenie w pole B danych osoby fizycznej. Program nie mógł odnaleźć danych "
                "właściciela/wspólnika.\r\nJeżeli nie wprowadzisz danych osoby fizycznej, to zamiast danych "
                "osoby "
                "fizycznej zostaną wprowadzone dane firmy.\r\n\r\nCzy chcesz wprowadzić dane osoby fizycznej "
                "teraz?"))
            OknaHosta::otworz("EdycjaWspolnikow", "Nowe dane właściciela");
        // The search is repeated after either answer. If there is still no owner, the message
        // follows and the company's data are used below.
        dodajWlasciciela(p, miesiac, nipWlasciciela);
        if (!p.rekordWlasciciela)
            NIEPOWODZENIE(
                "Nie można pobrać danych osoby fizycznej. Program użyje automatycznie danych firmy do "
                "wypełnienia pola B.");
    }
    // A wish for the company's data prevails even when an owner was found.
    p.osoba = !daneFirmy && p.rekordWlasciciela;
    if (!p.osoba) {
        p.NIP = nipFirmy;
        p.urzad = p.urzadFirmy;
        p.adres = adresFirmy;
    }
    return p;
}

OsobaKontaktowa osobaKontaktowa(const Podatnik &podatnik, const Skladanie &skladanie) {
    const ZmienneFormularza &z = zmienne();
    OsobaKontaktowa firmy;
    if (const auto firma = Tabela::otworz("FIRMA")) {
        const QString email =
            skladanie.kontaktZCzesci && pusty(firma->tekst("EMAIL_US")) ? "EMAIL" : "EMAIL_US";
        firmy = {firma->tekst("VAT7IMIE").trimmed(), firma->tekst("VAT7NAZ").trimmed(),
                 firma->tekst(email).trimmed(), firma->tekst("VAT7TEL").trimmed()};
    }
    // Counts the names that are filled in, 0 to 2. With one of them and `kontaktZCzesci` the
    // company's contact is returned as it is: the other name stays empty and isn't fetched from
    // the options.
    const int nazwy = !firmy.imie.isEmpty() + !firmy.nazwisko.isEmpty();
    if (nazwy == 2 || (nazwy == 1 && skladanie.kontaktZCzesci))
        return firmy;
    const int wOpcjach = !pusty(z.Vat7ImiePodatnika) + !pusty(z.Vat7NazwiskoPodatnika);
    if (wOpcjach == 2 || (wOpcjach == 1 && skladanie.opcjeZCzesci))
        return {z.Vat7ImiePodatnika.trimmed(), z.Vat7NazwiskoPodatnika.trimmed(), firmy.email,
                z.Vat7TelefonKontaktowy.trimmed()};
    // The e-mail address is the company's in every case from here on. The telephone goes along
    // only if there is an owner to name.
    if (skladanie.kontaktZWlasciciela)
        return {podatnik.imie, podatnik.nazwisko, firmy.email,
                podatnik.rekordWlasciciela ? firmy.telefon : QString()};
    return podatnik.osoba ? OsobaKontaktowa{podatnik.imie, podatnik.nazwisko, firmy.email, {}}
                          : OsobaKontaktowa{{}, {}, firmy.email, {}};
}

static const OpcjaFirmy opcje[] = {
    {"Vat7TelefonKontaktowy", zmienne().Vat7TelefonKontaktowy},
    {"Vat7ImiePodatnika", zmienne().Vat7ImiePodatnika},
    {"Vat7NazwiskoPodatnika", zmienne().Vat7NazwiskoPodatnika},
};
