#pragma once

#include "Speaker.h"

namespace Salvik
{

/** Where the user's voice comes in. Once it is deleted, nothing is heard any more. */
class VoiceInput
{
public:
    virtual ~VoiceInput() = default;
};

/** Called on the input's thread. */
using VoiceHearer = std::function<void(const Sorvik::Samples&)>;
using VoiceInputOpener = std::function<std::unique_ptr<VoiceInput>(VoiceHearer)>;

/** Takes other inputs than the computer's microphone from now on; null takes it again. Call it while nobody talks. */
void setVoiceInputs(VoiceInputOpener opener);
/** On a computer without a microphone, whatever openTalkSpeaker plays comes in. */
std::unique_ptr<VoiceInput> openVoiceInput(VoiceHearer hear);

/** The speaker of a talk; on a computer without one the talk runs all the same. */
std::unique_ptr<Speaker> openTalkSpeaker();

} // namespace Salvik
