/*
 * Signs an XML document or a ZIP package with an RSA key from a PKCS#12 file; the signature
 * encloses what it signs. KluczPodpisu::wczytaj hands out a key only after its checks, and both
 * signing methods then go through Dane::opakuj, which differs only in how the content is put in.
 * The order there is strict: the content is complete before it is hashed, and both hashes stand in
 * SignedInfo before that is signed. A failure to sign comes back as empty bytes. Apart from this,
 * wlascicielCertyfikatu reads the holder's names from a certificate.
 */
#include "host/podpis.h"

#include "host/xml.h"

#include <QCryptographicHash>
#include <QDateTime>
#include <QFile>
#include <QUuid>

#include <libxml/c14n.h>
#include <libxml/parser.h>
#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/pkcs12.h>
#include <openssl/provider.h>
#include <openssl/x509.h>

namespace {

// 1048576 bytes; a larger file is refused before anything of it is read.
constexpr qint64 najwiekszyPlikKlucza = 1 << 20;

template <auto zwolnij> struct Zwalnianie {
    template <class T> void operator()(T *co) const { zwolnij(co); }
};
// xmlFree is a variable that holds a function, and OPENSSL_free below is a macro. Neither can be
// an argument of the template above, so each has a type of its own.
struct ZwalnianieXml {
    void operator()(xmlChar *tekst) const { xmlFree(tekst); }
};
struct ZwalnianieOpenssl {
    void operator()(char *tekst) const { OPENSSL_free(tekst); }
};
using Certyfikat = std::unique_ptr<X509, Zwalnianie<X509_free>>;
using Klucz = std::unique_ptr<EVP_PKEY, Zwalnianie<EVP_PKEY_free>>;
using Strumien = std::unique_ptr<BIO, Zwalnianie<BIO_free_all>>;

// What a signature is made of. The identifiers are unique, so that nothing in the signed document can be
// taken for the parts that the references name.
const char *const szkielet = R"(<ds:Signature xmlns:ds="http://www.w3.org/2000/09/xmldsig#" Id="podpis-%ID">
<ds:SignedInfo><ds:CanonicalizationMethod Algorithm="http://www.w3.org/TR/2001/REC-xml-c14n-20010315"/>
<ds:SignatureMethod Algorithm="http://www.w3.org/2001/04/xmldsig-more#rsa-sha256"/>
<ds:Reference Id="odniesienie-%ID" URI="#dokument-%ID">
<ds:DigestMethod Algorithm="http://www.w3.org/2001/04/xmlenc#sha256"/><ds:DigestValue/></ds:Reference>
<ds:Reference Type="http://uri.etsi.org/01903#SignedProperties" URI="#wlasnosci-%ID">
<ds:DigestMethod Algorithm="http://www.w3.org/2001/04/xmlenc#sha256"/><ds:DigestValue/></ds:Reference></ds:SignedInfo>
<ds:SignatureValue/>
<ds:KeyInfo><ds:X509Data><ds:X509Certificate>%CERTYFIKAT</ds:X509Certificate></ds:X509Data></ds:KeyInfo>
<ds:Object><xades:QualifyingProperties xmlns:xades="http://uri.etsi.org/01903/v1.3.2#" Target="#podpis-%ID">
<xades:SignedProperties Id="wlasnosci-%ID"><xades:SignedSignatureProperties>
<xades:SigningTime>%CZAS</xades:SigningTime>
<xades:SigningCertificate><xades:Cert><xades:CertDigest>
<ds:DigestMethod Algorithm="http://www.w3.org/2001/04/xmlenc#sha256"/><ds:DigestValue>%SKROT</ds:DigestValue>
</xades:CertDigest><xades:IssuerSerial><ds:X509IssuerName>%WYSTAWCA</ds:X509IssuerName>
<ds:X509SerialNumber>%NUMER</ds:X509SerialNumber></xades:IssuerSerial></xades:Cert></xades:SigningCertificate>
</xades:SignedSignatureProperties><xades:SignedDataObjectProperties>
<xades:DataObjectFormat ObjectReference="#odniesienie-%ID"><xades:MimeType>%RODZAJ</xades:MimeType>
</xades:DataObjectFormat></xades:SignedDataObjectProperties></xades:SignedProperties></xades:QualifyingProperties>
</ds:Object></ds:Signature>)";

