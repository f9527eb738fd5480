// Tells the windows that stay open when the host has turned to the books of another year or company.
#pragma once

#include <QObject>

class ZmianyKsiag : public QObject {
    Q_OBJECT
public:
    static ZmianyKsiag &wszystkie();
Q_SIGNALS:
    void zmieniono(); // how taxes are settled in them may not be known yet
};
