// Histories: a host that goes on working while a form is open, and a user who types into it. What must be
// stored afterwards is told at their end. Each family has a text file of them beside this one:
//
//     # June is typed over a quarter's return    a history begins with its name
//     kwartalnie 2         the company settles the 2nd quarter's VAT as a whole
//     miesiecznie 2        … and by months
//     host 2020 5          the host turns to that month; the open form stays
//     firma 2              … to the other company, whose documents are three times as high
//     URUCHOMVAT7 - 5      calls an exported name: "-" is left out, "@2019" is that year's folder,
//                          "strona" the first page of the open form
//     wpisz 20 500         types into a position; "1.20" is field 20 of page 1
//     okres 6              the user turns the window to another period
//     aktualizuj / maj     presses "Aktualizuj"; behind " / ", in any line, stands what a dialog's
//                          first list is to say
//     zamknij              closes the form
//     tytul VAT-7 - maj    the window is called so
//     jest 20 500          the position (or field) shows this; "0" may be empty
//
// The books are those of the sample company in `lata`.
#include "pomoc.h"

#include "engine/okno.h"
#include "host/eksport.h"
#include "host/firma.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QComboBox>
#include <QDir>
#include <QPushButton>
#include <QSqlQuery>
#include <QTimer>

class Historie : public QObject {
    Q_OBJECT

    static constexpr const char *lata[] = {"2016", "2019", "2020"};

    std::unique_ptr<CzysteSrodowisko> srodowisko;
    QTemporaryDir wzor; // both companies as they are at the beginning
    int firma = 1;
    QString wybor; // from a dialog's first list

    static void kopiuj(const QString &skad, const QString &dokad) {
        for (const char *rok : lata) {
            QDir().mkpath(sciezka(dokad, rok));
            for (const QString &plik : QDir(sciezka(skad, rok)).entryList(QDir::Files))
                QVERIFY(QFile::copy(sciezka(sciezka(skad, rok), plik), sciezka(sciezka(dokad, rok), plik)));
        }
    }
    static QString katalog(const QString &korzen, int firma) {
        return sciezka(korzen, QString::number(firma));
    }

    static void sql(const QString &rok, const QString &polecenie) {
        QSqlQuery pytanie(bazaRoku(sciezka(host().KatalogKorzenia, rok)));
        QVERIFY2(pytanie.exec(polecenie), qPrintable(polecenie));
    }
    void naHosta(int rok, int miesiac) const {
        host().KatalogKorzenia = katalog(srodowisko->folder.path(), firma);
        otworzOkres(rok, miesiac);
    }

    static QVariant argument(const QString &slowo) {
        bool liczba = false;
        const double wartosc = slowo.toDouble(&liczba);
        return slowo == "-"            ? QVariant()
               : slowo.startsWith('@') ? QVariant(sciezka(host().KatalogKorzenia, slowo.mid(1)))
               : slowo == "strona"     ? QVariant::fromValue(zmienne().F[1].get())
               : liczba                ? QVariant(wartosc)
                                       : QVariant(slowo);
    }
    static std::pair<Formularz *, int> pole(const QString &gdzie) {
        if (gdzie.contains('.'))
            return {zmienne().F[gdzie.section('.', 0, 0).toInt()].get(), gdzie.section('.', 1).toInt()};
        const auto powiazanie = zmienne().FMapa->WezPowiazanie(gdzie.toInt());
        return {powiazanie->ObiektF, powiazanie->NrPolaF};
    }
    static void wpisz(const QString &gdzie, const QString &wartosc) {
        const auto [strona, numer] = pole(gdzie);
        GrupaZakladek *Z = zmienne().ZFormularz;
        strona->Zaznacz(numer, Z, Z->zakladka(strona->nr), false, {}, true);
        strona->p(numer, wartosc);
        strona->Odznacz(numer, Z, Z->zakladka(strona->nr));
    }
    void odpowiedzOknu() const {
        QWidget *okno = QApplication::activeModalWidget();
        if (!okno)
            return;
        if (auto *lista = okno->findChild<QComboBox *>(); lista && !wybor.isEmpty())
            lista->setCurrentIndex(lista->findText(wybor));
        for (QPushButton *przycisk : okno->findChildren<QPushButton *>())
            if (przycisk->text() == "OK")
                return przycisk->click();
        okno->close();
    }

