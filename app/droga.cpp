/*
 * Takes the VAT-7 from its update to a saved e-declaration without anyone at the screen, and
 * leaves pictures and files in one folder. Message and file dialogs are answered by handlers
 * installed before the first module call. The steps then run in a fixed order, since each works on
 * windows that an earlier one opened. A missing window or button ends the run, while a failed page
 * picture or an error message only makes the final result false.
 */
#include "droga.h"

#include "modul.h"

#include "host/komunikaty.h"
#include "host/okna.h"
#include "host/przelew.h"
#include "host/tekst.h"
#include "host/wyborpliku.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QDir>
#include <QPushButton>

#include <iostream>

namespace {

// Hands back the result it was given, so a caller can report and return in one expression.
bool zapisane(const QString &plik, bool udane) {
    (udane ? std::cout : std::cerr) << (udane ? "" : "Nie zapisano: ") << qPrintable(plik) << std::endl;
    return udane;
}

bool zdjecie(QWidget *okno, const QString &plik) {
    return zapisane(plik, okno->grab().save(plik));
}

// Null when no visible button has this label. The shortcut mark is taken out of a copy of the
// text, so "&Zapisz" is found as "Zapisz" and the button keeps its mark.
QPushButton *przycisk(const QString &podpis) {
    for (QWidget *widget : QApplication::allWidgets())
        if (auto *ten = qobject_cast<QPushButton *>(widget);
            ten && ten->isVisible() && ten->text().remove('&') == podpis)
            return ten;
    return nullptr;
}

// Every page as the window shows it.
bool zapiszStrony(const QString &folder) {
    bool udane = true;
    for (QWidget *widget : QApplication::allWidgets())
        if (auto *grupa = dynamic_cast<GrupaZakladek *>(widget); grupa && grupa->isVisible()) {
            QWidget *okno = grupa->window();
            okno->resize(900, 1250);
            for (int i = 1; i <= grupa->ile(); ++i) {
                grupa->zakladka(i)->skupienie();
                // The resize and the page change may still have events waiting; they are handled
                // before the picture is taken.
                QApplication::processEvents();
                // The picture stands left of && so that the remaining pages are still saved after
                // one has failed.
                udane = zdjecie(okno, sciezka(folder, QString("VAT-7 strona %1.png").arg(i))) && udane;
            }
            grupa->zakladka(1)->skupienie();
        }
    return udane;
}

} // namespace

bool przejdzDroge(const QString &folder) {
    if (!QDir().mkpath(folder))
        return zapisane(folder, false);
    bool udane = true;
    // A failure message doesn't stop the run, but it stays in udane until the end.
    odpowiadajNaKomunikaty([&](const Komunikat &k) {
        const bool dobry = k.rodzaj != Komunikat::Niepowodzenie;
        (dobry ? std::cout : std::cerr) << qPrintable(wierszami(k.tekst)) << std::endl;
        udane = udane && dobry;
        return true;
    });
    odpowiadajNaWyborPliku([&](const WyborPliku &wybor, const QString &nazwa) {
        // With the extension "xml", both "a" and "a.xml" become "a.xml".
        const QString koniec = '.' + wybor.rozszerzenie;
        const QString plik = sciezka(folder, nazwa.endsWith(koniec) ? nazwa : nazwa + koniec);
        QFile::remove(plik); // left by the run before
        std::cout << qPrintable(plik) << std::endl;
        return plik;
    });

    const int miesiac = host().MiesiacKsiegowy;
    // The version is part of the function names: 20 gives VAT7V20AKTUALIZACJA here and
    // PRZELEWVAT7V20 below.
    const QString wersja = "VAT7V" + wolaj("VAT7WERSJA", host().RokKsiegowy, miesiac).toString();
    if (!wolaj("URUCHOMVAT7").toBool() || !wolaj(wersja + "AKTUALIZACJA", miesiac, false).toBool())
        return zapisane("VAT-7", false);
    // The call comes first because its messages may change udane, which is read only afterwards.
    // The same holds for the printing below and for the last line.
    udane = zapiszStrony(folder) && udane;
    udane = wolaj("DRUKUJFORMULARZ").toBool() && udane;

    wolaj("PRZELEW" + wersja, miesiac);
    // Success is judged by the open window, not by what the call returned.
    QWidget *przelew = EDYCJAPRZELEWUPODATKI::otwarta();
    if (!przelew || !zdjecie(przelew, sciezka(folder, "Przelew.png")))
        return zapisane("Przelew", false);
    przelew->close();

    wolaj("URUCHOMVAT7ED");
    QPushButton *dodaj = przycisk("Dodaj");
    if (!dodaj || !zdjecie(dodaj->window(), sciezka(folder, "E-deklaracja.png")))
        return zapisane("E-deklaracja", false);
    // The register opens on the new declaration. It checks the document against its schema, and writes it
    // into a file.
    dodaj->click();
    // Each button is looked up only when its turn comes, so one that appears after the click
    // before it is found too.
    for (const char *podpis : {"Sprawdź", "Zapisz"})
        if (QPushButton *ten = przycisk(podpis))
            ten->click();
        else
            return zapisane("E-deklaracja", false);
    return wolaj("ZAMKNIJFORMULARZJAKJEST").toBool() && udane;
}
