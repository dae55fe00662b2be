#include "PlaybackAbility.h"

#include "playwindow/logical/DeviceConfig.h"

#include <Keel/Log.h>
#include <Morvant/PTZAbilities.h>
#include <Morvant/RecordingAbilities.h>
#include <Vexacore/Camera.h>

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

constexpr int listedDeviceTypes[] = {2,    18,   61,   66,   67,   87,   88,   93,   94,   118,
                                     119,  171,  172,  2020, 2100, 2102, 2104, 2106, 2108, 2405,
                                     2406, 2407, 2408, 2501, 2502, 2503, 2504, 2601, 6301, 6302};

void readFisheye(PlaybackAbilityFlags& flags, int login, int channel)
{
    std::uint32_t status = 0;
    Morvant::FishEyeAbility ability;
    if (!Morvant::FishEyeAbility::GetFishEyeAbility(ability, status, login, channel)) return;

    SDK_DEV_FISHEYE_CFG config{};
    if (!readDeviceConfig(login, SDK_DEV_GET_FISHEYE, channel, config)) {
        noteDeviceError("SDK_DEV_GetDVRConfig");
        return;
    }
    flags.fisheye = ability.supported;
    if (config.byMountType <= 2) flags.fisheyeMountType = 3 - config.byMountType;
}

} // namespace

PlaybackAbilityFlags knownPlaybackAbility(const vexacore::ICamera& camera)
{
    const vexacore::CameraDeviceData device = camera.GetDeviceData();
    PlaybackAbilityFlags flags;
    flags.speedRestricted = device.iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    flags.reversePlay =
        !flags.speedRestricted && device.iPlaybackKind != vexacore::CameraDeviceData::ForwardOnly;
    flags.panoramic =
        device.iDeviceType == vexacore::CameraDeviceData::EagleEye || camera.GetAbility().bEagleEye;
    flags.listedDeviceType = std::ranges::count(listedDeviceTypes, device.iDeviceType) > 0;
    return flags;
}

PlaybackAbilityFlags askPlaybackAbility(PlaybackAbilityFlags flags, int login, int channel)
{
    if (flags.speedRestricted || login == -1) return flags;

    std::uint32_t status = 0;
    Morvant::BasicCapability basic;
    if (Morvant::BasicCapability::GetBasicCapability(basic, status, login))
        flags.motionSearch = basic.bSupportMotionSearch;

    Morvant::RecordAbility record;
    if (Morvant::RecordAbility::GetRecordAbility(record, status, login)) {
        flags.tags = record.supportsTags;
        flags.transcoding = record.supportsTranscoding;
        flags.lineCrossingSearch = record.supportsLineCrossingSearch;
        flags.intrusionSearch = record.supportsIntrusionSearch;
        flags.secondRecordFlag = record.secondRecordFlag;
        flags.convertResolutions = std::move(record.convertResolutions);
    }

    Morvant::PrivacyAbility privacy;
    if (Morvant::PrivacyAbility::GetRecordPrivacyAbility(privacy, status, login))
        flags.recordPrivacy = privacy.supportsRecordPrivacy;
    else
        KEEL_LOG(Error, "Morvant::PrivacyAbility Failed.");

    Morvant::ChannelInputAbility input;
    if (Morvant::ChannelInputAbility::GetChannelInputAbility(input, status, login, channel))
        flags.pos = std::ranges::count(input.inputTypes, "POS") > 0;

    Morvant::ChannelInfoAbility view;
    if (Morvant::ChannelInfoAbility::GetChannelInfoAbility(view, status, login, channel, {}))
        flags.panoramic |= view.bEagleEye;

    readFisheye(flags, login, channel);
    return flags;
}

} // namespace VexaPlayWindow
