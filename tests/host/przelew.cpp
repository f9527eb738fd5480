#include "pomoc.h"

#include "host/przelew.h"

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
        okno->ustawNIP("684-123-45-67          ");
        okno->ustawOkres(2020, "K", 2);
        okno->ustawSymbol("VAT-7/K");
        const PrzelewPodatku przelew = EDYCJAPRZELEWUPODATKI::otwarta()->przelew();
        QCOMPARE(przelew.organ, "Urząd Skarbowy w Krośnie");
        QCOMPARE(przelew.kwota, 1234.5);
        QCOMPARE(przelew.nip, "684-123-45-67");
        QCOMPARE(przelew.okres, "20K02");

        okno->findChildren<QLineEdit *>()[1]->setText("2000.00");
        QCOMPARE(okno->przelew().kwota, 2000);
        okno->close();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QVERIFY(!EDYCJAPRZELEWUPODATKI::otwarta());
    }
};

static const Rejestracja<Przelew> przelew("przelew");
#include "przelew.moc"
