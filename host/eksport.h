// The registry of exported names: the host calls the module's functions through it, letter case aside.
#pragma once

#include "host/wspolne.h"

#include <QObject>

#include <limits>
#include <stdexcept>
#include <tuple>

class Eksporty {
public:
    using Funkcja = std::function<QVariant(QVariantList &)>;

    static void dodaj(const QString &nazwa, Funkcja funkcja);
    static bool jest(const QString &nazwa);
    static QStringList nazwy();

    // Calls an exported function. Missing arguments are absent values, surplus ones are dropped, and what the
    // function changes in an argument taken by reference stands in the list afterwards.
    // An unknown name or an argument of a wrong kind throws std::invalid_argument.
    static QVariant wywolaj(const QString &nazwa, QVariantList &argumenty);
    static QVariant wywolaj(const QString &nazwa) {
        QVariantList brak;
        return wywolaj(nazwa, brak);
    }
};

namespace eksportowanie {

// A number that came as a text too, as from the command line; "tak" and "nie" count as logical values. What
// is none throws.
double liczba(const QVariant &wartosc, int numer);
bool logiczna(const QVariant &wartosc, int numer);

template <class T> struct Przelicz {
    static T zWartosci(const QVariant &wartosc, int numer) {
        if (!wartosc.isValid())
            return T{};
        if (!wartosc.canConvert<T>())
            throw std::invalid_argument(QString("argument %1 jest innego rodzaju").arg(numer).toStdString());
        if constexpr (std::is_same_v<T, bool>)
            return logiczna(wartosc, numer);
        else if constexpr (std::is_arithmetic_v<T>) {
            const double n = liczba(wartosc, numer);
            if (!(n >= double(std::numeric_limits<T>::lowest()) &&
                  n <= double(std::numeric_limits<T>::max())))
                throw std::invalid_argument(QString("argument %1 jest za duży").arg(numer).toStdString());
            return QVariant(n).value<T>();
        } else if constexpr (std::is_pointer_v<T> && std::is_base_of_v<QObject, std::remove_pointer_t<T>>) {
            // Qt tells windows apart by their meta-objects, which a tab shares with a group of tabs.
            auto *obiekt = wartosc.value<QObject *>();
            const T ten = dynamic_cast<T>(obiekt);
            if (obiekt && !ten)
                throw std::invalid_argument(
                    QString("argument %1 jest innego rodzaju").arg(numer).toStdString());
            return ten;
        } else
            return wartosc.value<T>();
    }
    static QVariant naWartosc(const T &wartosc) { return QVariant::fromValue(wartosc); }
};
template <> struct Przelicz<QVariant> {
    static QVariant zWartosci(const QVariant &wartosc, int) { return wartosc; }
    static QVariant naWartosc(const QVariant &wartosc) { return wartosc; }
};
template <class T> struct Przelicz<std::optional<T>> {
    static std::optional<T> zWartosci(const QVariant &wartosc, int numer) {
        if (!wartosc.isValid())
            return std::nullopt;
        return Przelicz<T>::zWartosci(wartosc, numer);
    }
    static QVariant naWartosc(const std::optional<T> &wartosc) {
        return wartosc ? Przelicz<T>::naWartosc(*wartosc) : QVariant();
    }
};

template <class Wynik, class... A, class F, size_t... I>
QVariant wywolaj(const F &funkcja, QVariantList &argumenty, std::index_sequence<I...>) {
    std::tuple<std::decay_t<A>...> wartosci{
        Przelicz<std::decay_t<A>>::zWartosci(argumenty.value(I), int(I) + 1)...};
    const auto oddaj = [&] {
        [[maybe_unused]] const auto jeden = [&]<size_t N, class P>() {
            if constexpr (std::is_lvalue_reference_v<P> && !std::is_const_v<std::remove_reference_t<P>>)
                if (qsizetype(N) < argumenty.size())
                    argumenty[N] = Przelicz<std::decay_t<P>>::naWartosc(std::get<N>(wartosci));
        };
        (jeden.template operator()<I, A>(), ...);
    };
    if constexpr (std::is_void_v<Wynik>) {
        funkcja(std::get<I>(wartosci)...);
        oddaj();
        return {};
    } else {
        QVariant wynik = Przelicz<std::decay_t<Wynik>>::naWartosc(funkcja(std::get<I>(wartosci)...));
        oddaj();
        return wynik;
    }
}

} // namespace eksportowanie

// Registers an ordinary function under its name. A file exports what it defines with one static list:
//     const Eksport eksport[] = {{"VAT7INT", VAT7INT}, {"FORMDATARESIZE", FORMDATARESIZE}};
struct Eksport {
    template <class Wynik, class... A> Eksport(const QString &nazwa, Wynik (*funkcja)(A...)) {
        dodaj<Wynik, A...>(nazwa, funkcja);
    }
    // For functions bound to a form version: the signature cannot be read from a lambda, so std::function
    // names it.
    template <class Wynik, class... A> Eksport(const QString &nazwa, std::function<Wynik(A...)> funkcja) {
        dodaj<Wynik, A...>(nazwa, std::move(funkcja));
    }
    // For functions that work on an object, such as a page: the host hands over a pointer to it.
    template <class Wynik, class Obiekt, class... A>
    requires(!std::is_copy_constructible_v<Obiekt>)
        Eksport(const QString &nazwa, std::function<Wynik(Obiekt &, A...)> funkcja) {
        using Wskaznik = std::remove_const_t<Obiekt> *;
        dodaj<Wynik, Wskaznik, A...>(nazwa, [funkcja](Wskaznik obiekt, A... argumenty) {
            if (!obiekt)
                throw std::invalid_argument("brak obiektu, na którym działa funkcja");
            return funkcja(*obiekt, argumenty...);
        });
    }
    template <class Wynik, class Obiekt, class... A>
    requires(!std::is_copy_constructible_v<Obiekt>)
        Eksport(const QString &nazwa, Wynik (*funkcja)(Obiekt &, A...))
        : Eksport(nazwa, std::function<Wynik(Obiekt &, A...)>(funkcja)) {}

private:
    template <class Wynik, class... A, class F> static void dodaj(const QString &nazwa, F funkcja) {
        Eksporty::dodaj(nazwa, [funkcja](QVariantList &argumenty) {
            return eksportowanie::wywolaj<Wynik, A...>(funkcja, argumenty, std::index_sequence_for<A...>{});
        });
    }
};

// The same for a lambda.
template <class F> void eksportuj(const QString &nazwa, F funkcja) {
    Eksport(nazwa, std::function(funkcja));
}
