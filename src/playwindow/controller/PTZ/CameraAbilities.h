#pragma once

#include <Morvant/PTZAbilities.h>

#include <optional>
#include <vector>

namespace VexaPlayWindow
{

struct PTZBinding;

/** What a camera's head can do. Empty records stand for a camera that knows nothing of the kind. */
struct CameraAbilities
{
    Morvant::Track track;
    Morvant::Preset preset;
    Morvant::Patrol patrol;
    Morvant::Pattern pattern;
    Morvant::OptElement<std::string> removeWiper;
};

struct AbilityAnswer
{
    struct Failure
    {
        /** The text for the user. */
        const char* what;
        std::uint32_t error;
    };

    CameraAbilities abilities;
    /** False when the device couldn't be reached or gave no answer about its head. */
    bool isKnown = false;
    std::vector<Failure> failures;
};

/** What the client's cache has of a camera; true when that is everything. */
bool ReadCachedAbilities(const PTZBinding& binding, CameraAbilities& abilities);

/** Asks the device for what the cache lacks, or for everything, and keeps each answer there. Takes as long as the
 *  device does. One that can't be reached isn't asked. */
AbilityAnswer AskForAbilities(const PTZBinding& binding, bool useCache);

/** Whether the device watches wide and steers a second lens. Nothing when it gave no answer. */
std::optional<bool> AskForEagleEye(const PTZBinding& binding);

} // namespace VexaPlayWindow
