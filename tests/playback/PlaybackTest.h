#pragma once

#include "Films.h"
#include "Journal.h"
#include "Waiting.h"
#include "host/lib/Sorvik/media/VideoReader.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "host/world/recordings/Archive.h"

#include <Davrel/Playback.h>
#include <Davrel/Search.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QDir>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

#include <numeric>

struct PlaybackJournal : Journal<Davrel::CPlaybackObserver, Davrel::CPlaybackObserver::Param>
{
    void NotifyPlayback(const Davrel::CPlaybackObserver::Param& param) override
    {
        // That comes all the time, whatever happens.
        if (param.eventType != Davrel::PlaybackAnalysed) write(param);
    }
};

struct SearchJournal : Journal<Davrel::CSearchObserver, Davrel::CSearchObserver::Param>
{
    void NotifySearch(const Davrel::CSearchObserver::Param& param) override { write(param); }
};

/** Films whose pictures bear their number as sixteen bars, white for a one, so that any copy can be read. */
namespace numbered
{

constexpr int bits = 16;

inline int read(const QImage& picture)
{
    int number = 0;
    for (int bit = 0; bit < bits; ++bit) {
        const QPoint middle((2 * bit + 1) * picture.width() / (2 * bits), picture.height() / 2);
        number = 2 * number + (qGray(picture.pixel(middle)) > 127);
    }
    return number;
}

inline Sorvik::Frame picture(int number, const QSize& size)
{
    return drawFrame(size, [&](QPainter& painter) {
        for (int bit = 0; bit < bits; ++bit) {
            const bool one = number >> (bits - 1 - bit) & 1;
            const int left = bit * size.width() / bits, right = (bit + 1) * size.width() / bits;
            painter.fillRect(left, 0, right - left, size.height(), one ? Qt::white : Qt::black);
        }
    });
}

/** A picture every so many milliseconds, with a hum. */
inline void film(const std::string& path, int first, int count, const QSize& size = {320, 180},
                 int distance = 40)
{
    const auto writer = Sorvik::VideoWriter::create(path, size, 0, true);
    const Sorvik::Samples hum(std::size_t(Sorvik::sampleRate * distance / 1000), 4000);
    for (int i = 0; i < count; ++i)
        writer->addWhole(picture(first + i, size), i * distance, i ? hum : Sorvik::Samples());
    EXPECT_TRUE(writer->finish());
}

/** The numbers of all pictures of a file. */
inline std::vector<int> readFilm(const std::string& path)
{
    const std::atomic<bool> never = false;
    const auto reader = Sorvik::VideoReader::open(path, never);
    std::vector<int> numbers;
    while (const auto frame = reader ? reader->read() : nullptr)
        numbers.push_back(read(Sorvik::toImage(frame)));
    return numbers;
}

} // namespace numbered

inline std::vector<int> numbers(int first, int last)
{
    std::vector<int> list(std::size_t(std::abs(last - first) + 1));
    std::iota(list.begin(), list.end(), std::min(first, last));
    if (first > last) std::reverse(list.begin(), list.end());
    return list;
}

/** A camera with recordings, and a player that shows them in a window. */
class Playback : public testing::Test
{
protected:
    Playback()
    {
        static const QTemporaryDir client;
        qputenv("PANEL_DATA", client.path().toUtf8());
        world::World::instance().reset();
        camera = world::World::instance().camera("cam-101").get();
        auto& config = world::LocalData::instance().video;
        auto video = config.settings();
        video.snapshotPath = video.recordPath = video.downloadPath = folder.path().toStdString();
        video.recordFormat = vexacore::IVideoSystemConfig::Mp4;
        config.set(video);
        Salvik::InitSalvik(nullptr, &localData);

        // Larger than the films: what is drawn over a picture is drawn on the scaled copy, which can be read there.
        surface.resize(640, 360);
        surface.show();
        player.RegisterObserver(&journal);
        player.RegisterDrawFun(readPicture, this);
    }
    ~Playback() override
    {
        player.StopPlayback(false, 4, 0, false);
        player.AsyncUnregisterObserver(&journal);
        player.RegisterDrawFun(nullptr, nullptr);
    }

