/*
 * Follows a drag from the press in a pane to the drop on another. The pane reports press, move and
 * release; once begins() agrees, run() sends its index along as a property of the mime data. The
 * receiving pane asks accepts() and reads the index with otherPane().
 */
#include "DragAndDrop.h"

#include <QApplication>
#include <QDrag>
#include <QMimeData>
#include <QMouseEvent>
#include <QPixmap>
#include <QWidget>

#include <algorithm>

namespace
{
// Drags from other views of the client carry the view that they come from.
constexpr char viewProperty[] = "ViewID";
} // namespace

// The class name is part of the key, so panes of different classes don't take each other's index:
// "Pane" gives "PaneDragFrom".
QByteArray DragAndDrop::indexProperty() const { return className + QByteArray("DragFrom"); }

bool DragAndDrop::begins(const QMouseEvent& move) const
{
    return outAllowed && origin && move.buttons() & Qt::LeftButton &&
           (move.pos() - *origin).manhattanLength() >= QApplication::startDragDistance();
}

void DragAndDrop::run(int paneIndex)
{
    // Forgets the press first, so that no later move starts a second drag from it.
    release();
    auto* data = new QMimeData;
    data->setProperty(indexProperty(), paneIndex);
    auto* drag = new QDrag(&pane);
    drag->setMimeData(data);
    drag->setPixmap(QPixmap(":/VexaCore/Tree/Images/Public/Control/Tree/Camera.png"));
    // Blocks until the drop, which may destroy the pane; nothing of this object may be used after
    // it.
    drag->exec(Qt::MoveAction);
}

bool DragAndDrop::isSource(const QObject* source) const
{
    return source->inherits(className) ||
           std::ranges::any_of(sources, [&](const QWidget* widget) { return widget == source; });
}

bool DragAndDrop::accepts(const QDropEvent& event) const
{
    const QObject* source = event.source();
    // A drag from another application has no source and is refused.
    return source && source != &pane &&
           (isSource(source) || event.mimeData()->property(viewProperty).isValid());
}

std::optional<int> DragAndDrop::otherPane(const QDropEvent& event) const
{
    const QVariant index = event.mimeData()->property(indexProperty());
    // Pane 0 is a valid origin, so a missing index can't be told by zero.
    return index.isValid() ? std::optional(index.toInt()) : std::nullopt;
}
