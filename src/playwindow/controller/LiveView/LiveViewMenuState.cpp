/*
 * Turns the facts about a stream and its camera into visible, enabled and checked entries of the
 * pane's menu. Visibility and enabling are set separately, and the last call for an entry wins, so
 * running() first opens entries widely and then takes away what the device or channel can't do.
 * The menu is reused for one camera after another, so what one camera had hidden has to be shown
 * again for the next.
 */
#include "LiveViewMenuState.h"

#include <Brenlow/ClientLogic.h>
#include <Vexacore/Records.h>

#include <QCoreApplication>

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

using Entry = CLiveViewMenuMgr::LiveViewActionType;

/** Of no use for an intercom's camera. */
constexpr auto notForIntercoms = {Entry::PtzControl,      Entry::DigitalZoom, Entry::FireSource,
                                  Entry::ShieldedArea,    Entry::ExhaustInfo, Entry::SmartRule,
                                  Entry::TemperatureInfo, Entry::Fisheye,     Entry::BallLinkage};

/** Devices behind the platform's gateway can't do these. */
constexpr auto notThroughGateway = {Entry::PtzControl,      Entry::DigitalZoom,     Entry::StreamType,
                                    Entry::InstantPlayback, Entry::Sound,           Entry::SyncTime,
                                    Entry::FireSource,      Entry::TemperatureInfo, Entry::ShieldedArea,
                                    Entry::ExhaustInfo,     Entry::Fisheye,         Entry::BallLinkage};

bool isIntercom(int deviceCategory)
{
    // A category of -1 counts as an intercom too, so such a device loses the entries in
    // notForIntercoms.
    constexpr int categories[] = {-1, 14, 15, 16, 19, 102, 109};
    return std::find(std::begin(categories), std::end(categories), deviceCategory) != std::end(categories);
}

/** These devices don't let a stream of this kind be recorded here. */
bool canRecord(const MenuCamera& camera)
{
    // Both conditions must hold to forbid recording: number 150 with stream kind 8 can't record,
    // while 151 with kind 8 or 150 with another kind can.
    const int number = camera.device.iDeviceTypeNumber;
    return !(number >= 1 && number <= 150 && camera.stream.iStreamKind == 8);
}

} // namespace

// Only disables entries and leaves their visibility and check marks alone; stopped() builds on it
// and resets those marks as well.
void LiveViewMenuState::idle()
{
    enable({Entry::Screenshot, Entry::PrintSnapshot, Entry::SendCapture, Entry::Recording, Entry::PtzControl,
            Entry::AutoTracking, Entry::TwoWayAudio, Entry::AnalogVoiceTalk, Entry::IpVoiceTalk, Entry::Sound,
            Entry::CameraStatus, Entry::RemoteConfig, Entry::AnalysisConfig, Entry::SyncTime,
            Entry::InstantPlayback, Entry::TemperatureInfo, Entry::ShieldedArea, Entry::ExhaustInfo},
           false);
}

void LiveViewMenuState::stopped()
{
    // Needed although the helpers check for themselves, because the calls further down use the
    // menu directly.
    if (!menu) return;
    idle();
    enable({Entry::LiveView, Entry::CaptureModes, Entry::CustomCapture, Entry::DigitalZoom}, false);
    show({Entry::AnalogVoiceTalk}, false);
    menu->SetTemperatureInfoState(false);
    menu->SetRecordState(false);
    menu->SetTwoWayAudioState(false);
    menu->SetPTZControlState(false);
    menu->SetDigitalZoomState(false);
    menu->SetSoundState(false);
    menu->SetShieldedAreaState(false);
    menu->SetExhaustInfoState(false);
}

