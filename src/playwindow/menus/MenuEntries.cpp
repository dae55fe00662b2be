/*
 * Turns table rows into menu actions and stamps each action it makes with its row's number, so
 * that code holding only a QObject can tell which entry it is. A row is added first; after that
 * its entry can be switched between two forms or linked to a tool button, both by way of the same
 * number.
 */
#include "MenuEntries.h"

#include <VexaGUIToolkit/IconManager.h>
#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>
#include <QToolButton>

#include <algorithm>

using namespace VexaGUIToolkit;

namespace
{

constexpr char numberProperty[] = "menuEntry";

QIcon menuIcon(const MenuLook& look)
{
    if (look.menuIcon) return QIcon(look.menuIcon);
    return CUiSingleton<CIconManager>::Instance().GetIconCacheByType(IconCacheType(look.cachedIcon));
}

} // namespace

void MenuEntries::setNumber(QObject* action, int number) { action->setProperty(numberProperty, number); }

int MenuEntries::numberOf(const QObject* action)
{
    return action ? action->property(numberProperty).toInt() : 0;
}

QString MenuEntries::text(const char* key) const { return QCoreApplication::translate(context, key); }

QString MenuEntries::text(const MenuEntry& entry) const
{
    const QString text = this->text(entry.look.text);
    // A text "Preset %1" with the argument "2" becomes "Preset 2", while a plain "Preset" becomes
    // "Preset2", without a space.
    return text.contains("%1") ? text.arg(entry.argument) : text + entry.argument;
}

CAction* MenuEntries::make(const MenuEntry& entry, bool checkable) const
{
    CAction* action = checkable ? new CActionwithRightIcon(IconCheckMark, text(entry), window)
                                : new CAction(menuIcon(entry.look), text(entry), window);
    action->setCheckable(checkable);
    action->setEnabled(!(entry.flags & StartsDisabled));
    action->setVisible(!(entry.flags & StartsHidden));
    setNumber(action, entry.number);
    return action;
}

CAction* MenuEntries::add(const MenuEntry& entry)
{
    // A second row with the same number takes the place of the first here, though the window still
    // owns both actions.
    CAction* action = actions[entry.number] = make(entry);
    const auto plan = std::ranges::find(switches, entry.number, &MenuSwitch::number);
    const bool isSwitch = plan != switches.end() && plan->on != plan->off;
    action->takeDoubleClickAsOne(isSwitch || entry.flags & CountsOnce);
    return action;
}

void MenuEntries::show(int number, bool on)
{
    CAction* action = find(number);
    const auto plan = std::ranges::find(switches, number, &MenuSwitch::number);
    if (!action || plan == switches.end()) return;

    const MenuLook& look = on ? plan->on : plan->off;
    action->setText(text(look.text));
    // The state is kept as data too, so that it can be read from an entry that isn't checkable.
    action->setData(on);
    if (action->isCheckable()) action->setChecked(on);
    // A form without a picture leaves the icon that the entry already has.
    if (look.menuIcon || look.cachedIcon) action->setIcon(menuIcon(look));
    if (look.toolIcon) action->setLinkButtonIcon(QIcon(look.toolIcon));
}

// The entry must have been added before, since the button is linked to it right here.
QToolButton* MenuEntries::linkButton(int number, const MenuLook& look)
{
    auto* button = new QToolButton(window);
    button->setFixedSize(25, 25);
    button->hide();
    find(number)->SetLinkButton(button);
    if (look.toolIcon) find(number)->setLinkButtonIcon(QIcon(look.toolIcon));
    return button;
}
