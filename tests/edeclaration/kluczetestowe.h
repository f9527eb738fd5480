// A certificate of an invented signer, made anew for each run, in a PKCS#12 file with the password "hasło".
#pragma once

#include <QFile>

#include <openssl/evp.h>
#include <openssl/pkcs12.h>
#include <openssl/x509.h>

// Returns the path of podpis.p12 in the given folder, replacing a file of that name. Validity runs
// from 100 days ago to dniWaznosci days from now, so -1 gives a certificate that expired
// yesterday; below -100 it would end before it began.
inline QString zrobKluczTestowy(const QString &folder, int dniWaznosci = 30) {
    EVP_PKEY *klucz = EVP_RSA_gen(2048);
    X509 *certyfikat = X509_new();
    ASN1_INTEGER_set_uint64(X509_get_serialNumber(certyfikat), 1234567890123);
    X509_gmtime_adj(X509_getm_notBefore(certyfikat), -100L * 86400);
    X509_gmtime_adj(X509_getm_notAfter(certyfikat), 86400L * dniWaznosci);
    X509_set_pubkey(certyfikat, klucz);
    X509_NAME *nazwa = X509_get_subject_name(certyfikat);
    const auto wpis = [&](const char *pole, const char *wartosc) {
        X509_NAME_add_entry_by_txt(nazwa, pole, MBSTRING_UTF8,
                                   reinterpret_cast<const unsigned char *>(wartosc), -1, -1, 0);
    };
    wpis("O", "Próba, \"Łódź\" & syn");
    wpis("GN", "Żaneta");
    wpis("SN", "Wójcik-Świątek");
    wpis("2.5.4.97", "VATPL-1234567890");
    // Subject and issuer are the same, so it is self-signed. The name is copied here, hence the
    // entries come first; signing comes last because the signature covers what was set before.
    X509_set_issuer_name(certyfikat, nazwa);
    X509_sign(certyfikat, klucz, EVP_sha256());
    PKCS12 *pojemnik = PKCS12_create("hasło", "podpis", klucz, certyfikat, nullptr, 0, 0, 0, 0, 0);

    // Null makes i2d_PKCS12 allocate the buffer, which OPENSSL_free then has to release.
    unsigned char *bajty = nullptr;
    const int ile = i2d_PKCS12(pojemnik, &bajty);
    const QString sciezka = folder + "/podpis.p12";
    QFile plik(sciezka);
    if (plik.open(QIODevice::WriteOnly))
        plik.write(reinterpret_cast<char *>(bajty), ile);
    OPENSSL_free(bajty);
    PKCS12_free(pojemnik);
    X509_free(certyfikat);
    EVP_PKEY_free(klucz);
    return sciezka;
}
