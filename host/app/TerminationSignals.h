#pragma once

#include <functional>

/** From now on TERM, INT and HUP call this on the GUI thread. The second of a kind ends the program at once. */
void onTerminationSignal(std::function<void()> action);
