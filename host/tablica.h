// An array counted from 1, as the positions and fields of the official forms are.
#pragma once

#include <deque>
#include <initializer_list>
#include <stdexcept>
#include <type_traits>
#include <vector>

template <class T> class Tablica {
public:
    Tablica() = default;
    explicit Tablica(int dlugosc, const T &wartosc = T()) : dane(static_cast<size_t>(dlugosc), wartosc) {}
    Tablica(std::initializer_list<T> lista) : dane(lista) {}

    int dlugosc() const { return static_cast<int>(dane.size()); }
    bool pusta() const { return dane.empty(); }
    bool jest(int i) const { return i >= 1 && i <= dlugosc(); }

    // Reading outside the array gives an empty value: a short year file reads as one with empty fields.
    const T &operator[](int i) const {
        static const T brak{};
        return jest(i) ? dane[static_cast<size_t>(i - 1)] : brak;
    }

    // Writing beyond the end makes the array longer, within reason; there is no element 0.
    T &operator[](int i) {
        if (i < 1 || i > najdluzsza)
            throw std::out_of_range("Tablica: numer spoza zakresu");
        if (i > dlugosc())
            dane.resize(static_cast<size_t>(i));
        return dane[static_cast<size_t>(i - 1)];
    }

    // The element, or null where there is none.
    T *wez(int i) { return jest(i) ? &dane[static_cast<size_t>(i - 1)] : nullptr; }
    const T *wez(int i) const { return jest(i) ? &dane[static_cast<size_t>(i - 1)] : nullptr; }

    void dodaj(T wartosc) { dane.push_back(std::move(wartosc)); }
    void usun(int i) {
        if (jest(i))
            dane.erase(dane.begin() + (i - 1));
    }
    void zmienDlugosc(int dlugosc, const T &wartosc = T()) {
        dane.resize(static_cast<size_t>(dlugosc), wartosc);
    }
    void wypelnij(const T &wartosc) { dane.assign(dane.size(), wartosc); }
    void czysc() { dane.clear(); }

    auto begin() { return dane.begin(); }
    auto end() { return dane.end(); }
    auto begin() const { return dane.begin(); }
    auto end() const { return dane.end(); }
    bool operator==(const Tablica &) const = default;

private:
    static constexpr int najdluzsza = 2'000'000;
    // A vector of bool has no elements that a reference could name.
    std::conditional_t<std::is_same_v<T, bool>, std::deque<T>, std::vector<T>> dane;
};
