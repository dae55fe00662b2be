#include <VexaGUIToolkit/WaitDialog.h>

#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/Theme.h>

#include <QPainter>

namespace VexaGUIToolkit
{
namespace
{

constexpr int wheelSide = 28;
constexpr QMargins frame(20, 16, 24, 16);
constexpr int wheelGap = 14;

} // namespace

CChaseDialog::CChaseDialog(QWidget* parent, const QString& text)
    : QDialog(parent, Qt::Dialog | Qt::FramelessWindowHint)
{
    setWindowTitle(text);
    const QSize label = fontMetrics().size(0, text);
    setFixedSize(frame.left() + wheelSide + wheelGap + label.width() + frame.right(),
                 frame.top() + qMax(wheelSide, label.height()) + frame.bottom());
    turning.setInterval(40);
    connect(&turning, &QTimer::timeout, this, [this] {
        angle = (angle + 12) % 360;
        update();
    });
}

void CChaseDialog::showEvent(QShowEvent* event)
{
    PlaceOverParent(*this);
    turning.start();
    // Most devices answer at once: the dialog then goes before anybody sees it.
    setWindowOpacity(0);
    QTimer::singleShot(250, this, [this] { setWindowOpacity(1); });
    QDialog::showEvent(event);
}

void CChaseDialog::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(ThemeColor("border"));
    painter.setBrush(ThemeColor("panel"));
    painter.drawRect(rect().adjusted(0, 0, -1, -1));

    const QRectF wheel(frame.left(), (height() - wheelSide) / 2.0, wheelSide, wheelSide);
    const QRectF line = wheel.adjusted(2, 2, -2, -2);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(ThemeColor("border"), 3));
    painter.drawEllipse(line);
    painter.setPen(QPen(ThemeColor("accent"), 3, Qt::SolidLine, Qt::RoundCap));
    painter.drawArc(line, -angle * 16, 90 * 16);

    painter.setPen(ThemeColor("text"));
    painter.drawText(rect().adjusted(int(wheel.right()) + wheelGap, 0, 0, 0), Qt::AlignVCenter,
                     windowTitle());
}

} // namespace VexaGUIToolkit
