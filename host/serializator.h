// Objects that are stored as text and rebuilt later by the name of their class. Only registered classes are
// rebuilt; a member that the stored text does not know keeps its default, so old records stay readable.
#pragma once

#include "host/eksport.h"
#include "host/tablica.h"
#include "host/xml.h"

class Serializacja;

class Obiekt {
public:
    virtual ~Obiekt() = default;
    virtual QString klasa() const = 0;
    // Names every stored member; the same list writes and reads.
    virtual void skladniki(Serializacja &s) = 0;
    virtual void PoDeserializacji() {} // once all members are there
};
Q_DECLARE_METATYPE(std::shared_ptr<Obiekt>)

class Klasy {
public:
    using Fabryka = std::function<std::shared_ptr<Obiekt>()>;
    static void dodaj(const QString &nazwa, Fabryka fabryka);
    static std::shared_ptr<Obiekt> nowy(const QString &nazwa); // null for a class that is not registered
};

// Registers a class under its name:  static const Klasa klasa("EDeklaracjaVat7v20", [] { return
// std::make_shared<…>(); }); The class function of that name, which gives a new object, is exported with it.
struct Klasa {
    Klasa(const QString &nazwa, Klasy::Fabryka fabryka) { Klasy::dodaj(nazwa, std::move(fabryka)); }
};

class Serializacja {
public:
    template <class T> void operator()(const char *nazwa, T &skladnik) {
        if (zapis)
            zapisz(cel->addChild(nazwa), skladnik);
        else if (const XMLOBJECT *jest = zrodlo->getChild(nazwa))
            odczytaj(*jest, skladnik);
    }

    static QString zObiektu(Obiekt &obiekt);
    static std::shared_ptr<Obiekt> naObiekt(const QString &tekst); // null when the text is no stored object

private:
    explicit Serializacja(XMLOBJECT &e, int g) : zapis(true), cel(&e), glebokosc(g) {}
    explicit Serializacja(const XMLOBJECT &e, int g) : zapis(false), zrodlo(&e), glebokosc(g) {}

    static void zapisz(XMLOBJECT &e, const QString &v);
    static void odczytaj(const XMLOBJECT &e, QString &v);
    template <class T>
    requires std::is_arithmetic_v<T>
    void zapisz(XMLOBJECT &e, T v) { e.Inner = QString::number(v, 'g', 17); }
    template <class T>
    requires std::is_arithmetic_v<T>
    void odczytaj(const XMLOBJECT &e, T &v) { v = T(e.Inner.toDouble()); }
    void zapisz(XMLOBJECT &e, bool v) { e.Inner = v ? "1" : "0"; }

    template <class T> void zapisz(XMLOBJECT &e, std::optional<T> &v) {
        if (v)
            zapisz(e.addChild("w"), *v);
    }
    template <class T> void odczytaj(const XMLOBJECT &e, std::optional<T> &v) {
        if (const XMLOBJECT *w = e.getChild("w"))
            odczytaj(*w, v.emplace());
    }
    template <class A, class B> void zapisz(XMLOBJECT &e, std::pair<A, B> &v) {
        zapisz(e.addChild("a"), v.first);
        zapisz(e.addChild("b"), v.second);
    }
    template <class A, class B> void odczytaj(const XMLOBJECT &e, std::pair<A, B> &v) {
        if (e.dzieci.size() == 2) {
            odczytaj(e.dzieci.front(), v.first);
            odczytaj(e.dzieci.back(), v.second);
        }
    }

    // Objects by class name; what is not of the expected class is left out.
    void zapiszObiekt(XMLOBJECT &e, Obiekt &obiekt);
    std::shared_ptr<Obiekt> odczytajObiekt(const XMLOBJECT &e);
    template <class T> void zapisz(XMLOBJECT &e, std::shared_ptr<T> &v) {
        if (v)
            zapiszObiekt(e, *v);
    }
    template <class T> void odczytaj(const XMLOBJECT &e, std::shared_ptr<T> &v) {
        v = std::dynamic_pointer_cast<T>(odczytajObiekt(e));
    }

    // Lists: vectors, and arrays of texts counted from 1.
    template <class L> void zapiszListe(XMLOBJECT &e, L &lista) {
        for (auto &element : lista)
            zapisz(e.addChild("e"), element);
    }
    template <class T> void zapisz(XMLOBJECT &e, std::vector<T> &v) { zapiszListe(e, v); }
    template <class T> void odczytaj(const XMLOBJECT &e, std::vector<T> &v) {
        v.clear();
        for (const XMLOBJECT &d : e.dzieci)
            odczytaj(d, v.emplace_back());
        if constexpr (requires(T t) { t.use_count(); })
            std::erase(v, nullptr);
    }
    void zapisz(XMLOBJECT &e, QStringList &v) { zapiszListe(e, v); }
    void odczytaj(const XMLOBJECT &e, QStringList &v) {
        v.clear();
        for (const XMLOBJECT &d : e.dzieci)
            odczytaj(d, v.emplaceBack());
    }
    void zapisz(XMLOBJECT &e, Tablica<QString> &v) { zapiszListe(e, v); }
    void odczytaj(const XMLOBJECT &e, Tablica<QString> &v) {
        v.czysc();
        for (const XMLOBJECT &d : e.dzieci) {
            QString tekst;
            odczytaj(d, tekst);
            v.dodaj(tekst);
        }
    }

    bool zapis;
    XMLOBJECT *cel = nullptr;
    const XMLOBJECT *zrodlo = nullptr;
    int glebokosc;
};
