#pragma once

#include <Vexacore/Records.h>

#include <QString>

#include <cstdint>
#include <optional>
#include <string>

namespace vexacore
{
class IAudioInput;
class ICamera;
class IElement;
class ITask;
} // namespace vexacore

namespace VexaPlayWindow
{

/** Numbers of the client's operation log. */
enum class Operation
{
    LiveViewStarted = 200,
    LiveViewStopped = 201,
    CycleStarted = 202,
    CyclePaused = 203,
    PictureTaken = 204,
    Recorded = 205,
    RecordFileCompleted = 206,
    CycleStopped = 207,
    CycleResumed = 208,
    PTZControlled = 300,
    VoiceTalkStarted = 400,
    VoiceTalkStopped = 401,
    PlaybackOpened = 802,
    PlaybackStopped = 803,
    PlaybackPictureTaken = 806,
    PlaybackClipped = 807,
    PlaybackClipCompleted = 808,
};

/**
 * A camera or task as messages, the operation log and the list of local files name it. A copy: it outlives the
 * element, so that a recording is kept in good order even when its camera has left the site meanwhile.
 */
struct ShownElement
{
    ShownElement() = default;
    explicit ShownElement(const vexacore::ICamera& camera);
    explicit ShownElement(const vexacore::ITask& task);
    explicit ShownElement(const vexacore::IAudioInput& input);
    /** Whichever of these it is. */
    static ShownElement of(const vexacore::IElement& element);

    QString displayName() const { return QString::fromStdString(name); }
    void log(Operation operation, const std::string& text1 = {}, const std::string& text2 = {},
             std::optional<std::int64_t> since = {}) const;

    std::string id;
    std::string name;
    std::string label;
    std::string deviceName;
    std::string streamKey;
    int deviceCategory = 0;
    int logElementType = 0;
    vexacore::ElementLogInfo info;

private:
    /** One without a device record of its own. */
    ShownElement(const vexacore::IElement& element, int logElementType, const vexacore::ElementLogInfo& info);
};

} // namespace VexaPlayWindow
