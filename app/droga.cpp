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
#include <QTimer>

#include <iostream>

namespace {

bool zapisane(const QString &plik, bool udane) {
    (udane ? std::cout : std::cerr) << (udane ? "" : "Nie zapisano: ") << qPrintable(plik) << std::endl;
    return udane;
}

QWidget *oknoZPrzyciskiem(const QString &podpis, QPushButton *&przycisk) {
    for (QWidget *okno : QApplication::topLevelWidgets())
        if (okno->isVisible())
            for (QPushButton *ten : okno->findChildren<QPushButton *>())
                if (ten->text().remove('&') == podpis) {
                    przycisk = ten;
                    return okno;
                }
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
                QApplication::processEvents();
                const QString plik = sciezka(folder, QString("VAT-7 strona %1.png").arg(i));
                udane = zapisane(plik, okno->grab().save(plik)) && udane;
            }
            grupa->zakladka(1)->skupienie();
        }
    return udane;
}

} // namespace

bool przejdzDroge(const QString &folder) {
    if (!QDir().mkpath(folder))
        return zapisane(folder, false);
    odpowiadajNaKomunikaty([](const Komunikat &k) {
        std::cout << qPrintable(k.tekst) << std::endl;
        return true;
    });
    odpowiadajNaWyborPliku([&](const WyborPliku &wybor, const QString &nazwa) {
        const QString koniec = '.' + wybor.rozszerzenie;
        const QString plik = sciezka(folder, nazwa.endsWith(koniec) ? nazwa : nazwa + koniec);
        std::cout << qPrintable(plik) << std::endl;
        return plik;
    });

    const int miesiac = host().MiesiacKsiegowy;
    if (!wolaj("URUCHOMVAT7").toBool() || !wolaj("VAT7V20AKTUALIZACJA", miesiac, false).toBool())
        return false;
    bool udane = zapiszStrony(folder);
    udane = wolaj("DRUKUJFORMULARZ").toBool() && udane;

    wolaj("PRZELEWVAT7V20", miesiac);
    if (QWidget *przelew = EDYCJAPRZELEWUPODATKI::otwarta()) {
        const QString plik = sciezka(folder, "Przelew.png");
        udane = zapisane(plik, przelew->grab().save(plik)) && udane;
        przelew->close();
    }

    wolaj("URUCHOMVAT7ED");
    QPushButton *dodaj = nullptr;
    if (QWidget *przeglad = oknoZPrzyciskiem("Dodaj", dodaj)) {
        const QString plik = sciezka(folder, "E-deklaracja.png");
        udane = zapisane(plik, przeglad->grab().save(plik)) && udane;
        QTimer::singleShot(0, [] { // the declaration of an earlier run is there already
            if (QPushButton *zastap = nullptr; oknoZPrzyciskiem("Zastąp istniejącą", zastap))
                zastap->click();
        });
        dodaj->click();
    }
    // The register checks the document against its schema and writes it into a file.
    wolaj("PLANEDEKLARACJI");
    QPushButton *sprawdz = nullptr, *zapisz = nullptr;
    if (oknoZPrzyciskiem("Sprawdź", sprawdz) && oknoZPrzyciskiem("Zapisz", zapisz)) {
        sprawdz->click();
        zapisz->click();
    }
    return wolaj("ZAMKNIJFORMULARZJAKJEST").toBool() && udane;
}
