/*
 * Builds the playback context menu from a fixed table and reports what the user chooses through a
 * single signal. CreateMenu() walks the rows in order, makes those that the window asked for, and
 * then puts every switch into its starting form. Most entries send their number when triggered;
 * two open a form instead and send the values entered there. The setters and getters work on the
 * entries made then, so they have an effect only after CreateMenu().
 */
#include "PlaybackMenuManager.h"

#include "PlaybackMenuWidgets.h"

// The parts are joined as adjacent string literals, so the name has to be a literal as well.
#define MENU_ICON(name) ":/VexaCore/Menu/Images/Public/Menu/" name ".svg"
#define TOOL_ICON(name) ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/" name ".svg"

namespace VexaPlayWindow
{

using VexaGUIToolkit::CAction;
using VexaGUIToolkit::CMenu;
using Type = CPlaybackMenuManager::Type;

namespace
{

/** An entry of the menu, or of the sub-menu that its holder opens. Without a number it is a separator. */
struct Row
{
    // Number 0 can mark a separator, and holder 0 the top level, because the action types start at
    // 1.
    MenuEntry entry = {};
    int holder = 0;
};

constexpr Row separator;

// clang-format off
constexpr Row rows[] = {
    {{Type::BackPlay, {"BackPlay", 141}}},
    {{Type::Play, {"Play", 142}}},
    {{Type::Pause, {"Pause", 143}}},
    {{Type::Stop, {"Stop", 144}}},
    {{Type::FastForward, {"FastForward", 145}}},
    {{Type::SlowForward, {"SlowForward", 146}}},
    {{Type::SingleFrame, {"SingleFrame", 147}}},
    {{Type::SingleFrameReverse, {"SingleFrameReverse", 148}}},
    {{Type::DigitalZoom, {"OpenDigitalZoom", 114}}},
    {{Type::TemperatureInformation, {"ShowTemperatureInformation", 130}}},
    separator,
    {{Type::TagControl, {"TagControl", 149}}},
        {{Type::AddDefaultTag, {"AddDefaultTag", 150}}, Type::TagControl},
        {{Type::AddCustomTag, {"AddCustomTag", 151}}, Type::TagControl},
        {{Type::EditTag, {"EditTag", 152}}, Type::TagControl},
    separator,
    {{Type::TranscodingPlayback, {"TranscodingPlayback", 153}}},
    separator,
    {{Type::AccuratePositioning, {"AccuratePositioning", 154}}},
    {{Type::Screenshot, {"Screenshot", 110}}},
    {{Type::OtherCaptureModes, {"OtherCaptureModes", 111}}},
        {{Type::PrintSnapshot, {"PrintSnapshot"}}, Type::OtherCaptureModes},
        {{Type::SendCaptureFileEmail, {"SendCaptureFileEmail"}}, Type::OtherCaptureModes},
        {{Type::CustomCapture, {"CustomCapture"}}, Type::OtherCaptureModes},
    {{Type::ClipRecording, {"StartRecording"}}},
    {{Type::Download, {"Download", 155}, CountsOnce}},
    {{Type::Sound, {"AudioOn"}}},
    {{Type::SwitchCamera, {"SwitchCamera", 156}}},
    separator,
    {{Type::FisheyeExpansion, {"FisheyeExpansion", 157}}},
    separator,
    {{Type::PanoramicView, {"PanoramicView", 158}}},
    separator,
    {{Type::SwitchToLiveView, {"SwitchToLiveView", 159}}},
    separator,
    {{Type::VCASearch, {"VCASearch", 160}}},
        {{Type::MotionDetection, {"EnableMotionDetection", 161}}, Type::VCASearch},
        {{Type::TraversingPlane, {"EnableTraversingPlane", 162}}, Type::VCASearch},
        {{Type::IntrusionDetection, {"EnableIntrusionDetection", 163}}, Type::VCASearch},
        {{Type::VCAConfig, {"VCAConfig", 164}}, Type::VCASearch},
    {{Type::ReversePrivacy, {"Vexa-Core_Client.6312763ed7454cbead2986cfbbf84aac.name", 166}}},
};

// A form's text says what the next click will do: while digital zoom is on, the entry reads
// "CloseDigitalZoom". The entries keep only a span of this table, so it has to outlive every menu.
constexpr MenuSwitch switches[] = {
    {Type::DigitalZoom,
        {"CloseDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_sli")},
        {"OpenDigitalZoom", MENU_ICON("EZoom_nor"), TOOL_ICON("EZoom_nor")}},
    {Type::ClipRecording,
        {"StopRecording", MENU_ICON("RecordStop_nor"), TOOL_ICON("RecordStop_sli")},
        {"StartRecording", MENU_ICON("Record_nor"), TOOL_ICON("Record_nor")}},
    {Type::Sound, {"CloseVoice", MENU_ICON("VolumeClose_nor")}, {"AudioOn", MENU_ICON("VolumeOpen_nor")}},
    {Type::TemperatureInformation, {"HideTemperatureInformation"}, {"ShowTemperatureInformation"}},
    {Type::PanoramicView,
        {"OriginalView", ":/VexaCore/Icon/Images/Public/Icon/Eagle.png"},
        {"PanoramicView", ":/VexaCore/Icon/Images/Public/Icon/EagleExpand.png"}},
    {Type::MotionDetection, {"DisableMotionDetection"}, {"EnableMotionDetection"}},
    {Type::TraversingPlane, {"CloseTraversingPlane"}, {"EnableTraversingPlane"}},
    {Type::IntrusionDetection, {"CloseIntrusionDetection"}, {"EnableIntrusionDetection"}},
    {Type::ReversePrivacy,
        {"Vexa-Core_Client.6312763ed7454cbead2986cfbbf84aac.name", MENU_ICON("Reverse_Privacy_nor")},
        {"Vexa-Core_Client.701c741e58984decb9f57c2cfcf36cad.name", MENU_ICON("Reverse_Privacy_dis")}},
};
// clang-format on

} // namespace

