#include "../Playlist.h"
#include "../playing/OpenFilm.h"
#include "Download.h"

#include <Halvine/SystemStatusMonitor.h>
#include <Keel/StringUtil.h>

#include <QDateTime>
#include <QDir>
#include <QFile>

namespace Davrel
{
namespace
{

struct Moment
{
    std::string camera;
    std::int64_t ms;
};

Moment momentOf(const std::string& address)
{
    const auto at = address.rfind('@');
    if (at == std::string::npos) return {address, -1};
    return {address.substr(0, at), QString::fromStdString(address.substr(at + 1)).toLongLong() * 1000};
}

/** Null with the error set. */
Sorvik::Frame pictureOf(const Moment& moment, const std::atomic<bool>& cancelled)
{
    auto film = openFilm(moment.camera, moment.ms, cancelled);
    if (!film.reader || !film.seek(moment.ms)) {
        errors::refuse(film.error);
        return nullptr;
    }
    while (auto frame = film.reader->read())
        if (film.timeOf(frame) > moment.ms - nearMs) return frame;
    errors::refuse(errors::cannotPlay);
    return nullptr;
}

bool save(const Sorvik::Frame& frame, const std::string& stem)
{
    const auto file = reserveFile(stem, "jpg");
    if (!file) return false;
    const bool saved = Sorvik::toImage(frame).save(QString::fromStdString(file->temporaryPath()), "JPG", 90);
    return (saved || errors::refuse(errors::cannotWrite)) && file->finish();
}

Keel::Error::ErrorCode savePictures(DownloadRun& run, const PictureDownloadParam& param)
{
    const QString folder = QString::fromStdString(param.saveFolder);
    if (!QDir().mkpath(folder)) return errors::cannotWrite;
    run.setFile({param.saveFolder, param.saveFolder});
    double done = 0;
    for (const auto& [address, number] : param.pictures) {
        if (run.cancelled) return errors::none;
        if (!Halvine::CSystemStatusMonitor::IsSnapshotSpaceEnough()) return errors::diskFull;
        const auto moment = momentOf(address);
        const auto frame = pictureOf(moment, run.cancelled);
        const auto name = Keel::StringUtil::StringReplaceInvalidChar(
            param.info.strCameraName + "_" +
            QDateTime::fromMSecsSinceEpoch(moment.ms).toString("yyyyMMddhhmmss").toStdString());
        if (!frame || !save(frame, folder.toStdString() + "/" + name)) return Keel::Error::GetLastError();
        run.progress(1, ++done / double(param.pictures.size()));
    }
    run.report(DownloadFileFinished);
    return errors::none;
}

} // namespace

CPictureDownloader::CPictureDownloader() : download(std::make_unique<Download<CPictureDownloaderObserver>>())
{
}

CPictureDownloader::~CPictureDownloader() = default;

bool CPictureDownloader::RegisterObserver(CPictureDownloaderObserver* observer)
{
    download->notifier.add(observer);
    return true;
}

void CPictureDownloader::SyncUnregisterObserver(CPictureDownloaderObserver* observer)
{
    download->notifier.remove(observer);
}

bool CPictureDownloader::StartDownload(const PictureDownloadParam& param)
{
    if (param.pictures.empty()) return errors::refuse(errors::nothingRecorded);
    return download->start(param.info, [param](DownloadRun& run) { return savePictures(run, param); });
}

bool CPictureDownloader::IsDownload() const { return download->isRunning(); }

void CPictureDownloader::StopDownload(bool, int, int) { download->stop(); }

unsigned CPictureDownloader::GetTotalDownloadPos() const
{
    const auto run = download->lastRun();
    return run ? run->percent.load() : 0;
}

} // namespace Davrel
