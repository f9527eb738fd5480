#include "host/eksport.h"
#include "host/zmienne.h"

#include <QApplication>

int main(int argc, char **argv) {
    QApplication program(argc, argv);
    return 0;
}
