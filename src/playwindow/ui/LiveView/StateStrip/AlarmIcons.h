#pragma once

#include <QString>

/** The picture for an alarm by its type. */
QString alarmIcon(int alarmType);
