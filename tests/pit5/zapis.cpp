#include "firmy.h"

#include "engine/okno.h"
#include "forms/pit5/okno.h"

#include <csignal>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

// The year of a PIT-5 lies in four files, which belong together.
class ZapisRoku : public QObject {
    Q_OBJECT

    std::optional<Biuro> biuro;
    const OpisPit5 &opis = formularzPit5();

    // Every file tells by its last value to which moment it belongs.
    void ustaw(const QString &chwila) const {
        for (const OpisPit5::Plik &plik : opis.pliki)
            (zmienne().*plik.wartosci)[20000] = chwila;
    }
    QStringList naDysku() const {
        for (const OpisPit5::Plik &plik : opis.pliki)
            (zmienne().*plik.wartosci).czysc();
        wczytajRok(opis);
        QStringList chwile;
        for (const OpisPit5::Plik &plik : opis.pliki)
            chwile << std::as_const(zmienne().*plik.wartosci)[20000];
        chwile.removeDuplicates();
        return chwile;
    }

private Q_SLOTS:
    void init() {
        biuro.emplace();
        FirmaProbna().wspolnik({{"UDZIAL01..12", 100}});
    }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        biuro.reset();
    }

    // Killed at any moment, a save leaves the year of one moment, and none that was saved before is lost.
    void zabityProgram() {
        ustaw("0");
        QVERIFY(zapiszRok(opis));
        int zapisane = 0;
        for (int proba = 1; proba <= 30; ++proba) {
            const pid_t drugi = fork();
            if (drugi == 0) {
                for (int chwila = zapisane + 1;; ++chwila) {
                    ustaw(QString::number(chwila));
                    zapiszRok(opis);
                }
            }
            usleep(useconds_t(10 + proba * 5) * 1000);
            kill(drugi, SIGKILL);
            waitpid(drugi, nullptr, 0);
            const QStringList chwile = naDysku();
            QCOMPARE(chwile.size(), 1);
            QVERIFY(chwile[0].toInt() >= zapisane);
            zapisane = chwile[0].toInt();
        }
    }

    void pelnyDysk() {
        ustaw("przedtem");
        QVERIFY(zapiszRok(opis));
        rlimit dotad;
        getrlimit(RLIMIT_FSIZE, &dotad);
        const auto obsluga = signal(SIGXFSZ, SIG_IGN);
        // Room for nothing, for some of the files, for all of them
        for (const rlim_t miejsce : {1000, 65000, 200000}) {
            ustaw(QString::number(miejsce));
            const rlimit malo{miejsce, dotad.rlim_max};
            setrlimit(RLIMIT_FSIZE, &malo);
            bool zapisane = false;
            {
                const Odpowiedzi komunikaty;
                zapisane = zapiszRok(opis);
                QCOMPARE(komunikaty.teksty.size(), zapisane ? 0 : 1);
            }
            setrlimit(RLIMIT_FSIZE, &dotad);
            QCOMPARE(naDysku(), QStringList(zapisane ? QString::number(miejsce) : "przedtem"));
        }
        signal(SIGXFSZ, obsluga);
    }

    // With one part missing the others would be computed anew: they stay as they are.
    void uszkodzonaCzesc() {
        ustaw("1");
        QVERIFY(zapiszRok(opis));
        const QString czesc = sciezka(host().KatalogDanych, "Pit5_14s.dat");
        QVERIFY(zapiszPlik(czesc, "nic"));
        const auto zawartosc = [] {
            QMap<QString, QByteArray> pliki;
            for (const QString &nazwa : QDir(host().KatalogDanych).entryList({"Pit5*"}, QDir::Files)) {
                QFile plik(sciezka(host().KatalogDanych, nazwa));
                if (plik.open(QIODevice::ReadOnly))
                    pliki[nazwa] = plik.readAll();
            }
            return pliki;
        };
        const auto przedtem = zawartosc();
        const Odpowiedzi komunikaty;
        QVERIFY(!otworzPit5(opis));
        QCOMPARE(komunikaty.teksty.size(), 1);
        QVERIFY(komunikaty.teksty[0].contains(czesc));
        ustaw("2");
        QVERIFY(!zapiszRok(opis)); // as the host might
        QVERIFY(zawartosc() == przedtem);
        QVERIFY(QFile::remove(czesc));
        QVERIFY(otworzPit5(opis));
    }
};

static const Rejestracja<ZapisRoku> zapisRoku("zapis");
#include "zapis.moc"
