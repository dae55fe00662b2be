// Two live videos of full HD and 25 frames a second, in panes of that size and in two that share a full HD screen:
// what is shown, what is lost, and what a frame costs beside the bare work of getting the same picture ready.

#include "host/lib/Salvik/VideoSource.h"
#include "host/lib/Sorvik/media/VideoWriter.h"
#include "host/world/World.h"
#include "playwindow/PlayWindow.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/ui/LiveView/StreamPlayWindowWithTask.h"

#include <Brenlow/GroupManager.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QTimer>
#include <cstdio>
#include <ctime>

namespace
{

constexpr QSize fullHd(1920, 1080);
constexpr int seconds = 10;
constexpr int frames = seconds * 25;
constexpr double frameMs = 40;

double processorMs()
{
    timespec used{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &used);
    return used.tv_sec * 1e3 + used.tv_nsec / 1e6;
}

world::VideoFeed feedOf(const std::string& address)
{
    world::VideoFeed feed;
    feed.cameraId = feed.name = "bench";
    feed.address = address;
    return feed;
}

std::unique_ptr<Salvik::VideoSource> openSource(const std::string& address)
{
    static const std::atomic<bool> never = false;
    return Salvik::VideoSource::open(feedOf(address), fullHd, never);
}

/** Ten seconds of the drawn street as a film. */
std::string makeFilm(const QString& folder)
{
    const auto path = folder.toStdString() + "/film.mp4";
    const auto writer = Sorvik::VideoWriter::create(path, fullHd, 0);
    const auto source = openSource({});
    for (int i = 0; i < frames; ++i) {
        writer->add(source->next(feedOf({})), i * 40);
        // The writer drops what it can't take; a film needs every picture.
        while (writer->waitingFrames() > 4) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    writer->finish();
    return path;
}

/** Gets and scales the pictures of two panes at their pace, and does nothing else. */
double bareWorkMs(const std::string& address, const QSize& size)
{
    const auto work = [&] {
        const auto source = openSource(address);
        Sorvik::Scaler scaler;
        QImage picture(size, QImage::Format_RGB32);
        const auto feed = feedOf(address);
        auto due = std::chrono::steady_clock::now();
        for (int i = 0; i < frames; ++i) {
            const auto frame = source->next(feed);
            if (size != fullHd || Sorvik::asImage(frame).isNull()) scaler.scale(*frame, picture);
            std::this_thread::sleep_until(due += std::chrono::milliseconds(int(frameMs)));
        }
    };
    const double start = processorMs();
    std::thread other(work);
    work();
    other.join();
    return (processorMs() - start) / (2 * frames);
}

struct Cameras : CLiveViewControllerPlugin
{
    vexacore::IElement* FindElement(const std::string& id) override
    {
        return world::World::instance().camera(id).get();
    }
};

/** A pane that counts the pictures which came more than half a frame late. */
struct Pane
{
    Cameras cameras;
    CStreamPlayWindowWithTask window;
    Salvik::VideoSurface* surface;
    QElapsedTimer sincePicture;
    int late = 0;

    Pane(const std::string& cameraId, const QSize& size)
        : window({}, {}, &cameras, nullptr, nullptr, false, 0, false),
          surface(window.findChild<Salvik::VideoSurface*>())
    {
        // The pane has a frame of one pixel.
        window.setFixedSize(size + QSize(2, 2));
        window.show();
        QObject::connect(surface, &Salvik::VideoSurface::framePainted, surface, [this] {
            late += sincePicture.isValid() && sincePicture.nsecsElapsed() / 1e6 > 1.5 * frameMs;
            sincePicture.start();
        });
        window.StartLiveView(cameraId, 100, false);
    }
};

/** How long the event loop was away at most beyond the pace of a timer, which is slow enough to cost nothing itself. */
class LongestBlock
{
public:
    LongestBlock()
    {
        QObject::connect(&timer, &QTimer::timeout, &timer, [this] {
            longest = std::max(longest, last.nsecsElapsed() / 1e6 - paceMs);
            last.start();
        });
        timer.setTimerType(Qt::PreciseTimer);
        timer.start(paceMs);
        last.start();
    }
    double milliseconds() const { return longest; }

private:
    static constexpr int paceMs = 5;
    QTimer timer;
    QElapsedTimer last;
    double longest = 0;
};

void measure(const char* name, const std::string& address, const QSize& size)
{
    auto& site = world::World::instance();
    site.reset();
    const auto cameras = site.cameras();
    for (const auto& camera : {cameras[0], cameras[1]})
        camera->change([&](auto& settings) { settings.source = address; });

    const double bare = bareWorkMs(address, size);
    Pane first(cameras[0]->GetElementID(), size), second(cameras[1]->GetElementID(), size);
    const auto wait = [](int ms) {
        QEventLoop loop;
        QTimer::singleShot(ms, Qt::PreciseTimer, &loop, &QEventLoop::quit);
        loop.exec();
    };
    wait(1000);

    const auto counts = [&] {
        const auto a = first.surface->videoScreen()->counts(), b = second.surface->videoScreen()->counts();
        return std::pair(a.painted + b.painted, a.dropped + b.dropped);
    };
    const auto [shownBefore, droppedBefore] = counts();
    first.late = second.late = 0;
    const double start = processorMs();
    double block = 0;
    {
        LongestBlock blocked;
        wait(seconds * 1000);
        block = blocked.milliseconds();
    }
    const double used = processorMs() - start;
    const auto [shownAfter, droppedAfter] = counts();
    const int shown = shownAfter - shownBefore;
    const double perFrame = used / std::max(1, shown);
    std::printf("%-8s %4d x %4d %6d %8d %5d %11.2f %9.2f %6.2f %11.1f\n", name, size.width(), size.height(),
                shown, droppedAfter - droppedBefore, first.late + second.late, perFrame, bare,
                perFrame / bare, block);
}

} // namespace

int main(int argc, char** argv)
{
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);
    const QTemporaryDir folder;
    qputenv("PANEL_DATA", folder.path().toUtf8());
    brenlow::CGroupManagerDeletage groups;
    ostrel::CLocalDataManagerDelegate localData;
    VexaPlayWindow::InitPlayWindow(&groups, &localData);
    Salvik::InitSalvik(nullptr, &localData);

    std::printf("%-8s %-11s %6s %8s %5s %11s %9s %6s %11s\n", "source", "picture", "shown", "dropped", "late",
                "ms a frame", "bare ms", "ratio", "blocked ms");
    const auto film = makeFilm(folder.path());
    for (const auto& size : {fullHd, fullHd / 2}) {
        measure("drawn", {}, size);
        measure("file", film, size);
    }
}