QByteArray sha256(const QByteArray &dane) {
    return QCryptographicHash::hash(dane, QCryptographicHash::Sha256).toBase64();
}

// Counts from 1 among the child elements of that name and gives null when there are too few. The
// name is compared without its prefix, so "Object" finds ds:Object. The parent must not be null.
xmlNode *dziecko(xmlNode *rodzic, const char *nazwa, int ktore = 1) {
    for (xmlNode *wezel = rodzic->children; wezel; wezel = wezel->next)
        if (wezel->type == XML_ELEMENT_NODE && xmlStrEqual(wezel->name, BAD_CAST nazwa) && --ktore == 0)
            return wezel;
    return nullptr;
}

// libxml2 reads the text up to the first zero byte and takes & as the start of an entity. Base64
// has neither, so it can go in as it is.
void ustawTresc(xmlNode *element, const QByteArray &tresc) {
    xmlNodeSetContent(element, BAD_CAST tresc.constData());
}

// The canonical form of one element, in which it is hashed and signed.
QByteArray postacKanoniczna(xmlNode *element) {
    // Tells whether a node lies within the element. This canonical form also writes the namespaces
    // that an element inherits, such as xmlns:ds from the root, so the element is hashed where it
    // stands in the document, not as a copy of its own.
    const auto nalezy = [](void *korzen, xmlNode *wezel, xmlNode *rodzic) -> int {
        // A namespace declaration comes as a node of another kind, which knows no parent.
        for (xmlNode *w = wezel->type == XML_NAMESPACE_DECL ? rodzic : wezel; w; w = w->parent)
            if (w == korzen)
                return 1;
        return 0;
    };
    xmlBuffer *bufor = xmlBufferCreate();
    xmlOutputBuffer *wyjscie = xmlOutputBufferCreateBuffer(bufor, nullptr);
    QByteArray wynik;
    // The 0 leaves comments out, as the algorithm named in the skeleton demands; the two have to
    // change together.
    if (xmlC14NExecute(element->doc, nalezy, element, XML_C14N_1_0, nullptr, 0, wyjscie) >= 0) {
        // Text may still wait in the output until it is flushed, and the buffer would then be read
        // too short.
        xmlOutputBufferFlush(wyjscie);
        wynik = QByteArray(reinterpret_cast<const char *>(xmlBufferContent(bufor)), xmlBufferLength(bufor));
    }
    xmlOutputBufferClose(wyjscie);
    xmlBufferFree(bufor);
    return wynik;
}

// The issuer's name by RFC 4514, the last part first. Only the attributes that it lists have names there, and
// readable values; all others, such as the organisation's identifier of qualified certificates, go by number.
QString wystawca(const X509 *certyfikat) {
    static const std::pair<int, const char *> nazwy[] = {
        {NID_commonName, "CN"},
        {NID_localityName, "L"},
        {NID_stateOrProvinceName, "ST"},
        {NID_organizationName, "O"},
        {NID_organizationalUnitName, "OU"},
        {NID_countryName, "C"},
        {NID_streetAddress, "STREET"},
        {NID_domainComponent, "DC"},
        {NID_userId, "UID"},
    };
    const Strumien tekst(BIO_new(BIO_s_mem()));
    const X509_NAME *nazwa = X509_get_issuer_name(certyfikat);
    // Entries with the same set number form one part of the name and are joined with "+", others
    // with ",". An issuer stored as C=PL, O=X, CN=Y becomes "CN=Y,O=X,C=PL". The -1 keeps a
    // separator from the start.
    for (int i = X509_NAME_entry_count(nazwa) - 1, poprzedni = -1; i >= 0; --i) {
        const X509_NAME_ENTRY *wpis = X509_NAME_get_entry(nazwa, i);
        if (poprzedni >= 0)
            BIO_puts(tekst.get(), X509_NAME_ENTRY_set(wpis) == poprzedni ? "+" : ",");
        poprzedni = X509_NAME_ENTRY_set(wpis);
        const ASN1_OBJECT *rodzaj = X509_NAME_ENTRY_get_object(wpis);
        const auto *znany = std::find_if(std::begin(nazwy), std::end(nazwy),
                                         [&](const auto &para) { return para.first == OBJ_obj2nid(rodzaj); });
        char numer[128];
        OBJ_obj2txt(numer, sizeof numer, rodzaj, 1);
        const bool zNazwa = znany != std::end(nazwy);
        BIO_printf(tekst.get(), "%s=", zNazwa ? znany->second : numer);
        // Under a listed name the value is escaped text, with letters outside ASCII left as UTF-8.
        // Under a number it is "#" and the hexadecimal digits of its DER form.
        ASN1_STRING_print_ex(tekst.get(), X509_NAME_ENTRY_get_data(wpis),
                             zNazwa ? ASN1_STRFLGS_RFC2253 & ~ASN1_STRFLGS_ESC_MSB
                                    : ASN1_STRFLGS_DUMP_ALL | ASN1_STRFLGS_DUMP_DER);
    }
    char *dane = nullptr;
    // The bytes belong to the stream and have no zero at their end, so they are copied by length
    // before the stream is freed.
    const long ile = BIO_get_mem_data(tekst.get(), &dane);
    return QString::fromUtf8(dane, ile);
}