CPlaybackMenuManager::CPlaybackMenuManager(QWidget* parent)
    : CMenu(parent), entries(this, "VexaPlayWindow::CPlaybackMenuManager", switches)
{
    // The name is spelled with its namespace, as in the signal's declaration, so that Qt finds the
    // type for queued connections.
    qRegisterMetaType<PlaybackMenuParam>("VexaPlayWindow::PlaybackMenuParam");
}

void CPlaybackMenuManager::CreateMenu(const QList<Type>& types)
{
    // An extra action would count as content too, so SetExtraAction() has to come after this call.
    if (!actions().isEmpty()) return;
    for (const Row& row : rows) {
        // A holder's row must stand before its items, or it isn't found here. Items follow their
        // holder and not the list: AddDefaultTag without TagControl is left out even if the window
        // lists it.
        CAction* holder = entries.find(row.holder);
        if (!row.entry.number)
            addSeparatorIfNeeded();
        else if (holder || (!row.holder && types.contains(Type(row.entry.number))))
            addEntry(row.entry, holder);
    }
    // Reverse privacy starts on and the other switches start off. This also stores the first
    // state, and replaces the icons from the rows where a form has its own. Switches that the
    // window didn't ask for are passed over.
    for (const MenuSwitch& plan : switches) entries.show(plan.number, plan.number == Type::ReversePrivacy);
    emit created();
}

void CPlaybackMenuManager::addEntry(const MenuEntry& plan, CAction* holder)
{
    CAction* entry = entries.add(plan);
    const auto type = Type(plan.number);
    // These two send their signal from the form, so their own trigger isn't connected.
    if (type == Type::TranscodingPlayback || type == Type::AccuratePositioning)
        entry->setMenu(makeForm(type));
    else
        connect(entry, &QAction::triggered, this, [this, type] { emit SignalPlaybackMenuTriggered({type}); });
    // The first item creates the sub-menu. Setting it on the action doesn't pass ownership, so
    // this menu is its parent.
    if (holder && !holder->menu()) holder->setMenu(new CMenu(this));
    (holder ? holder->menu() : this)->addAction(entry);
}

/** These entries ask for more than a click. */
CMenu* CPlaybackMenuManager::makeForm(Type type)
{
    if (type == Type::AccuratePositioning) {
        // Kept because SetPosition() and IsPickingTime() need it later; it stays null when the
        // entry isn't made.
        position = new CPrecisePositionMenuWidget(this);
        // The menu stays open here, so that the user can try one time after another.
        connect(position, &CPrecisePositionMenuWidget::SignalDateChanged, this,
                [this, type](const QDateTime& time) {
                    emit SignalPlaybackMenuTriggered({type, time});
                });
        return position;
    }
    auto* transcoding = new CConvertPlaybackMenuWidget(this);
    connect(transcoding, &CConvertPlaybackMenuWidget::SignalStartConvertPlayback, this,
            [this, type](int resolution, int bitrate, int frameRate) {
                // A button inside a form doesn't close the menu as an ordinary entry does.
                close();
                // The values follow the field order of PlaybackMenuParam, with an empty time.
                // HD720p at 2048 Kbps and full frame rate goes out as the codes 19, 23 and 0.
                emit SignalPlaybackMenuTriggered({type, {}, resolution, bitrate, frameRate});
            });
    return transcoding;
}

void CPlaybackMenuManager::addSeparatorIfNeeded()
{
    // Groups may turn out empty, so this prevents a separator at the top and two in a row.
    if (!actions().isEmpty() && !actions().last()->isSeparator()) addSeparator();
}

void CPlaybackMenuManager::SetExtraAction(QAction* action)
{
    // Removing the action doesn't delete it, as it belongs to the window. The separator before it
    // stays and serves the next one.
    if (extraAction) removeAction(extraAction);
    extraAction = action;
    if (!action) return;
    addSeparatorIfNeeded();
    addAction(action);
}

void CPlaybackMenuManager::SetPosition(const QDateTime& time)
{
    // A time that is set before the form exists is dropped, not remembered.
    if (position) position->SetDateTime(time);
}

bool CPlaybackMenuManager::IsPickingTime() const { return position && position->isVisible(); }

void CPlaybackMenuManager::SetActionEnabled(Type type, bool enabled)
{
    if (QAction* entry = GetAction(type)) entry->setEnabled(enabled);
}

void CPlaybackMenuManager::SetActionVisible(Type type, bool visible)
{
    if (QAction* entry = GetAction(type)) entry->setVisible(visible);
}

bool CPlaybackMenuManager::HasOtherCameras() const
{
    const QAction* entry = GetAction(Type::SwitchCamera);
    // No row names this entry as its holder, so it has no sub-menu until the window sets one.
    return entry && entry->menu() && !entry->menu()->isEmpty();
}

bool CPlaybackMenuManager::GetReversePrivacyState() const
{
    const QAction* entry = GetAction(Type::ReversePrivacy);
    // Reads the state that show() stored, as the entry isn't checkable.
    return !entry || entry->data().toBool();
}

} // namespace VexaPlayWindow
