/*
 * Follows a tax payment order from the setters of its window, through the user's correction, to a
 * printed PDF and the closing of the window. A second test checks how the account number is built
 * from the payer's identifier.
 */
#include "pomoc.h"

#include "host/drukarka.h"
#include "host/przelew.h"

#include <QFileInfo>
#include <QLineEdit>

class Przelew : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void zlecenie() {
        auto *okno = new EDYCJAPRZELEWUPODATKI("Przelew do urzędu skarbowego (VAT-7)");
        QVERIFY(okno->isVisible() && !okno->isModal());
        okno->ustawNazweOrganuPodatkowego("Urząd Skarbowy w Krośnie");
        okno->ustawKwote(1234.5);
        okno->ustawNazweZleceniodawcy("Zając, Anna");
        okno->ustawNIP("1111111111");
        // The later number replaces the earlier one, and its trailing blanks are dropped.
        okno->ustawNIP("684-123-45-67          ");
        okno->ustawOkres(2020, "K", 2);
        okno->ustawSymbol("VAT-7/K");
        const PrzelewPodatku przelew = EDYCJAPRZELEWUPODATKI::otwarta()->przelew();
        QCOMPARE(przelew.organ, "Urząd Skarbowy w Krośnie");
        QCOMPARE(przelew.kwota, 1234.5);
        QCOMPARE(przelew.nip, "684-123-45-67");
        QCOMPARE(przelew.okres, "20K02");

        QCOMPARE(przelew.rachunekOrganu, rachunekPodatkowy("684-123-45-67"));
        QCOMPARE(okno->findChildren<QLineEdit *>()[2]->text(), "1234,50");

        // What was corrected is what is printed.
        okno->findChildren<QLineEdit *>()[2]->setText("2 000,75");
        QCOMPARE(okno->przelew().kwota, 2000.75);
        const QTemporaryDir folder;
        // Stands in for the choice of a printer and sends the output to a file. The lambda refers
        // to the local folder, so it is taken back below before the folder goes.
        odpowiadajNaWyborDrukarki([&](QPrinter &printer, Drukarka &) {
            printer.setOutputFileName(folder.filePath("przelew.pdf"));
            return true;
        });
        for (QPushButton *przycisk : okno->findChildren<QPushButton *>())
            if (przycisk->text() == "Drukuj")
                przycisk->click();
        odpowiadajNaWyborDrukarki({});
        QVERIFY(QFileInfo(folder.filePath("przelew.pdf")).size() > 1000);
        okno->close();
        // The closed window is deleted by a posted event, and no event loop runs here to deliver
        // it.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QVERIFY(!EDYCJAPRZELEWUPODATKI::otwarta());
    }

    // By the check digits, the whole number with "PL13" behind it leaves 1 when divided by 97.
    void rachunekUrzedu() {
        // Ten digits follow 2222 and get two zeros, eleven follow 2221 and get one, so both make
        // 26 digits.
        QCOMPARE(rachunekPodatkowy("999-439-56-30"), "13 1010 0071 2222 9994 3956 3000");
        QCOMPARE(rachunekPodatkowy("80020112345"), "02 1010 0071 2221 8002 0112 3450");
        QCOMPARE(rachunekPodatkowy("123"), "");
    }
};

static const Rejestracja<Przelew> przelew("przelew");
#include "przelew.moc"
