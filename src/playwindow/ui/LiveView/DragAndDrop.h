#pragma once

#include <QList>
#include <QObject>
#include <QPoint>

#include <optional>

class QDropEvent;
class QMouseEvent;
class QWidget;

/** Takes what a pane shows to another pane under the mouse, and tells which drags a pane accepts. */
class DragAndDrop
{
public:
    /** Panes of the same class exchange what they show. */
    DragAndDrop(QWidget& pane, const char* className) : pane(pane), className(className) {}

    void setSources(const QList<QWidget*>& widgets) { sources = widgets; }
    void setOutAllowed(bool allowed) { outAllowed = allowed; }

    void press(const QPoint& place) { origin = place; }
    void release() { origin.reset(); }
    /** Whether the mouse has gone far enough since the press. */
    bool begins(const QMouseEvent& move) const;
    /** Returns when the user has let go. The pane may be gone by then. */
    void run(int paneIndex);

    bool accepts(const QDropEvent& event) const;
    /** Other panes of the class, and the widgets that the owner named. */
    bool isSource(const QObject* source) const;
    /** The index of the pane that the drag comes from; nothing for other drags. */
    std::optional<int> otherPane(const QDropEvent& event) const;

private:
    QByteArray indexProperty() const;

    QWidget& pane;
    const char* const className;
    QList<QWidget*> sources;
    std::optional<QPoint> origin;
    bool outAllowed = true;
};
