#include "AudioWaveWidget.h"

#include <QPainter>

namespace VexaPlayWindow
{

namespace
{

constexpr int step = 3;
constexpr QRgb background = 0xff191c1f;
constexpr QRgb bar = 0xfff4252c;

} // namespace

CAudioWaveWidget::CAudioWaveWidget(QWidget* parent) : QWidget(parent)
{
    setAttribute(Qt::WA_OpaquePaintEvent);
}

std::size_t CAudioWaveWidget::capacity() const { return std::size_t(width() / 8 * 7 / step); }

void CAudioWaveWidget::onDbCallBack(float fValue)
{
    while (!levels.empty() && levels.size() >= capacity()) levels.pop_front();
    levels.push_back(fValue);
    update();
}

void CAudioWaveWidget::TakeLevel(float level, void* wave)
{
    auto* self = static_cast<CAudioWaveWidget*>(wave);
    QMetaObject::invokeMethod(
        self, [self, level] { self->onDbCallBack(level); }, Qt::QueuedConnection);
}

void CAudioWaveWidget::ClearWave()
{
    levels.clear();
    update();
}

void CAudioWaveWidget::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    painter.fillRect(rect(), QColor(background));
    if (levels.empty()) return;
    painter.setPen(QColor(bar));
    const int middle = height() / 2;
    int x = 0;
    for (const float level : levels) {
        painter.drawLine(x, int(middle + level), x, int(middle - level));
        x += step;
    }
    painter.setPen(QPen(Qt::white, 2));
    painter.drawLine(x, 0, x, height() - 3);
}

} // namespace VexaPlayWindow
