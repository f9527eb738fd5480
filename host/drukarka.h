// Printing of drawn pages: on a printer that the user chooses, or into a PDF file. The printer and what the
// user has set for it stay until the next choice.
#pragma once

#include "host/powierzchnia.h"

#include <QIODevice>
#include <QPrinter>

class Drukarka {
public:
    // Lets the user choose the printer; false when he gave up or it can't be used. For a form of so many
    // pages he also chooses which of them, and the look of the sheets.
    bool wybierz(const QString &nazwaWydruku, int stronFormularza = 0);
    // The next job is a PDF file that the user names; false when he gave up.
    bool wybierzPDF(const QString &nazwaWydruku);
    // The next job goes where the last one went: to the same printer, or into a file of its own beside that
    // one.
    void takJakOstatnio(const QString &nazwaWydruku);

    // What the user has set beside the printer. A PDF file saved without that choice is as on the screen.
    bool zUstawieniami() const { return ustawione; }
    int LiczbaKopii = 1;
    bool DwieStrony = false; // a booklet: two pages side by side on each side of a sheet
    bool Mono = false;
    bool Zacieniowanie = true;
    int pierwszaStrona() const;
    int ostatniaStrona() const;

    // Sheets of paper are fed one after another; a file is written in one go.
    bool papier() const { return pdf.isEmpty(); }

    // A document and its sheets. Each gives false when printing has failed; `zakoncz` tells the user. Of a
    // document that isn't whole no file is written.
    bool zacznij(bool dwieStronyNaArkuszu = false);
    bool nowyArkusz();
    bool zakoncz(bool cala = true);
    // The same for a document that lays out its sheets by itself; `rysuj` gives false when it could not.
    bool drukuj(const std::function<bool(QPagedPaintDevice &)> &rysuj);

    // The printable area of the sheet, in tenths of a millimetre.
    Powierzchnia &arkusz() { return *powierzchnia; }

private:
    QPagedPaintDevice &urzadzenie();
    void przygotuj(bool poziomo);
    void nowaPowierzchnia();

    QPrinter drukarka{QPrinter::HighResolution};
    QString nazwa, pdf; // path of the PDF file; empty: on the printer
    QByteArray tresc;
    std::unique_ptr<QIODevice> bufor;
    std::unique_ptr<QPagedPaintDevice> plik;
    std::unique_ptr<QPainter> malarz;
    std::unique_ptr<Powierzchnia> powierzchnia;
    bool ustawione = false, trwa = false, udane = true;
};
Drukarka &drukarka();

// Puts a function in the place of the printer dialog; an empty one brings it back.
void odpowiadajNaWyborDrukarki(std::function<bool(QPrinter &, Drukarka &)> odpowiedz);