// Serial numbers may be up to 20 bytes long, more than any built-in integer holds, so the decimal
// text is made through a BIGNUM.
QString numerSeryjny(const X509 *certyfikat) {
    const std::unique_ptr<BIGNUM, Zwalnianie<BN_free>> numer(
        ASN1_INTEGER_to_BN(X509_get0_serialNumber(certyfikat), nullptr));
    const std::unique_ptr<char, ZwalnianieOpenssl> tekst(BN_bn2dec(numer.get()));
    return QString::fromLatin1(tekst.get());
}

QByteArray der(X509 *certyfikat) {
    QByteArray wynik(i2d_X509(certyfikat, nullptr), 0);
    // The first call only measured the length. The second moves the pointer that it is given past
    // the end of what it wrote, hence a pointer apart from the array's own.
    auto *miejsce = reinterpret_cast<unsigned char *>(wynik.data());
    i2d_X509(certyfikat, &miejsce);
    return wynik;
}

} // namespace

struct KluczPodpisu::Dane {
    Klucz klucz;
    Certyfikat certyfikat;

    QByteArray podpis(const QByteArray &tresc) const;
    // The callback fills the still empty Object before it is hashed; when it gives false, the
    // signature is given up.
    QByteArray opakuj(const QByteArray &rodzaj, const std::function<bool(xmlNode *obiekt)> &wypelnij) const;
};

KluczPodpisu::KluczPodpisu(std::unique_ptr<Dane> d) : dane(std::move(d)) {}
// Defined here because unique_ptr can destroy Dane only where the type is complete.
KluczPodpisu::~KluczPodpisu() = default;

// Gives either a key that is ready to sign, or null with the reason for the user in blad, which is
// left alone on success.
std::unique_ptr<KluczPodpisu> KluczPodpisu::wczytaj(const QString &sciezka, const QString &haslo,
                                                    QString &blad) {
    QFile plik(sciezka);
    if (!plik.open(QIODevice::ReadOnly) || plik.size() > najwiekszyPlikKlucza) {
        blad = "Nie można odczytać pliku certyfikatu.";
        return nullptr;
    }
    // Containers made by older systems are enciphered in ways that OpenSSL keeps apart.
    [[maybe_unused]] static const auto *starsze = OSSL_PROVIDER_try_load(nullptr, "legacy", 1);

    const QByteArray tresc = plik.readAll();
    const auto *poczatek = reinterpret_cast<const unsigned char *>(tresc.constData());
    const std::unique_ptr<PKCS12, Zwalnianie<PKCS12_free>> pojemnik(
        d2i_PKCS12(nullptr, &poczatek, tresc.size()));
    if (!pojemnik) {
        ERR_clear_error();
        blad = "Wybrany plik nie jest plikiem certyfikatu (*.p12, *.pfx).";
        return nullptr;
    }
    QByteArray hasloBajtami = haslo.toUtf8();
    EVP_PKEY *klucz = nullptr;
    X509 *certyfikat = nullptr;
    const bool otwarty =
        PKCS12_parse(pojemnik.get(), hasloBajtami.constData(), &klucz, &certyfikat, nullptr) == 1;
    // Wipes the password's bytes as soon as they have served, whether or not the container opened.
    OPENSSL_cleanse(hasloBajtami.data(), static_cast<size_t>(hasloBajtami.size()));
    // OpenSSL keeps errors in a queue for each thread; a leftover from here could be taken for the
    // failure of a later, unrelated call.
    ERR_clear_error();
    // Both are owned from here on, so every refusal below frees them. The plain pointers stay
    // valid as long as dane holds them.
    auto dane = std::make_unique<Dane>(Dane{Klucz(klucz), Certyfikat(certyfikat)});
    // The order matters: a wrong password also leaves both pointers null and must be named first,
    // and the kind of key and the date can be asked only when both are there.
    if (!otwarty)
        blad = "Nieprawidłowe hasło.";
    else if (!klucz || !certyfikat)
        blad = "W pliku nie ma klucza z certyfikatem.";
    else if (EVP_PKEY_base_id(klucz) != EVP_PKEY_RSA)
        blad = "Klucz certyfikatu nie jest kluczem RSA, a tylko takie podpisy są przyjmowane.";
    else if (X509_cmp_current_time(X509_get0_notAfter(certyfikat)) < 0)
        blad = "Certyfikat stracił ważność.";
    else
        return std::unique_ptr<KluczPodpisu>(new KluczPodpisu(std::move(dane)));
    return nullptr;
}

