// Pages made by hand in a plain window, for tests that press real keys and click real places.
#pragma once

#include "pomoc.h"

#include "engine/okno.h"
#include "engine/pokaz.h"
#include "host/klawisze.h"

#include <QApplication>
#include <QMessageBox>
#include <QTimer>

// Real message boxes, each closed as it appears.
struct PrawdziweKomunikaty : Odpowiedzi {
    PrawdziweKomunikaty() {
        odpowiadajNaKomunikaty({});
        QObject::connect(&zegar, &QTimer::timeout, [this] {
            if (auto *okienko = qobject_cast<QMessageBox *>(QApplication::activeModalWidget())) {
                teksty << okienko->text();
                QTest::keyClick(okienko, Qt::Key_Return);
            }
        });
        zegar.start(1);
    }
    QTimer zegar;
};

class ProbneOkno {
public:
    explicit ProbneOkno(QSize rozmiar = {900, 700}) {
        FORMULARZEINIT();
        okno.resize(rozmiar);
        Z = new GrupaZakladek(&okno);
        zmienne().ZFormularz = Z;
        zmienne().oScrH = new SuwakFormularza(Z, Qt::Horizontal);
        zmienne().oScrV = new SuwakFormularza(Z, Qt::Vertical);
        Z->klawisz = [](int klawisz) {
            if (const auto obsluga = zmienne().ObslugaKlawiatury)
                obsluga(klawisz);
        };
        nowyObrazOkna(*Z);
        okno.show();
    }

    // Every change that the page reports ends up in `zmiany`.
    Formularz &dodajStrone(const std::vector<CPole> &pola) {
        Zakladka *Zz = Z->dodaj(QString::number(Z->ile() + 1));
        const auto strona = std::make_shared<Formularz>(int(pola.size()), 2100, 2950, 800, 1123, Z, Zz);
        for (size_t i = 0; i < pola.size(); ++i)
            strona->Pole[int(i) + 1] = pola[i];
        strona->Zmiana = [this](int nr, int pole, GrupaZakladek *) {
            if (FORMULARZZMIANA(nr, pole)) {
                zmiany << QString("%1:%2=%3").arg(nr).arg(pole).arg(zmienne().F[nr]->Pole[pole].tresc);
                zmienne().F[nr]->PrzerysujPola(false, pole);
            }
        };
        zmienne().F.dodaj(strona);
        POPRAWTABLICEF();
        return *strona;
    }

    // Enters a page by its field, as the keyboard does from the page before.
    void wejdz(int strona, int pole) {
        zmienne().F[strona]->aktPoleP = pole;
        Z->zakladka(strona)->skupienie();
        QVERIFY(QTest::qWaitForWindowActive(&okno));
        QCOMPARE(zmienne().F[strona]->aktPole, pole);
    }

    void klawisz(Qt::Key klawisz, Qt::KeyboardModifiers z = {}) { QTest::keyClick(skupione(), klawisz, z); }
    void pisz(const QString &tekst) {
        for (const QChar znak : tekst)
            QTest::sendKeyEvent(QTest::Click, skupione(), Qt::Key(znak.toUpper().unicode()), znak, {});
    }
    // After a message the focus comes back with the next events.
    static QWidget *skupione() {
        (void)QTest::qWaitFor([] { return QApplication::focusWidget() != nullptr; });
        return QApplication::focusWidget();
    }

    // Where a point of a page (form units) lies in the window.
    QPoint punkt(const Formularz &strona, QPointF form) const {
        const QPointF wWidoku(form.x() * strona.wX / strona.pX - strona.x,
                              form.y() * strona.wY / strona.pY - strona.y);
        const Zakladka *Zz = Z->wybrana();
        return Zz->mapTo(&okno, QPointF(wWidoku.x() + 20, Zz->height() - 40 - wWidoku.y())).toPoint();
    }
    void kliknij(const Formularz &strona, QPointF form) {
        QTest::mouseClick(okno.windowHandle(), Qt::LeftButton, {}, punkt(strona, form));
    }

    QStringList zmiany;
    QWidget okno; // goes first, and its page then reports once more
    GrupaZakladek *Z;
};
