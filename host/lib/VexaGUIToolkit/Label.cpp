/*
 * Shows plain text that ends in an ellipsis where it doesn't fit, with the full text as its tool
 * tip. Painting and tool tip share one test for this, so they agree.
 */
#include <VexaGUIToolkit/Label.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QHelpEvent>
#include <QPainter>
#include <QStyle>
#include <QToolTip>

namespace VexaGUIToolkit
{

CLabel::CLabel(QWidget* parent) : CLabel(QString(), parent) {}

CLabel::CLabel(const QString& text, QWidget* parent) : QLabel(text, parent) { setTextFormat(Qt::PlainText); }

QSize CLabel::minimumSizeHint() const
{
    const int ellipsis = fontMetrics().horizontalAdvance(QChar(0x2026));
    // Layouts may shrink the label down to the ellipsis, while a text narrower than that keeps its
    // own width.
    return {qMin(ellipsis, QLabel::minimumSizeHint().width()), QLabel::minimumSizeHint().height()};
}

bool CLabel::isShortened() const
{
    // Wrapped text goes on in the next line instead, so it never counts as shortened.
    return !wordWrap() && fontMetrics().horizontalAdvance(text()) > contentsRect().width();
}

void CLabel::paintEvent(QPaintEvent* event)
{
    if (!isShortened()) return QLabel::paintEvent(event);
    QPainter painter(this);
    drawFrame(&painter);
    const QString shown = fontMetrics().elidedText(text(), Qt::ElideRight, contentsRect().width());
    style()->drawItemText(&painter, contentsRect(), alignment(), palette(), isEnabled(), shown,
                          foregroundRole());
}

bool CLabel::event(QEvent* event)
{
    // A tool tip that was set explicitly takes precedence.
    if (event->type() == QEvent::ToolTip && toolTip().isEmpty() && isShortened()) {
        QToolTip::showText(static_cast<QHelpEvent*>(event)->globalPos(), PlainTip(text()), this);
        return true;
    }
    return QLabel::event(event);
}

} // namespace VexaGUIToolkit
