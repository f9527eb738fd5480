/*
 * Takes a document from the choice of a printer or file to the finished job. A choice leaves its
 * result in the one shared Drukarka: a path in `pdf` means a file, an empty one means paper.
 * `przygotuj` then sets up the device, the caller draws on the surface of each sheet, and
 * `zakoncz` closes everything and reports a failure. A PDF is built in memory and reaches the disk
 * only at the end, if all has gone well. A failure stays in `udane`, so later steps can't turn it
 * back into success.
 */
#include "host/drukarka.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/wyborpliku.h"

#include <QBuffer>
#include <QCheckBox>
#include <QFileInfo>
#include <QLineEdit>
#include <QPdfWriter>
#include <QPrintDialog>
#include <QTimer>
#include <QVBoxLayout>

namespace {

// Most printers leave so much of each edge white.
const QMarginsF brzegi(6, 6, 6, 6);

// When set, it is asked instead of the dialog and its answer counts as the user's.
std::function<bool(QPrinter &, Drukarka &)> odpowiadajacy;

// Leaves out of Qt's dialog what would do nothing: a list of single pages, and for a PDF file also copies,
// their order, and odd or even pages.
void tylkoDzialajace(QPrintDialog &okno) {
    // The names belong to widgets inside Qt's own dialog. One that isn't found is passed over, so
    // a dialog built otherwise merely keeps its controls.
    const auto pokaz = [&okno](bool tak, std::initializer_list<const char *> nazwy) {
        for (const char *nazwa : nazwy)
            if (auto *widget = okno.findChild<QWidget *>(nazwa))
                widget->setVisible(tak);
    };
    // The box for the file name is enabled when the output goes to a file. Without such a box, or
    // with a disabled one, the options for paper stay visible.
    const auto dopasuj = [&okno, pokaz] {
        const auto *plik = okno.findChild<QLineEdit *>("filename");
        pokaz(!plik || !plik->isEnabled(), {"groupBox", "pageSetLabel", "pageSetCombo"});
    };
    pokaz(false, {"pagesRadioButton", "pagesLineEdit"});
    QTimer::singleShot(0, &okno, dopasuj); // the dialog chooses the printer as it opens
    if (const auto *drukarki = okno.findChild<QComboBox *>("printers"))
        QObject::connect(drukarki, &QComboBox::currentIndexChanged, &okno, dopasuj);
}

bool zapytaj(QPrinter &printer, Drukarka &ustawienia, int stron) {
    if (odpowiadajacy)
        return odpowiadajacy(printer, ustawienia);
    QPrintDialog okno(&printer);
    tylkoDzialajace(okno);
    // A range makes sense only from two pages up. With 0 pages, meaning that the document isn't a
    // form, the dialog also goes without the tab below and the look of sheets keeps its last
    // settings.
    okno.setOption(QPrintDialog::PrintPageRange, stron > 1);
    if (stron == 0)
        return wykonaj(okno) == QDialog::Accepted;
    okno.setMinMax(1, stron);
    okno.setFromTo(1, stron);
    okno.setPrintRange(QPrintDialog::AllPages);
    auto *wyglad = new QWidget;
    // Qt uses the window title of the widget as the caption of the tab.
    wyglad->setWindowTitle("Formularz");
    auto *kolumna = new QVBoxLayout(wyglad);
    const auto opcja = [&](const QString &podpis, bool wybrana) {
        auto *pole = new QCheckBox(podpis);
        pole->setChecked(wybrana);
        kolumna->addWidget(pole);
        return pole;
    };
    auto *dwieStrony = opcja("Dwie strony formularza na arkuszu", ustawienia.DwieStrony);
    auto *zacieniowanie = opcja("Zacieniowane tła", ustawienia.Zacieniowanie);
    kolumna->addStretch();
    okno.setOptionTabs({wyglad});
    if (wykonaj(okno) != QDialog::Accepted)
        return false;
    // The boxes are read only after the dialog was accepted, so giving up leaves the earlier
    // settings alone.
    ustawienia.DwieStrony = dwieStrony->isChecked();
    ustawienia.Zacieniowanie = zacieniowanie->isChecked();
    return true;
}

// Looks for a name that isn't taken: when "PIT.pdf" exists, it tries "PIT (2).pdf", then "PIT
// (3).pdf" and so on.
QString wolnaNazwa(const QString &folder, const QString &nazwa) {
    QString plik = sciezka(folder, nazwaPliku(nazwa) + ".pdf");
    for (int i = 2; QFileInfo::exists(plik); ++i)
        plik = sciezka(folder, nazwaPliku(nazwa) + QString(" (%1).pdf").arg(i));
    return plik;
}

} // namespace

