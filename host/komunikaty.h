// Messages and questions to the user, all through one place that a test can answer and read back.
#pragma once

#include "host/wspolne.h"

struct Komunikat {
    enum Rodzaj { Niepowodzenie, Powiadomienie, Pytanie } rodzaj;
    QString tekst;
    QString tytul;
};

// All return when the user has closed the box; a question gives true for "Tak".
void NIEPOWODZENIE(const QString &tekst);
void POWIADOMIENIE(const QString &tekst);
bool PYTANIE(const QString &tekst, const QString &tytul = {});
// One before a step that can't be taken back: Enter means "Nie", so that nobody takes it by pressing Enter at
// one window after another.
bool PYTANIEOSTROZNE(const QString &tekst, const QString &tytul = {});

// A plain box with a title of its own, such as "Wartość nieprawidłowa" titled "Błąd".
void komunikat(const QString &tekst, const QString &tytul);

// A question that is harder to click through: "Tak" can be pressed only after a few seconds, and Enter means
// "Nie".
bool PYTANIENACZAS(const QString &tekst, const QString &tytul, const QString &tak = "Tak",
                   const QString &nie = "Nie");

// With a box "Nie pokazuj więcej". The key names the message; without one its text does.
// A question that was switched off gives the answer last given.
void POWIADOMIENIEZMOZLIWOSCIAUKRYCIA(const QString &tekst, const QString &klucz = {});
bool PYTANIEZMOZLIWOSCIAUKRYCIA(const QString &tekst, const QString &klucz = {});

// Puts a function in the place of the user; an empty one brings the real boxes back.
void odpowiadajNaKomunikaty(std::function<bool(const Komunikat &)> odpowiedz);
