// The attached pages of an open return: there while a position asks for them, with the taxpayer copied from
// the return, and kept in its year.
#pragma once

#include "forms/common/wersja.h"

// Attaches and takes away pages as the positions ask; true when one was attached.
bool dostosujZalaczniki(const WersjaDeklaracji &wersja);

// One attached page: the taxpayer from the return onto it, its stored fields onto it, and back into the year.
void przepiszPodatnika(const WersjaDeklaracji &wersja, const WersjaDeklaracji::Dolaczany &zalacznik);
void wypelnijZalacznik(const WersjaDeklaracji &wersja, const WersjaDeklaracji::Dolaczany &zalacznik);
void zapiszZalacznik(const WersjaDeklaracji &wersja, const WersjaDeklaracji::Dolaczany &zalacznik);