    /** The camera's device has recorded pictures with these numbers, from a second after the begin on. */
    void record(double second, int first, int count, const QSize& size = {320, 180}, int distance = 40)
    {
        const auto path = folder.filePath("recorded.mp4").toStdString();
        numbered::film(path, first, count, size, distance);
        const auto ms = begin * 1000 + std::llround(second * 1000);
        // As a recorder does, which never knows how long the last picture would have lasted.
        world::Archive::instance().keep(camera->GetElementID(), path, {ms, ms + (count - 1) * distance + 40});
        QFile::remove(QString::fromStdString(path));
    }
    /** The camera shows a film of its own, so that its device has no past but what is recorded. */
    void takeDrawnPastAway()
    {
        world::World::instance().camera("cam-101")->change(
            [](auto& settings) { settings.source = "film.mp4"; });
    }
    /** The files of what the device has recorded. */
    QFileInfoList recordedFiles() const
    {
        const QString place = qEnvironmentVariable("PANEL_DATA") + "/recordings/cam-101";
        return QDir(place).entryInfoList({"kept_*"}, QDir::Files);
    }
    /** Calls with a list of files; times are seconds after the begin. */
    template <class Use>
    bool withFiles(const std::vector<world::Span>& spans, const Use& use)
    {
        std::vector<Davrel::CDVRContinuousFile> files;
        for (const auto& span : spans)
            files.emplace_back(files.size(), "", 1, begin + span.begin, begin + span.end, 0);
        std::vector<Davrel::CPlaybackFile*> list;
        for (auto& file : files) list.push_back(&file);
        return use(list);
    }
    /** What the player is to play. */
    bool load(const std::vector<world::Span>& spans)
    {
        return withFiles(
            spans, [this](const auto& list) { return player.SetParams(surface.winId(), camera, list); });
    }
    bool play(int second = 0) { return player.StartSequencePlayback({.startTime = begin + second}, true); }
    bool playInReverse(std::int64_t time) { return player.StartReversePlayback({.startTime = time}); }

    /** Pauses, and gives the picture that stays. It may still be on its way: it comes next, or is drawn anew. */
    int halt()
    {
        EXPECT_TRUE(player.Pause(true));
        const int before = shownCount();
        EXPECT_TRUE(player.RefreshPlay() && waitFor([=, this] { return shownCount() > before; }));
        return shown().back();
    }

    /** All pictures that the window was given, in their order. */
    std::vector<int> shown() const
    {
        std::lock_guard lock(mutex);
        return pictures;
    }
    int shownCount() const { return int(shown().size()); }
    void forgetShown()
    {
        std::lock_guard lock(mutex);
        pictures.clear();
    }
    bool waitForEvent(int event, int count = 1)
    {
        return waitFor([=, this] { return journal.count(event) >= count; });
    }
    QStringList files(const char* pattern) const
    {
        return QDir(folder.path()).entryList({pattern}, QDir::Files);
    }

    static void readPicture(int, QPainter* painter, void* user)
    {
        const auto self = static_cast<Playback*>(user);
        const int number = numbered::read(*static_cast<QImage*>(painter->device()));
        std::lock_guard lock(self->mutex);
        self->pictures.push_back(number);
    }

    const QTemporaryDir folder;
    /** An hour ago, at a full minute. */
    const std::int64_t begin = QDateTime::currentSecsSinceEpoch() / 60 * 60 - 3600;
    ostrel::CLocalDataManagerDelegate localData;
    vexacore::ICamera* camera = nullptr;
    Salvik::VideoSurface surface;
    PlaybackJournal journal;
    Davrel::CPlaybackCamera player;

private:
    mutable std::mutex mutex;
    std::vector<int> pictures;
};
