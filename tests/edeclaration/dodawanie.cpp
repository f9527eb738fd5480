#include "rejestrtestowy.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/planedeklaracji.h"
#include "host/oknahosta.h"

#include <QApplication>
#include <QDialog>
#include <QLabel>
#include <QPushButton>
#include <QTimer>

namespace {

std::shared_ptr<EDeklaracja> marcowa() {
    const auto d = std::make_shared<EDeklaracja>();
    d->Stworz();
    d->oNaglowek->cKodFormularza = "VAT-7";
    d->oNaglowek->cKodSystemowy = "VAT-7 (20)";
    d->oNaglowek->cRok = "2020";
    d->oNaglowek->cOkres = "3";
    d->StworzXML();
    return d;
}
const QString marzec = "VAT-7 (20) 2020-03";

// Adds a declaration; the question about a name already taken is answered with this button, and closed
// when the button leaves it open.
std::optional<qint64> dodaj(EDeklaracja &deklaracja, const QString &przycisk,
                            const std::function<void()> &przedtem = {}) {
    QTimer odpowiedz;
    odpowiedz.setSingleShot(true);
    QObject::connect(&odpowiedz, &QTimer::timeout, [&] {
        const QPointer<QWidget> okno = QApplication::activeModalWidget();
        if (przedtem)
            przedtem();
        for (QPushButton *p : okno->findChildren<QPushButton *>())
            if (p->text() == przycisk)
                p->click();
        if (okno && okno->isVisible())
            okno->close();
    });
    odpowiedz.start(0);
    return deklaracja.DodajEDeklaracje();
}

} // namespace

