// Bursts of alarms, from the host's signal to the card on the screen and the picture on disk, beside live video.

#include "host/app/AlarmFeed.h"
#include "host/app/FirstStart.h"
#include "host/app/HostWindow.h"

#include <Cavrel/ClientConfigManager.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QBuffer>
#include <QDir>
#include <QDirIterator>
#include <QFile>
#include <QImageReader>
#include <QTemporaryDir>
#include <QThread>

#include <chrono>
#include <cstdio>
#include <functional>
#include <numeric>
#include <unistd.h>

namespace
{

using Clock = std::chrono::steady_clock;

/** How many alarms come at once; the first argument can make it a quick run. */
int burst = 1000;
constexpr int picturePathKey = 3;
/** The standard output, which the panel would fill with its log. */
std::FILE* const results = fdopen(dup(STDOUT_FILENO), "w");

double millisecondsSince(Clock::time_point start)
{
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

/** How long this thread has computed: other programs on the machine don't count. */
double busyMilliseconds()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/** How long this thread has waited for a processor that others had. */
double crowdedOutMilliseconds()
{
    QFile statistics("/proc/thread-self/schedstat");
    return statistics.open(QIODevice::ReadOnly) ? statistics.readAll().split(' ')[1].toDouble() / 1e6 : 0;
}

double percentile(std::vector<double> values, double share)
{
    const auto place = values.begin() + std::ptrdiff_t(double(values.size() - 1) * share);
    std::ranges::nth_element(values, place);
    return *place;
}

double residentMegabytes()
{
    QFile status("/proc/self/statm");
    if (!status.open(QIODevice::ReadOnly)) return 0;
    return status.readAll().split(' ')[1].toDouble() * 4096 / 1e6;
}

/** Violations and incidents in turn; the panel's first settings don't list road traffic. */
std::vector<TrafficAlarm> drawAlarms(const world::Camera& camera, QSize size)
{
    std::vector<TrafficAlarm> alarms;
    for (unsigned number = 0; alarms.size() < 8; ++number)
        if (number % 3 != 2) alarms.push_back(drawAlarm(camera, number, size));
    return alarms;
}

/** Each alarm brings bytes of its own, as it does from the network. */
TrafficAlarm withOwnPictures(TrafficAlarm alarm)
{
    for (auto* picture : {&alarm.vehicle.MixPic, &alarm.vehicle.PlateSubPic})
        picture->binary = std::make_shared<protocol::PicBinary>(*picture->binary);
    return alarm;
}

/** What it costs to decode the alarm's picture once at the size that a card shows. */
double decodingTime(const TrafficAlarm& alarm, QSize shown)
{
    std::vector<double> times;
    for (int i = 0; i < 50; ++i) {
        const double start = busyMilliseconds();
        QByteArray bytes = QByteArray::fromStdString(alarm.vehicle.MixPic.binary->bytes);
        QBuffer buffer(&bytes);
        QImageReader reader(&buffer);
        reader.setScaledSize(reader.size().scaled(shown, Qt::KeepAspectRatio));
        if (reader.read().isNull()) std::abort();
        times.push_back(busyMilliseconds() - start);
    }
    return percentile(times, 0.5);
}

struct Burst
{
    /** What the GUI thread computed for each alarm, with all that it set off: layout, painting, decoded pictures. */
    std::vector<double> times;
    /** The longest time in which the window answered nobody, whether it computed or waited for a lock or the drive. */
    double stall = 0;
    double seconds = 0;
    int pictures = 0;
};

class Bench
{
public:
    explicit Bench(const QString& folder) : folder(folder) {}

    Burst run(const std::vector<TrafficAlarm>& alarms) const
    {
        Burst result;
        const auto start = Clock::now();
        for (int i = 0; i < burst; ++i) {
            const TrafficAlarm alarm = withOwnPictures(alarms[std::size_t(i) % alarms.size()]);
            const double crowdedOut = crowdedOutMilliseconds();
            const auto raised = Clock::now();
            const double busy = busyMilliseconds();
            alarm.raise();
            QCoreApplication::processEvents();
            result.times.push_back(busyMilliseconds() - busy);
            result.stall =
                std::max(result.stall, millisecondsSince(raised) - (crowdedOutMilliseconds() - crowdedOut));
        }
        // The rest of the pictures; a lost one would keep this from ending, hence the limit.
        while ((result.pictures = picturesOnDisk()) < burst && millisecondsSince(start) < 120000) {
            QCoreApplication::processEvents();
            QThread::msleep(1);
        }
        result.seconds = millisecondsSince(start) / 1000;
        QDir(folder).removeRecursively();
        return result;
    }

    /** What an alarm that becomes a card costs the GUI thread: filling, layout, painting, its picture. */
    double card(const std::vector<TrafficAlarm>& alarms) const
    {
        std::vector<double> idle, busy;
        for (int i = 0; i < 60; ++i) {
            const TrafficAlarm alarm = withOwnPictures(alarms[std::size_t(i) % alarms.size()]);
            idle.push_back(busyWhile([] {}));
            busy.push_back(busyWhile([&] { alarm.raise(); }));
        }
        QDir(folder).removeRecursively();
        return percentile(busy, 0.5) - percentile(idle, 0.5);
    }

private:
    /** With what follows: decoded pictures come a little later, and alarms that follow closely share a step. */
    static double busyWhile(const std::function<void()>& action)
    {
        const double before = busyMilliseconds();
        action();
        VexaGUIToolkit::qWait(80);
        return busyMilliseconds() - before;
    }

    int picturesOnDisk() const
    {
        int count = 0;
        for (QDirIterator files(folder, {"*.jpg"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext(); ++count)
            files.next();
        return count;
    }

    QString folder;
};

void report(const char* name, const Burst& result, double decoding)
{
    const double mean = std::accumulate(result.times.begin(), result.times.end(), 0.0) / burst;
    std::fprintf(results, "%-10s %8.0f %8.2f %8.2f %8.2f %8.2f %8.2f %7d/%d\n", name, burst / result.seconds,
                 mean, percentile(result.times, 0.5), percentile(result.times, 0.99), result.stall, decoding,
                 result.pictures, burst);
    std::fflush(results);
}

} // namespace

int main(int argc, char** argv)
{
    for (std::FILE* log : {stdout, stderr})
        if (!std::freopen("/dev/null", "w", log)) return 1;
    const QTemporaryDir home;
    qputenv("HOME", home.path().toUtf8());
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);
    if (argc > 1) burst = std::max(1, std::atoi(argv[1]));
    VexaGUIToolkit::ApplyTheme(application);
    VexaGUIToolkit::installTranslations(application);

    const QString pictures = home.filePath("pictures");
    VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>::Instance().SaveConfigXml(
        picturePathKey, pictures.toStdString(), false);
    prepareFirstStart();
    HostWindow window;
    window.resize(1920, 1080);
    window.show();
    window.Panel().readState();
    const auto camera = world::World::instance().cameras().front();
    const Bench bench(pictures);

    const auto small = drawAlarms(*camera, {1920, 1080});
    const auto large = drawAlarms(*camera, {3840, 2160});
    bench.run(small); // the first burst also loads fonts and icons
    const QSize shown = window.findChild<QWidget*>("labelPicture")->size();

    // The video would cost more than what is measured here.
    QWidget* const video = window.findChild<QWidget*>("framePreviewLeft")->parentWidget();
    video->hide();
    const double decoding = decodingTime(small[0], shown), card = bench.card(small);
    video->show();
    std::fprintf(results,
                 "One alarm that becomes a card costs the GUI thread %.2f ms, %.1f times a scaled decode.\n",
                 card, card / decoding);

    std::fprintf(
        results,
        "Bursts of %d alarms. Times are the GUI thread's, in ms; \"decode\" is one scaled decode of the "
        "picture.\n"
        "%-10s %8s %8s %8s %8s %8s %8s %12s\n",
        burst, "picture", "alarms/s", "mean", "median", "99 %", "stall", "decode", "on disk");
    report("1920x1080", bench.run(small), decodingTime(small[0], shown));
    report("3840x2160", bench.run(large), decodingTime(large[0], shown));

    QString memory;
    for (int i = 0; i < 10; ++i) {
        bench.run(small);
        memory += QString(" %1").arg(residentMegabytes(), 0, 'f', 0);
    }
    std::fprintf(results, "Memory in MB after each of ten more bursts:%s\n", qPrintable(memory));
}
