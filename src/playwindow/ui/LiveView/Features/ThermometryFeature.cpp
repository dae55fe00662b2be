/*
 * Shows temperatures on the live picture in two ways: what the camera measures by itself, read at
 * a click, and points that the user sets and removes. Both need the player's region display, which
 * setDisplayed() opens and closes. setManual() puts the second way on top of it, and a non-null
 * `rules` means that this mode is on. informationWanted keeps the wish for the display alone, so
 * that the end of manual mode knows whether to leave it open. Mouse events go to placePoint() in
 * manual mode; otherwise a press only reads a temperature and passes on.
 */
#include "ThermometryFeature.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/Thermometry/TemperatureText.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/Overlay/OnScreenPtzController.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <VexaGUIToolkit/ToolTip.h>
#include <Vexacore/Camera.h>

using VexaGUIToolkit::CToolTip;
using VexaPlayWindow::CLiveViewEvent;
using Modes = COnScreenPtzController;

// The contexts of these connections are the members `measured` and `manual`, so no lambda outlives
// the feature whose `this` it captures.
ThermometryFeature::ThermometryFeature(LivePane& pane, Modes& modes)
    : pane(pane), modes(modes), painters(*pane.GetLiveViewController()->Preview())
{
    QObject::connect(&measured, &CThermometricData::SignalRealRect, &measured,
                     [this](const QMap<int, QPolygon>& rects) { outlines = rects; });
    // Results that were under way when the user switched it off have nowhere to go.
    QObject::connect(&manual, &CLiveManualThermometryData::SignalManualThermometryData, &manual,
                     [this](const ManualRulesPainter::Rules& records) {
                         if (!rules) return;
                         rules->setRules(records);
                         pointRules = records;
                     });
    // An interrupted stream has closed what its player drew.
    QObject::connect(pane.GetLiveViewController(), &CLiveViewController::SignalCloseShow, &manual, [this] {
        // If the wish stayed, the end of manual mode would open the display again.
        informationWanted = false;
        setDisplayed(false);
    });
    QObject::connect(&pane, &LivePane::SignalUpdateLiveViewState, &manual,
                     [this](const CLiveViewEvent& event) {
                         if (!rules) return;
                         if (event.GetState() == CLiveViewEvent::Reconnected) measureAnew();
                         // The menu of a new picture begins with everything off.
                         if (event.GetState() == CLiveViewEvent::FirstPicture)
                             this->pane.GetMenu()->SetManualThermometryState(true);
                     });
    QObject::connect(&modes, &Modes::ModeChanged, &manual, [this](Modes::Mode mode) {
        if (rules && mode != Modes::ManualThermometry) setManual(false);
    });
}

std::vector<PaneAction> ThermometryFeature::actions()
{
    using Type = CLiveViewMenuMgr::LiveViewActionType;
    return {
        {Type::ManualThermometry, [this](auto&) { setManual(!rules); }},
        {Type::TemperatureInfo, [this](auto&) { toggleInformation(); }},
    };
}

void ThermometryFeature::stopping()
{
    // setManual(false) leaves the display open while the information is wanted, and does nothing
    // when manual mode is off. The display therefore has to be closed separately afterwards.
    setManual(false);
    informationWanted = false;
    setDisplayed(false);
}

void ThermometryFeature::laidOut(const QRect& picture)
{
    // Kept because `rules` is made anew each time manual mode begins and needs the size at once.
    video = picture.size();
    measured.SetVideoSize(video.width(), video.height());
    manual.SetVideoSize(video.width(), video.height());
    if (rules) rules->setVideoSize(video);
}

void ThermometryFeature::setDisplayed(bool on)
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    // Only switching on needs a camera. Switching off must also work when the camera has already
    // gone.
    if (on == displayed || (on && !pane.GetPreviewCamera())) return;
    if (on) {
        // A failure returns before `displayed` and the menu are changed, so both still say off.
        if (!liveView.Preview()->OpenShowRegion())
            return pane.Messages().error(QString::fromStdString(pane.GetPreviewCamera()->GetElementName()),
                                         "TemperaturesCannotBeShown");
        liveView.RegisterThermometricDataFun(&measured);
    } else {
        liveView.Preview()->CloseShowRegion();
        liveView.UnregisterThermometricDataFun();
        outlines.clear();
        CToolTip::HideText();
    }
    displayed = on;
    pane.GetMenu()->SetTemperatureInfoState(on);
}

void ThermometryFeature::setManual(bool on)
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    if (on == bool(rules) || (on && !pane.GetPreviewCamera())) return;
    if (on) {
        // Entered while `rules` is still null, so that the ModeChanged handler has nothing to
        // switch off.
        modes.Enter(Modes::ManualThermometry);
        rules = std::make_unique<ManualRulesPainter>(painters);
        rules->setVideoSize(video);
        liveView.StartManualThermometry(&manual);
    } else {
        // Reset before the mode is left: the ModeChanged handler would otherwise call
        // setManual(false) again from within this call.
        rules.reset();
        pointRules.clear();
        pressed = false;
        liveView.StopManualThermometry(&manual);
        // When another mode has pushed this one out, that mode is already current and must not be
        // left.
        if (modes.GetCurrentMode() == Modes::ManualThermometry) modes.Leave();
    }
    pane.GetMenu()->SetManualThermometryState(on);
    // If only manual mode opened the display, it closes with it. If the user had also asked for
    // the information, it stays open.
    setDisplayed(on || informationWanted);
}

