// A payment order to the tax office: a window of its own beside the form, filled by the form that asks for
// it.
#pragma once

#include "host/oknomodalne.h"

class QLineEdit;

// What the order says; also what a test reads back.
struct PrzelewPodatku {
    QString organ, zleceniodawca, nip, pesel, regon, rachunek, symbol;
    double kwota = 0;
    int rok = 0, numerOkresu = 0;
    QString rodzajOkresu; // "M" month, "K" quarter
};

class EDYCJAPRZELEWUPODATKI : public OknoModalne {
public:
    // Opens at once and stays open while the user works on; it deletes itself when closed.
    explicit EDYCJAPRZELEWUPODATKI(const QString &tytul);
    static EDYCJAPRZELEWUPODATKI *otwarta(); // the one opened last, or null

    void ustawNazweOrganuPodatkowego(const QString &nazwa);
    void ustawKwote(double kwota);
    void ustawNazweZleceniodawcy(const QString &nazwa);
    void ustawNIP(const QString &nip);
    void UstawPesel(const QString &pesel);
    void UstawRegon(const QString &regon);
    void ustawOkres(int rok, const QString &rodzaj, int numer);
    void ustawSymbol(const QString &symbol);
    void ustawNumerRachunkuZleceniodawcy(const QString &rachunek);

    PrzelewPodatku przelew() const;
};
