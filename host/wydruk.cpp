/*
 * Draws a title and a table on as many sheets as the text needs. Arkusze holds the painter and
 * `y`, the height reached on the current sheet; wiersz has podziel wrap the cells, draws them line
 * by line and calls zacznij for a new sheet when the next line won't fit. Wydruk::rysuj feeds it
 * the rows, and Wydruk::drukuj hands rysuj to the chosen printer. Once painting or a new page
 * fails, udane stays false and no further rows are begun.
 */
#include "host/wydruk.h"

#include "host/drukarka.h"
#include "host/tekst.h"

#include <QTextLayout>

namespace {

// Fills sheet after sheet from the top.
class Arkusze {
public:
    Arkusze(const Wydruk &w, QPagedPaintDevice &p) : wydruk(w), papier(p), malarz(&p) {
        // The sum must be ready before zacznij, whose heading row already divides by it.
        for (const KolumnaWydruku &kolumna : wydruk.kolumny)
            wszystkieSzerokosci += kolumna.szerokosc;
        if (udane())
            zacznij();
    }
    bool udane() const { return malarz.isActive() && !brakArkusza; }

    // A row is as high as its tallest cell; shorter cells are padded with empty lines.
    void wiersz(const QStringList &komorki) {
        const std::vector<QStringList> linie = podziel(komorki);
        qsizetype ile = 0;
        for (const QStringList &komorka : linie)
            ile = std::max(ile, komorka.size());
        // `i` counts the lines of the row, `odGory` those since its top on this sheet. If six of
        // ten lines fit, the seventh starts a new sheet with `odGory` at 0: the first column
        // begins again with its first line while the others go on with their seventh.
        for (qsizetype i = 0, odGory = 0; i < ile && udane(); ++i, ++odGory) {
            if (y + wysokoscLinii > malarz.viewport().height()) {
                brakArkusza = !papier.newPage();
                zacznij();
                odGory = 0;
            }
            double x = 0;
            for (size_t k = 0; k < linie.size(); ++k) {
                // What the row is about stands again above its continuation.
                malarz.drawText(QPointF(x, y + wysokoscLinii * 0.8), linie[k].value(k ? i : odGory));
                x += szerokosc(k);
            }
            y += wysokoscLinii;
        }
        y += wysokoscLinii * 0.2;
    }

private:
    // Each sheet starts here. The line height is measured in the 9-point font before any row is
    // drawn, because wiersz and podziel both depend on it.
    void zacznij() {
        malarz.setFont(QFont("Liberation Sans", 13, QFont::Bold));
        y = 0;
        for (const QString &linia : wydruk.tytul.split('\n')) {
            malarz.drawText(QPointF(0, y + malarz.fontMetrics().height() * 0.8), linia);
            y += malarz.fontMetrics().height();
        }
        malarz.setFont(QFont("Liberation Sans", 9, QFont::Bold));
        wysokoscLinii = malarz.fontMetrics().height() * 1.15;
        y += wysokoscLinii / 2;
        malarz.drawLine(QPointF(0, y), QPointF(malarz.viewport().width(), y));
        y += wysokoscLinii / 2;
        QStringList naglowki;
        for (const KolumnaWydruku &kolumna : wydruk.kolumny)
            naglowki << kolumna.naglowek;
        // This may run inside another call of wiersz that has reached the end of a sheet; that
        // call keeps its own counters and goes on below the headings.
        if (!naglowki.join("").isEmpty())
            wiersz(naglowki);
        // Set last, so that a row continued from the sheet before goes on in the plain font it was
        // wrapped for.
        malarz.setFont(QFont("Liberation Sans", 9));
    }

    // Shares of 3 and 7 on a sheet 1000 units wide give 300 and 700.
    double szerokosc(size_t kolumna) const {
        return malarz.viewport().width() * wydruk.kolumny[kolumna].szerokosc / wszystkieSzerokosci;
    }

    // The text of each cell in lines that fit its column.
    std::vector<QStringList> podziel(const QStringList &komorki) const {
        // One entry for each column, however many cells the row has: missing cells are empty and
        // surplus ones are ignored.
        std::vector<QStringList> wynik(wydruk.kolumny.size());
        QTextOption zawijanie;
        zawijanie.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
        for (size_t k = 0; k < wynik.size(); ++k)
            for (const QString &akapit : wierszami(komorki.value(qsizetype(k))).split('\n')) {
                // Given the paper, the layout measures with its resolution rather than the
                // screen's.
                QTextLayout uklad(akapit, malarz.font(), &papier);
                uklad.setTextOption(zawijanie);
                uklad.beginLayout();
                for (QTextLine linia = uklad.createLine(); linia.isValid(); linia = uklad.createLine()) {
                    // Half a line height stays free as the gap to the next column.
                    linia.setLineWidth(szerokosc(k) - wysokoscLinii / 2);
                    wynik[k] << akapit.mid(linia.textStart(), linia.textLength()).trimmed();
                }
                uklad.endLayout();
            }
        return wynik;
    }

    const Wydruk &wydruk;
    QPagedPaintDevice &papier;
    QPainter malarz;
    bool brakArkusza = false;
    double wszystkieSzerokosci = 0, wysokoscLinii = 0, y = 0;
};

} // namespace

// The title is drawn by the constructor, so a table without rows still gives one sheet.
bool Wydruk::rysuj(QPagedPaintDevice &papier) const {
    Arkusze arkusze(*this, papier);
    for (const QStringList &wiersz : wiersze)
        if (arkusze.udane())
            arkusze.wiersz(wiersz);
    return arkusze.udane();
}

bool Wydruk::drukuj() const {
    Drukarka drukarka;
    // Nothing is drawn when no printer was chosen.
    return drukarka.wybierz(tytul) &&
           drukarka.drukuj([this](QPagedPaintDevice &papier) { return rysuj(papier); });
}