/** The device may have ended its reports with the stream. */
void ThermometryFeature::measureAnew()
{
    // The caller must have checked `rules`. Emptying the painter removes the old outlines until
    // new records come in.
    CLiveViewController& liveView = *pane.GetLiveViewController();
    liveView.StopManualThermometry(&manual);
    rules->setRules({});
    liveView.StartManualThermometry(&manual);
}

void ThermometryFeature::toggleInformation()
{
    const bool wanted = !displayed;
    // Manual mode can't go on without the display, so switching off the information ends both.
    if (!wanted) setManual(false);
    setDisplayed(wanted);
    // Takes what was achieved, not what was asked for: a display that failed to open isn't tried
    // again when manual mode ends.
    informationWanted = displayed;
}

bool ThermometryFeature::mouse(const PaneMouse& mouse)
{
    // An empty size would give placePoint() an upper bound of -1 below its lower bound of 0, which
    // std::clamp doesn't allow.
    if (!pane.GetPreviewCamera() || video.isEmpty()) return false;
    if (rules) return placePoint(mouse);
    // The press may also begin to drag the camera to another pane.
    if (displayed && mouse.type == QEvent::MouseButtonPress && modes.GetCurrentMode() == Modes::NoMode)
        tellTemperature(mouse.position);
    return false;
}

void ThermometryFeature::tellTemperature(const QPoint& at)
{
    const QString text = VexaPlayWindow::temperatureAt(
        at, video,
        [&](Sorvik::TemperatureData& data, float x, float y) {
            return pane.GetLiveViewController()->GetTemperatureData(data, video.width(), video.height(), x,
                                                                    y);
        },
        measured, outlines);
    if (text.isEmpty())
        CToolTip::HideText();
    else
        CToolTip::ShowText(pane.GetSurface()->mapToGlobal(at), text, &pane);
}

/** While the button is held, the point follows the mouse. */
bool ThermometryFeature::placePoint(const PaneMouse& mouse)
{
    // Keeps a drag on the picture: on a video of 640 by 480, a mouse at (700, -5) gives (639, 0).
    const QPoint at(std::clamp(mouse.position.x(), 0, video.width() - 1),
                    std::clamp(mouse.position.y(), 0, video.height() - 1));
    if (mouse.type == QEvent::MouseMove) {
        if (!pressed) return true;
        // The button may have been let go where the pane couldn't see it.
        pressed = mouse.buttons & Qt::LeftButton;
        rules->setCross(pressed ? std::optional(at) : std::nullopt);
        return true;
    }
    if (mouse.button != Qt::LeftButton) {
        // It may open a menu, which then takes the release.
        pressed = false;
        rules->setCross({});
        return false;
    }
    if (mouse.type == QEvent::MouseButtonPress) {
        pressed = true;
        rules->setCross(at);
    } else if (std::exchange(pressed, false)) {
        rules->setCross({});
        if (const auto point = pointAt(at))
            removePoint(*point);
        else
            addPoint(at);
    }
    return true;
}

std::optional<int> ThermometryFeature::pointAt(const QPoint& place) const
{
    QMap<int, QPolygon> points;
    // Rules of other shapes are left out, so a click on one of them never removes it but sets a
    // point there.
    for (const SDK_KIT_MANUAL_THERMOMETRY& rule : pointRules)
        if (rule.byRuleCalibType == SDK_KIT_MANUAL_THERMOMETRY::Point)
            points[rule.byRuleID] = CLiveManualThermometryData::Outline(rule, video);
    return VexaPlayWindow::ruleAt(points, place);
}

void ThermometryFeature::removePoint(int number)
{
    // The drawing isn't changed here. New records reach it through SignalManualThermometryData.
    if (!manual.DeleteManualTherData(pane.GetPreviewCamera(), number))
        tellDeviceError("DeletingRuleFailed%1");
}

void ThermometryFeature::addPoint(const QPoint& at)
{
    const auto x = float(at.x()), y = float(at.y());
    // A point has no extent, so the same place serves as start and end.
    if (manual.AddManualThermometry(x, y, x, y, CLiveManualThermometryData::DrawnPoint,
                                    pane.GetPreviewCamera()))
        return;
    if (manual.GetLastErrorCode() == SDK_DEV_TOO_MANY_RULES)
        pane.Messages().noteFailure(pane.Messages().text("NoMoreRulesAllowed"));
    else
        tellDeviceError("SettingRuleFailed%1");
}

void ThermometryFeature::tellDeviceError(const char* what)
{
    constexpr int deviceModule = 50;
    const QString why =
        Halvine::CErrorInfoMgr::GetErrorInfoByCode(deviceModule, int(manual.GetLastErrorCode()));
    pane.Messages().noteFailure(pane.Messages().text(what).arg(why));
}
