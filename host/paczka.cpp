/*
 * Writes a ZIP archive into a memory buffer and reads it back as bytes once it is closed; a
 * failure on the way gives an empty result.
 */
#include "host/paczka.h"

#include <zip.h>

QByteArray spakuj(const QString &nazwaPliku, const QByteArray &tresc) {
    zip_source_t *archiwum = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    if (!archiwum)
        return {};
    zip_source_keep(archiwum); // closing the archive would take its bytes with it
    QByteArray wynik;
    if (zip_t *zip = zip_open_from_source(archiwum, ZIP_TRUNCATE, nullptr)) {
        zip_source_t *plik =
            zip_source_buffer(zip, tresc.constData(), static_cast<zip_uint64_t>(tresc.size()), 0);
        const bool dodany =
            plik && zip_file_add(zip, nazwaPliku.toUtf8().constData(), plik, ZIP_FL_ENC_UTF_8) >= 0;
        // The archive owns the file's source only once it is added; until then it must be freed
        // here.
        if (plik && !dodany)
            zip_source_free(plik);
        zip_stat_t opis;
        // Closing is what writes the archive into the buffer, so the size can be asked only
        // afterwards.
        if (!dodany || zip_close(zip) != 0) {
            zip_discard(zip);
        } else if (zip_source_stat(archiwum, &opis) == 0 && zip_source_open(archiwum) == 0) {
            wynik.resize(static_cast<qsizetype>(opis.size));
            if (zip_source_read(archiwum, wynik.data(), opis.size) != static_cast<zip_int64_t>(opis.size))
                wynik.clear();
            zip_source_close(archiwum);
        }
    } else {
        // An archive that didn't open has not taken over its reference, so both are given back:
        // this one and the kept one below.
        zip_source_free(archiwum);
    }
    zip_source_free(archiwum);
    return wynik;
}