Drukarka &drukarka() {
    static Drukarka jedna;
    return jedna;
}

void odpowiadajNaWyborDrukarki(std::function<bool(QPrinter &, Drukarka &)> odpowiedz) {
    odpowiadajacy = std::move(odpowiedz);
}

// The range and the orientation are reset first, because the same QPrinter serves all jobs and
// would bring those of the previous one into the dialog.
bool Drukarka::wybierz(const QString &nazwaWydruku, int stronFormularza) {
    drukarka.setDocName(nazwaWydruku);
    drukarka.setPageOrientation(QPageLayout::Portrait);
    drukarka.setPrintRange(QPrinter::AllPages);
    if (!zapytaj(drukarka, *this, stronFormularza))
        return false;
    ustawione = true;
    // A printer that isn't valid matters only when paper is wanted; with a file name given, the
    // job can go on.
    if (!drukarka.isValid() && drukarka.outputFileName().isEmpty()) {
        NIEPOWODZENIE("Drukarka nie jest dostępna.");
        return false;
    }
    nazwa = nazwaWydruku;
    // The dialog also offers a file: it is written like every other, whole or with a message.
    pdf = drukarka.outputFileName();
    // With the name cleared, the QPrinter no longer aims at a file, and `pdf` alone decides where
    // the job goes.
    drukarka.setOutputFileName({});
    LiczbaKopii = drukarka.copyCount();
    Mono = drukarka.colorMode() == QPrinter::GrayScale;
    return true;
}

bool Drukarka::wybierzPDF(const QString &nazwaWydruku) {
    const QString plikPDF =
        wybierzPlikDoZapisu({"Zapisz wydruk", "pdf", {"Plik PDF (*.pdf)"}}, nazwaWydruku + ".pdf");
    if (plikPDF.isEmpty())
        return false;
    nazwa = nazwaWydruku;
    pdf = plikPDF;
    // The QPrinter may still hold a range and paper size from an earlier choice. This flag makes
    // the page limits and `przygotuj` ignore them: the file gets all pages, on A4.
    ustawione = false;
    return true;
}

// Outside a chosen range the limits are 1 and the largest int, so a caller can compare page
// numbers without asking whether there is a range.
int Drukarka::pierwszaStrona() const {
    return ustawione && drukarka.printRange() == QPrinter::PageRange ? drukarka.fromPage() : 1;
}
int Drukarka::ostatniaStrona() const {
    return ustawione && drukarka.printRange() == QPrinter::PageRange ? drukarka.toPage()
                                                                     : std::numeric_limits<int>::max();
}

// Only the path needs a change, since a second document under the old one would replace the first.
// The printer and its settings stay.
void Drukarka::takJakOstatnio(const QString &nazwaWydruku) {
    nazwa = nazwaWydruku;
    if (!pdf.isEmpty())
        pdf = wolnaNazwa(QFileInfo(pdf).absolutePath(), nazwa);
}

// The PDF writer exists only between `przygotuj` and `zakoncz`, so outside a job this gives the
// printer.
QPagedPaintDevice &Drukarka::urzadzenie() {
    return plik ? *plik : drukarka;
}

