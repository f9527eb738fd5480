// The excess of input tax that an earlier period carried forward, wherever it was filed: in a return of any
// version, this year or before, or in a JPK file.
#include "forms/vat7/vat7.h"

#include "host/eksport.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFileInfo>
#include <QXmlStreamReader>

// P_62 of the declaration in a JPK file; no value when the file holds no declaration.
static std::optional<double> kwotaZPliku(const QString &jpk) {
    QXmlStreamReader xml(jpk);
    if (!xml.readNextStartElement() || xml.name() != u"JPK")
        return {};
    while (xml.readNextStartElement()) {
        if (xml.name() != u"Deklaracja") {
            xml.skipCurrentElement();
            continue;
        }
        double kwota = 0;
        while (xml.readNextStartElement()) {
            if (xml.name() != u"PozycjeSzczegolowe") {
                xml.skipCurrentElement();
                continue;
            }
            while (xml.readNextStartElement())
                if (xml.name() == u"P_62")
                    kwota = wartosc(xml.readElementText());
                else
                    xml.skipCurrentElement();
        }
        return xml.hasError() ? std::nullopt : std::optional(kwota);
    }
    return {};
}

// No value when no file of the month holds one; `nieczytelne` when that can't be told.
static std::optional<double> kwotaZJPK(const QString &katalog, int rok, int miesiac, bool &nieczytelne) {
    const QDate od = PIERWSZYDZIENMIESIACA(rok, miesiac), doDnia = OSTATNIDZIENMIESIACA(rok, miesiac);
    QString blad;
    const auto pliki = Tabela::wybierz("JPK",
                                       "trim(KOD) = 'JPK_VAT' AND trim(KOD_SYS) LIKE 'JPK\\_V7%' ESCAPE '\\' "
                                       "AND DATA_OD BETWEEN ? AND ? AND DATA_DO BETWEEN ? AND ?",
                                       {od, doDnia, od, doDnia}, "DATA_OD", katalog, &blad);
    nieczytelne = !blad.isEmpty();
    if (!pliki)
        return {};
    // The newest file of a period comes last.
    for (bool jest = pliki->ostatni(); jest; jest = pliki->poprzedni())
        if (const auto kwota = kwotaZPliku(pliki->tekst("JPK")))
            return kwota;
    return {};
}

// Did the company settle the month with its quarter? No value when the books of that year don't tell.
static std::optional<bool> kwartalnie(const QString &katalog, int rok, int miesiac) {
    const int kwartal = MIESIACNAKWARTAL(miesiac);
    if (rok == biezaceKsiegi().RokKsiegowy)
        return biezaceKsiegi().VAT_KW[kwartal];
    QString blad;
    const auto firma = Tabela::otworz("FIRMA", katalog, &blad);
    return firma && firma->ile() ? std::optional(firma->logiczna(QString("VAT_KW%1").arg(kwartal)))
                                 : std::nullopt;
}

// A month that was only looked at has its zeros computed, but neither a taxpayer nor amounts.
static bool jestWypelniony(const WersjaVat &wersja, const Wartosci &rok, int blok) {
    const KsiegiVat &k = wersja.ksiegi;
    bool jest = !pusty(rok[blok + 1]);
    for (const auto &[od, poz] : {std::pair(k.sprzedazOd, k.sprzedazDo), {k.przeniesiona, k.zakupyDo}})
        for (int pozycja = od; pozycja <= poz; ++pozycja)
            jest |= wartosc(rok[blok + miejscePozycji(wersja, pozycja)]) != 0;
    return jest;
}

QString kwotaPrzeniesienia(int miesiac, int rok, bool pomijajPuste) {
    if (miesiac > 12 || miesiac <= -12)
        return {};
    PlikRoku::Rok odczytany;
    QString odczytanyPlik;
    for (;; --miesiac) {
        if (miesiac < 1) {
            miesiac += 12;
            --rok;
        }
        const QString katalog = sciezka(biezaceKsiegi().KatalogKorzenia, QString::number(rok));
        if (!QFileInfo(katalog).isDir())
            return {};
        const std::optional<bool> razem = kwartalnie(katalog, rok, miesiac);
        const WersjaVat &wersja = wersjaVat7(rok, miesiac, razem.value_or(false));
        const bool wPlikuJPK = !wersja.ksiegi.naNastepny;
        bool nieczytelne = false;
        if (wPlikuJPK)
            if (const auto kwota = kwotaZJPK(katalog, rok, miesiac, nieczytelne))
                return STRTRIM(*kwota);
        if (const QString plik = sciezka(katalog, wersja.plik.nazwa); plik != odczytanyPlik) {
            odczytany = wersja.plik.zajrzyj(katalog);
            odczytanyPlik = plik;
        }
        // An amount from before a year that can't be read would be somebody else's: better none, and the user
        // fills it in.
        if (nieczytelne || !odczytany.znany())
            return {};
        const Wartosci &wartosci = odczytany.wartosci;
        const int blok = poczatekBloku(wersja, miesiac);
        // A quarter stands under its last month; the first two carry "!".
        if (wartosci[blok + 1] == "!" || (razem.value_or(false) && miesiac % 3))
            continue;
        // What was stored for the other kind of period counts as none.
        const std::optional<bool> zapisany = zapisanyKwartalnie(wersja, wartosci, miesiac);
        const bool inny = razem && zapisany.value_or(*razem) != *razem;
        const bool wypelniony = !inny && jestWypelniony(wersja, wartosci, blok);
        if (wPlikuJPK) {
            if (wypelniony) // what it carried forward stands in a file that is not there
                return {};
            continue;
        }
        QString kwota = wartosci[blok + wersja.ksiegi.naNastepny].trimmed();
        if (inny || (kwota == "0" && !wypelniony))
            kwota.clear();
        if (!kwota.isEmpty() || !pomijajPuste)
            return kwota;
    }
}

QString przeniesionaDoVat7(int miesiac) {
    return kwotaPrzeniesienia(miesiac, biezaceKsiegi().RokKsiegowy, true);
}
QString przeniesionaZOstatniej(int miesiac) {
    return kwotaPrzeniesienia(miesiac, biezaceKsiegi().RokKsiegowy, false);
}

QString VAT7KWOTAPRZENIESIENIA(int miesiac, std::optional<int> rok) {
    return kwotaPrzeniesienia(miesiac, rok.value_or(biezaceKsiegi().RokKsiegowy), true);
}

static QVariant VAT7KWOTAPRZENIESIENIAJPK(int wersja, int miesiac, std::optional<int> rok) {
    return wersja > 21 ? QVariant() : VAT7KWOTAPRZENIESIENIA(miesiac, rok);
}

static const Eksport eksport[] = {
    {"VAT7KWOTAPRZENIESIENIA", VAT7KWOTAPRZENIESIENIA},
    {"VAT7KWOTAPRZENIESIENIAJPK", VAT7KWOTAPRZENIESIENIAJPK},
};
