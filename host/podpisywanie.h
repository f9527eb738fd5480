// The user signs a document: with a certificate kept in a file, or in a signing program of his own.
#pragma once

#include "host/wspolne.h"

// What is signed: an XML document, or the Base64 package that stands for a collective declaration.
struct DoPodpisu {
    QString nazwa; // as the user knows it
    QByteArray xml;
    QByteArray paczka; // when there is one, it is signed in place of the document
};

// Each gives the signed document, empty when signing failed. No value: the user gave up, or has been told why
// it can't be signed.
//
// The file with the certificate is remembered, its password never.
std::optional<QByteArray> podpiszCertyfikatem(const DoPodpisu &dokument);
// The program that the settings name gets the file as its only argument. Without one the user saves the file,
// signs it wherever he likes, and shows where the signed one is.
std::optional<QByteArray> podpiszInnymProgramem(const DoPodpisu &dokument);