// Has to run before a painter begins on the device, as the page layout must be settled by then.
// The buffer is opened before the writer that is to write into it.
void Drukarka::przygotuj(bool poziomo) {
    const auto ulozenie = poziomo ? QPageLayout::Landscape : QPageLayout::Portrait;
    trwa = true;
    tresc.clear();
    if (!pdf.isEmpty()) {
        bufor = std::make_unique<QBuffer>(&tresc);
        bufor->open(QIODevice::WriteOnly);
        auto pisarz = std::make_unique<QPdfWriter>(bufor.get());
        pisarz->setTitle(nazwa);
        pisarz->setResolution(1200);
        pisarz->setPageSize(ustawione ? drukarka.pageLayout().pageSize() : QPageSize(QPageSize::A4));
        pisarz->setPageOrientation(ulozenie);
        pisarz->setPageMargins(brzegi, QPageLayout::Millimeter);
        plik = std::move(pisarz);
    } else {
        drukarka.setDocName(nazwa);
        drukarka.setCopyCount(LiczbaKopii);
        drukarka.setPageOrientation(ulozenie);
    }
}

// After a failure here there is no surface, so `arkusz` may be used only when this gave true.
// `zakoncz` is still to be called, as it tells the user.
bool Drukarka::zacznij(bool dwieStronyNaArkuszu) {
    przygotuj(dwieStronyNaArkuszu);
    malarz = std::make_unique<QPainter>();
    udane = malarz->begin(&urzadzenie());
    if (udane)
        nowaPowierzchnia();
    return udane;
}

// Ties the pixels of the printable area to tenths of a millimetre. A4 upright with margins of 6 mm
// leaves 198 by 285 mm, so the drawing has 1980 by 2850 units. The area starts at (0, 0) because
// the painter's origin is already inside the margins. The old surface is destroyed first, so that
// two never hold the same painter.
void Drukarka::nowaPowierzchnia() {
    powierzchnia.reset();
    const QPageLayout strona = urzadzenie().pageLayout();
    const QSizeF milimetry = strona.paintRect(QPageLayout::Millimeter).size();
    const QRectF obszar({0, 0}, QSizeF(strona.paintRectPixels(urzadzenie().logicalDpiX()).size()));
    powierzchnia = std::make_unique<Powierzchnia>(*malarz, obszar, milimetry * 10);
}

bool Drukarka::nowyArkusz() {
    if (!udane || !urzadzenie().newPage())
        return udane = false;
    nowaPowierzchnia();
    return true;
}

// The order matters: the surface uses the painter, the painter draws on the writer, and the writer
// puts the end of the PDF into the buffer. Only when all are gone is `tresc` complete and fit to
// be saved. A repeated call finds `trwa` false and returns the earlier result without a second
// message.
bool Drukarka::zakoncz(bool cala) {
    if (!std::exchange(trwa, false))
        return udane;
    udane = udane && cala;
    powierzchnia.reset();
    // `end` stands before `&& udane`, so the painter is closed after a failure too.
    if (malarz && malarz->isActive())
        udane = malarz->end() && udane;
    malarz.reset();
    const bool doPliku = plik != nullptr;
    plik.reset();
    bufor.reset();
    if (doPliku)
        udane = udane && zapiszPlik(pdf, tresc);
    else
        udane = udane && drukarka.printerState() != QPrinter::Error;
    if (!udane)
        NIEPOWODZENIE(doPliku ? "Nie udało się zapisać pliku:\r\n" + pdf
                              : QString("Drukowanie nie powiodło się."));
    tresc.clear();
    return udane;
}

// No painter is made here: `rysuj` brings its own and has to be done with it on return, because
// `zakoncz` then takes the device away.
bool Drukarka::drukuj(const std::function<bool(QPagedPaintDevice &)> &rysuj) {
    przygotuj(false);
    udane = rysuj(urzadzenie());
    return zakoncz();
}
