/*
 * Choosing an entry only records its action, and pokaz runs the recorded one after exec returns.
 */
#include "engine/menu.h"

void MenuPrzycisku::pozycja(QMenu *gdzie, const QString &podpis, bool zaznaczona,
                            std::function<void()> akcja) {
    QAction *a = gdzie->addAction(podpis);
    // Only a marked entry is checkable, so the others show no box.
    a->setCheckable(zaznaczona);
    a->setChecked(zaznaczona);
    connect(a, &QAction::triggered, this, [this, akcja] { wybrane = akcja; });
}

void MenuPrzycisku::pokaz(const QWidget *przycisk) {
    exec(przycisk ? przycisk->mapToGlobal(QPoint(0, przycisk->height())) : QCursor::pos());
    if (wybrane)
        wybrane();
}
