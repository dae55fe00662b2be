#pragma once

#include <QMetaType>
#include <atomic>
#include <cstdint>
#include <string>
#include <thread>

namespace vexacore
{
class ICamera;
}

namespace Sorvik
{

/** Hears of conversions, on the converter's thread. */
class CFormatConvertObserver
{
public:
    enum Kind : std::int32_t
    {
        Finished = 1,
        Failed = 2,
    };

    struct Param
    {
        std::int32_t kind = Finished;
        std::string targetPath;
        std::string sourcePath;
        std::int32_t reserved = 4;
    };

    virtual ~CFormatConvertObserver() = default;
    virtual void UpdateConvertState(const Param& param) = 0;
};

/** Puts a recording into another container. The streams stay as they are. Paths are UTF-8. */
class CFormatConverter
{
public:
    /** A running conversion is stopped first; its observer hears no more of it. */
    virtual ~CFormatConverter();

    void RegisterObserver(CFormatConvertObserver* observer) { this->observer = observer; }
    /** The header of the stream that the file was recorded from. */
    void inputHeader(const char* header, int size);
    void setDecryptKey(const std::string& key) { decryptKey = key; }
    /** True returns at once and reports to the observer; false returns when the file is written. */
    bool startConvert(bool background);
    void stopConvert();
    /** Percent. */
    int getProgress() const { return progress; }

protected:
    CFormatConverter() = default;
    std::string source;
    std::string target;

private:
    bool convert();

    CFormatConvertObserver* observer = nullptr;
    std::string header;
    std::string decryptKey;
    std::atomic<int> progress = 0;
    std::atomic<bool> stopping = false;
    std::thread worker;
};

/** Makes an AVI file of a recording, and remembers for its owner what the recording shows. */
class CAVIConverter : public CFormatConverter
{
public:
    void setConvertParam(const std::string& sourcePath, const std::string& targetPath);

    vexacore::ICamera* camera = nullptr;
    std::string coverPath;
    std::int64_t begTime = -1;
    std::int64_t endTime = -1;
};

} // namespace Sorvik

Q_DECLARE_METATYPE(Sorvik::CFormatConvertObserver::Param)
