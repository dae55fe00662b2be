/*
 * Saves alarm pictures on one background thread. AddTask wraps a picture in a task and queues it;
 * the task's run then reads the save folder, checks the free space and writes the file under a
 * name that isn't taken. The outcome returns by signals to the manager, which reports a refused
 * folder once instead of with each picture. The save folder is shared between the threads and
 * guarded by a mutex.
 */
#include "TrafficSavePicMgr.h"

#include "PictureFile.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Keel/UnfinishedFile.h>
#include <Keel/Util.h>

#include <QCoreApplication>
#include <QDir>
#include <QFile>

namespace Kavrix
{

void SavedPicture::setPath(const QString& path)
{
    // The saver's thread sets the path while another may read it, and a QString doesn't allow that
    // without a lock.
    std::lock_guard lock(mutex);
    writtenPath = path;
}

QString SavedPicture::path() const
{
    std::lock_guard lock(mutex);
    return writtenPath;
}

TrafficSavePicMgr::TrafficSavePicMgr()
{
    // Nothing owns the saver, but a picture that is waiting when the client quits is still evidence.
    qAddPostRoutine(&TrafficSavePicMgr::DestroyInstance);
}

// Waiting tasks still run here. They hold a reference to this manager and ask it for the save
// folder, so the pool must be empty before the members go.
TrafficSavePicMgr::~TrafficSavePicMgr() { pool.Stop(); }

void TrafficSavePicMgr::AddTask(const TrafficSavePicInfo& info)
{
    if (!enabled) return;
    auto task = std::make_unique<TrafficSavePicTask>(*this, info);
    // The tasks emit on the pool's thread, so Qt queues these calls for the manager's own thread.
    // That is why refusedFolder needs no lock in the slots.
    connect(task.get(), &TrafficSavePicTask::signalSpaceNotEnough, this,
            &TrafficSavePicMgr::signalSpaceNotEnough);
    connect(task.get(), &TrafficSavePicTask::signalRefused, this, &TrafficSavePicMgr::onRefused);
    connect(task.get(), &TrafficSavePicTask::signalSaved, this, &TrafficSavePicMgr::onSaved);
    pool.AddTask(std::move(task));
}

void TrafficSavePicMgr::onRefused(const QString& folder)
{
    // Pictures that were still waiting when the user chose another folder tell nothing new.
    if (folder != GetSavePath()) return;
    // The exchange stores the folder and yields the previous one: the first refusal emits, a
    // second for the same folder finds it stored and stays silent.
    if (std::exchange(refusedFolder, folder) != folder) emit signalFolderRefused(folder);
}

void TrafficSavePicMgr::onSaved(const QString& folder)
{
    // A late success in a folder used before says nothing about the present one and must not clear
    // its mark.
    if (folder != GetSavePath()) return;
    refusedFolder.clear();
    emit signalPictureSaved();
}

void TrafficSavePicMgr::SetSavePath(const QString& path)
{
    refusedFolder.clear();
    std::lock_guard lock(mutex);
    savePath = path;
}

QString TrafficSavePicMgr::GetSavePath() const
{
    std::lock_guard lock(mutex);
    return savePath;
}

bool TrafficSavePicMgr::HasSpace(const QString& folder)
{
    std::uint64_t total = 0, free = 0;
    // A result other than 0 means that the drive couldn't be measured. The limit is 2 << 30 =
    // 2147483648 bytes; it is widened before the shift because that doesn't fit an int.
    return Keel::DiskDriveUtil::GetLocalDriveSpace(folder.toStdString(), total, free) != 0 ||
           free >= std::uint64_t{neededGigabytes} << 30;
}

TrafficSavePicTask::TrafficSavePicTask(const TrafficSavePicMgr& manager, const TrafficSavePicInfo& info)
    : manager(manager), info(info)
{
}

void TrafficSavePicTask::fail(const QString& what, const QString& path)
{
    KEEL_LOG(Warn, Keel::StringUtil::FormatString("[log2.0]Norvane:TrafficSavePicMgr:%s [%s]",
                                                  qUtf8Printable(what), qUtf8Printable(path)));
    emit signalRefused(savePath);
}

void TrafficSavePicTask::run()
{
    if (!info.picture || info.picture->bytes.empty() || info.fileName.isEmpty()) return;
    // Read when the task runs, not when it is queued, so waiting pictures go to a newly chosen
    // folder. The copy then stays the same for this picture and goes out with the signals, where
    // the manager compares it with the present folder.
    savePath = manager.GetSavePath();
    if (savePath.isEmpty()) return;
    if (!TrafficSavePicMgr::HasSpace(savePath)) {
        emit signalSpaceNotEnough();
        return;
    }

    const QString stem = pictureStem(savePath, info.dirName, info.fileName);
    const QString folder = QFileInfo(stem).path();
    if (QDir().mkpath(folder))
        write(stem);
    else
        fail(QStringLiteral("can't create the folder"), folder);
}

void TrafficSavePicTask::write(const QString& stem)
{
    // Another panel may save into the same folder. QSaveFile would wait for the drive, some 4 ms for each picture,
    // and a burst of alarms would then fill the queue and hold up the panel.
    using Keel::UnfinishedFile;
    // Attempt 0 gives stem.jpg, attempt 1 stem_1.jpg and attempt 2 stem_2.jpg.
    const auto nameOf = [&](int attempt) {
        const QString number = attempt ? '_' + QString::number(attempt) : QString();
        return (stem + number + pictureExtension).toStdString();
    };
    const auto place = UnfinishedFile::create(nameOf, UnfinishedFile::Writing::TakesAnInstant);
    if (!place) return fail(QStringLiteral("can't make a file"), stem + pictureExtension);
    const QString path = QString::fromStdString(place->path());
    KEEL_LOG(Info, Keel::StringUtil::FormatString("[log2.0]Norvane:TrafficSavePicMgr:strFileName=[%s]",
                                                  qUtf8Printable(path)));
    const std::string& bytes = info.picture->bytes;
    const auto size = static_cast<qint64>(bytes.size());
    QFile file(QString::fromStdString(place->temporaryPath()));
    // Without Qt's buffer the bytes go straight to the system, so a full disk shows here as a
    // short write.
    const bool written =
        file.open(QIODevice::WriteOnly | QIODevice::Unbuffered) && file.write(bytes.data(), size) == size;
    file.close();
    // The path is published only once the file has its final name, so nobody is pointed to a
    // half-written picture.
    if (written && place->finish()) {
        if (info.saved) info.saved->setPath(path);
        emit signalSaved(savePath);
    } else {
        fail(written ? QStringLiteral("can't name the file") : file.errorString(), path);
    }
}

} // namespace Kavrix
