#include "start.h"

#include "host/bramka.h"
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QDir>
#include <QStandardPaths>

// Rights are taken away in the company's folder, for each user of its computers: [anna], and the right = nie.
static bool maPrawo(const QString &prawo) {
    PlikIni prawa;
    return prawa.wczytaj(sciezka(host().KatalogKorzenia, "Uprawnienia.ini")) &&
           prawa.get(qEnvironmentVariable("USER"), prawo) != "nie";
}

static const QString plikProgramu = "Program.ini", okres = "Okres";

// What the sample company is set to. Its returns are made up: they go to the test environment of the tax
// authority's gateway. And its owners have a part in a client's business, too.
static bool ustawPrzykladowaFirme() {
    PlikIni bramka, formularze;
    bramka.update("Bramka", "EDeklaracje", adresBramki(Bramka::EDeklaracjeTest));
    formularze.update("Formularz", "FormAktualizujWszystkieDzialalnosci", "tak");
    return bramka.zapisz(sciezkaUstawien("EDeklaracje.ini")) &&
           formularze.zapisz(sciezkaUstawien("Formularze.ini"));
}

// The first start shows a month in which every form has something to tell.
static void otworzOstatniOkres() {
    const int rok = odczytajUstawienie(plikProgramu, okres, "Rok").toInt();
    const int miesiac = odczytajUstawienie(plikProgramu, okres, "Miesiąc").toInt();
    const bool jest = miesiac >= 1 && miesiac <= 12 &&
                      QFileInfo::exists(sciezka(host().KatalogKorzenia, QString::number(rok)));
    otworzOkres(jest ? rok : 2019, jest ? miesiac : 4);
}

void przejdzDoOkresu(int rok, int miesiac) {
    otworzOkres(rok, miesiac);
    PlikIni ustawienia;
    ustawienia.update(okres, "Rok", QString::number(rok));
    ustawienia.update(okres, "Miesiąc", QString::number(miesiac));
    ustawienia.zapisz(sciezkaUstawien(plikProgramu));
}

bool otworzProgram(const QString &folder) {
    ZmienneHosta &h = host();
    h.KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    h.KatalogProgramu =
        folder.isEmpty() ? QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) : folder;
    h.KatalogUstawien = sciezka(h.KatalogProgramu, "Ustawienia");
    h.KatalogKorzenia = sciezka(h.KatalogProgramu, "firma");
    const bool pierwszyStart = QDir(h.KatalogUstawien).isEmpty() && !QFileInfo::exists(h.KatalogKorzenia);
    if (pierwszyStart && !ustawPrzykladowaFirme()) {
        NIEPOWODZENIE("Nie można zapisać danych programu w folderze " + h.KatalogProgramu + ".");
        return false;
    }
    // The books hold names, birth dates and what declarations are signed with: in the user's home they are
    // his alone. A folder elsewhere is shared by desks and keeps its rights.
    if (QFileInfo(h.KatalogProgramu).canonicalFilePath().startsWith(QDir::home().canonicalPath() + '/'))
        QFile::setPermissions(h.KatalogProgramu, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    h.KatalogTarnel = sciezka(h.KatalogProgramu, "klienci");
    if (!przygotujFirme(h.KatalogKorzenia) || !przygotujKlientow())
        return false;
    const auto firma = std::make_shared<PlikIni>();
    firma->wczytaj(sciezkaUstawien("Firma.ini"));
    h.oUstawieniaFirmy = firma;
    h.wersjaSieciowa = firma->get("Firma", "SIEC") == "tak";
    h.dostep = maPrawo;
    otworzOstatniOkres();
    return true;
}
