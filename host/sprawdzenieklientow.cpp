// The check of the clients on a period's VAT documents. Whether a client is an active VAT payer only the tax
// authority's list knows, and this program does not ask it: it checks the numbers themselves, and says so.
#include "host/ewidencja.h"
#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

// The last digit is a check digit: the weighted sum of the first nine, modulo 11, must equal it.
// For 123-456-32-18 the sum is 118, 118 % 11 = 8, and the number ends in 8. A remainder of 10
// equals no digit, so such numbers fail.
bool poprawnyNIP(QString nip) {
    nip.remove('-').remove(' ');
    static constexpr int wagi[] = {6, 5, 7, 2, 3, 4, 5, 6, 7};
    int suma = 0;
    for (int i = 0; i < 9; ++i)
        suma += wagi[i] * nip.mid(i, 1).toInt();
    return nip.size() == 10 && suma % 11 == nip.right(1).toInt();
}

void sprawdz(QDate od, QDate doDnia) {
    QStringList bledne;
    auto e = EWIDENCJAVAT(od, doDnia);
    for (; !e.koniec(); e.nastepny()) {
        const QString kod = e.tekst("NIP_KOD").trimmed(), nip = e.tekst("NIP").trimmed();
        // The check digit is that of Polish numbers. An empty country code counts as Polish, and a
        // client without a number is passed over.
        if ((kod.isEmpty() || kod == "PL") && !nip.isEmpty() && !poprawnyNIP(nip))
            bledne << e.tekst("NAZWA_SKR").trimmed() + ": " + nip;
    }
    // Asked before any result is shown: after a failed read the list may be incomplete and must
    // not pass for correct numbers.
    if (!e.blad().isEmpty()) {
        NIEPOWODZENIE("Nie można odczytać ewidencji VAT.\r\n" + e.blad());
        return;
    }
    bledne.removeDuplicates();
    constexpr int najwyzej = 20;
    // With 23 wrong numbers, 20 are listed and the last line tells of 3 others.
    if (bledne.size() > najwyzej)
        bledne = bledne.mid(0, najwyzej) << QString("i %1 innych").arg(bledne.size() - najwyzej);
    POWIADOMIENIE(
        "Dokumenty ewidencji VAT od " + dataTekstem(od) + " do " + dataTekstem(doDnia) + ": " +
        (bledne.isEmpty() ? "numery NIP kontrahentów są poprawne."
                          : "błędne numery NIP.\r\n" + bledne.join("\r\n")) +
        "\r\n\r\nProgram nie łączy się z wykazem podatników VAT. Czy kontrahent jest czynnym podatnikiem, "
        "trzeba sprawdzić na stronie Ministerstwa Finansów.");
}

void sprawdzMiesiace(int pierwszy, int ostatni) {
    sprawdz(PIERWSZYDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, pierwszy),
            OSTATNIDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, ostatni));
}

const bool dodane = [] {
    OknaHosta::dodaj("PlanSprawdzenKlientow", [](const QVariant &miesiac) {
        // Month 5 gives quarter (5 + 2) / 3 = 2; if `VAT_KW` is set for it, months 4 to 6 are
        // checked, otherwise month 5 alone.
        const int m = miesiac.toInt(), kwartal = (m + 2) / 3;
        const bool calyKwartal = biezaceKsiegi().VAT_KW[kwartal];
        sprawdzMiesiace(calyKwartal ? 3 * kwartal - 2 : m, calyKwartal ? 3 * kwartal : m);
    });
    OknaHosta::dodaj("PlanSprawdzenKlientowKwartalu", [](const QVariant &kwartal) {
        sprawdzMiesiace(3 * kwartal.toInt() - 2, 3 * kwartal.toInt());
    });
    return true;
}();

} // namespace
