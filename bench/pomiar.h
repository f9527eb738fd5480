// What the programs here share.
#pragma once

#include <QElapsedTimer>

#include <algorithm>
#include <functional>

// The best of several runs, in milliseconds.
inline double zmierz(const std::function<void()> &praca) {
    double najlepszy = 1e9;
    for (int i = 0; i < 7; ++i) {
        QElapsedTimer zegar;
        zegar.start();
        praca();
        najlepszy = std::min(najlepszy, double(zegar.nsecsElapsed()) / 1e6);
    }
    return najlepszy;
}
