#include "start.h"

#include <QApplication>

int main(int argc, char **argv) {
    QApplication program(argc, argv);
    QApplication::setApplicationName("ostrevo");
    return otworzProgram() ? 0 : 1;
}
