/*
 * Reads a client's row, trims its texts and joins code and number; a table that can't be read
 * gives empty texts too.
 */
#include "host/kontrahent.h"

#include "host/tabela.h"

Kontrahent KONTRAHENT(const QString &nazwaSkrocona) {
    const auto klient = Tabela::wybierz("KLIENT", "NAZWA_SKR = ?", {nazwaSkrocona});
    if (!klient || klient->koniec())
        return {};
    const QString kod = klient->tekst("NIP_KOD").trimmed(), nip = klient->tekst("NIP").trimmed();
    return {klient->tekst("NAZWA_PEL").trimmed(), kod + nip, kod, nip};
}
