#pragma once

/** Gives a client without stored settings some to start with: two cameras on show, and their alarms' pictures saved. */
void prepareFirstStart();
