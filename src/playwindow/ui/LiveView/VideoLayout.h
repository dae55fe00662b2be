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

/** The largest rectangle of the given proportions in the middle of a pane, inside its frame of one pixel.
    Empty proportions fill the pane. */
inline QRect FitVideo(const QSize& pane, const QSize& proportions)
{
    const QSize room = pane - QSize(2, 2);
    const QSize size = proportions.isEmpty() ? room : proportions.scaled(room, Qt::KeepAspectRatio);
    return {QPoint((room.width() - size.width()) / 2 + 1, (room.height() - size.height()) / 2 + 1), size};
}

} // namespace VexaPlayWindow
