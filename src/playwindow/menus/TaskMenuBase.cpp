#include "TaskMenuBase.h"

#include <VexaGUIToolkit/Menu.h>

#include <QToolButton>

using VexaGUIToolkit::CAction;

TaskMenuBase::TaskMenuBase(QWidget* window, const char* context, std::span<const MenuSwitch> rows)
    : QObject(window), window(window), entries(window, context, rows), menu(new VexaGUIToolkit::CMenu(window))
{
    for (const MenuSwitch& row : rows) {
        CAction* action = entries.add({row.number, row.off});
        if (row.off.toolIcon) buttons[row.number] = entries.linkButton(row.number, row.off);
        connect(action, &QAction::triggered, this, [this, number = row.number] { chosen(number); });
        menu->addAction(action);
    }
}

void TaskMenuBase::HideLinkButtons()
{
    for (QToolButton* button : std::as_const(buttons)) button->hide();
}

void TaskMenuBase::ReAddAction(QAction* action)
{
    if (!action) return;
    menu->removeAction(action);
    menu->addAction(action);
}

void TaskMenuBase::SetExtraAction(QAction* action)
{
    if (extraAction) menu->removeAction(extraAction);
    extraAction = action;
    ReAddAction(action);
}

void TaskMenuBase::ShowMenu(const QPoint& globalPos) { menu->exec(globalPos); }
