#pragma once

#include <QMap>
#include <QPointer>
#include <QString>

#include <span>

class QToolButton;
class QWidget;

namespace VexaGUIToolkit
{
class CAction;
}

/** How an entry looks, in the menu and on the tool button that is linked to it. The text is a translation key. */
struct MenuLook
{
    constexpr MenuLook() = default;
    /** The picture is a number of the client's icon cache. */
    constexpr MenuLook(const char* text, int cachedIcon = 0) : text(text), cachedIcon(cachedIcon) {}
    constexpr MenuLook(const char* text, const char* menuIcon, const char* toolIcon = nullptr)
        : text(text), menuIcon(menuIcon), toolIcon(toolIcon)
    {
    }

    const char* text = nullptr;
    int cachedIcon = 0;
    const char* menuIcon = nullptr;
    const char* toolIcon = nullptr;

    bool operator==(const MenuLook&) const = default;
};

enum MenuEntryFlag : unsigned
{
    StartsDisabled = 1,
    StartsHidden = 2,
    /** A double click on its tool button is one click, as it is on that of a switch. */
    CountsOnce = 4,
    /** The first flag that is free for a menu's own meanings. */
    FirstOwnMenuFlag = 8
};

/** A row of a menu's table. */
struct MenuEntry
{
    int number = 0;
    MenuLook look = {};
    unsigned flags = 0;
    /** Goes into the text's "%1", else behind the text. */
    const char* argument = "";
};

/** The two forms of an entry whose function can be on and off. With two forms that are the same, it is no switch. */
struct MenuSwitch
{
    int number;
    MenuLook on;
    MenuLook off;
};

/**
 * The entries of one menu, made from table rows and found by their numbers. Tool buttons share them, so that a button
 * and its entry always show the same text and state. The window owns the actions and buttons.
 */
class MenuEntries
{
public:
    using Action = VexaGUIToolkit::CAction;

    /** The context is the class name under which the texts are translated. */
    MenuEntries(QWidget* window, const char* context, std::span<const MenuSwitch> switches = {})
        : window(window), context(context), switches(switches)
    {
    }

    /** Makes an action that these entries don't keep. A checkable one shows a mark. */
    Action* make(const MenuEntry& entry, bool checkable = false) const;
    Action* add(const MenuEntry& entry);
    /** Keeps an action that the window made itself. */
    void add(int number, Action* action) { actions[number] = action; }

    /** Null when there is none. */
    Action* find(int number) const { return actions.value(number); }
    bool contains(int number) const { return actions.contains(number); }
    /** Shows an entry in its "on" or "off" form. Without that entry or form it does nothing. */
    void show(int number, bool on);

    /** A hidden tool button of the usual size that shares the entry. */
    QToolButton* linkButton(int number, const MenuLook& look);

    QString text(const MenuEntry& entry) const;
    QString text(const char* key) const;
    /** The number that an entry of any menu was made with; 0 for other objects. */
    static int numberOf(const QObject* action);
    static void setNumber(QObject* action, int number);

private:
    QWidget* window;
    const char* context;
    std::span<const MenuSwitch> switches;
    QMap<int, Action*> actions;
};
