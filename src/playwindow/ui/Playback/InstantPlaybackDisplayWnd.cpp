/*
 * Plays one recording in a frame and carries out what the user picks from the playback menu. The
 * StartPlayback methods note the stretch that the user means and start the controller, whose
 * signals then update the position, widen or move that stretch, and switch between picture and
 * sound wave. Menu choices are looked up in a table and mostly go straight to the controller. The
 * drawing delegates and the panorama share one surface and its mouse, so AttachDelegate,
 * DetachDelegate and detachDelegates each end by settling who has them.
 */
#include "InstantPlaybackDisplayWnd.h"

#include "PlaybackEditTag.h"
#include "playwindow/controller/Download/DownloadInterface.h"
#include "playwindow/controller/Playback/PlaybackPrivacy.h"
#include "playwindow/controller/Playback/ReversePlayback.h"
#include "playwindow/controller/Thermometry/TemperatureText.h"
#include "playwindow/ui/Audio/AudioWaveWidget.h"
#include "playwindow/ui/Overlay/DigitalZoomDelegate.h"
#include "playwindow/ui/Overlay/PanoramaDelegate.h"
#include "playwindow/ui/Overlay/RuleSearchDelegate.h"

#include <Halvine/ModalDialogRAII.h>
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/TagEditDialog.h>
#include <VexaGUIToolkit/ToolTip.h>
#include <Vexacore/AudioInput.h>

#include <QMouseEvent>

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

using Type = PlaybackMenuParam::PlaybackActionType;

// The value of position while nothing has been played or after playback has ended; playForwards
// hands it to the controller as the time to start from.
constexpr std::int64_t beginOfRecordings = -1;
// The largest number of seconds that 32 unsigned bits hold. Playing backwards from a standstill
// starts here.
constexpr std::int64_t endOfRecordings = 4294967295;

} // namespace

/** What a choice from the menu does. Some choices need a picture, which a recording of sound alone hasn't. */
struct CInstantPlaybackDisplayWnd::MenuAction
{
    using Window = CInstantPlaybackDisplayWnd;
    using Run = void (*)(Window&, const PlaybackMenuParam&);

    Type type;
    // A plain function pointer, which is why the lambdas capture nothing and get the window as an
    // argument.
    Run run;
    bool needsPicture = false;
};

// clang-format off
const CInstantPlaybackDisplayWnd::MenuAction CInstantPlaybackDisplayWnd::menuActions[] = {
    {Type::BackPlay, [](auto& window, auto&) { window.playBackwards(); }},
    {Type::Play, [](auto& window, auto&) { window.playForwards(); }},
    {Type::Pause, [](auto& window, auto&) { window.controller->Pause(!window.controller->IsPause()); }},
    {Type::Stop, [](auto& window, auto&) { window.stopHere(); }},
    {Type::FastForward, [](auto& window, auto&) { window.controller->Fast(); }},
    {Type::SlowForward, [](auto& window, auto&) { window.controller->Slow(); }},
    {Type::SingleFrame, [](auto& window, auto&) { window.controller->Frame(); }},
    {Type::SingleFrameReverse, [](auto& window, auto&) { window.controller->Frame(); }},
    {Type::DigitalZoom, [](auto& window, auto&) { window.toggleZoom(); }, true},
    {Type::AddDefaultTag, [](auto& window, auto&) {
        window.addTag(window.controller->GetOSDTime(), {});
    }, true},
    {Type::AddCustomTag, [](auto& window, auto&) { window.addNamedTag(); }, true},
    {Type::EditTag, [](auto& window, auto&) { window.editTags(); }, true},
    {Type::TranscodingPlayback, [](auto& window, auto& choice) {
        // Starts at the time now shown, so the picture goes on from where it was.
        window.controller->StartConvertPlayback(choice.m_nResolution, choice.m_nBitrate, choice.m_nFrameRate,
                                                window.controller->GetOSDTime());
    }},
    {Type::TemperatureInformation, [](auto& window, auto&) {
        window.controller->SetThermometryEnabled(!window.controller->IsThermometryOn());
    }, true},
    {Type::AccuratePositioning, [](auto& window, auto& choice) {
        // Through goTo and not straight to the controller, so that a synchronous playback moves as
        // well.
        window.goTo(choice.m_dtTime.toSecsSinceEpoch());
    }},
    {Type::Screenshot, [](auto& window, auto&) { window.controller->Snapshot(); }, true},
    {Type::PrintSnapshot, [](auto& window, auto&) { window.controller->PrintCapture(); }, true},
    {Type::SendCaptureFileEmail, [](auto& window, auto&) { window.controller->EmailCapture(); }, true},
    {Type::CustomCapture, [](auto& window, auto&) { window.controller->Capture(); }, true},
    {Type::ClipRecording, [](auto& window, auto&) { window.controller->ToggleClips(); }},
    {Type::Download, [](auto& window, auto&) { window.DownloadReplay("InstantPlayback"); }},
    {Type::Sound, [](auto& window, auto&) { window.controller->ToggleSound(); }},
    {Type::PanoramicView, [](auto& window, auto&) {
        window.controller->SetEagleState(!window.controller->IsEagleEyeOn());
    }, true},
    {Type::ReversePrivacy, [](auto& window, auto&) { window.togglePrivacy(); }, true},
};
// clang-format on

