#include "AviFile.h"

#include "playwindow/logical/media/RecordingFile.h"

#include <Keel/UnfinishedFile.h>
#include <Sorvik/FormatConverter.h>
#include <Sorvik/PlayLocalFile.h>

#include <QFile>

#include <chrono>
#include <thread>

namespace VexaPlayWindow
{

namespace
{

using Clock = std::chrono::steady_clock;

class Conversion : private Sorvik::CFormatConvertObserver
{
public:
    Conversion(const std::string& source, const std::string& target, const std::string& header)
    {
        converter.RegisterObserver(this);
        converter.inputHeader(header.data(), int(header.size()));
        converter.setConvertParam(source, target);
    }
    ~Conversion() override { converter.stopConvert(); }

    /** Gives up when nothing has moved for half a minute. */
    bool run(const std::function<bool()>& wanted)
    {
        constexpr auto patience = std::chrono::seconds(30);
        if (!converter.startConvert(true)) return false;
        int progress = 0;
        for (auto moved = Clock::now(); !ended; std::this_thread::sleep_for(std::chrono::milliseconds(20))) {
            if (!wanted() || Clock::now() - moved > patience) return false;
            if (converter.getProgress() != progress) moved = Clock::now();
            progress = converter.getProgress();
        }
        return converted;
    }

private:
    void UpdateConvertState(const Param& param) override
    {
        converted = param.kind == Finished;
        ended = true;
    }

    Sorvik::CAVIConverter converter;
    std::atomic<bool> converted = false;
    std::atomic<bool> ended = false;
};

bool plays(const std::string& path)
{
    Sorvik::CPlayLocalFile player;
    const bool playable = player.StartPlay(path, 0, {});
    player.StopPlay();
    return playable;
}

std::string aviName(const std::string& recording, int attempt)
{
    const QString number = attempt == 0 ? QString() : QString("(%1)").arg(attempt + 1);
    return withExtension(QString::fromStdString(recording), number + ".avi").toStdString();
}

} // namespace

std::string replaceByAvi(const std::string& recording, const std::string& header,
                         const std::function<bool()>& wanted)
{
    if (QString::fromStdString(recording).endsWith(".avi", Qt::CaseInsensitive)) return recording;
    const auto film = Keel::UnfinishedFile::create([&](int attempt) { return aviName(recording, attempt); });
    const bool replaced = film && Conversion(recording, film->temporaryPath(), header).run(wanted) &&
                          plays(film->temporaryPath()) && film->finish();
    if (!replaced) return recording;
    QFile::remove(QString::fromStdString(recording));
    return film->path();
}

} // namespace VexaPlayWindow
