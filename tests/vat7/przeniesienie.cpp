#include "pomoc.h"

#include "forms/vat7/vat7.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>

class Przeniesienie : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    // A month of a year file: what its first slot and its excess hold.
    void miesiac(int rok, int ktory, const QString &kwota, const QString &nip = "1234563218",
                 const WersjaVat &wersja = vat7v20()) {
        ustawOkresKsiegowy(rok, 1);
        QDir().mkpath(host().KatalogDanych);
        Wartosci wartosci = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
        wartosci[poczatekBloku(wersja, ktory) + 1] = nip;
        wartosci[poczatekBloku(wersja, ktory) + wersja.ksiegi.naNastepny] = kwota;
        QVERIFY(wersja.plik.zapisz(wartosci));
        ustawOkresKsiegowy(2020, 1);
    }
    void jpk(int rok, int ktory, const QString &deklaracja, const QString &kod = "JPK_V7M (1)") {
        const QString katalog = sciezka(host().KatalogKorzenia, QString::number(rok));
        QCOMPARE(uaktualnijStrukture(katalog), QString());
        QVERIFY(
            Tabela::otworz("JPK", katalog)
                ->dodaj({{"KOD", "JPK_VAT"},
                         {"KOD_SYS", kod},
                         {"DATA_OD", PIERWSZYDZIENMIESIACA(rok, ktory)},
                         {"DATA_DO", OSTATNIDZIENMIESIACA(rok, ktory)},
                         {"JPK", "<?xml version=\"1.0\" encoding=\"UTF-8\"?><tns:JPK xmlns:tns=\"urn:jpk\">"
                                 "<tns:Naglowek/>" +
                                     deklaracja + "</tns:JPK>"}}));
    }
    static QString deklaracja(const QString &p62) {
        return "<tns:Deklaracja><tns:PozycjeSzczegolowe><tns:P_38>5</tns:P_38>" + p62 +
               "</tns:PozycjeSzczegolowe></tns:Deklaracja>";
    }

private Q_SLOTS:
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }

    void zDeklaracji() {
        miesiac(2019, 12, "70");
        miesiac(2020, 3, " 400 ");
        miesiac(2020, 4, "900", "!");
        miesiac(2020, 5, "900", "!");
        miesiac(2020, 8, "0");
        zmienne().FormData = {"otwarta"};
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(0), "70");         // December of the year before
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(2), "70");         // empty months are passed over
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(5), "400");        // so are the marked months of a quarter
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(9), "0");          // nothing carried forward is an answer too
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(11, 2019), "");    // no year before
        QCOMPARE(zmienne().FormData, Wartosci{"otwarta"}); // the open form keeps its year
    }

    void zPlikowJPK() {
        miesiac(2020, 9, "300");
        jpk(2020, 10, deklaracja("<tns:P_62>11</tns:P_62>"));
        jpk(2020, 10, deklaracja("<tns:P_62>12</tns:P_62>"));
        jpk(2020, 10, {});                                                       // records only
        jpk(2020, 10, deklaracja("<tns:P_62>13</tns:P_62>"), "JPK_VAT (3)");     // an older kind
        jpk(2020, 10, "<tns:Deklaracja><tns:PozycjeSzczegolowe><tns:P_62>14</"); // cut off
        jpk(2020, 12, deklaracja({}));
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(0, 2021), "0");
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(11), "12"); // none for November: the newest of October
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(9), "300");

        // A month that was filled in, but whose file is not there, carried forward what nobody knows. The
        // months before it have given theirs away already.
        miesiac(2020, 11, "", "1234563218", vat7v21());
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(11), "");
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(10), "12");
    }

    // An amount from before a year that cannot be read would be too old.
    void uszkodzonyRok() {
        miesiac(2019, 12, "70");
        miesiac(2020, 1, "80");
        QFile plik(sciezka(host().KatalogDanych, "Vat7v18.dat"));
        QVERIFY(plik.open(QIODevice::Append) && plik.write("x"));
        plik.close();
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(1), "");
        QVERIFY(QFile::exists(plik.fileName()));
    }
};

static const Rejestracja<Przeniesienie> testy("przeniesienie");
#include "przeniesienie.moc"
