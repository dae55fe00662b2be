#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <memory>
#include <utility>

class CGroupComboBox;
class QFormLayout;

namespace Halvine
{
class CLogicModel;
class CModalDialogRAII;
} // namespace Halvine
namespace VexaGUIToolkit
{
class CSwitchBox;
class CToolPushButton;
} // namespace VexaGUIToolkit

namespace VexaPlayWindow
{

/** Links a camera to one access-control door. The caller saves what was chosen. */
class CLinkageAccessPoint : public VexaGUIToolkit::CBaseDialog
{
    Q_OBJECT

public:
    enum DoorActionType
    {
        OpenDoor = 0,
        CloseDoor = 1,
        KeepOpen = 2,
        KeepClosed = 3
    };
    Q_ENUM(DoorActionType)
    /** An area's id and the id of a door in it; both empty for none. */
    using Door = std::pair<std::string, std::string>;

    explicit CLinkageAccessPoint(QWidget* parent);
    ~CLinkageAccessPoint() override;

    void SetLinkageDoor(Door door);
    /** What the user has confirmed. */
    Door GetLinkageDoor() const { return chosen; }
    /** Offers to command the linked door at once; only while it is the chosen one. */
    void SetDoorActionsVisible(bool visible);

signals:
    void signalDoorActionClicked(VexaPlayWindow::CLinkageAccessPoint::DoorActionType enumDoorActionType);

protected:
    void keyPressEvent(QKeyEvent* event) override;
    void showEvent(QShowEvent* event) override;
    void hideEvent(QHideEvent* event) override;

private:
    void createWidgets();
    void createDoorButtons(QFormLayout& form);
    Door shownDoor() const;
    void updateControls();
    void OnOKBtnClicked();

    Door linked;
    Door chosen;
    Halvine::CLogicModel* doors;
    CGroupComboBox* doorBox;
    VexaGUIToolkit::CSwitchBox* enableBox;
    QWidget* doorActions;
    std::unique_ptr<Halvine::CModalDialogRAII> modalGuard;
};

} // namespace VexaPlayWindow
