#pragma once

/**
 * Gives a client without stored settings some to start with: two cameras on show, and their alarms' pictures saved. One
 * whose stored cameras are all those of another site gets cameras of this one.
 */
void prepareFirstStart();
