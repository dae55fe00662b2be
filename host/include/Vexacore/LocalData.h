#pragma once

#include "Element.h"

#include <string>

namespace vexacore
{

/** An entry of the list of local files. */
struct LocalFileInfo
{
    std::string id;
    std::string elementId;
    std::string elementName;
    std::string fileName;
    std::string path;
    std::int64_t createTime = -1;
    std::int64_t size = 0;
    std::string coverPath;
    std::int64_t beginTime = -1;
    std::int64_t endTime = -1;
};

/** The client's list of recordings and pictures that were saved on this computer. Paths are UTF-8, times are
 *  seconds since 1970. Adding a file returns the id of its entry. */
class ILocalFile
{
public:
    virtual ~ILocalFile() = default;

    virtual std::string AddRecordFile(const std::string& elementId, const ElementLogInfo& info,
                                      const std::string& fileName, const std::string& path,
                                      const std::string& coverPath, std::int64_t now, std::int64_t beginTime,
                                      std::int64_t endTime) = 0;
    virtual std::string AddPictureFile(const std::string& elementId, const ElementLogInfo& info,
                                       const std::string& fileName, const std::string& path,
                                       std::int64_t now) = 0;
    /** The entry of the file at a path; an empty one when the list has none. */
    virtual LocalFileInfo GetFileInfo(const std::string& path) const = 0;
};

/** What changed in a configuration. */
struct ConfigChange
{
    std::int32_t code = 0;
};

class IVideoSystemConfigObserver : public IBaseObserver
{
public:
    /** Codes: 0 the way in which pictures fill their window, 1 whether play windows show their toolbar. */
    virtual void OnVideoSystemConfigChanged(const ConfigChange& change) = 0;
};

class IToolbarConfigObserver : public IBaseObserver
{
public:
    /** Code 0: the layout. */
    virtual void OnToolbarConfigChanged(const ConfigChange& change) = 0;
};

/** The client's video settings. */
class IVideoSystemConfig
{
public:
    enum RecordFormat
    {
        Mp4 = 0,
        Avi = 1
    };

    virtual ~IVideoSystemConfig() = default;

    virtual bool IsShowPlayWindowToolBar() const = 0;
    virtual bool IsToolBarDocked() const = 0;
    virtual bool IsWheelPtzZoomEnabled() const = 0;
    virtual bool IsHardwareDecoding() const = 0;
    /** Whether a camera without a choice of its own shows its smart rules. */
    virtual bool IsSmartRuleShown() const = 0;
    /** Whether panes tell that a camera is recorded by its device. */
    virtual bool IsDeviceRecordStateShown() const = 0;
    /** Whether pictures keep their shape in the window instead of filling it. */
    virtual bool IsOriginalScale() const = 0;
    virtual int GetRecordFormat() const = 0;
    int GetRecordFileFormat() const { return GetRecordFormat(); }
    virtual std::string GetSnapshotPath() const = 0;
    virtual std::string GetRecordPath() const = 0;
    virtual std::string GetDownloadPath() const = 0;

    virtual void AddObserver(IVideoSystemConfigObserver* observer) = 0;
    virtual void RemoveObserver(IVideoSystemConfigObserver* observer) = 0;
};

class IToolbarConfig
{
public:
    virtual ~IToolbarConfig() = default;

    virtual const ToolbarStruct* GetToolbarStruct() const = 0;

    virtual void AddObserver(IToolbarConfigObserver* observer) = 0;
    virtual void RemoveObserver(IToolbarConfigObserver* observer) = 0;
};

/** Way to what the client keeps on this computer. The manager owns what it returns. */
class ILocalDataManager
{
public:
    virtual ~ILocalDataManager() = default;

    virtual ILocalFile* GetLocalFile() = 0;
    virtual IVideoSystemConfig* GetVideoSystemConfig() = 0;
    virtual IToolbarConfig* GetToolbarConfig() = 0;
    /** Reads the settings again from where they are stored. */
    virtual void updateVideoConfig() = 0;
};

} // namespace vexacore