class Dodawanie : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void kolejneEgzemplarze() {
        RejestrTestowy rejestr;
        const auto d = marcowa();
        rejestr.dodaj({{"NAZWA", marzec + " korekta"}}); // another name, though it begins alike
        QStringList nazwy;
        for (int i = 0; i < 3; ++i)
            nazwy << rejestr.pole(dodaj(*d, "Utwórz nową").value_or(0), "NAZWA").toString();
        QCOMPARE(nazwy, QStringList({marzec, marzec + " (1)", marzec + " (2)"}));
        QVERIFY(!dodaj(*d, "Anuluj"));
        QCOMPARE(Tabela::otworz("EDEK")->ile(), 4);
    }

    void zastapienie_data() {
        QTest::addColumn<int>("stan");
        QTest::addColumn<bool>("zastapiona");
        QTest::newRow("signed") << int(Stan::Podpisana) << true;
        QTest::newRow("sent") << int(Stan::Wyslana) << false;
        QTest::newRow("rejected") << 3 << true;
        QTest::newRow("confirmed") << 4 << false;
        QTest::newRow("sent elsewhere") << 5 << true;
    }
    void zastapienie() {
        QFETCH(int, stan);
        QFETCH(bool, zastapiona);
        // The state counts that the record has when the button is pressed: another desk may have sent it.
        for (const bool zmienionaPozniej : {false, true}) {
            RejestrTestowy rejestr;
            Odpowiedzi odpowiedzi;
            const qint64 rekord = rejestr.dodajPodpisana({{"GS_UPO", "<a/>"}, {"WCZYTANA", true}});
            const auto zmien = [&] { wpisRejestru(rekord)->zapisz({{"STATUS", stan}}); };
            if (!zmienionaPozniej)
                zmien();
            const auto wynik = dodaj(*marcowa(), "Zastąp istniejącą",
                                     zmienionaPozniej ? std::function<void()>(zmien) : nullptr);
            QCOMPARE(wynik.value_or(0), zastapiona ? rekord : 0);
            QCOMPARE(rejestr.stan(rekord), zastapiona ? int(Stan::NiePodpisana) : stan);
            QCOMPARE(rejestr.pole(rekord, "GS_UPO").toString(), zastapiona ? "" : "<a/>");
            QCOMPARE(rejestr.pole(rekord, "WCZYTANA").toBool(), !zastapiona);
            QCOMPARE(odpowiedzi.teksty.size(), zastapiona ? 0 : 1);
        }
    }

    // The first correction is filed, the second waits to be signed when it is mended.
    void zastepujeNajnowszaNiewyslana() {
        RejestrTestowy rejestr;
        const Odpowiedzi odpowiedzi;
        const auto jest = [&](const QString &nazwa, int stan) {
            return rejestr.dodaj({{"NAZWA", nazwa}, {"STATUS", stan}});
        };
        const qint64 pierwsza = jest(marzec, Stan::Potwierdzona);
        QCOMPARE(dodaj(*marcowa(), "Zastąp istniejącą").value_or(0), 0);
        jest(marzec + " (1)", Stan::NiePodpisana);
        const qint64 najnowsza = jest(marzec + " (2)", Stan::Podpisana);
        jest(marzec + " (3)", Stan::Wyslana);
        jest(marzec + " (4)", Stan::WyslanaZewnetrznie);
        jest(marzec + " korekta", Stan::NiePodpisana);
        QCOMPARE(dodaj(*marcowa(), "Zastąp istniejącą").value_or(0), najnowsza);
        QCOMPARE(rejestr.pole(najnowsza, "NAZWA").toString(), marzec + " (2)");
        QCOMPARE(rejestr.stan(najnowsza), int(Stan::NiePodpisana));
        QCOMPARE(rejestr.stan(pierwsza), int(Stan::Potwierdzona));
        QCOMPARE(Tabela::otworz("EDEK")->ile(), 6);
    }

    // It may have arrived: a new one in its place would be filed as a second declaration.
    void przerwanejWysylkiNieZastepuje() {
        RejestrTestowy rejestr;
        Odpowiedzi odpowiedzi;
        const qint64 rekord = rejestr.dodajPodpisana({{"GS_URL", "https://bramka"}});
        QString ostrzezenie;
        const auto czytaj = [&] {
            for (const QLabel *napis : QApplication::activeModalWidget()->findChildren<QLabel *>())
                ostrzezenie += napis->text();
        };
        QCOMPARE(dodaj(*marcowa(), "Zastąp istniejącą", czytaj).value_or(0), 0);
        QVERIFY2(ostrzezenie.contains("nie wiadomo, czy dotarła"), qPrintable(ostrzezenie));
        QCOMPARE(rejestr.stan(rekord), int(Stan::Podpisana));
        QCOMPARE(rejestr.pole(rekord, "XML_SIG").toString(), "UEs=");
        QVERIFY(odpowiedzi.teksty.last().contains("przerwana"));
    }

    // Without a tax office: either the owner's data open, or the review goes on with everything marked.
    void odFormularzaDoZestawienia() {
        RejestrTestowy rejestr;
        QStringList otwarte;
        for (const char *okno : {"PlanWlasciciela", "EdycjaFirmy"})
            OknaHosta::dodaj(okno, [&otwarte, okno](const QVariant &) { otwarte << okno; });
        const auto d = marcowa();
        {
            const Odpowiedzi tak;
            d->Aktywuj();
            QCOMPARE(otwarte, QStringList{"PlanWlasciciela"});
            QVERIFY(!QApplication::activeModalWidget());
        }
        Odpowiedzi odpowiedzi(false);
        d->Aktywuj();
        const QPointer<QWidget> przeglad = QApplication::activeModalWidget();
        QVERIFY(przeglad);
        QVERIFY(odpowiedzi.teksty.last().startsWith("Niektóre wprowadzone dane mogą być nieprawidłowe"));
        const auto wcisnijDodaj = [&] {
            for (QPushButton *p : przeglad->findChildren<QPushButton *>())
                if (p->text() == "Dodaj")
                    p->click();
        };
        wcisnijDodaj();
        QVERIFY(przeglad->isVisible()); // "no": to think it over
        QCOMPARE(Tabela::otworz("EDEK")->ile(), 0);

        odpowiedzi.odpowiedz = [](const Komunikat &) { return true; };
        wcisnijDodaj();
        QVERIFY(!przeglad || !przeglad->isVisible());
        QCOMPARE(rejestr.pole(1, "NAZWA").toString(), marzec);
        QCOMPARE(odpowiedzi.teksty.last(), "Struktura pliku XML nie jest prawidłowa");
        delete PLANEDEKLARACJI(1);
    }
};

static const Rejestracja<Dodawanie> dodawanie("dodawanie");
#include "dodawanie.moc"
