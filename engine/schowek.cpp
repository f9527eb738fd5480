// Copy and paste. A long text may be spread over several fields of a page, one line each: they are copied as
// one text, and a pasted text is broken up among them.
#include "engine/zmienne.h"
#include "host/tekst.h"

#include <QRegularExpression>

namespace {

// The field in which the text of a field goes on; 0 when it ends there.
int dalszyCiag(const Tablica<CPole> &pola, int numer) {
    const CPole &pole = pola[numer];
    return pole.nDzielDlaPolaGlownego > 0 && pola.jest(numer + 1) &&
                   pola[numer + 1].nrPolaGlownego == pole.nrPolaGlownego
               ? numer + 1
               : 0;
}

int poczatekGrupy(const Tablica<CPole> &pola, int numer) {
    const int glowne = pola[numer].nrPolaGlownego;
    return glowne > 0 ? glowne : numer;
}

// A date as people write it, as the field keeps it.
std::optional<QString> data(const QString &tekst, const QStringList &postaci, const char *wPolu) {
    for (const QString &postac : postaci)
        if (const QDate dzien = QDate::fromString(tekst.trimmed(), postac); dzien.isValid())
            return dzien.toString(wPolu);
    return {};
}

// The one number in a text such as "Razem: 1 234,50 zł", with a minus before or behind it, or in brackets as
// accountants write what is below zero. Nothing when the text can be read in more than one way.
std::optional<QString> liczba(const QString &tekst, bool zeZnakiem, int miejsca) {
    static const QRegularExpression zapis(
        R"(^(?<przed>\D*?)(?<minus>[-\x{2010}-\x{2014}\x{2212}]?)(?<odstep>\s*))"
        R"((?<cale>\d{1,3}(?:(?<co3>[ .,'\x{a0}\x{202f}])\d{3})(?:\k<co3>\d{3})*(?!\d)|\d+))"
        R"((?:[.,](?<ulamek>\d+))?(?<po>\D*)$)");
    static const QRegularExpression minusy(R"([-\x{2010}-\x{2014}\x{2212}])");
    const QRegularExpressionMatch m = zapis.match(tekst.trimmed());
    if (!m.hasMatch())
        return {};
    const QString przed = m.captured("przed"), po = m.captured("po"), co3 = m.captured("co3");
    QString cale = m.captured("cale"), ulamek = m.captured("ulamek");
    // "1.234" may be a thousand or a fraction; a place for three decimals or a zero in front decides it.
    if ((co3 == "." || co3 == ",") && ulamek.isEmpty() && cale.count(co3) == 1) {
        if (miejsca < 3 && !cale.startsWith('0'))
            return {};
        ulamek = cale.section(co3, 1);
        cale = cale.section(co3, 0, 0);
    }
    cale.removeIf([](QChar znak) { return !znak.isDigit(); });

    const bool minus = !m.captured("minus").isEmpty();
    const bool slowo = !przed.isEmpty() && przed.trimmed().back().isLetterOrNumber();
    // A dash behind a word may be just that: "Saldo - 250", "FV-250".
    if (minus && slowo && przed.back().isSpace() != m.captured("odstep").isEmpty())
        return {};
    if (!minus && minusy.match(przed).capturedStart() == 0)
        return {};
    const bool wNawiasie = przed.trimmed().endsWith('(') && po.contains(')');
    // "250-", "250 -", "250,00 zł -"; a dash with a text behind it belongs to that.
    static const QRegularExpression naKoncu(R"(^\s*\p{L}*\.?\s*[-\x{2010}-\x{2014}\x{2212}]$)",
                                            QRegularExpression::UseUnicodePropertiesOption);
    const bool ujemna =
        minus || wNawiasie || minusy.match(po).capturedStart() == 0 || naKoncu.match(po.trimmed()).hasMatch();
    if (ujemna && !zeZnakiem)
        return {};
    const QString wynik = (ujemna ? "-" : "") + cale + (ulamek.isEmpty() ? "" : '.' + ulamek);
    return miejsca == 0 && !ulamek.isEmpty() ? STRTRIM(wartosc(wynik), 0) : wynik;
}

// What the field keeps of a pasted text; nothing when it is no value for such a field.
std::optional<QString> dlaPola(const CPole &pole, QString tekst) {
    std::optional<QString> wynik;
    switch (pole.typ) {
    case Typ::Tekst:
    case Typ::PESEL:
        if (pole.size.height() <= najwyzszaLinia)
            tekst.replace('\r', ' ');
        return tekst.trimmed();
    case Typ::Data:
        wynik = data(tekst, {"ddMMyyyy", "d.M.yyyy", "d-M-yyyy", "d/M/yyyy", "yyyy-M-d"}, "ddMMyyyy");
        break;
    case Typ::MiesiacRok:
        wynik = data(tekst, {"MMyyyy", "M.yyyy", "M-yyyy", "M/yyyy", "yyyy-M"}, "MMyyyy");
        break;
    case Typ::NIP:
        wynik = tekst.remove(QRegularExpression(zmienne().FormNIPBezKresek ? "[^0-9]" : "[^0-9-]"));
        break;
    default: {
        const bool kwota = pole.typ == Typ::Kwota || pole.typ == Typ::KwotaZnak;
        wynik = liczba(tekst, pole.typ == Typ::LiczbaZnak || pole.typ == Typ::KwotaZnak,
                       kwota ? pole.ilMPprzecinku : 0);
    }
    }
    // Half a number would be another number.
    return wynik && (pole.dl < 1 || wynik->size() <= pole.dl) ? wynik : std::nullopt;
}

} // namespace

QString Formularz::Kopiuj() const {
    if (!Pole.jest(aktPole))
        return {};
    int numer = poczatekGrupy(Pole, aktPole);
    QString tekst = Pole[numer].tresc;
    while ((numer = dalszyCiag(Pole, numer)) > 0)
        tekst += "\r " + Pole[numer].tresc;
    return tekst;
}

void Formularz::Wklej(const QString &tekst) {
    if (tekst.isEmpty() || !Pole.jest(aktPole) || std::as_const(Pole)[aktPole].typ >= Typ::Wybor)
        return;
    // Line ends come as CR LF or as LF alone; fields keep CR.
    QString reszta = QString(tekst).replace("\r\n", "\r").replace('\n', '\r').trimmed();
    int numer = poczatekGrupy(Pole, aktPole);
    while (const int nastepne = dalszyCiag(Pole, numer)) {
        const int miejsca = std::as_const(Pole)[numer].nDzielDlaPolaGlownego;
        QString czesc = reszta.left(miejsca);
        if (const qsizetype odstep = czesc.lastIndexOf(' '); reszta.size() > miejsca && odstep >= 0)
            czesc.truncate(odstep + 1);
        if (const qsizetype koniec = czesc.indexOf('\r'); koniec >= 0)
            czesc.truncate(koniec + 1);
        reszta = reszta.mid(czesc.size()).trimmed();
        Pole[numer].tresc = czesc.replace('\r', ' ').trimmed();
        numer = nastepne;
    }
    if (const std::optional<QString> przyjete = dlaPola(std::as_const(Pole)[numer], reszta))
        Pole[numer].tresc = *przyjete;
    PoleKursor = int(std::as_const(Pole)[aktPole].tresc.size()) + 1;
}
