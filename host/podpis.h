// Signatures made with a certificate: XAdES-BES, with the signed document inside the signature.
#pragma once

#include "host/wspolne.h"

// The signer's private key and certificate, in memory for as long as one signature takes.
class KluczPodpisu {
public:
    // Opens a PKCS#12 file. Null when it can't be used: `blad` then says why, in words for the user.
    static std::unique_ptr<KluczPodpisu> wczytaj(const QString &plik, const QString &haslo, QString &blad);
    ~KluczPodpisu();

    // Wraps an XML document, or a Base64 package, into a signature. Empty when it could not be signed.
    QByteArray podpiszDokument(const QByteArray &xml) const;
    QByteArray podpiszPaczke(const QByteArray &base64) const;

private:
    struct Dane;
    explicit KluczPodpisu(std::unique_ptr<Dane> dane);
    std::unique_ptr<Dane> dane;
};

// Whom a certificate belongs to.
struct WlascicielCertyfikatu {
    QString imie, nazwisko;
};
std::optional<WlascicielCertyfikatu> wlascicielCertyfikatu(const QByteArray &certyfikatBase64);