CInstantPlaybackDisplayWnd::CInstantPlaybackDisplayWnd(CPlaybackMenuManager* menu, QWidget* parent)
    : QFrame(parent),
      menu(menu),
      surface(new Salvik::VideoSurface(this)),
      wave(new CAudioWaveWidget(this)),
      zoom(new CDigitalZoomDelegate(this)),
      panorama(new PanoramaDelegate(this)),
      messages(this, "VexaPlayWindow::CInstantPlaybackDisplayWnd"),
      controller(std::make_unique<CInstantPlaybackController>(menu, this))
{
    wave->hide();
    // Mouse presses go to the surface that covers the frame; the filter lets this window see them
    // for the temperature.
    surface->installEventFilter(this);
    if (menu) {
        connect(menu, &CPlaybackMenuManager::SignalPlaybackMenuTriggered, this,
                &CInstantPlaybackDisplayWnd::OnBasePlaybackDisplayMenu);
        // The time picker is set each time the menu opens, since playback has moved on since the
        // last time.
        connect(menu, &QMenu::aboutToShow, this, [this, menu] {
            if (controller->IsPlaybacking())
                menu->SetPosition(QDateTime::fromSecsSinceEpoch(controller->GetOSDTime()));
        });
        connect(menu, &QMenu::aboutToHide, this, &CInstantPlaybackDisplayWnd::released);
    }
    connectController();
    // Needs the controller, to which AddDelegate connects. The panorama is left out of the list on
    // purpose: hasAttachedDelegate would count it, and steerPanorama would then find it in its own
    // way.
    AddDelegate(zoom);
    AddDelegate(new CRuleSearchDelegate(this));
}

CInstantPlaybackDisplayWnd::~CInstantPlaybackDisplayWnd()
{
    // The controller may still send signals while it stops. They are cut off first, and it is
    // deleted here while the surface and the delegates, children of this window, still exist.
    controller->disconnect();
    controller.reset();
}

void CInstantPlaybackDisplayWnd::connectController()
{
    using Controller = CInstantPlaybackController;
    Controller* player = controller.get();
    for (const auto failed :
         {&Controller::SignalSearchCameraFileFailed, &Controller::SignalSignalStartPlaybackFailed})
        connect(player, failed, this, &CInstantPlaybackDisplayWnd::SignalStartPlaybackFailed);

    connect(zoom, &CDigitalZoomDelegate::SignalDigitalZoomRegion, player,
            [this, player](float left, float top, float right, float bottom) {
                // The zoom has drawn its region already; if the player refuses it, both go back to
                // the whole picture.
                if (player->SetDisplayRegion(left, top, right, bottom)) return;
                // Else the next frame would be taken for a part of what isn't shown.
                zoom->Reset();
                player->GetPlaybackCamera().SetDisplayRegion(-1, -1, -1, -1);
            });
    // The menu's mark follows the zoom itself, so it is also right when the zoom ends without a
    // choice from the menu.
    connect(zoom, &CDigitalZoomDelegate::SignalDigitalZoomChanged, this, [this](bool on) {
        if (menu) menu->SetDigitalZoomState(on);
        controller->SetDigitalZoom(on);
    });
    // The player shows the whole picture again by itself.
    connect(player, &Controller::SignalSwitchFile, zoom, [this] {
        if (zoom->IsAttached()) zoom->Reset();
    });
    connect(player, &Controller::SignalPlaybackStopped, this, &CInstantPlaybackDisplayWnd::detachDelegates);

    connect(player, &Controller::SignalEagleStateChanged, this, &CInstantPlaybackDisplayWnd::steerPanorama);
    connect(panorama, &PanoramaDelegate::moved, player, &Controller::MoveEagleView);

    connect(player, &Controller::SignalPlaybackStarted, this, &CInstantPlaybackDisplayWnd::showSource);
    connect(player, &Controller::wentTo, this, &CInstantPlaybackDisplayWnd::moveReplay);

    connect(player, &Controller::SignalPlaybackStarted, this,
            [this] { position = controller->GetOSDTime(); });
    connect(player, &Controller::SignalUpdateOSDTime, this, [this](time_t time) {
        position = time;
        // Grows but doesn't shrink. If a replay from 100 to 200 plays on to 260, a download
        // reaches to 260, even after the user has gone back to 150.
        seenUntil = std::max(seenUntil, position);
    });
    connect(player, &Controller::wentTo, this, [this](qint64 time) { position = time; });
    // Forgets the place, so that the next Play doesn't start from it. stopHere puts it back where
    // it is wanted.
    for (const auto isOver : {&Controller::SignalPlaybackStopped, &Controller::SignalInitPlayState})
        connect(player, isOver, this, [this] { position = beginOfRecordings; });
}

