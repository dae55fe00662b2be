/*
 * Draws a coloured label, a small circle and a connecting line for each target of a picture.
 * Draw() scales the targets' boxes, given in fractions, by the size that SetWindowSize() stored
 * last. Labels already placed are collected during the pass, so that later ones can move down to a
 * free row; the order of the targets thus decides who stands higher.
 */
#include "TargetOverlayPainter.h"

#include <Sorvik/IntelInfo.h>

#include <QPainter>

#include <algorithm>
#include <cmath>
#include <vector>

namespace
{

/** By the target's type. */
constexpr QRgb colours[] = {
    qRgb(139, 87, 42),   qRgb(182, 63, 109), qRgb(250, 50, 57),  qRgb(3, 47, 94),    qRgb(87, 77, 77),
    qRgb(158, 191, 102), qRgb(81, 99, 114),  qRgb(206, 185, 84), qRgb(24, 178, 181), qRgb(250, 96, 50),
    qRgb(250, 172, 50),  qRgb(250, 202, 50), qRgb(234, 202, 50), qRgb(250, 132, 50), qRgb(50, 115, 250),
    qRgb(50, 157, 250),  qRgb(50, 62, 250),  qRgb(189, 250, 50), qRgb(238, 250, 50), qRgb(69, 186, 103),
};

QColor colourOf(const Sorvik::TargetInfo& target)
{
    // Types 0 to 19 have a fixed colour; a type beyond the table takes the colour that the target
    // brings along.
    return target.type < std::size(colours) ? QColor(colours[target.type])
                                            : QColor(target.red, target.green, target.blue);
}

QString textOf(const Sorvik::TargetInfo& target)
{
    // The reported length is capped at the size of the array, so the read can't run past its end.
    return QString::fromLocal8Bit(target.text, std::min<int>(target.textLength, sizeof target.text));
}

struct LabelSize
{
    int font;
    /** From one row of labels to the next. */
    int step;
};

LabelSize labelSizeFor(int height)
{
    // The step is a third more than the font in each case, which leaves a gap between rows: a
    // height of 720 gives 24 and 32.
    if (height <= 500 || height >= 2160) return {18, 24};
    return height <= 1080 ? LabelSize{24, 32} : LabelSize{36, 48};
}

bool overlap(const QRectF& one, const QRectF& other)
{
    return std::abs(one.x() - other.x()) < (one.width() + other.width()) / 2 &&
           std::abs(one.y() - other.y()) < (one.height() + other.height()) / 2;
}

/** In the first row where it covers no other label. */
void place(QRectF& label, const std::vector<QRectF>& placed, int step)
{
    constexpr int firstTop = 25;
    // Later labels come in with top 0 and move at least once. With a step of 32, one that collides
    // with the first label at 25 is tried at 32, still overlaps, and settles at 64.
    if (placed.empty()) return label.moveTop(firstTop);
    do label.translate(0, step);
    while (std::ranges::any_of(placed, [&](const QRectF& other) { return overlap(label, other); }));
}

} // namespace

void CTargetOverlayPainter::SetWindowSize(const QSize& size)
{
    width = size.width();
    height = size.height();
}

void CTargetOverlayPainter::Draw(QPainter& painter, const Sorvik::FrameInfo* frame,
                                 const Sorvik::IntelInfo* info) const
{
    if (!frame || !info) return;
    const LabelSize size = labelSizeFor(height);
    QFont font = painter.font();
    font.setPixelSize(size.font);
    font.setWeight(QFont::DemiBold);
    painter.setFont(font);
    painter.setBrush(Qt::NoBrush);
    std::vector<QRectF> labels;
    for (const Sorvik::TargetInfo* target = info->targets; target != info->targets + info->count; ++target) {
        // The middle of the box: left 0.25 and width 0.5 in a window 1920 wide give 960.
        const QPoint middle(int((target->left + target->width / 2) * float(width)),
                            int((target->top + target->height / 2) * float(height)));
        const QString text = textOf(*target);
        // This width is an estimate of 15 pixels a character and serves the placing alone; the
        // background below is measured from the font.
        QRectF label(middle.x(), 0, text.size() * 15 + 4, 18);
        place(label, labels, size.step);
        labels.push_back(label);

        const QColor colour = colourOf(*target);
        const QFontMetrics metrics(font, painter.device());
        const QRect room(middle.x() + 1, int(label.top()), metrics.horizontalAdvance(text), metrics.height());
        painter.fillRect(room, colour);
        painter.setPen(Qt::white);
        painter.drawText(room, Qt::AlignLeft | Qt::AlignTop, text);
        painter.setPen(QPen(colour, 3));
        painter.drawEllipse(QRect(middle - QPoint(2, 2), QSize(4, 4)));
        painter.setPen(QPen(colour, 2));
        painter.drawLine(middle, {middle.x(), int(label.top())});
    }
}
