/*
 * Works out the tax from a table that is read anew from the file for each call. Both methods ask
 * zasady for the law of a month and give nothing when it has no brackets.
 */
#include "host/podatekdochodowy.h"

#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFile>

namespace {

struct Prog {
    double ponad, stawka, zmniejszenie;
};
struct Zasady {
    double liniowa = 0;
    std::vector<Prog> skala;
};

// What the law says in a month; without brackets when the file doesn't know.
Zasady zasady(int rok, int miesiac) {
    Zasady wynik;
    QFile plik(sciezka(host().KatalogRdzenia, "podatek.txt"));
    if (!plik.open(QIODevice::ReadOnly))
        return wynik;
    const QString szukany = QString("%1-%2").arg(rok, 4, 10, QChar('0')).arg(miesiac, 2, 10, QChar('0'));
    while (!plik.atEnd()) {
        const QStringList slowa =
            QString::fromUtf8(plik.readLine()).section('#', 0, 0).simplified().split(' ');
        // Months compare as text because they are padded: "2023-09" comes before "2023-10". Each
        // line that is not later than the month replaces the one before, so the file must run in
        // order of time.
        if (slowa[0].isEmpty() || slowa[0] > szukany)
            continue;
        wynik = {wartosc(slowa.value(1)), {}};
        for (const QString &prog : slowa.mid(2))
            wynik.skala.push_back({wartosc(prog.section(':', 0, 0)), wartosc(prog.section(':', 1, 1)),
                                   wartosc(prog.section(':', 2))});
    }
    return wynik;
}

} // namespace

std::optional<double> PODATEKDOCHODOWY::obliczPodatek(double podstawa, int rok, int miesiac,
                                                      bool odliczacKwoteWolna) {
    const std::vector<Prog> skala = zasady(rok, miesiac).skala;
    if (skala.empty())
        return std::nullopt;
    double podatek = 0, zmniejszenie = 0;
    for (size_t i = 0; i < skala.size() && (i == 0 || podstawa > skala[i].ponad); ++i) {
        const double doProgu = i + 1 < skala.size() ? std::min(podstawa, skala[i + 1].ponad) : podstawa;
        // Each bracket taxes only its own part. With 10% above 0 and 20% above 1000, a base of
        // 1500 gives 100 + 100 = 200. The reduction is that of the highest bracket reached, not a
        // sum.
        podatek += (doProgu - skala[i].ponad) * skala[i].stawka / 100;
        zmniejszenie = skala[i].zmniejszenie;
    }
    return ZAOKRAGLIJ(std::max(0.0, podatek - (odliczacKwoteWolna ? zmniejszenie : 0)), 2);
}

std::optional<double> PODATEKDOCHODOWY::obliczPodatekLiniowy(double podstawa, int rok, int miesiac) {
    const Zasady prawo = zasady(rok, miesiac);
    if (prawo.skala.empty())
        return std::nullopt;
    return ZAOKRAGLIJ(std::max(0.0, podstawa * prawo.liniowa / 100), 2);
}
