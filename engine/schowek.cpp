// Copy and paste. A long text may be spread over several fields of a page, one line each: they are copied as
// one text, and a pasted text is broken up among them.
#include "engine/edytor.h"
#include "engine/formularz.h"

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
QString dataZTekstu(const QString &tekst) {
    for (const char *postac : {"d.M.yyyy", "d-M-yyyy", "d/M/yyyy", "yyyy-M-d"})
        if (const QDate data = QDate::fromString(tekst.trimmed(), postac); data.isValid())
            return data.toString("ddMMyyyy");
    return tekst;
}

// What the editor would have taken, had the text been typed.
QString dlaPola(const CPole &pole, QString tekst) {
    tekst.remove('\n');
    if (pole.typ == Typ::Tekst || pole.typ == Typ::PESEL) {
        if (pole.size.height() <= najwyzszaLinia)
            tekst.replace('\r', ' ');
        return tekst.trimmed();
    }
    if (pole.typ == Typ::Data)
        tekst = dataZTekstu(tekst);
    const bool ujemna =
        (pole.typ == Typ::LiczbaZnak || pole.typ == Typ::KwotaZnak) && tekst.trimmed().startsWith('-');
    CPole proba = pole;
    proba.tresc = ujemna ? "-" : "";
    for (const QChar znak : tekst)
        if (const std::optional<QChar> przyjety = znakPola(proba, znak);
            przyjety && (pole.dl < 1 || proba.tresc.size() < pole.dl))
            proba.tresc += *przyjety;
    return proba.tresc;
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
    Pole[numer].tresc = dlaPola(std::as_const(Pole)[numer], reszta);
    PoleKursor = int(std::as_const(Pole)[aktPole].tresc.size()) + 1;
}
