#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>

namespace Davrel
{

/** One piece of an element's recordings: what it is called and which time it covers. */
class CPlaybackFile
{
public:
    enum FileType : std::int32_t
    {
        Continuous = 1,
        Tag = 3,
        NasContinuous = 4,
        NvrContinuous = 5,
        Cloud = 8,
    };
    /** Why it was recorded. */
    enum RecordType : std::int32_t
    {
        Scheduled = 0,
        Manual = 6,
    };

    /** Times are seconds since 1970. */
    CPlaybackFile(std::uint64_t index, std::string name, std::int32_t fileType, std::int64_t begin,
                  std::int64_t end, std::int32_t recordType)
        : index(index),
          name(std::move(name)),
          fileType(fileType),
          recordType(recordType),
          begin(begin),
          end(end)
    {
    }
    virtual ~CPlaybackFile() = default;
    virtual std::unique_ptr<CPlaybackFile> Clone() const { return std::make_unique<CPlaybackFile>(*this); }

    /** Names the file towards its player, and a tag towards its searcher. */
    std::uint64_t GetFileIndex() const { return index; }
    const std::string& GetFileName() const { return name; }
    std::int32_t GetFileType() const { return fileType; }
    std::int32_t GetRecordType() const { return recordType; }
    /** Whether its record type counts as that of a cash machine. */
    bool IsATM() const { return false; }
    std::int64_t GetFileBegTime() const { return begin; }
    std::int64_t GetFileEndTime() const { return end; }

private:
    std::uint64_t index;
    std::string name;
    std::int32_t fileType;
    std::int32_t recordType;
    std::int64_t begin;
    std::int64_t end;
};

/** A file of a continuous recording; its class tells where it is kept. */
template <class File>
class ContinuousFile : public CPlaybackFile
{
public:
    using CPlaybackFile::CPlaybackFile;
    std::unique_ptr<CPlaybackFile> Clone() const override
    {
        return std::make_unique<File>(static_cast<const File&>(*this));
    }
};

struct CDVRContinuousFile : ContinuousFile<CDVRContinuousFile>
{
    using ContinuousFile::ContinuousFile;
};
struct CNVRContinuousFile : ContinuousFile<CNVRContinuousFile>
{
    using ContinuousFile::ContinuousFile;
};
struct CNASContinuousFile : ContinuousFile<CNASContinuousFile>
{
    using ContinuousFile::ContinuousFile;
};
struct CRuvexFile : ContinuousFile<CRuvexFile>
{
    using ContinuousFile::ContinuousFile;
};
struct CAudioContinuousFile : ContinuousFile<CAudioContinuousFile>
{
    using ContinuousFile::ContinuousFile;
};

} // namespace Davrel