bool CInstantPlaybackDisplayWnd::StartPlaybackByTime(vexacore::IElement* element, std::int64_t begin,
                                                     std::int64_t end, std::int64_t playFrom)
{
    // The replay begins at playFrom, not at begin, which says how far back to search. It is noted
    // before the start, so that signals of the new playback meet the new bounds.
    setReplay(playFrom, end);
    return controller->StartPlaybackByTime(surface, element, begin, end, playFrom);
}

// The ranges must be in order of time. A picture is played as one span from the first begin to the
// last end, gaps included, while sound gets each range as a file of its own.
bool CInstantPlaybackDisplayWnd::StartPlaybackByRanges(vexacore::IElement* element,
                                                       const QList<QPair<QDateTime, QDateTime>>& ranges,
                                                       std::int64_t playFrom)
{
    const bool isAudio = element && element->GetElementType() == vexacore::IAudioInput::elementType;
    if (!ranges.isEmpty() && !isAudio)
        return StartPlaybackByTime(element, ranges.first().first.toSecsSinceEpoch(),
                                   ranges.last().second.toSecsSinceEpoch(), playFrom);

    // Without ranges the replay has no length yet, and the controller gets an empty list of files.
    setReplay(playFrom, ranges.isEmpty() ? playFrom : ranges.last().second.toSecsSinceEpoch());
    std::vector<Davrel::CAudioContinuousFile> stretches;
    for (const auto& [begin, end] : ranges)
        stretches.emplace_back(stretches.size(), "", Davrel::CPlaybackFile::Continuous,
                               begin.toSecsSinceEpoch(), end.toSecsSinceEpoch(),
                               Davrel::CPlaybackFile::Scheduled);
    // The addresses are taken in a second loop, because a growing vector moves its elements and
    // would leave earlier pointers dangling. They hold for this call, as the stretches are local.
    CInstantPlaybackController::Files files;
    for (auto& stretch : stretches) files.push_back(&stretch);
    return controller->StartPlaybackByFiles(surface, element, files, playFrom);
}

void CInstantPlaybackDisplayWnd::OnBasePlaybackDisplayMenu(const PlaybackMenuParam& choice)
{
    const auto* action = std::ranges::find(menuActions, choice.m_eActionType, &MenuAction::type);
    // A choice without an entry in the table does nothing here.
    if (action == std::end(menuActions)) return;
    if (action->needsPicture && controller->IsAudioChannel())
        messages.noteFailure(messages.text("TheOperationIsNotSupportedByTheChannel"));
    else
        action->run(*this, choice);
}

void CInstantPlaybackDisplayWnd::DownloadPlayedRecord(vexacore::ICamera* camera, std::int64_t begin,
                                                      std::int64_t end, const std::string& component)
{
    DownloadInterface::Instance().addDownloadTask(camera, begin, end, component, {}, true, {});
}

void CInstantPlaybackDisplayWnd::DownloadTaskVideo(vexacore::ITask* task, std::int64_t begin,
                                                   std::int64_t end, const std::string& component)
{
    DownloadInterface::Instance().addTaskVideoDownloadTask(task, begin, end, component, {});
}

void CInstantPlaybackDisplayWnd::setReplay(std::int64_t begin, std::int64_t end)
{
    replayBegin = begin;
    replayEnd = seenUntil = end;
}

