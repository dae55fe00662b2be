#include <VexaGUIToolkit/ToolTip.h>

#include <QApplication>
#include <QEvent>
#include <QPointer>
#include <QTimer>
#include <QToolTip>

namespace VexaGUIToolkit
{

namespace
{

/** Qt takes its tips away when a mouse button is released. One that the press has brought comes back then. */
class TipOfPress : public QObject
{
public:
    TipOfPress(const QPoint& position, const QString& text, QWidget* widget)
        : QObject(widget), position(position), text(text), widget(widget)
    {
        qApp->installEventFilter(this);
    }

protected:
    bool eventFilter(QObject*, QEvent* event) override
    {
        if (event->type() != QEvent::MouseButtonRelease) return false;
        qApp->removeEventFilter(this);
        QTimer::singleShot(0, this, [this] {
            QToolTip::showText(position, text, widget);
            deleteLater();
        });
        return false;
    }

private:
    const QPoint position;
    const QString text;
    QWidget* const widget;
};

QPointer<TipOfPress> waiting;

} // namespace

void CToolTip::ShowText(const QPoint& globalPosition, const QString& text, QWidget* widget)
{
    delete waiting;
    const QString plain = text.toHtmlEscaped();
    QToolTip::showText(globalPosition, plain, widget);
    if (widget && QApplication::mouseButtons()) waiting = new TipOfPress(globalPosition, plain, widget);
}

void CToolTip::HideText()
{
    delete waiting;
    QToolTip::hideText();
}

} // namespace VexaGUIToolkit
