// The user signs a document: with a certificate kept in a file, or in a signing program of his own.
#pragma once

#include "host/wspolne.h"

// What is signed: an XML document, or the Base64 package that stands for a collective declaration.
struct DoPodpisu {
    QByteArray xml;
    QByteArray paczka; // when there is one, it is signed in place of the document
};

// Each gives the signed document, or nothing when it wasn't signed, whatever the reason.
//
// The file with the certificate is remembered, its password never.
QByteArray podpiszCertyfikatem(const DoPodpisu &dokument);
// The program that the settings name gets the file as its only argument. Without one the user saves the file,
// signs it wherever he likes, and shows where the signed one is.
QByteArray podpiszInnymProgramem(const DoPodpisu &dokument);
