#include "host/zmienne.h"

#include "host/tekst.h"

ZmienneHosta &host() {
    static ZmienneHosta zmienne;
    return zmienne;
}

void ustawOkresKsiegowy(int rok, int miesiac) {
    host().RokKsiegowy = rok;
    host().MiesiacKsiegowy = miesiac;
    host().KatalogDanych = sciezka(host().KatalogKorzenia, QString::number(rok));
}
