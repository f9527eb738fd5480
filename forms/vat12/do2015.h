// The e-declarations of the VAT-12 until 2015. They cannot be signed with the taxpayer's data, nor looked at
// on the form again.
#pragma once

#include "forms/common/edeklaracja.h"

class EDeklaracjaVat12Do2015 : public EDeklaracjaWersji {
public:
    using EDeklaracjaWersji::EDeklaracjaWersji;

    void Stworz() override {
        EDeklaracjaWersji::Stworz();
        lMoznaPodpisacDanymi = lMoznaPodpisacDanymiWOgole = false;
    }
    bool MoznaObejrzecFormularz() const override { return false; }
};
