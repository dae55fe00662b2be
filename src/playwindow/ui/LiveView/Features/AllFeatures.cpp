/*
 * Creates one set of features for a pane and hands over their ownership. The order of the list
 * matters, and two of the features share the modes that belong to the steering feature.
 */
#include "AllFeatures.h"

#include "AlarmOutputFeature.h"
#include "AnalysisFeature.h"
#include "CameraSettingsFeature.h"
#include "DoorFeature.h"
#include "EagleEyeFeature.h"
#include "MediaFeature.h"
#include "SteeringFeature.h"
#include "TalkFeature.h"
#include "ThermometryFeature.h"

std::vector<std::unique_ptr<PaneFeature>> makeFeatures(LivePane& pane)
{
    std::vector<std::unique_ptr<PaneFeature>> features;
    features.push_back(std::make_unique<MediaFeature>(pane));
    auto steering = std::make_unique<SteeringFeature>(pane);
    // Taken before the steering feature moves into the list. The move passes on only the pointer,
    // so the reference stays good as long as that feature lives.
    COnScreenPtzController& modes = steering->Modes();
    // Who comes first gets the mouse first.
    features.push_back(std::make_unique<EagleEyeFeature>(pane, modes));
    features.push_back(std::move(steering));
    features.push_back(std::make_unique<ThermometryFeature>(pane, modes));
    features.push_back(std::make_unique<AnalysisFeature>(pane));
    features.push_back(std::make_unique<CameraSettingsFeature>(pane));
    features.push_back(std::make_unique<DoorFeature>(pane));
    features.push_back(std::make_unique<TalkFeature>(pane));
    features.push_back(std::make_unique<AlarmOutputFeature>(pane));
    return features;
}
