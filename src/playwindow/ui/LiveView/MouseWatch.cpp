#include "MouseWatch.h"

#include <QApplication>
#include <QEvent>
#include <QTimer>
#include <QWidget>

MouseWatch::MouseWatch(QWidget& pane) : pane(pane) { pane.installEventFilter(this); }

bool MouseWatch::eventFilter(QObject* watched, QEvent* event)
{
    // Only some time later it is known where the mouse has gone, and whether another window has opened.
    constexpr int settlingTime = 50;
    const QEvent::Type type = event->type();
    if (watched != &pane && type == QEvent::Hide) {
        watched->removeEventFilter(this);
        // Where the mouse is doesn't count: it may be on another window there, and would leave that without a word.
        QTimer::singleShot(settlingTime, this, [this] { update(pane.underMouse()); });
    } else if (watched == &pane && (type == QEvent::Enter || type == QEvent::Leave)) {
        update(type == QEvent::Enter);
    }
    return false;
}

void MouseWatch::update(bool isOverPane)
{
    if (!inside || !waitForPopup()) inside = isOverPane;
    emit moved();
}

bool MouseWatch::waitForPopup()
{
    QWidget* popup = QApplication::activePopupWidget();
    QWidget* const under = QApplication::topLevelAt(QCursor::pos());
    if (!popup && under && under->parent() == &pane) popup = under;
    if (popup) popup->installEventFilter(this);
    return popup;
}
