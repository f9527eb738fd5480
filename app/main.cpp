// The small accounting program around the module of tax forms.
//     program                   its window; without a display a VAT-7 of the sample company, left in ./wydruk
// What else it can be asked for stands in `pomoc`.
#include "droga.h"
#include "modul.h"
#include "okno.h"
#include "opcje.h"
#include "start.h"

#include "host/zmienne.h"

#include <QApplication>
#include <QDir>
#include <QLibraryInfo>
#include <QMessageBox>
#include <QStandardPaths>
#include <QTemporaryDir>
#include <QTimer>
#include <QTranslator>

#include <iostream>
#include <map>

namespace {

const char *const pomoc =
    R"(./run                     opens the sample company; without a display it fills a VAT-7 and leaves its
                          pages, the payment order and the e-declaration in wydruk/
./run --names             lists the names of the module's functions
./run NAME ARGUMENT…      calls one of them and prints what it gives

The sample company is kept in ~/.local/share/ostrevo, or in $XDG_DATA_HOME/ostrevo where that is set.
)";

// What Qt's own Polish texts lack, in the dialog of the printer.
class ResztaPolskich : public QTranslator {
public:
    bool isEmpty() const override { return false; }
    QString translate(const char *, const char *tekst, const char *, int) const override {
        static const std::map<QByteArray, QString> teksty{
            {"Double Sided Printing", "Druk dwustronny"},
            {"Off", "Wyłączony"},
            {"Long side binding", "Obrót wzdłuż dłuższego boku"},
            {"Short side binding", "Obrót wzdłuż krótszego boku"},
        };
        const auto ten = teksty.find(tekst);
        return ten == teksty.end() ? QString() : ten->second;
    }
};

int niepowodzenie(const QString &tekst) {
    std::cerr << qPrintable(tekst) << std::endl;
    return 1;
}

// Nobody can answer a dialog that nobody sees: it is told and given up.
void odrzucajOkna() {
    auto *zegar = new QTimer(qApp);
    QObject::connect(zegar, &QTimer::timeout, [] {
        if (QWidget *menu = QApplication::activePopupWidget()) {
            menu->close();
            return;
        }
        auto *okno = qobject_cast<QDialog *>(QApplication::activeModalWidget());
        if (!okno)
            return;
        const auto *komunikat = qobject_cast<QMessageBox *>(okno);
        std::cerr << qPrintable(komunikat ? komunikat->text() : okno->windowTitle()) << std::endl;
        okno->reject();
    });
    zegar->start(50);
}

// Windows that the function has left open stay until the user closes them.
int wywolaj(QStringList argumenty, bool ekran) {
    const QString nazwa = argumenty.takeFirst();
    QVariantList wartosci;
    for (const QString &argument : argumenty)
        wartosci << argument;
    try {
        const QVariant wynik = Eksporty::wywolaj(nazwa, wartosci);
        if (wynik.isValid())
            std::cout << qPrintable(wynik.toString()) << std::endl;
    } catch (const std::exception &blad) {
        return niepowodzenie(nazwa + ": " + QString::fromUtf8(blad.what()));
    }
    for (QWidget *okno : QApplication::topLevelWidgets())
        if (ekran && okno->isVisible())
            return QApplication::exec();
    return wolaj("ZAMKNIJFORMULARZJAKJEST").toBool() ? 0 : 1;
}

} // namespace

int main(int argc, char **argv) {
    const QByteArray pierwszy = argc > 1 ? argv[1] : "";
    if (pierwszy == "--help" || pierwszy == "-h") {
        std::cout << pomoc;
        return 0;
    }
    const bool ekran = pierwszy != "--names" &&
                       (qEnvironmentVariableIsSet("DISPLAY") || qEnvironmentVariableIsSet("WAYLAND_DISPLAY"));
    if (!ekran && !qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_LOGGING_RULES", "default.warning=false"); // what a screen could do and this one can't
    }
    const auto dotad =
        qInstallMessageHandler([](QtMsgType rodzaj, const QMessageLogContext &, const QString &) {
            if (rodzaj != QtFatalMsg)
                return;
            std::cerr << "The display can't be reached. Without one, run it as:  env -u DISPLAY -u "
                         "WAYLAND_DISPLAY ./run"
                      << std::endl;
            std::_Exit(1);
        });
    QApplication program(argc, argv);
    qInstallMessageHandler(dotad);
    QApplication::setApplicationName("ostrevo");
    ResztaPolskich reszta;
    QApplication::installTranslator(&reszta);
    QTranslator polski; // of the dialogs that Qt brings along
    if (polski.load("qtbase_pl", QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        QApplication::installTranslator(&polski);
    if (const QString blad = wczytajModul(); !blad.isEmpty())
        return niepowodzenie(blad);

    const QStringList argumenty = program.arguments().mid(1);
    if (argumenty == QStringList{"--names"}) {
        for (const QString &nazwa : Eksporty::nazwy())
            std::cout << qPrintable(nazwa) << '\n';
        return 0;
    }
    if (!ekran)
        odrzucajOkna();
    // What is shown without a display is made from a sample company of its own: nobody's register gets it.
    std::optional<QTemporaryDir> wlasny;
    if (!ekran && argumenty.isEmpty() && !wlasny.emplace().isValid())
        return niepowodzenie(wlasny->errorString());
    if (!otworzProgram(wlasny ? wlasny->path() : QString()))
        return 1;
    wolaj("FORMULARZEZMIENNE");
    wczytajOpcje();
    if (!argumenty.isEmpty())
        return wywolaj(argumenty, ekran);
    if (wlasny)
        return przejdzDroge("wydruk") ? 0 : 1;
    // File dialogs start in the user's documents, not where the program was started.
    if (!QDir::setCurrent(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation)))
        QDir::setCurrent(QDir::homePath());
    OknoProgramu okno;
    host().GOkno = &okno;
    okno.show();
    return QApplication::exec();
}
