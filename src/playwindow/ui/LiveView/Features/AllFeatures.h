#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"

#include <memory>
#include <vector>

class LivePane;

/** What every pane can do, in the order in which the features are offered the mouse. */
std::vector<std::unique_ptr<PaneFeature>> makeFeatures(LivePane& pane);