/** Who looks around within the replay still means all of it; elsewhere, he means as much from there. */
void CInstantPlaybackDisplayWnd::moveReplay(std::int64_t time)
{
    // With a replay from 1000 to 1600, going to 1300 changes nothing, while going to 5000 makes it
    // 5000 to 5600. The length comes from replayEnd, so what was played beyond the end doesn't add
    // to it.
    if (time < replayBegin || time > seenUntil) setReplay(time, time + replayEnd - replayBegin);
}

/** From where the replay began to its end; what was searched may reach hours further back. */
void CInstantPlaybackDisplayWnd::DownloadReplay(const std::string& component)
{
    // Without an element both casts give null and nothing is downloaded.
    vexacore::IElement* element = controller->GetElement();
    if (auto* camera = dynamic_cast<vexacore::ICamera*>(element))
        DownloadPlayedRecord(camera, replayBegin, seenUntil, component);
    else if (auto* input = dynamic_cast<vexacore::IAudioInput*>(element))
        DownloadInterface::Instance().addDownloadAudioTask(input, replayBegin, seenUntil, component, {});
}

// Forward play turns round at the time shown, a pause is lifted, and backward play returns to
// normal speed. The first case that fits wins, so their order matters.
void CInstantPlaybackDisplayWnd::playBackwards()
{
    if (controller->IsSequencePlaybacking())
        controller->StartReversePlayback(controller->GetOSDTime());
    else if (controller->IsPause())
        controller->Pause(false);
    else if (controller->IsReversePlaybacking())
        controller->Normal();
    else
        controller->StartReversePlayback(endOfRecordings);
}

bool CInstantPlaybackDisplayWnd::mayPlay()
{
    const auto* camera = dynamic_cast<const vexacore::ICamera*>(controller->GetElement());
    // Asks the user only when a synchronous playback is running and this camera can't take part in
    // it. A sound input isn't a camera and may play.
    if (!sync || !sync->IsSyncPlaying() || !camera ||
        CPlaybackAbilityManager::IsSupportSynchronousPlayback(camera->GetDeviceData().iPlaybackKind))
        return true;
    // The question lets other events run, in which this window may be deleted or given another
    // element. So self is tested before a member is read, and sync is tested again.
    const QPointer<CInstantPlaybackDisplayWnd> self = this;
    const QString question = messages.text("SynchronousPlaybackIsNotSupportedByTheCamera") +
                             messages.text("StopTheSynchronousPlayback");
    const bool stops =
        VexaGUIToolkit::CWarningDlg::CheckMessageInfo(messages.text("Information"), question, this) != 0;
    if (!stops || !self || controller->GetElement() != camera) return false;
    if (sync) sync->StopSyncPlayback();
    // Stopping the others may have deleted this window too. False then keeps playForwards from
    // touching it.
    return self;
}

void CInstantPlaybackDisplayWnd::goTo(std::int64_t time)
{
    if (sync && sync->IsSyncPlaying())
        sync->SetSyncPlaybackTime(std::uint32_t(time));
    else
        controller->GoTo(time);
}

void CInstantPlaybackDisplayWnd::playForwards()
{
    if (!mayPlay()) return;
    // Comes before the test for a pause, which would otherwise just go on backwards or converted.
    if (controller->IsReversePlaybacking() || controller->IsConvertPlaybacking())
        controller->StartPlayback(controller->GetOSDTime());
    else if (controller->IsPause())
        controller->Pause(false);
    else if (controller->IsSequencePlaybacking())
        controller->Normal();
    else
        controller->StartPlayback(position);
}

void CInstantPlaybackDisplayWnd::stopHere()
{
    // Stopping resets position through SignalPlaybackStopped. It is kept and put back, so that the
    // next Play goes on from here.
    const std::int64_t here = position;
    controller->StopPlayback();
    position = here;
}

bool CInstantPlaybackDisplayWnd::AddDelegate(CAbstractDrawDelegate* delegate)
{
    // A delegate added twice would be connected twice, and each of its signals would arrive
    // double.
    if (delegates.contains(delegate)) return true;
    delegates << delegate;
    connect(delegate, &CAbstractDrawDelegate::SignalDrawDigitalZoom, controller.get(),
            &CInstantPlaybackController::OnDrawDigitalZoom);
    return true;
}

