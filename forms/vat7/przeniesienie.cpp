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

QString kwotaPrzeniesienia(int miesiac, int rok, bool pomijajPuste) {
    if (miesiac > 12)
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
        const WersjaVat &wersja = wersjaVat7(rok, miesiac);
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
        // The first two months of a quarter carry "!": the quarter stands under its last month.
        if (wartosci[blok + 1] == "!")
            continue;
        // A month that was only looked at has its zeros computed, but no taxpayer.
        const bool wypelniony = !pusty(wartosci[blok + 1]);
        if (wPlikuJPK) {
            if (wypelniony) // what it carried forward stands in a file that is not there
                return {};
            continue;
        }
        QString kwota = wartosci[blok + wersja.ksiegi.naNastepny].trimmed();
        if (kwota == "0" && !wypelniony)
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
