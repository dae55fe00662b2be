/*
 * Lets the user switch a link to a door on or off, choose the door and confirm it. The switch and
 * the door box both lead to updateControls(), which decides what can be used. The linked door
 * comes in through SetLinkageDoor() and is kept apart from the confirmed one, which is written
 * only on a successful save. The door buttons carry out nothing themselves: they emit a signal
 * with the action, and the owner does the rest.
 */
#include "LinkageAccessPoint.h"

#include "GroupComboBox.h"

#include <Brenlow/GroupManager.h>
#include <Halvine/LogicModel.h>
#include <Halvine/ModalDialogRAII.h>
#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ToolTip.h>

#include <QFormLayout>
#include <QKeyEvent>
#include <QLabel>

// The literals are joined at compile time, so the argument must be a literal too: "OpenDoor_nor"
// gives a path that ends in "BtnOpenDoor_nor.png".
#define DOOR_ICON(name) ":/VexaCore/Toolbar/Images/Public/Control/Toolbar/Btn" name ".png"

using namespace VexaGUIToolkit;

namespace VexaPlayWindow
{

namespace
{

struct DoorButton
{
    CLinkageAccessPoint::DoorActionType action;
    const char* name;
    const char* text;
    const char* icon;
    const char* disabledIcon;
};

// The click handlers keep references to these entries, so the table must live as long as the
// program.
constexpr DoorButton doorButtons[] = {
    {CLinkageAccessPoint::OpenDoor, "m_pBtnOpenDoor", "OpenDoor", DOOR_ICON("OpenDoor_nor"),
     DOOR_ICON("OpenDoor_norDisable")},
    {CLinkageAccessPoint::CloseDoor, "m_pBtnCloseDoor", "CloseDoor", DOOR_ICON("CloseDoor_nor"),
     DOOR_ICON("CloseDoor_norDisable")},
    {CLinkageAccessPoint::KeepOpen, "m_pBtnAlawaysOpen", "AlwaysOpen", DOOR_ICON("RemainOpen_nor"),
     DOOR_ICON("RemainOpen_norDisable")},
    {CLinkageAccessPoint::KeepClosed, "m_pBtnAlawaysClose", "AlwaysClose", DOOR_ICON("RemainClose_nor"),
     DOOR_ICON("RemainClose_norDisable")},
};

} // namespace

CLinkageAccessPoint::CLinkageAccessPoint(QWidget* parent)
    : CBaseDialog(parent),
      doors(
          new Halvine::CLogicModel({.doors = true}, std::make_shared<brenlow::CGroupManagerDeletage>(), this))
{
    SetTitle(tr("SetLinkageAccessControlPoint"));
    createWidgets();
    doorBox->SetLocationModel(doors);
    connect(enableBox, &QCheckBox::toggled, this, &CLinkageAccessPoint::updateControls);
    connect(doorBox, &CGroupComboBox::SignalCurrentIndexChanged, this, &CLinkageAccessPoint::updateControls);
    // The signals tell only of changes, so the first state has to be set by hand.
    updateControls();
}

// Defined here because deleting the guard needs its complete type, which the header only declares.
CLinkageAccessPoint::~CLinkageAccessPoint() = default;

void CLinkageAccessPoint::createWidgets()
{
    auto* form = new QFormLayout(GetSetUpUiWidget());
    form->setContentsMargins(24, 16, 24, 16);
    form->setSpacing(12);
    enableBox = new CSwitchBox;
    enableBox->setObjectName("m_pEnableCheckBox");
    form->addRow(tr("Enable"), enableBox);
    doorBox = new CGroupComboBox;
    doorBox->setObjectName("m_pLinkageAccessPoint");
    doorBox->setMinimumWidth(260);
    form->addRow(tr("SelectDoor"), doorBox);
    createDoorButtons(*form);

    auto* buttons = new QHBoxLayout;
    auto* save = new CCommandButton(tr("Save"));
    save->setObjectName("m_pConfirmBtn");
    auto* cancel = new CSecondaryButton(tr("UndoMerge"));
    cancel->setObjectName("m_pCancelBtn");
    buttons->addStretch();
    buttons->addWidget(save);
    buttons->addWidget(cancel);
    form->addRow(buttons);
    connect(save, &QPushButton::clicked, this, &CLinkageAccessPoint::OnOKBtnClicked);
    connect(cancel, &QPushButton::clicked, this, &QDialog::reject);
}

void CLinkageAccessPoint::createDoorButtons(QFormLayout& form)
{
    doorActions = new QWidget;
    auto* row = new QHBoxLayout(doorActions);
    row->setContentsMargins(0, 0, 0, 0);
    for (const DoorButton& button : doorButtons) {
        auto* made = new CToolPushButton;
        made->setObjectName(button.name);
        made->setText(tr(button.text));
        QIcon icon(button.icon);
        icon.addFile(button.disabledIcon, {}, QIcon::Disabled);
        made->setIcon(icon);
        connect(made, &QToolButton::clicked, this,
                [this, &button] { emit signalDoorActionClicked(button.action); });
        row->addWidget(made);
    }
    form.addRow(doorActions);
    // Hidden until the owner asks for them with SetDoorActionsVisible().
    doorActions->hide();
}

void CLinkageAccessPoint::SetDoorActionsVisible(bool visible) { doorActions->setVisible(visible); }

void CLinkageAccessPoint::SetLinkageDoor(Door door)
{
    linked = std::move(door);
    // Without a door id the switch and the box stay as they are.
    if (linked.second.empty()) return;
    // A linked door that has left the site must not give way to another one unasked.
    doorBox->SetWantedElement(QString::fromStdString(linked.second));
    // If the switch is already on, this emits nothing, hence the explicit update after it.
    enableBox->setChecked(true);
    updateControls();
}

CLinkageAccessPoint::Door CLinkageAccessPoint::shownDoor() const
{
    // With nothing chosen the index is invalid, its data are empty and so are both ids.
    const QModelIndex index = doorBox->CurrentModelIndex();
    return {index.data(AreaIdRole).toString().toStdString(),
            index.data(ElementIdRole).toString().toStdString()};
}

void CLinkageAccessPoint::updateControls()
{
    doorBox->setEnabled(enableBox->isChecked());
    // The signal of the buttons doesn't name a door, so they work only while the box shows the
    // linked one. Area and door must both match: with door 7 linked and door 8 shown, they are
    // disabled.
    doorActions->setEnabled(enableBox->isChecked() && !linked.second.empty() && shownDoor() == linked);
}

void CLinkageAccessPoint::OnOKBtnClicked()
{
    // Switched off, an empty pair is confirmed, which means no link. Switched on without a door,
    // the dialog stays open and shows a hint.
    const Door door = enableBox->isChecked() ? shownDoor() : Door();
    if (enableBox->isChecked() && door.second.empty()) {
        CToolTip::ShowAbove(*doorBox, tr("PleaseChooseTheAccessControlPoint"));
        return;
    }
    // Stored before accept(), so that whoever is told of the acceptance can already read it. After
    // a cancel the earlier value remains.
    chosen = door;
    accept();
}

void CLinkageAccessPoint::keyPressEvent(QKeyEvent* event)
{
    // Return is the key of the main block, Enter that of the keypad. Both pass the same check as
    // the button.
    if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter || event->key() == Qt::Key_Select)
        OnOKBtnClicked();
    else
        CBaseDialog::keyPressEvent(event);
}

void CLinkageAccessPoint::showEvent(QShowEvent* event)
{
    // A dialog can be shown again without having been hidden by the program, as after minimizing;
    // the guard it has is then kept.
    if (!modalGuard) modalGuard = std::make_unique<Halvine::CModalDialogRAII>();
    CBaseDialog::showEvent(event);
}

void CLinkageAccessPoint::hideEvent(QHideEvent* event)
{
    modalGuard.reset();
    CBaseDialog::hideEvent(event);
}

} // namespace VexaPlayWindow
