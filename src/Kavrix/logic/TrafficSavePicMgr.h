#pragma once

#include "VexaThreadPool.h"
#include "protocol/alarm/Picture.h"

#include <QObject>
#include <VexaGUIToolkit/Singleton.h>

#include <mutex>

namespace Kavrix
{

/** The file that the saver wrote for one picture, known once it stands on disk. */
class SavedPicture
{
public:
    explicit SavedPicture(const QString& expectedPath = {}) : expectedPath(expectedPath) {}

    /** Where the picture goes unless that name is taken. */
    const QString expectedPath;
    void setPath(const QString& path);
    QString path() const;

private:
    mutable std::mutex mutex;
    QString writtenPath;
};

/** One picture to save: <save folder>/<dirName>/<fileName>.jpg. */
struct TrafficSavePicInfo
{
    QString dirName;
    QString fileName;
    std::shared_ptr<protocol::PicBinary> picture;
    std::shared_ptr<SavedPicture> saved;
};

/** Writes alarm pictures to disk on a thread of its own, so that the panel never waits for a file. */
class TrafficSavePicMgr : public QObject, public VexaGUIToolkit::CObjectSingleton<TrafficSavePicMgr>
{
    Q_OBJECT

public:
    TrafficSavePicMgr();
    /** Writes what is still waiting. */
    ~TrafficSavePicMgr() override;

    /** Does nothing while saving is switched off. */
    void AddTask(const TrafficSavePicInfo& info);

    /** Also forgets what was told about the last folder. */
    void SetSavePath(const QString& path);
    QString GetSavePath() const;
    void SetEnabled(bool on) { enabled = on; }
    bool IsEnabled() const { return enabled; }

    /** What must be free on the drive of the pictures. */
    static constexpr int neededGigabytes = 2;
    /** A drive that can't be measured is tried: writing reports its own failure. */
    static bool HasSpace(const QString& folder);

signals:
    void signalSpaceNotEnough();
    /** Pictures can't be written to the save folder. Comes once, not with every picture, until one is saved again. */
    void signalFolderRefused(const QString& folder);
    /** What was wrong with the save folder is over. */
    void signalPictureSaved();

private:
    void onRefused(const QString& folder);
    void onSaved(const QString& folder);

    bool enabled = false;
    QString refusedFolder;
    mutable std::mutex mutex;
    QString savePath;
    norvane::CvexaThreadPool pool{1};
};

/** Writes one picture. It is made on the GUI thread, and runs and ends on the saver's. */
class TrafficSavePicTask : public QObject, public norvane::CvexaThreadPoolTask
{
    Q_OBJECT

public:
    TrafficSavePicTask(const TrafficSavePicMgr& manager, const TrafficSavePicInfo& info);
    void run() override;

signals:
    void signalSpaceNotEnough();
    void signalRefused(const QString& savePath);
    void signalSaved(const QString& savePath);

private:
    void fail(const QString& what, const QString& path);
    void write(const QString& stem);

    const TrafficSavePicMgr& manager;
    const TrafficSavePicInfo info;
    /** Where it was to go. */
    QString savePath;
};

} // namespace Kavrix
