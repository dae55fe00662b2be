/*
 * Saves single pictures out of recordings as JPEG files. StartDownload() starts a run of
 * savePictures(), which takes the wanted entries in turn, opens the film at each one's moment and
 * writes a frame from there. The count of saved pictures is kept in the PictureJob that the
 * downloader and the run share, so a run that gets the same job again goes on with the first
 * picture not yet saved.
 */
#include "../../Sorvik/media/PictureFile.h"
#include "../Playlist.h"
#include "../playing/OpenFilm.h"
#include "Download.h"

#include <Halvine/SystemStatusMonitor.h>
#include <Keel/StringUtil.h>

#include <QDateTime>
#include <QDir>

namespace Davrel
{

/** Pictures that are wanted, and how many of them are saved. */
struct PictureJob
{
    PictureDownloadParam wanted;
    std::size_t done = 0;

    // The progress and the rest of the request don't count in the comparison.
    bool isSameAs(const PictureJob& other) const
    {
        return wanted.saveFolder == other.wanted.saveFolder && wanted.pictures == other.wanted.pictures;
    }
};

namespace
{

struct Moment
{
    std::string camera;
    std::int64_t ms;
};

Moment momentOf(const std::string& address)
{
    // Splits at the last '@', so a camera may contain one itself. "cam@1700000000" gives the
    // camera "cam" and 1700000000000 ms; without an '@' the moment is -1.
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
    // Frames that lie nearMs or more before the moment are passed over. A film that ends before a
    // later one comes counts as unplayable.
    while (auto frame = film.reader->read())
        if (film.timeOf(frame) > moment.ms - nearMs) return frame;
    errors::refuse(errors::cannotPlay);
    return nullptr;
}

bool save(const Sorvik::Frame& frame, const std::string& stem)
{
    const auto file = reserveFile(stem, "jpg");
    // The order matters: finish() is only reached once the picture was written to the temporary
    // path.
    return file && Sorvik::savePicture(Sorvik::toImage(frame), file->temporaryPath()) && file->finish();
}

Keel::Error::ErrorCode savePictures(DownloadRun& run, PictureJob& job)
{
    const PictureDownloadParam& param = job.wanted;
    const QString folder = QString::fromStdString(param.saveFolder);
    if (!QDir().mkpath(folder)) return errors::cannotWrite;
    run.setFile({param.saveFolder, param.saveFolder});
    // StartDownload() refuses an empty list, so this never divides by zero. Three of four pictures
    // give 0.75.
    const auto tellProgress = [&] { run.progress(1, double(job.done) / double(param.pictures.size())); };
    tellProgress();
    while (job.done < param.pictures.size()) {
        // A cancelled run ends without an error and without the finished report.
        if (run.cancelled) return errors::none;
        if (!Halvine::CSystemStatusMonitor::IsSnapshotSpaceEnough()) return errors::diskFull;
        const auto moment = momentOf(param.pictures[job.done].first);
        const auto frame = pictureOf(moment, run.cancelled);
        const auto name = Keel::StringUtil::FileNamePart(param.info.strCameraName) + "_" +
                          QDateTime::fromMSecsSinceEpoch(moment.ms).toString("yyyyMMddhhmmss").toStdString();
        if (!frame || !save(frame, folder.toStdString() + "/" + name)) return Keel::Error::GetLastError();
        // Counted only after saving, so a picture that failed is the first to be tried when the
        // job is taken up again.
        ++job.done;
        tellProgress();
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
    const auto next = download->resumed(job, std::make_shared<PictureJob>(PictureJob{param}));
    // The lambda holds the job by shared pointer, which keeps it alive for the run even when
    // another job takes its place here. The member changes only after a successful start, so a
    // refused one leaves the earlier job as it was.
    if (!download->start(param.info, [next](DownloadRun& run) { return savePictures(run, *next); }))
        return false;
    job = next;
    return true;
}

bool CPictureDownloader::IsDownload() const { return download->isRunning(); }

void CPictureDownloader::StopDownload(bool, int, int) { download->stop(); }

unsigned CPictureDownloader::GetTotalDownloadPos() const
{
    const auto run = download->lastRun();
    return run ? run->percent.load() : 0;
}

} // namespace Davrel
