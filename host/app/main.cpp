#include "AlarmFeed.h"
#include "FirstStart.h"
#include "HostWindow.h"
#include "SinglePane.h"
#include "TerminationSignals.h"
#include "host/world/recordings/Archive.h"
#include "protocol/framework/ParsedJson.h"

#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QCommandLineParser>
#include <QScreen>

#include <csignal>
#include <iostream>
#include <unistd.h>

namespace
{

struct Options
{
    QSize size;
    QString screenshot;
    double after = 0;
    double alarms = 0;
    QString site;
    bool playWindow = false;
};

[[noreturn]] void refuse(const QString& problem)
{
    std::cerr << qPrintable(problem) << std::endl;
    std::exit(2);
}

bool asksForHelp(int argc, char** argv)
{
    return std::any_of(argv + 1, argv + argc, [](const std::string_view argument) {
        return argument == "-h" || argument.starts_with("--help");
    });
}

double numberOf(const QCommandLineParser& parser, const QString& option)
{
    bool valid = false;
    const double number = parser.value(option).toDouble(&valid);
    if (!valid || number < 0) refuse("--" + option + " takes a number of 0 or more.");
    return number;
}

Options readOptions(const QCoreApplication& application)
{
    QCommandLineParser parser;
    parser.setApplicationDescription("Shows live traffic cameras and their alarms.");
    parser.addHelpOption();
    parser.addOptions({
        {"size", "Size of the window, such as 1920x1080; without it, the window fills the screen.", "size"},
        {"screenshot", "Saves a picture of the window there, then quits.", "file"},
        {"after", "How many seconds after the start the picture is taken.", "seconds", "20"},
        {"alarms", "How many alarms a minute the simulated site reports.", "number", "12"},
        {"site", "The cameras and areas to simulate, as a JSON file.", "file"},
        {"play-window", "Shows one camera with its PTZ panel in place of the traffic panel."},
    });
    parser.process(application);
    if (!parser.positionalArguments().isEmpty())
        refuse("Unknown argument: " + parser.positionalArguments().first());

    Options options{{},
                    parser.value("screenshot"),
                    numberOf(parser, "after"),
                    numberOf(parser, "alarms"),
                    parser.value("site"),
                    parser.isSet("play-window")};
    if (parser.isSet("size")) {
        const QStringList sides = parser.value("size").split('x');
        if (sides.size() == 2) options.size = {sides[0].toInt(), sides[1].toInt()};
        if (options.size.isEmpty()) refuse("--size takes a width and a height, such as 1920x1080.");
    }
    return options;
}

/** Whether the user, or his desktop, has Qt scale windows by the size of the desktop's texts. */
bool scalesWithTexts()
{
    return qEnvironmentVariableIsSet("QT_SCREEN_SCALE_FACTORS") ||
           qEnvironmentVariableIntValue("QT_AUTO_SCREEN_SCALE_FACTOR") > 0 ||
           qEnvironmentVariableIntValue("QT_ENABLE_HIGHDPI_SCALING") > 0;
}

QMap<QString, QSize> screenSizes(int argc, char** argv)
{
    const QGuiApplication application(argc, argv);
    QMap<QString, QSize> sizes;
    for (const QScreen* screen : QGuiApplication::screens()) sizes[screen->name()] = screen->size();
    return sizes;
}

void show(QWidget& window, QSize size)
{
    if (size.isEmpty()) {
        window.resize(window.screen()->availableSize());
        window.showMaximized();
    } else {
        window.resize(size / window.devicePixelRatioF());
        window.show();
    }
}

void saveScreenshot(QWidget& window, const QString& path)
{
    const bool saved = window.grab().save(path);
    if (!saved) std::cerr << "Can't write " << qPrintable(path) << std::endl;
    window.close();
    QCoreApplication::exit(saved ? 0 : 1);
}

/** When the display goes away, Qt calls exit() amid the event loop, while streams still draw. This ends the program
 *  before the objects that they use are destroyed: what belongs to a thread goes before what is static. */
struct DisplayWatch
{
    ~DisplayWatch()
    {
        if (running) _exit(1);
    }
    bool running = false;
};

int runEventLoop()
{
    thread_local DisplayWatch watch;
    watch.running = true;
    const int result = QApplication::exec();
    watch.running = false;
    return result;
}

int run(
    QWidget& window, const Options& options, const std::function<void()>& whenShown = [] {})
{
    onTerminationSignal([&] {
        window.close();
        QCoreApplication::quit();
    });
    // Qt itself only posts an event, and takes it back when a note appears meanwhile: that a recording was saved.
    QObject::connect(qApp, &QGuiApplication::lastWindowClosed, &QCoreApplication::quit);
    // Who deletes recordings because the drive is full gets their room.
    QTimer tidying;
    QObject::connect(&tidying, &QTimer::timeout, [] { world::Archive::instance().makeRoom(); });
    tidying.start(10'000);
    show(window, options.size);
    whenShown();
    if (!options.screenshot.isEmpty())
        QTimer::singleShot(int(options.after * 1000), &window,
                           [&] { saveScreenshot(window, options.screenshot); });
    return runEventLoop();
}

} // namespace

int main(int argc, char** argv)
{
    // A display that goes away while Qt writes to it is a failure like any other, which Qt sees to.
    std::signal(SIGPIPE, SIG_IGN);
    protocol::ParsedJson::KeepInFewPieces();
    // Help needs no display.
    if (asksForHelp(argc, argv)) qputenv("QT_QPA_PLATFORM", "offscreen");
    // Menus, notes and the title row place windows themselves, which Wayland allows only to programs for X11.
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "xcb;wayland");
    // Nothing here is drawn with OpenGL, whose driver takes its time and memory at the start.
    if (!qEnvironmentVariableIsSet("QT_XCB_GL_INTEGRATION")) qputenv("QT_XCB_GL_INTEGRATION", "none");
    // Else icons and scroll bars would grow once more with the desktop's texts. Qt reads this only once.
    if (!scalesWithTexts()) qputenv("QT_FONT_DPI", "96");
    VexaGUIToolkit::ScaleFor(screenSizes(argc, argv));
    QApplication application(argc, argv);
    QApplication::setApplicationName("traffic-panel");
    const Options options = readOptions(application);
    QString reason;
    if (!options.site.isEmpty() && !world::World::instance().load(options.site, &reason))
        refuse("Can't read the site " + options.site + ": " + reason);

    VexaGUIToolkit::ApplyTheme(application);
    VexaGUIToolkit::installTranslations(application);
    if (options.playWindow) {
        SinglePane window;
        AlarmFeed alarms;
        alarms.start(options.alarms);
        return run(window, options);
    }
    prepareFirstStart();
    try {
        HostWindow window;
        AlarmFeed alarms;
        alarms.start(options.alarms);
        return run(window, options, [&] { window.Panel().readState(); });
    } catch (const std::exception& error) {
        refuse(QString("The panel can't be loaded: ") + error.what());
    }
}
