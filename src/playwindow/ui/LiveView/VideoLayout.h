#pragma once

#include <QRect>

namespace VexaPlayWindow
{

/** The proportions in which a pane shows its picture. */
enum DisplayRatio
{
    FillPane,
    Ratio4To3,
    Ratio16To9,
    PictureRatio
};

/** The largest rectangle of the given proportions in the middle of the room. Empty proportions fill it. */
inline QRect FitVideo(const QRect& room, const QSize& proportions)
{
    const QSize size =
        proportions.isEmpty() ? room.size() : proportions.scaled(room.size(), Qt::KeepAspectRatio);
    return {room.topLeft() + QPoint((room.width() - size.width()) / 2, (room.height() - size.height()) / 2),
            size};
}

} // namespace VexaPlayWindow
