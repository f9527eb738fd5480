// The program's window: the accounting month, and what can be opened for it.
#pragma once

#include <QComboBox>
#include <QWidget>

class OknoProgramu : public QWidget {
public:
    OknoProgramu();

protected:
    void closeEvent(QCloseEvent *zdarzenie) override; // the open form is saved and closed first
    bool eventFilter(QObject *obiekt, QEvent *zdarzenie) override;

private:
    void zmienOkres();

    QComboBox *rok, *miesiac;
};
