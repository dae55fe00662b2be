#include <VexaGUIToolkit/ToolTip.h>

#include <QApplication>
#include <QEvent>
#include <QPointer>
#include <QScreen>
#include <QTextDocument>
#include <QTimer>
#include <QToolTip>

namespace VexaGUIToolkit
{

namespace
{

struct Tip
{
    QPoint position;
    QString text;
    QWidget* widget;
    bool isAbove = false;

    void show() const
    {
        if (!isAbove) return QToolTip::showText(position, text, widget);
        // Higher than needed until its height is known: one that opens under the mouse closes at once.
        QToolTip::showText(position - QPoint(0, 100), text, widget);
        for (QWidget* window : QApplication::topLevelWidgets()) {
            if (!window->inherits("QTipLabel")) continue;
            const int end = widget->screen()->geometry().right() + 1;
            window->move(qMin(position.x(), end - window->width()), position.y() - window->height() - 4);
        }
    }
};

/** Qt takes its tips away when a mouse button is released. One that the press has brought comes back then. */
class TipOfPress : public QObject
{
public:
    explicit TipOfPress(const Tip& tip) : QObject(tip.widget), tip(tip) { qApp->installEventFilter(this); }

protected:
    bool eventFilter(QObject*, QEvent* event) override
    {
        if (event->type() != QEvent::MouseButtonRelease) return false;
        qApp->removeEventFilter(this);
        QTimer::singleShot(0, this, [this] {
            tip.show();
            deleteLater();
        });
        return false;
    }

private:
    const Tip tip;
};

QPointer<TipOfPress> waiting;

void show(const Tip& tip)
{
    delete waiting;
    tip.show();
    if (tip.widget && QApplication::mouseButtons()) waiting = new TipOfPress(tip);
}

} // namespace

QString PlainTip(const QString& text)
{
    return Qt::mightBeRichText(text) ? Qt::convertFromPlainText(text, Qt::WhiteSpaceNormal) : text;
}

void CToolTip::ShowText(const QPoint& globalPosition, const QString& text, QWidget* widget)
{
    show({globalPosition, PlainTip(text), widget});
}

void CToolTip::ShowAbove(QWidget& field, const QString& text)
{
    show({field.mapToGlobal({}), PlainTip(text), &field, true});
}

void CToolTip::HideText()
{
    delete waiting;
    QToolTip::hideText();
}

} // namespace VexaGUIToolkit
