#include <VexaGUIToolkit/Functions.h>

#include <QEventLoop>
#include <QImageReader>
#include <QProcess>
#include <QTimer>
#include <QWidget>

namespace VexaGUIToolkit
{

namespace
{

/** What is set later, such as a scale, is meant for this program's own windows. */
const QProcessEnvironment environmentAtStart = [] {
    auto environment = QProcessEnvironment::systemEnvironment();
    // It names the start of this program. A desktop may leave a window that comes with it in the background.
    environment.remove("DESKTOP_STARTUP_ID");
    return environment;
}();

} // namespace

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

void StartDesktopOpener(const QString& program, const QStringList& arguments, std::function<void()> failed)
{
    // Nobody owns it, because its owner's end would end it too.
    auto* opener = new QProcess;
    const auto ended = [opener, failed = std::move(failed)](bool success) {
        if (!success) failed();
        opener->deleteLater();
    };
    QObject::connect(opener, qOverload<int, QProcess::ExitStatus>(&QProcess::finished), opener,
                     [ended](int code, QProcess::ExitStatus status) {
                         ended(status == QProcess::NormalExit && code == 0);
                     });
    QObject::connect(opener, &QProcess::errorOccurred, opener, [ended](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart) ended(false);
    });
    opener->setProcessEnvironment(environmentAtStart);
    opener->setStandardInputFile(QProcess::nullDevice());
    opener->setStandardOutputFile(QProcess::nullDevice());
    opener->setStandardErrorFile(QProcess::nullDevice());
    opener->start(program, arguments);
}

} // namespace VexaGUIToolkit
