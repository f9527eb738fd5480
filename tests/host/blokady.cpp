#include "pomoc.h"

#include "host/siec.h"
#include "host/tekst.h"

#include <QFile>

// Locks that nobody gives back.
class Blokady : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    QString plik() const { return folder.filePath("blokada"); }
    void zostaw(const QByteArray &tresc, int sekundTemu) const {
        QFile::remove(plik());
        QVERIFY(zapiszPlik(plik(), tresc));
        QFile f(plik());
        QVERIFY(f.open(QIODevice::ReadWrite | QIODevice::ExistingOnly));
        QVERIFY(f.setFileTime(QDateTime::currentDateTime().addSecs(-sekundTemu),
                              QFileDevice::FileModificationTime));
    }

private Q_SLOTS:
    // Its program was killed before it could write whose the lock is.
    void pusta() {
        QString komputer;
        zostaw({}, 0);
        QVERIFY(!zajmij(plik(), 0, komputer));
        QVERIFY(!komputer.isEmpty());
        QVERIFY(zajmij(plik(), 5000, komputer));
        zostaw({}, 60);
        QVERIFY(zajmij(plik(), 0, komputer));
    }

    // That computer may have died, or somebody sits at it: only the user can tell.
    void innegoKomputera() {
        const QByteArray cudza = "4711\nostrevo\nksiegowa2\n\n\n";
        QString komputer;
        zostaw(cudza, 3600);
        QVERIFY(!zajmij(plik(), 0, komputer));
        QCOMPARE(komputer, "ksiegowa2");

        zostaw(cudza, 24 * 3600);
        Odpowiedzi odpowiedzi(false);
        QVERIFY(!zajmij(plik(), 0, komputer));
        QVERIFY(odpowiedzi.teksty.value(0).contains("ksiegowa2"));
        odpowiedzi.odpowiedz = [](const Komunikat &) { return true; };
        const auto przejeta = zajmij(plik(), 0, komputer);
        QVERIFY(przejeta);
        QVERIFY(!zajmij(plik(), 0, komputer));
    }

    // Without a right to write there is no lock, and nobody who holds it.
    void bezPrawa() {
        QString komputer = "x";
        QVERIFY(!zajmij(folder.filePath("nie/ma/blokady"), 0, komputer));
        QCOMPARE(komputer, "");
    }
};

static const Rejestracja<Blokady> blokady("blokady");
#include "blokady.moc"
