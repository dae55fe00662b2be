#pragma once

#include "Notifications.h"
#include "PlaybackFile.h"

#include <limits>
#include <memory>
#include <string>
#include <vector>

namespace vexacore
{
class ICamera;
class ITask;
} // namespace vexacore

namespace Davrel
{

class Search;

enum class LockedType : std::int32_t
{
    Any = 255
};
enum class ATMInfoType : std::int32_t
{
    None = 0
};
enum class TradeType : std::int32_t
{
    None = 0
};

/** Which recordings are wanted; times are seconds since 1970. */
template <class Element>
struct SearchRecordFilesParam
{
    Element* element = nullptr;
    std::int64_t begin = -1;
    std::int64_t end = -1;
    std::int32_t streamType = 0;
    /** A record type, or 255 for all. */
    std::int32_t fileType = 255;
    LockedType locked = LockedType::Any;
    ATMInfoType atmInfo = ATMInfoType::None;
    std::string text = {};
    TradeType trade = TradeType::None;
    std::uint32_t number = std::numeric_limits<std::uint32_t>::max();
    bool flag = false;
};

using SearchCameraRecordFilesParam = SearchRecordFilesParam<vexacore::ICamera>;
using SearchTaskRecordFilesParam = SearchRecordFilesParam<vexacore::ITask>;

struct SearchAudioRecordFilesParam
{
    vexacore::IElement* element = nullptr;
    std::int64_t begin = -1;
    std::int64_t end = -1;
};

/** What is looked for in the pictures: a vehicle's number plate or its kind, such as "truck". */
struct SearchFilesTargetCond
{
    int channel = 1;
    std::vector<std::string> targets = {};
};

/** A span in local time, as ISO 8601 texts. */
struct SearchFilesTargetTime
{
    std::string begin;
    std::string end;
};

struct SearchTargetRecordFilesParam
{
    /** The channel's number alone doesn't tell whose it is. */
    const vexacore::ICamera* camera = nullptr;
    std::string searchId = {};
    SearchFilesTargetCond condition = {};
    std::vector<SearchFilesTargetTime> times = {};
};

/**
 * Searches an element's recordings. A search that starts returns true at once; its end reaches the observers. The
 * files, sorted by time, belong to the searcher and stay valid until they are cleared. A new search adds to them.
 */
class CBaseSearchFile
{
public:
    virtual ~CBaseSearchFile();
    CBaseSearchFile(const CBaseSearchFile&) = delete;
    CBaseSearchFile& operator=(const CBaseSearchFile&) = delete;

    void RegisterObserver(CSearchObserver* observer);
    /** When it returns, no notification reaches the observer any more. */
    void AsyncUnregisterObserver(CSearchObserver* observer);

    /** Counts up with each search that starts; notifications carry the number of theirs. */
    std::uint32_t GetSearchNumber() const;
    /** Returns at once; the observers hear that the search was interrupted. */
    void InterruptSearch();

    /** Appends to the list. */
    bool GetFiles(std::vector<CPlaybackFile*>& files) const;
    void ClearFiles();
    void SetClearFilesAll() { ClearFiles(); }
    /** Drops the files that lie wholly within the span. */
    void ClearFilesByTime(std::int64_t begin, std::int64_t end);
    /** Drops the files that lie wholly outside; what is found later is kept. */
    void setDateTimeRange(std::int64_t begin, std::int64_t end);
    /** Bytes, as far as the files are within the span. */
    std::uint64_t CalculateTotalSizeByTime(std::int64_t begin, std::int64_t end) const;
    /** Stops, and forgets files and element. */
    void DisableParams();

protected:
    CBaseSearchFile();
    const std::unique_ptr<Search> search;
};

class CSearchFileCamera : public CBaseSearchFile
{
public:
    bool SearchRecordFiles(const SearchCameraRecordFilesParam& param);

    /** These are for cameras that are reached through the consumer cloud; others have an empty session. */
    bool SearchRuvexRecordFilesSync(const SearchCameraRecordFilesParam& param);
    void GetRuvexSession(std::string& text) const;

    using CBaseSearchFile::CalculateTotalSizeByTime;
    /** The flag is there for other recorders. */
    std::uint64_t CalculateTotalSizeByTime(bool&, std::int64_t begin, std::int64_t end) const
    {
        return CalculateTotalSizeByTime(begin, end);
    }
    void FreeSession();

private:
    void openSession(const vexacore::ICamera* camera);
    std::string session;
};

/** The recordings of an audio input. */
class CSearchAduioRecord : public CBaseSearchFile
{
public:
    bool SearchRecordFiles(const SearchAudioRecordFilesParam& param);
};

class CSearchFileTask : public CBaseSearchFile
{
public:
    bool SearchRecordFiles(const SearchTaskRecordFilesParam& param);
    /** The task of the last search. */
    vexacore::ITask* GetTask() const { return task; }
    void DisableParams();

private:
    vexacore::ITask* task = nullptr;
};

/** Looks for what a camera has seen. */
class CSearchFileTarget : public CBaseSearchFile
{
public:
    bool SearchRecordFilesTarget(const SearchTargetRecordFilesParam& param);
    /** One file for each time that a target was in the picture. */
    std::vector<CPlaybackFile*> GetSearchTargetFiles() const;
    /** The condition of the last search. */
    std::vector<SearchFilesTargetCond> GetSearchFiles() const { return conditions; }

private:
    std::vector<SearchFilesTargetCond> conditions;
};

/** The tags that mark moments of a camera's recordings. A tag's index is its place in the list of files. */
class CSearchLabelFile : public CBaseSearchFile
{
public:
    /** The tags within the files whose names hold the text. */
    bool SearchLabelFiles(vexacore::ICamera* camera, std::vector<CPlaybackFile*> files,
                          const std::string& text);
    /** The index of the new tag; all 32 low bits set when it fails. */
    std::uint64_t InsertLabelFile(std::int64_t time, int streamHandle, const std::string& name);
    bool DeleteLabelFiles(std::uint64_t index);
    bool ModifyLabelFile(std::uint64_t index, const std::string& name);

private:
    CPlaybackFile* tagAt(std::uint64_t index) const;
};

} // namespace Davrel