    void krok(const QString &caly) {
        const QString wiersz = caly.section(" / ", 0, 0);
        wybor = caly.section(" / ", 1);
        const QStringList slowa = wiersz.split(' ');
        const QString &co = slowa[0], reszta = wiersz.section(' ', 1);
        if (co == "host")
            naHosta(slowa[1].toInt(), slowa[2].toInt());
        else if (co == "firma") {
            firma = slowa[1].toInt();
            naHosta(host().RokKsiegowy, host().MiesiacKsiegowy);
        } else if (co == "kwartalnie" || co == "miesiecznie") {
            sql(QString::number(host().RokKsiegowy),
                QString("UPDATE FIRMA SET VAT_KW%1 = %2, VAT_UE_KW%1 = %2")
                    .arg(slowa[1])
                    .arg(co == "kwartalnie"));
            naHosta(host().RokKsiegowy, host().MiesiacKsiegowy);
        } else if (co == "wpisz")
            wpisz(slowa[1], slowa[2]);
        else if (co == "okres")
            zmienne().PrzeczytajForm(slowa[1].toInt(), 0);
        else if (co == "aktualizuj")
            zmienne().FormPrzyciskAkt->click();
        else if (co == "zamknij")
            QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        else if (co == "tytul")
            QCOMPARE(zmienne().oOknoFormularza ? zmienne().oOknoFormularza->windowTitle() : "", reszta);
        else if (co == "jest") {
            const auto [strona, numer] = pole(slowa[1]);
            const QString tekst = strona->Pole[numer].tresc.trimmed();
            QCOMPARE(tekst.isEmpty() ? "0" : tekst, reszta.section(' ', 1));
        } else {
            QVariantList argumenty;
            for (const QString &slowo : slowa.mid(1))
                argumenty << argument(slowo);
            Eksporty::wywolaj(co, argumenty);
        }
    }

private Q_SLOTS:
    void initTestCase() {
        const CzysteSrodowisko poczatek;
        const QString pelna = sciezka(poczatek.folder.path(), "firma");
        QVERIFY(przygotujFirme(pelna));
        zamknijBazy();
        for (const int ktora : {1, 2})
            kopiuj(pelna, katalog(wzor.path(), ktora));
        host().KatalogKorzenia = katalog(wzor.path(), 2);
        for (const char *rok : lata) {
            for (const char *kwota : {"BRUTTO", "NETTO22", "VAT22", "NETTO07", "VAT07", "NETTO_NP"})
                sql(rok, QString("UPDATE DZIENNIK SET %1 = 3 * %1").arg(kwota));
            sql(rok, "UPDATE FIRMA SET NIP = '888-111-22-33'");
        }
    }
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        for (const int ktora : {1, 2})
            kopiuj(katalog(wzor.path(), ktora), katalog(srodowisko->folder.path(), ktora));
        firma = 1;
        naHosta(2020, 5);
    }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        srodowisko.reset();
    }

    void historia_data() {
        QTest::addColumn<QStringList>("kroki");
        const CzysteSrodowisko projekt;
        const QDir tutaj(sciezka(host().KatalogRdzenia, "../tests/historie"));
        for (const QString &nazwa : tutaj.entryList({"*.txt"})) {
            QFile plik(tutaj.filePath(nazwa));
            QVERIFY(plik.open(QIODevice::ReadOnly));
            for (const QString &historia : QString::fromUtf8(plik.readAll()).split("\n# ").mid(1)) {
                QStringList wiersze = historia.split('\n', Qt::SkipEmptyParts);
                const QString tytul = nazwa.section('.', 0, 0) + ": " + wiersze.takeFirst();
                QTest::newRow(qPrintable(tytul)) << wiersze;
            }
        }
    }
    void historia() {
        QFETCH(QStringList, kroki);
        const Odpowiedzi odpowiedzi;
        QTimer okna;
        connect(&okna, &QTimer::timeout, this, &Historie::odpowiedzOknu);
        okna.start(1);
        for (const QString &wiersz : kroki) {
            krok(wiersz.simplified());
            if (QTest::currentTestFailed()) {
                qWarning("%s", qPrintable("> " + wiersz));
                return;
            }
        }
    }
};

static const Rejestracja<Historie> historie("historie");
#include "historie.moc"
