#include "host/wydruk.h"

#include "host/zmienne.h"

#include <QPainter>
#include <QPrintDialog>
#include <QPrinter>
#include <QTextLayout>

namespace {

QStringList podzielNaLinie(const QString &tekst, const QFont &pismo, QPaintDevice *papier, double szerokosc) {
    QStringList linie;
    for (const QString &akapit : QString(tekst).replace("\r\n", "\n").replace('\r', '\n').split('\n')) {
        QTextLayout uklad(akapit, pismo, papier);
        QTextOption opcje;
        opcje.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
        uklad.setTextOption(opcje);
        uklad.beginLayout();
        while (true) {
            QTextLine linia = uklad.createLine();
            if (!linia.isValid())
                break;
            linia.setLineWidth(szerokosc);
            linie << akapit.mid(linia.textStart(), linia.textLength()).trimmed();
        }
        uklad.endLayout();
    }
    return linie;
}

} // namespace

void Wydruk::rysuj(QPagedPaintDevice &papier) const {
    QPainter malarz(&papier);
    const QFont pismo("Liberation Sans", 9), tlusty("Liberation Sans", 9, QFont::Bold);
    const QRectF strona(malarz.viewport());
    malarz.setFont(pismo);
    const double linia = malarz.fontMetrics().height() * 1.15;

    double wszystkie = 0;
    for (const KolumnaWydruku &kolumna : kolumny)
        wszystkie += kolumna.szerokosc;
    const double odstep = linia * 0.6;
    double y = 0;

    const auto wypisz = [&](const std::vector<QStringList> &komorki, qsizetype ktoraLinia) {
        double x = 0;
        for (size_t k = 0; k < komorki.size(); ++k) {
            malarz.drawText(QPointF(x, y + linia * 0.8), komorki[k].value(ktoraLinia));
            x += strona.width() * kolumny[k].szerokosc / wszystkie;
        }
        y += linia;
    };
    const auto podziel = [&](const std::function<QString(size_t)> &tekst, const QFont &czym) {
        std::vector<QStringList> komorki;
        for (size_t k = 0; k < kolumny.size(); ++k)
            komorki.push_back(podzielNaLinie(tekst(k), czym, &papier,
                                             strona.width() * kolumny[k].szerokosc / wszystkie - odstep));
        return komorki;
    };
    const auto najwyzsza = [](const std::vector<QStringList> &komorki) {
        qsizetype ile = 0;
        for (const QStringList &komorka : komorki)
            ile = std::max(ile, komorka.size());
        return ile;
    };
    const auto zacznijStrone = [&] {
        malarz.setFont(QFont("Liberation Sans", 13, QFont::Bold));
        y = malarz.fontMetrics().height();
        malarz.drawText(QPointF(0, y * 0.8), tytul);
        y += linia / 2;
        malarz.drawLine(QPointF(0, y), QPointF(strona.width(), y));
        y += linia / 2;
        malarz.setFont(tlusty);
        const auto naglowki = podziel([&](size_t k) { return kolumny[k].naglowek; }, tlusty);
        const bool sa =
            std::any_of(kolumny.begin(), kolumny.end(), [](const auto &k) { return !k.naglowek.isEmpty(); });
        for (qsizetype i = 0; sa && i < najwyzsza(naglowki); ++i)
            wypisz(naglowki, i);
        malarz.setFont(pismo);
    };

    zacznijStrone();
    for (const QStringList &wiersz : wiersze) {
        auto komorki = podziel([&](size_t k) { return wiersz.value(qsizetype(k)); }, pismo);
        const qsizetype ile = najwyzsza(komorki);
        for (qsizetype i = 0; i < ile; ++i) {
            if (y + linia > strona.height()) {
                papier.newPage();
                zacznijStrone();
                // What the row is about stands again above its continuation.
                if (i > 0)
                    komorki[0] = QStringList(i, QString()) +
                                 podzielNaLinie(wiersz.value(0), pismo, &papier, strona.width());
            }
            wypisz(komorki, i);
        }
        y += linia * 0.2;
    }
}

bool Wydruk::drukuj() const {
    QPrinter drukarka(QPrinter::HighResolution);
    drukarka.setDocName(tytul);
    QPrintDialog wybor(&drukarka, host().GOkno);
    if (wybor.exec() != QDialog::Accepted || !drukarka.isValid())
        return false;
    rysuj(drukarka);
    return drukarka.printerState() != QPrinter::Error;
}
