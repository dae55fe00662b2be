#pragma once

#include "MenuEntries.h"

/** How far back instant playback can begin. The numbers of the entries are seconds. */
inline constexpr MenuEntry replayLengths[] = {
    {30, {"%1s"}, 0, "30"}, {60, {"%1m"}, 0, "1"},  {180, {"%1m"}, 0, "3"},
    {300, {"%1m"}, 0, "5"}, {480, {"%1m"}, 0, "8"}, {600, {"%1m"}, 0, "10"},
};
