// The menu that opens under a button of the toolbar.
#pragma once

#include <QMenu>

#include <functional>

class MenuPrzycisku : public QMenu {
public:
    // Adds a choice to the menu or to one below it.
    void pozycja(QMenu *gdzie, const QString &podpis, bool zaznaczona, std::function<void()> akcja);
    // What was chosen may close the window that the menu hangs on, so it runs once the menu is gone.
    void pokaz(const QWidget *przycisk);

private:
    std::function<void()> wybrane;
};
