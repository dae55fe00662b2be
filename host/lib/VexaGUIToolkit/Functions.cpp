#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QEventLoop>
#include <QImageReader>
#include <QTimer>
#include <QToolTip>
#include <QWidget>

namespace VexaGUIToolkit
{

void qWait(int milliseconds)
{
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

QWidget* GetIndependentWindow(QWidget* widget) { return widget ? widget->window() : nullptr; }

QWidget* GetParentWindow(QObject* object)
{
    for (object = object ? object->parent() : nullptr; object; object = object->parent())
        if (auto* widget = qobject_cast<QWidget*>(object)) return widget;
    return nullptr;
}

std::string ConvertFromUnicode(const QString& text) { return text.toLocal8Bit().toStdString(); }

QPixmap ReadPicture(const QString& path, const QSize& room)
{
    QImageReader reader(path);
    reader.setScaledSize(reader.size().scaled(room, Qt::KeepAspectRatio));
    return QPixmap::fromImageReader(&reader);
}

void CToolTip::ShowText(const QPoint& globalPosition, const QString& text, QWidget* widget)
{
    QToolTip::showText(globalPosition, text.toHtmlEscaped(), widget);
}

void CToolTip::HideText() { QToolTip::hideText(); }

} // namespace VexaGUIToolkit