CAbstractDrawDelegate* CInstantPlaybackDisplayWnd::FindDelegate(int type) const
{
    // Entries can be null, so they are tested here and wherever the list is walked. The first of
    // the type is taken.
    const auto found = std::ranges::find_if(
        delegates, [type](const auto& delegate) { return delegate && delegate->GetDelegateType() == type; });
    return found == delegates.end() ? nullptr : *found;
}

// One delegate at a time: the others are detached even when there is none of this type, and the
// result is then false.
bool CInstantPlaybackDisplayWnd::AttachDelegate(int type)
{
    detachDelegates();
    CAbstractDrawDelegate* const delegate = FindDelegate(type);
    const bool success = delegate && delegate->Attach(surface);
    // detachDelegates may just have given the surface to the panorama. Now that the delegate is
    // attached, this takes it back.
    shareWithDelegates();
    return success;
}

void CInstantPlaybackDisplayWnd::DetachDelegate(int type)
{
    if (CAbstractDrawDelegate* const delegate = FindDelegate(type)) delegate->Detach();
    shareWithDelegates();
}

void CInstantPlaybackDisplayWnd::detachDelegates()
{
    for (const auto& delegate : delegates)
        if (delegate) delegate->Detach();
    shareWithDelegates();
}

bool CInstantPlaybackDisplayWnd::IsDelegateAttached(int type) const
{
    const CAbstractDrawDelegate* const delegate = FindDelegate(type);
    return delegate && delegate->IsAttached();
}

bool CInstantPlaybackDisplayWnd::hasAttachedDelegate() const
{
    return std::ranges::any_of(delegates,
                               [](const auto& delegate) { return delegate && delegate->IsAttached(); });
}

// The panorama is asked separately because it isn't in the list of delegates.
bool CInstantPlaybackDisplayWnd::UsesMouse() const { return hasAttachedDelegate() || panorama->IsAttached(); }

void CInstantPlaybackDisplayWnd::toggleZoom()
{
    if (zoom->IsAttached())
        DetachDelegate(zoom->GetDelegateType());
    else
        AttachDelegate(zoom->GetDelegateType());
}

/** Which faces and plates a user may see is up to the device. */
void CInstantPlaybackDisplayWnd::togglePrivacy()
{
    const auto* camera = dynamic_cast<const vexacore::ICamera*>(controller->GetElement());
    if (!camera || !menu) return;
    // Drops the answer to an earlier question, so that two quick choices don't both take effect.
    tasks.forget();
    tasks.run([question = PrivacyQuestion(*camera)] { return question.ask(); },
              [this, id = controller->GetElementInfo().id](bool allowed) {
                  // The answer comes later. By then the menu may be gone, another element may be
                  // playing, or nothing at all.
                  if (!menu || controller->GetElementInfo().id != id || !controller->IsPlaybacking()) return;
                  if (!allowed)
                      return messages.noteFailure(
                          messages.text("Vexa-Core_Client.cda96963c367406aac62762cb065b984.msg"));
                  // The menu holds what the next choice will do. If it says true, playback starts
                  // with true and the menu turns to false, but only if the start succeeded, so a
                  // failure can be tried again.
                  const bool hide = menu->GetReversePrivacyState();
                  if (controller->StartPlaybackWithPrivacy(hide, controller->GetOSDTime()))
                      menu->SetReversePrivacyState(!hide);
              });
}

void CInstantPlaybackDisplayWnd::addTag(std::int64_t time, const QString& name)
{
    controller->GetLabelController()->InsertLabelFile(time, controller->GetStreamHandle(),
                                                      name.toStdString());
}

void CInstantPlaybackDisplayWnd::addNamedTag()
{
    if (!controller->IsPlaybacking()) return;
    // Playback halts while the name is typed, so the time offered stays that of the picture.
    // Someone who had paused before finds it paused afterwards.
    const bool wasPaused = controller->IsPause();
    controller->Pause(true);
    const QPointer<CInstantPlaybackDisplayWnd> self = this;
    VexaGUIToolkit::CTagEditDialog dialog(this);
    dialog.SetTitle(tr("AddCustomTag"));
    dialog.SetTagTime(QDateTime::fromSecsSinceEpoch(controller->GetOSDTime()));
    connect(&dialog, &VexaGUIToolkit::CTagEditDialog::SignalSaveInput, this,
            [this](const QDateTime& time, const QString& name) { addTag(time.toSecsSinceEpoch(), name); });
    const Halvine::CModalDialogRAII modal;
    dialog.exec();
    if (!self) return;
    controller->Pause(wasPaused);
    emit released();
}

