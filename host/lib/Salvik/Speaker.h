#pragma once

#include "../Sorvik/media/Samples.h"

#include <functional>
#include <memory>

class QAudioFormat;

namespace Salvik
{

/** How samples are laid out for sound devices. */
QAudioFormat sampleFormat();

/** Where the sound of a preview comes out. It falls silent when it is deleted. */
class Speaker
{
public:
    virtual ~Speaker() = default;
    /** Called on the stream's thread: takes the samples and returns at once. */
    virtual void play(const Sorvik::Samples& samples) = 0;
};

/** Null when no speaker works. */
using SpeakerOpener = std::function<std::unique_ptr<Speaker>()>;

/** Takes other speakers than the computer's own from now on; null takes these again. GUI thread only. */
void setSpeakers(SpeakerOpener opener);
std::unique_ptr<Speaker> openSpeaker();

} // namespace Salvik