// The order of the steps matters. The camera's entries are shown first, then the common ones are
// shown and enabled, and the restrictions for intercoms, composite channels and gateway devices
// follow. Moved up, a restriction would be undone by the general calls: Sound, for instance, is
// shown for everyone and then hidden again behind a gateway.
void LiveViewMenuState::running(const std::optional<MenuCamera>& camera, bool soundOpen, bool recording)
{
    if (!menu) return;
    if (camera) offerCamera(*camera);
    show({Entry::LiveView, Entry::Sound});
    offer({Entry::Screenshot, Entry::CaptureModes, Entry::CustomCapture, Entry::PrintSnapshot,
           Entry::SendCapture, Entry::PtzControl, Entry::DigitalZoom});
    enable({Entry::Recording, Entry::AutoTracking, Entry::InstantPlayback, Entry::CameraStatus,
            Entry::RemoteConfig, Entry::SyncTime, Entry::Sound, Entry::LiveView, Entry::TemperatureInfo,
            Entry::ManualThermometry, Entry::CancelAlarm, Entry::ShieldedArea, Entry::ExhaustInfo});
    enable({Entry::AnalysisConfig}, false);
    // These modes start switched off with each call, whatever the previous stream had left
    // checked.
    menu->SetManualThermometryState(false);
    menu->SetTemperatureInfoState(false);
    menu->SetShieldedAreaState(false);
    menu->SetExhaustInfoState(false);

    // An unknown camera is treated like an intercom and gets the smaller menu.
    if (!camera || isIntercom(camera->device.iDeviceCategory))
        show(notForIntercoms, false);
    else
        show({Entry::SmartRule, Entry::TemperatureInfo});
    if (camera) limitToChannel(*camera);
    // Stays behind the calls above, which show Sound, PtzControl, DigitalZoom and TemperatureInfo,
    // all of them entries of this list.
    if (camera && camera->device.iDeviceTypeCode == vexacore::CameraDeviceData::ReachedThroughGateway)
        show(notThroughGateway, false);
    // Only ever sets the mark; it is stopped() that clears it. The recording mark, in contrast,
    // follows its argument both ways.
    if (soundOpen) menu->SetSoundState(true);
    menu->SetRecordState(recording);
}

void LiveViewMenuState::offerCamera(const MenuCamera& camera)
{
    const bool cloud = camera.device.iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    // Brings back what an earlier gateway device or intercom had hidden. SmartRule is the one
    // intercom entry not in this list, which is why running() shows it itself.
    show(notThroughGateway);
    // Must follow the call above, which has just shown SyncTime for cloud devices too.
    show({Entry::SyncTime, Entry::CameraStatus}, !cloud);
    offerTwoWayAudio(camera);
    show({Entry::ManualThermometry}, camera.ability.bManualThermometry);
    show({Entry::CancelAlarm}, camera.ability.bAlarmCancel);
    show({Entry::RemoteConfig});
    show({Entry::Recording}, canRecord(camera));
    // The first argument is the translation context. Qt looks the text up under it and falls back
    // to the plain source text if the context doesn't match.
    menu->SetCameraStatusText(QCoreApplication::translate("CLiveViewController", "CameraStatus"));
}

void LiveViewMenuState::offerTwoWayAudio(const MenuCamera& camera)
{
    using Channel = vexacore::CameraChannelData;
    if (camera.device.iAccessType == vexacore::CameraDeviceData::ConsumerCloud) {
        // On cloud devices either the login or the channel's own flag is enough, and the two voice
        // talk entries are withdrawn.
        offer({Entry::TwoWayAudio},
              brenlow::CCloudP2PManager::isQeloConnectLogin() || camera.channel.bCloudTwoWayAudio);
        offer({Entry::IpVoiceTalk, Entry::AnalogVoiceTalk}, false);
        return;
    }
    const bool ownChannel =
        camera.channel.iChannelType != Channel::Analog && camera.channel.iChannelType != Channel::Zero;
    // Decides between the two kinds of voice talk, so that exactly one is offered: a channel that
    // is neither Analog nor Zero, on a device whose first IP talk channel isn't 0, gets
    // IpVoiceTalk, any other gets AnalogVoiceTalk.
    const bool ipTalk = ownChannel && camera.device.iFirstIpTalkChannel != 0;
    offer({Entry::TwoWayAudio}, camera.device.iAudioChannelCount > 0);
    offer({Entry::IpVoiceTalk}, ipTalk);
    offer({Entry::AnalogVoiceTalk}, !ipTalk);
}

/** A composite channel has neither a head to turn nor sound, but it can be zoomed. */
void LiveViewMenuState::limitToChannel(const MenuCamera& camera)
{
    // Entries are greyed out here, not hidden, and this has to run after running() has enabled
    // them. DigitalZoom is left out of the list and so stays usable.
    const bool single = camera.channel.iChannelType != vexacore::CameraChannelData::Zero;
    enable(
        {Entry::PtzControl, Entry::AutoTracking, Entry::InstantPlayback, Entry::Sound, Entry::CameraStatus},
        single);
}

void LiveViewMenuState::enable(std::initializer_list<Entry> entries, bool enabled)
{
    if (!menu) return;
    for (const Entry entry : entries) menu->SetActionEnabled(entry, enabled);
}

void LiveViewMenuState::show(std::initializer_list<Entry> entries, bool visible)
{
    if (!menu) return;
    for (const Entry entry : entries) menu->SetActionVisible(entry, visible);
}

// Sets both properties together, so an entry that isn't offered is hidden and disabled, and show()
// alone won't make it usable again.
void LiveViewMenuState::offer(std::initializer_list<Entry> entries, bool offered)
{
    show(entries, offered);
    enable(entries, offered);
}

} // namespace VexaPlayWindow
