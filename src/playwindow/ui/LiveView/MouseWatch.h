#pragma once

#include <QObject>

class QWidget;

/** Tells whether the mouse is with a pane. A menu or a window of the pane takes it away, but the user still works with
 *  the pane. */
class MouseWatch : public QObject
{
    Q_OBJECT

public:
    explicit MouseWatch(QWidget& pane);

    bool isInside() const { return inside; }

signals:
    /** The mouse has come or gone. */
    void moved();

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    void update(bool isOverPane);
    /** True while a menu or a window of the pane has the mouse; this looks again when that closes. */
    bool waitForPopup();

    QWidget& pane;
    bool inside = false;
};
