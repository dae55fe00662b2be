#pragma once

#include "MenuEntries.h"

#include <QAction>
#include <QMap>
#include <QObject>
#include <QPointer>

class QPoint;

namespace VexaGUIToolkit
{
class CMenu;
}

/** What a task's two menus have in common: a context menu whose entries can also be had as tool buttons. */
class TaskMenuBase : public QObject
{
    Q_OBJECT

public:
    /** Null when there is none. */
    VexaGUIToolkit::CAction* GetAction(int entry) const { return entries.find(entry); }
    QToolButton* GetLinkButton(int entry) const { return buttons.value(entry); }
    void HideLinkButtons();
    /** Shows the entry in its active or its normal form. */
    void SetActionState(int entry, bool active) { entries.show(entry, active); }
    /** Moves the action to the end of the menu. */
    void ReAddAction(QAction* action);
    /** The owner's own entry stands last. It takes the place of the one before; null removes that. */
    void SetExtraAction(QAction* action);
    void ShowMenu(const QPoint& globalPos);

protected:
    /** Each row is an entry's normal and active form. One without a tool icon gets no tool button. */
    TaskMenuBase(QWidget* window, const char* context, std::span<const MenuSwitch> rows);

    virtual void chosen(int entry) = 0;

    QWidget* window;
    MenuEntries entries;
    VexaGUIToolkit::CMenu* menu;

private:
    QMap<int, QToolButton*> buttons;
    QPointer<QAction> extraAction;
};
