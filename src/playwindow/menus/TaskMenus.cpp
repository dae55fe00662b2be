#include "ReplayLengths.h"
#include "TaskLiveviewMenuMgr.h"
#include "TaskPlaybackMenuMgr.h"

#include <VexaGUIToolkit/Menu.h>

#define MENU_ICON(name) ":/VexaCore/Menu/Images/Public/Menu/" name ".svg"
#define TOOL_ICON(name) ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/" name ".svg"

namespace
{

// Each row: the active form, then the normal one.
constexpr MenuLook stop{"Stop", MENU_ICON("Stop_nor"), TOOL_ICON("Stop_nor")};
constexpr MenuLook stopLiveView{"StopLiveView", MENU_ICON("Stop_nor"), TOOL_ICON("Stop_nor")};
constexpr MenuLook screenshot{"Screenshot", MENU_ICON("Snapshot_nor"), TOOL_ICON("Snapshot_nor")};
constexpr MenuLook startRecording{"StartRecording", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")};
constexpr MenuLook stopRecording{"StopRecording", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")};
constexpr MenuLook openSound{"AudioOn", MENU_ICON("VolumeClose_nor")};
constexpr MenuLook closeSound{"CloseVoice", MENU_ICON("VolumeOpen_nor")};
constexpr MenuLook toPlayback{"SwitchToInstantPlayback", MENU_ICON("InstanReplay_nor"),
                              TOOL_ICON("InstantReplay_nor")};
constexpr MenuLook toLiveView{"SwitchToLiveView", MENU_ICON("InstanReplay_nor"),
                              TOOL_ICON("InstantReplay_nor")};
constexpr MenuLook pause{"Pause", MENU_ICON("Pause_nor"), TOOL_ICON("Pause_nor")};
constexpr MenuLook play{"Play", MENU_ICON("Play_nor"), TOOL_ICON("Play_nor")};
constexpr MenuLook slower{"SlowForward", MENU_ICON("PlaySlow_nor"), TOOL_ICON("SpeedSlowy_nor")};
constexpr MenuLook faster{"FastForward", MENU_ICON("PlayFast_nor"), TOOL_ICON("SpeedFast_nor")};
constexpr MenuLook singleFrame{"SingleFrame", MENU_ICON("ForwardPlay_nor"), TOOL_ICON("FrameView_nor")};

using Live = TaskLiveviewMenuMgr;
constexpr MenuSwitch liveRows[] = {
    {Live::Stop, stopLiveView, stopLiveView},         {Live::Screenshot, screenshot, screenshot},
    {Live::Recording, stopRecording, startRecording}, {Live::Sound, closeSound, openSound},
    {Live::InstantPlayback, toPlayback, toPlayback},
};

using Playback = TaskPlaybackMenuMgr;
constexpr MenuSwitch playbackRows[] = {
    {Playback::Pause, play, pause},
    {Playback::Stop, stop, stop},
    {Playback::SlowForward, slower, slower},
    {Playback::FastForward, faster, faster},
    {Playback::SingleFrame, singleFrame, singleFrame},
    {Playback::Screenshot, screenshot, screenshot},
    {Playback::Recording, stopRecording, startRecording},
    {Playback::Sound, closeSound, openSound},
    {Playback::SwitchToLiveView, toLiveView, toLiveView},
};

std::span<const MenuSwitch> liveRowsWith(bool instantPlayback)
{
    return std::span(liveRows).first(std::size(liveRows) - !instantPlayback);
}

} // namespace

TaskLiveviewMenuMgr::TaskLiveviewMenuMgr(QWidget* parent, bool withInstantPlayback)
    : TaskMenuBase(parent, staticMetaObject.className(), liveRowsWith(withInstantPlayback))
{
    if (withInstantPlayback) makePlaybackMenu();
}

void TaskLiveviewMenuMgr::makePlaybackMenu()
{
    auto* lengths = new VexaGUIToolkit::CMenu(menu);
    int number = Seconds30;
    for (MenuEntry length : replayLengths) {
        length.number = number++;
        QAction* action = entries.add(length);
        connect(action, &QAction::triggered, this, [this, entry = length.number] { chosen(entry); });
        lengths->addAction(action);
    }
    GetAction(InstantPlayback)->setMenu(lengths);
}

int TaskLiveviewMenuMgr::playbackSeconds(TaskMenu entry)
{
    return entry < Seconds30 ? 0 : replayLengths[entry - Seconds30].number;
}

TaskPlaybackMenuMgr::TaskPlaybackMenuMgr(QWidget* parent)
    : TaskMenuBase(parent, staticMetaObject.className(), playbackRows)
{
}
