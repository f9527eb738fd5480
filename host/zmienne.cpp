/*
 * Holds the host's variables and decides which books are current: the host's own, or those that a
 * living WKsiegach has put in their place.
 */
#include "host/zmienne.h"

#include "host/tekst.h"
#include "host/zmianyksiag.h"

ZmienneHosta &host() {
    static ZmienneHosta zmienne;
    return zmienne;
}

static const Ksiegi *wPracy = nullptr;

const Ksiegi &biezaceKsiegi() {
    // Of the same books the host knows more: how they are settled may have been changed since.
    return wPracy && wPracy->KatalogDanych != host().KatalogDanych ? *wPracy : host();
}

// Keeps the previous pointer for the destructor to restore, so these objects may nest but must end
// in reverse order.
WKsiegach::WKsiegach(const Ksiegi &ksiegi) : te(ksiegi), poprzednie(std::exchange(wPracy, &te)) {}

WKsiegach::~WKsiegach() {
    wPracy = poprzednie;
}

ZmianyKsiag &ZmianyKsiag::wszystkie() {
    static ZmianyKsiag zmiany;
    return zmiany;
}

void ustawOkresKsiegowy(int rok, int miesiac) {
    const QString dotad = host().KatalogDanych;
    host().RokKsiegowy = rok;
    host().MiesiacKsiegowy = miesiac;
    host().KatalogDanych = sciezka(host().KatalogKorzenia, QString::number(rok));
    // Sent after all fields are set, so listeners see the new values. A change of month alone
    // leaves the folder as it was and sends nothing.
    if (host().KatalogDanych != dotad)
        Q_EMIT ZmianyKsiag::wszystkie().zmieniono();
}
