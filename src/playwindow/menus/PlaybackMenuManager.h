#pragma once

#include "MenuEntries.h"
#include "PlaybackMenuParam.h"

#include <VexaGUIToolkit/Menu.h>

namespace VexaPlayWindow
{

class CPrecisePositionMenuWidget;

/**
 * The context menu of a play window while it plays recordings. The window lists the actions that it can carry
 * out, and hears of a choice, whether it was made here or on a tool button that is linked to the entry.
 */
class CPlaybackMenuManager : public VexaGUIToolkit::CMenu
{
    Q_OBJECT

public:
    using Type = PlaybackMenuParam::PlaybackActionType;

    explicit CPlaybackMenuManager(QWidget* parent);

    /** Builds the entries, once. An entry with a sub-menu brings all of its items. */
    void CreateMenu(const QList<Type>& types);
    /** Opens the menu at a point of the screen and returns when it has closed. */
    void ExecAt(const QPoint& position) { exec(position); }
    /** The window's own entry, which stands last. Null removes it. */
    void SetExtraAction(QAction* action);
    /** From where the user starts when he picks another time. */
    void SetPosition(const QDateTime& time);
    bool IsPickingTime() const;

    /** Null when the menu has no such entry; then the operations below do nothing. */
    VexaGUIToolkit::CAction* GetAction(Type type) const { return entries.find(type); }
    void SetActionEnabled(Type type, bool enabled);
    void SetActionVisible(Type type, bool visible);
    /** "Switch camera" can be used once the window has given it a sub-menu with entries. */
    bool HasOtherCameras() const;

    // These show an entry in its "on" or "off" form.
    void SetDigitalZoomState(bool on) { entries.show(Type::DigitalZoom, on); }
    void SetClipRecordingState(bool on) { entries.show(Type::ClipRecording, on); }
    void SetSoundState(bool on) { entries.show(Type::Sound, on); }
    void SetTemperatureInfoState(bool on) { entries.show(Type::TemperatureInformation, on); }
    void SetPanoramicViewState(bool on) { entries.show(Type::PanoramicView, on); }
    void SetMotionDetectionState(bool on) { entries.show(Type::MotionDetection, on); }
    void SetTraversingPlaneState(bool on) { entries.show(Type::TraversingPlane, on); }
    void SetIntrusionDetectionState(bool on) { entries.show(Type::IntrusionDetection, on); }
    void SetReversePrivacyState(bool on) { entries.show(Type::ReversePrivacy, on); }
    /** Whether faces and plates are to be seen; true without the entry. */
    bool GetReversePrivacyState() const;

signals:
    void SignalPlaybackMenuTriggered(const VexaPlayWindow::PlaybackMenuParam& struPlaybackMenuParam);
    void created();

private:
    void addEntry(const MenuEntry& plan, VexaGUIToolkit::CAction* holder);
    VexaGUIToolkit::CMenu* makeForm(Type type);
    void addSeparatorIfNeeded();

    MenuEntries entries;
    QPointer<QAction> extraAction;
    CPrecisePositionMenuWidget* position = nullptr;
};

} // namespace VexaPlayWindow