QByteArray KluczPodpisu::Dane::podpis(const QByteArray &tresc) const {
    const std::unique_ptr<EVP_MD_CTX, Zwalnianie<EVP_MD_CTX_free>> praca(EVP_MD_CTX_new());
    const auto *bajty = reinterpret_cast<const unsigned char *>(tresc.constData());
    const auto ile = static_cast<size_t>(tresc.size());
    size_t dlugosc = 0;
    // Without a place for the result, EVP_DigestSign only tells how much room the signature may
    // need: 256 bytes for an RSA key of 2048 bits. The second call signs, and the result is cut to
    // the length it reports.
    if (EVP_DigestSignInit(praca.get(), nullptr, EVP_sha256(), nullptr, klucz.get()) != 1 ||
        EVP_DigestSign(praca.get(), nullptr, &dlugosc, bajty, ile) != 1)
        return {};
    QByteArray wynik(static_cast<qsizetype>(dlugosc), 0);
    if (EVP_DigestSign(praca.get(), reinterpret_cast<unsigned char *>(wynik.data()), &dlugosc, bajty, ile) !=
        1)
        return {};
    return wynik.left(static_cast<qsizetype>(dlugosc));
}

QByteArray KluczPodpisu::Dane::opakuj(const QByteArray &rodzaj,
                                      const std::function<bool(xmlNode *obiekt)> &wypelnij) const {
    const QByteArray id = QUuid::createUuid().toByteArray(QUuid::WithoutBraces);
    const QByteArray bajty = der(certyfikat.get());
    QByteArray tekst = szkielet;
    // The issuer goes in last because its text comes from the certificate: a name that held
    // "%CZAS", say, would otherwise be altered by a later replacement. It is also the value that
    // needs escaping for XML.
    tekst.replace("%ID", id)
        .replace("%CERTYFIKAT", bajty.toBase64())
        .replace("%CZAS", QDateTime::currentDateTimeUtc().toString(Qt::ISODate).toLatin1())
        .replace("%SKROT", sha256(bajty))
        .replace("%NUMER", numerSeryjny(certyfikat.get()).toLatin1())
        .replace("%RODZAJ", rodzaj)
        .replace("%WYSTAWCA", wystawca(certyfikat.get()).toHtmlEscaped().toUtf8());
    const DokumentXml dokument = czytajXml(tekst);
    if (!dokument)
        return {};
    xmlNode *korzen = xmlDocGetRootElement(dokument.get());
    // Looked up before the new Object is added: that one goes in front, and a search for the first
    // Object would then find it instead of the one with the properties.
    xmlNode *wlasnosci =
        dziecko(dziecko(dziecko(korzen, "Object"), "QualifyingProperties"), "SignedProperties");
    xmlNode *obiekt = xmlNewNode(korzen->ns, BAD_CAST "Object");
    xmlAddPrevSibling(dziecko(korzen, "Object"), obiekt);
    // Must match the URI of the first Reference in the skeleton, as that is how a reader finds
    // what was hashed.
    xmlNewProp(obiekt, BAD_CAST "Id", BAD_CAST("dokument-" + id).constData());
    xmlNewProp(obiekt, BAD_CAST "MimeType", BAD_CAST rodzaj.constData());
    if (!wypelnij(obiekt))
        return {};

    xmlNode *informacje = dziecko(korzen, "SignedInfo");
    ustawTresc(dziecko(dziecko(informacje, "Reference", 1), "DigestValue"), sha256(postacKanoniczna(obiekt)));
    ustawTresc(dziecko(dziecko(informacje, "Reference", 2), "DigestValue"),
               sha256(postacKanoniczna(wlasnosci)));
    // By now both hashes are in place, so this one signature covers the content and the signed
    // properties. Any change to SignedInfo after this line would make it invalid.
    const QByteArray wartoscPodpisu = podpis(postacKanoniczna(informacje));
    if (wartoscPodpisu.isEmpty())
        return {};
    // SignatureValue lies outside SignedInfo and both hashed elements, so filling it changes
    // nothing that was signed.
    ustawTresc(dziecko(korzen, "SignatureValue"), wartoscPodpisu.toBase64());

    xmlChar *wyjscie = nullptr;
    int ile = 0;
    // Written without indentation: added white space would become part of the signed elements and
    // their hashes would no longer match.
    xmlDocDumpMemoryEnc(dokument.get(), &wyjscie, &ile, "UTF-8");
    const std::unique_ptr<xmlChar, ZwalnianieXml> zwolnij(wyjscie);
    return QByteArray(reinterpret_cast<const char *>(wyjscie), ile);
}

