/*
 * Fills in and holds the wording of two legal notices for the returns.
 */
#include "forms/vat7/pouczenia.h"

QString pouczenieOTytuleWykonawczym(int pozycja) {
    return QString("W przypadku niewpłacenia w obowiązującym terminie kwoty z poz. %1 lub wpłacenia "
                   "jej w niepełnej wysokości, niniejsza deklaracja stanowi podstawę do wystawienia "
                   "tytułu wykonawczego zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o "
                   "postępowaniu egzekucyjnym w administracji (Dz. U. z 2014 r. poz. 1619, z późn. "
                   "zm.).")
        .arg(pozycja);
}

// Without the extern declaration in the included header, this constant pointer would be visible in
// this file alone, and other files could not link to it.
const char *const pouczenieOKarze =
    "Za podanie nieprawdy lub zatajenie prawdy i przez to narażenie podatku na uszczuplenie "
    "grozi odpowiedzialność przewidziana w Kodeksie karnym skarbowym.";