void CInstantPlaybackDisplayWnd::editTags()
{
    // Made at the first use and kept. It is shown without waiting for it, so playback can go on
    // and the dialog can send it to the time of a tag.
    if (!tagDialog) {
        tagDialog = new CPlaybackEditTag(controller->GetLabelController(), this);
        connect(tagDialog, &CPlaybackEditTag::SignalSetPlaybackTime, controller.get(),
                &CInstantPlaybackController::SetPlaybackTime);
        connect(controller->GetLabelController(), &CSearchLabelFileController::SignalClearSearch, tagDialog,
                &QWidget::hide);
        connect(tagDialog, &QDialog::finished, this, &CInstantPlaybackDisplayWnd::released);
    }
    tagDialog->show();
    tagDialog->raise();
}

bool CInstantPlaybackDisplayWnd::IsInUse() const
{
    // A dialog for a new tag is a child of this window only while addNamedTag runs, so finding one
    // means that it is open.
    return (menu && menu->IsPickingTime()) || controller->IsSearchingFurther() ||
           (tagDialog && tagDialog->isVisible()) || findChild<VexaGUIToolkit::CTagEditDialog*>();
}

/** One mouse can't do both. */
void CInstantPlaybackDisplayWnd::steerPanorama()
{
    // Runs again after each change of the delegates, so the panorama returns by itself when the
    // zoom is switched off.
    if (controller->IsEagleEyeOn() && !hasAttachedDelegate())
        panorama->Attach(surface);
    else
        panorama->Detach();
}

void CInstantPlaybackDisplayWnd::showSource()
{
    const bool isAudio = controller->IsAudioChannel();
    surface->setVisible(!isAudio);
    wave->setVisible(isAudio);
    // What is left of the last recording mustn't be taken for the new one.
    wave->ClearWave();
    // Whether levels are needed depends on the kind of source, which may have changed with this
    // start.
    showLevels();
}

void CInstantPlaybackDisplayWnd::shareWithDelegates()
{
    steerPanorama();
    showLevels();
}

/** To a host's own delegate, or else to the wave that stands in for a picture. */
void CInstantPlaybackDisplayWnd::showLevels()
{
    auto& player = controller->GetPlaybackCamera();
    CAbstractDrawDelegate* const delegate = FindDelegate(CAbstractDrawDelegate::AudioLevel);
    if (delegate && delegate->IsAttached())
        player.RegisterAudioDBCBFun(CAbstractDrawDelegate::AudioDBCallback, delegate);
    else
        // Only then does the player have to decode sound that nobody plays aloud.
        player.RegisterAudioDBCBFun(controller->IsAudioChannel() ? CAudioWaveWidget::TakeLevel : nullptr,
                                    wave);
}

void CInstantPlaybackDisplayWnd::showTemperature(const QPoint& point)
{
    using VexaGUIToolkit::CToolTip;
    // The point and the size are both in the surface's own pixels, and the size goes along with
    // each query so that the point can be placed in the picture. An empty text takes away the tip
    // of an earlier press.
    const QString text = temperatureAt(
        point, surface->size(),
        [this](Sorvik::TemperatureData& data, float x, float y) {
            return controller->GetTemperatureData(data, surface->width(), surface->height(), x, y);
        },
        controller->GetThermometricData(), controller->GetThermometricRects());
    if (text.isEmpty())
        CToolTip::HideText();
    else
        CToolTip::ShowText(surface->mapToGlobal(point), text, surface);
}

bool CInstantPlaybackDisplayWnd::eventFilter(QObject* watched, QEvent* event)
{
    if (watched == surface && event->type() == QEvent::MouseButtonPress && controller->IsThermometryOn())
        showTemperature(static_cast<QMouseEvent*>(event)->pos());
    // The press is passed on even when a temperature was shown, so an attached delegate still gets
    // it.
    return QFrame::eventFilter(watched, event);
}

void CInstantPlaybackDisplayWnd::resizeEvent(QResizeEvent* event)
{
    // Surface and wave cover the same area, which works because showSource leaves just one of them
    // visible.
    surface->setGeometry(rect());
    wave->setGeometry(rect());
    // Keeps the size that the thermometric data goes by equal to that of the surface, or its
    // places would be off after a resize.
    controller->GetThermometricData().SetVideoSize(width(), height());
    QFrame::resizeEvent(event);
}

} // namespace VexaPlayWindow