QByteArray KluczPodpisu::podpiszDokument(const QByteArray &xml) const {
    const DokumentXml dokument = czytajXml(xml);
    if (!dokument)
        return {};
    return dane->opakuj("text/xml", [&](xmlNode *obiekt) {
        // A node belongs to its document, so a deep copy is made for the new one. Only the root
        // element goes in; the XML declaration and anything else outside the root stay behind.
        return xmlAddChild(obiekt, xmlDocCopyNode(xmlDocGetRootElement(dokument.get()), obiekt->doc, 1)) !=
               nullptr;
    });
}

QByteArray KluczPodpisu::podpiszPaczke(const QByteArray &base64) const {
    return dane->opakuj("application/zip", [&](xmlNode *obiekt) {
        xmlNewProp(obiekt, BAD_CAST "Encoding", BAD_CAST "http://www.w3.org/2000/09/xmldsig#base64");
        // The hash covers the Base64 text as it stands in the element, not the bytes of the
        // package, so even a different line break in it would give another hash.
        ustawTresc(obiekt, base64);
        return true;
    });
}

std::optional<WlascicielCertyfikatu> wlascicielCertyfikatu(const QByteArray &certyfikatBase64) {
    const QByteArray bajty = QByteArray::fromBase64(certyfikatBase64);
    const auto *poczatek = reinterpret_cast<const unsigned char *>(bajty.constData());
    const Certyfikat certyfikat(d2i_X509(nullptr, &poczatek, bajty.size()));
    if (!certyfikat) {
        ERR_clear_error();
        return std::nullopt;
    }
    const auto wpis = [&](int ktory) -> QString {
        const X509_NAME *nazwa = X509_get_subject_name(certyfikat.get());
        // The -1 starts the search at the beginning, so the first entry of that kind counts. A
        // certificate without one gives an empty name, not a failure.
        const int gdzie = X509_NAME_get_index_by_NID(nazwa, ktory, -1);
        if (gdzie < 0)
            return {};
        unsigned char *tekst = nullptr;
        // Names are stored in several encodings; this converts them to UTF-8 in memory that
        // OpenSSL allocates and the caller must free. A negative length means that the conversion
        // failed.
        const int ile =
            ASN1_STRING_to_UTF8(&tekst, X509_NAME_ENTRY_get_data(X509_NAME_get_entry(nazwa, gdzie)));
        const std::unique_ptr<char, ZwalnianieOpenssl> zwolnij(reinterpret_cast<char *>(tekst));
        return ile < 0 ? QString() : QString::fromUtf8(zwolnij.get(), ile);
    };
    return WlascicielCertyfikatu{wpis(NID_givenName), wpis(NID_surname)};
}
