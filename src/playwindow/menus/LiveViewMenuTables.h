#pragma once

#include "LiveViewMenuMgr.h"

#include <VexaGUIToolkit/IconManager.h>
#include <span>

/** What the live-view menu holds, in the order of the menu. Texts are translation keys. */
namespace LiveViewMenu
{

using Type = CLiveViewMenuMgr::LiveViewActionType;
using Slot = void (CLiveViewMenuMgr::*)(bool);

enum EntryFlag : unsigned
{
    StartsDisabled = 1,
    StartsHidden = 2,
    Toggles = 4,      ///< reports its checked state
    OutsideMenu = 8,  ///< exists for tool buttons, or joins the menu later
    AlwaysMade = 16,  ///< also when the window doesn't list it
    NoSeparator = 32, ///< asks for no separator behind its group
};

/** An entry of the main menu. Type None is a separator, drawn when the group before it has an entry. */
struct Entry
{
    Type type = Type::None;
    const char* text = nullptr;
    int icon = 0;
    unsigned flags = 0;
};

/** An entry of a sub-menu. The argument goes into the text's "%1", else behind the text. */
struct Item
{
    int number;
    const char* text;
    const char* argument = "";
    int icon = 0;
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
    std::span<const Item> items;
};

/** How an entry looks while its function is on and while it is off. */
struct Look
{
    const char* text;
    const char* menuIcon = nullptr;
    const char* toolIcon = nullptr;
    int cachedIcon = 0;
};
struct Switch
{
    Type type;
    Look on;
    Look off;
};

extern const std::span<const Entry> entries;
/** The two parts of remote configuration, for devices that have both. */
extern const std::span<const Entry> remoteConfigEntries;
extern const std::span<const Item> streamTypes;
extern const std::span<const SubMenu> subMenus;
extern const std::span<const Switch> switches;

} // namespace LiveViewMenu
