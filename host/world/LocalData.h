/*
 * Holds what the client keeps locally and offers it through vexacore interfaces: a list of
 * recorded and captured files, the video settings and the toolbar layout. LocalData joins one
 * object of each. The file list and the video settings own a mutex each, while the toolbar layout
 * has none and hands out a pointer to its own member. Observers of the two configurations sit in
 * an ObserverList, which does its own locking.
 */
#pragma once

#include "ObserverList.h"

#include <Vexacore/LocalData.h>

#include <QString>

namespace world
{

/** The list of recordings and pictures, kept over restarts with a line for each file. */
class LocalFiles : public vexacore::ILocalFile
{
public:
    LocalFiles();

    std::string AddRecordFile(const std::string& elementId, const vexacore::ElementLogInfo& info,
                              const std::string& fileName, const std::string& path,
                              const std::string& coverPath, std::int64_t now, std::int64_t beginTime,
                              std::int64_t endTime) override;
    std::string AddPictureFile(const std::string& elementId, const vexacore::ElementLogInfo& info,
                               const std::string& fileName, const std::string& path,
                               std::int64_t now) override;
    vexacore::LocalFileInfo GetFileInfo(const std::string& path) const override;
    std::vector<vexacore::LocalFileInfo> all() const;

private:
    std::string add(vexacore::LocalFileInfo file);

    const QString listPath;
    // Mutable, so that const members such as GetFileInfo() and all() can lock it too.
    mutable std::mutex mutex;
    std::vector<vexacore::LocalFileInfo> files;
};

struct VideoSettings
{
    bool showToolBar = true;
    bool dockToolBar = false;
    bool wheelZoomsCamera = false;
    bool hardwareDecoding = false;
    bool showSmartRules = false;
    bool showDeviceRecordState = true;
    bool keepShape = true;
    int recordFormat = vexacore::IVideoSystemConfig::Mp4;
    std::string snapshotPath;
    std::string recordPath;
    std::string downloadPath;
};

/** The video settings, read from "video.json" in the client's folder; what that lacks keeps its default. */
class VideoConfig : public vexacore::IVideoSystemConfig
{
public:
    VideoConfig() { read(); }
    void read();
    // Gives a copy of the whole struct, so a caller can go on reading it while another thread
    // calls set().
    VideoSettings settings() const;
    void set(const VideoSettings& settings);

    // This getter and those after it copy all settings for a single field. Two of them in a row
    // can therefore straddle a set() and disagree; code that needs matching values should call
    // settings() once.
    bool IsShowPlayWindowToolBar() const override { return settings().showToolBar; }
    bool IsToolBarDocked() const override { return settings().dockToolBar; }
    bool IsWheelPtzZoomEnabled() const override { return settings().wheelZoomsCamera; }
    bool IsHardwareDecoding() const override { return settings().hardwareDecoding; }
    bool IsSmartRuleShown() const override { return settings().showSmartRules; }
    bool IsDeviceRecordStateShown() const override { return settings().showDeviceRecordState; }
    bool IsOriginalScale() const override { return settings().keepShape; }
    int GetRecordFormat() const override { return settings().recordFormat; }
    std::string GetSnapshotPath() const override { return settings().snapshotPath; }
    std::string GetRecordPath() const override { return settings().recordPath; }
    std::string GetDownloadPath() const override { return settings().downloadPath; }
    void AddObserver(vexacore::IVideoSystemConfigObserver* observer) override { observers.add(observer); }
    // Waits for calls into the observer that still run on other threads. Don't call it while
    // holding a lock that the observer needs to finish, or both sides block.
    void RemoveObserver(vexacore::IVideoSystemConfigObserver* observer) override
    {
        observers.remove(observer);
    }

private:
    mutable std::mutex mutex;
    VideoSettings current;
    ObserverList<vexacore::IVideoSystemConfigObserver> observers;
};

/** The toolbar's layout. It is changed and read on the GUI thread. */
class ToolbarConfig : public vexacore::IToolbarConfig
{
public:
    void set(const vexacore::ToolbarStruct& layout);
    // Points at the live member, so it holds for as long as this object does and needs no release.
    const vexacore::ToolbarStruct* GetToolbarStruct() const override { return &current; }
    void AddObserver(vexacore::IToolbarConfigObserver* observer) override { observers.add(observer); }
    void RemoveObserver(vexacore::IToolbarConfigObserver* observer) override { observers.remove(observer); }

private:
    vexacore::ToolbarStruct current;
    ObserverList<vexacore::IToolbarConfigObserver> observers;
};

/** What the client keeps on this computer; every delegate leads here. */
struct LocalData
{
    static LocalData& instance();

    LocalFiles files;
    VideoConfig video;
    ToolbarConfig toolbar;
};

} // namespace world
