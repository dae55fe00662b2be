#pragma once

#include "Kavrix/logic/KavrixStru.h"

#include <QStringList>

#include <span>

namespace Kavrix
{

/** A row that cards of one category can show, and its check box in the settings. */
struct CardOption
{
    AlarmCategory category;
    int bit; ///< in the card-content mask of the category
    const char* title;
    /** The text, and for a colour its swatch. */
    QStringList (*content)(const KavrixStru& alarm);
    const char* boxName; ///< null: the settings offer no box for it
    int row;
    int column;
};

/** All options, for each category in the order in which a card shows them. */
std::span<const CardOption> cardOptions();

/** A card has room for this many rows. */
inline constexpr int maxCardRows = 6;

} // namespace Kavrix
