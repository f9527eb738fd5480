// The user's choices for the forms: kept in a settings file, handed to the module at the start.
#pragma once

void wczytajOpcje();
void pokazOpcje();
