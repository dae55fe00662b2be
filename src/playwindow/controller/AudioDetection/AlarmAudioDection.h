#pragma once

#include <VexaGUIToolkit/Singleton.h>

#include <QObject>

#include <cstdint>

class QWidget;

namespace vexacore
{
class ICamera;
}

/** Reads and switches the alarm that a device raises when a channel's sound is out of the ordinary. Every operation
 *  waits for the device and answers false when it fails; the log then holds the reason. */
class CAlarmAudioDection : public QObject, public VexaGUIToolkit::CObjectSingleton<CAlarmAudioDection>
{
public:
    explicit CAlarmAudioDection(QObject* parent = nullptr);

    // By the device's login, for work in the background: the camera may go meanwhile.
    static bool IsOn(std::int32_t login, std::uint32_t channel);
    static bool Switch(std::int32_t login, std::uint32_t channel, bool on);

    /** Asks about the first channel. */
    bool IsAudioDetection(const vexacore::ICamera* camera) const;
    bool StartAudioDection(const vexacore::ICamera* camera, QWidget* parent, std::uint32_t channel,
                           bool flag);
    bool StopAudioDection(const vexacore::ICamera* camera, std::uint32_t channel);
    /** Whether any channel of the device behind the login handle raises the alarm. */
    bool IsAlarmForAudioDetection(std::int32_t login) const;

    /** A talk with the camera, on a channel of its device or with the camera itself. */
    bool StartVoiceTalk(const vexacore::ICamera* camera, bool voiceToDevice) const;

private:
    std::int32_t channel = 1;
};
