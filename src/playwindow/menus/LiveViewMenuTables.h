#pragma once

#include "LiveViewMenuMgr.h"
#include "MenuEntries.h"

#include <span>

/** What the live-view menu holds, in the order of the menu. Texts are translation keys. */
namespace LiveViewMenu
{

using Type = CLiveViewMenuMgr::LiveViewActionType;
using Slot = void (CLiveViewMenuMgr::*)(bool);

enum OwnFlag : unsigned
{
    Toggles = FirstOwnMenuFlag,         ///< reports its checked state
    OutsideMenu = 2 * FirstOwnMenuFlag, ///< exists for tool buttons, or joins the menu later
    AlwaysMade = 4 * FirstOwnMenuFlag,  ///< also when the window doesn't list it
    NoSeparator = 8 * FirstOwnMenuFlag, ///< asks for no separator behind its group
};

/** The sub-menu of an entry, and who hears of a chosen item. */
struct SubMenu
{
    enum Kind
    {
        Actions, ///< the items have numbers among the live-view actions
        Values,
        Checks, ///< values that can be on and off
        OneOf   ///< values of which one is on
    };

    Type holder;
    Kind kind;
    Slot chosen;
    std::span<const MenuEntry> items;
};

/** Number 0 is a separator, drawn when the group before it has an entry. */
extern const std::span<const MenuEntry> entries;
/** The two parts of remote configuration, for devices that have both. */
extern const std::span<const MenuEntry> remoteConfigEntries;
extern const std::span<const SubMenu> subMenus;
extern const std::span<const MenuSwitch> switches;

} // namespace LiveViewMenu
