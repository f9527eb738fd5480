#include "start.h"

#include "host/firma.h"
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

bool otworzProgram() {
    ZmienneHosta &h = host();
    h.KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    h.KatalogProgramu = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    h.KatalogUstawien = sciezka(h.KatalogProgramu, "Ustawienia");
    h.KatalogKorzenia = sciezka(h.KatalogProgramu, "firma");
    QDir().mkpath(h.KatalogUstawien);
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
    otworzOkres(2020, 5); // a month whose VAT-7 is still filed by itself, not in a JPK file
    return true;
}
