#include "pomoc.h"

#include "engine/uklad.h"
#include "engine/zmienne.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFile>

class Uklady : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void wszystkieSiePokazuja() {
        CzysteSrodowisko srodowisko;
        // OBRAZY=folder writes a picture of each page, to be looked at.
        const QString folder = qEnvironmentVariable("OBRAZY");
        for (const QString &nazwa : nazwyUkladow()) {
            if (!folder.isEmpty()) {
                zmienne().FormSkala = qEnvironmentVariable("SKALA", "1.5").toDouble();
                zmienne().FormSzary = RGB(238, 202, 210);
                zmienne().FormCiemny = RGB(202, 165, 170);
                if (nazwa.startsWith("VAT7K")) {
                    zmienne().FormSzary = RGB(202, 210, 242);
                    zmienne().FormCiemny = RGB(165, 170, 204);
                }
            }
            const auto strona = nowaStrona(nazwa, nullptr, nullptr, {});
            const Tablica<CPole> &pola = std::as_const(*strona).Pole;
            for (int i = 1; i <= pola.dlugosc(); ++i) {
                if (pola[i].typ == Typ::Ukryte)
                    continue;
                const QRectF to(pola[i].pos, pola[i].size);
                QVERIFY2(QRectF(142, 179, 1811, 2637).contains(to),
                         qPrintable(QString("%1: pole %2 poza stroną").arg(nazwa).arg(i)));
                for (int j = 1; j < i; ++j) {
                    const QRectF inne(pola[j].pos, pola[j].size);
                    QVERIFY2(
                        pola[j].typ == Typ::Ukryte || inne == to || !inne.intersects(to),
                        qPrintable(QString("%1: pola %2 i %3 zachodzą na siebie").arg(nazwa).arg(j).arg(i)));
                }
            }
            if (folder.isEmpty())
                continue;
            for (int i = 1; i <= strona->Pole.dlugosc(); ++i) {
                CPole &pole = strona->Pole[i];
                const bool kwota = pole.typ == Typ::Kwota || pole.typ == Typ::KwotaZnak;
                pole.tresc = kwota                    ? QString::number(1234567 + i)
                             : pole.typ == Typ::NIP   ? "525-244-57-67"
                             : pole.typ == Typ::Data  ? "25012020"
                             : pole.typ == Typ::Tekst ? QString("Żółtowska %1").arg(i)
                             : pole.pola              ? "12"
                                                      : "1";
            }
            zmienne().oForm = std::make_shared<Powierzchnia>(QSize(int(strona->wX), int(strona->wY)));
            Powierzchnia okno(QSize(int(strona->wX) + 60, int(strona->wY) + 80));
            strona->Rysuj(okno, {-20, -40}, QSizeF(strona->wX + 60, strona->wY + 60), true);
            zmienne().oForm->obraz().save(folder + '/' + nazwa + ".png");
        }
    }
};

static const Rejestracja<Uklady> uklady("uklady");
#include "uklady.moc"
