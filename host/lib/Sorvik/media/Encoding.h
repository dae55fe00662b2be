#pragma once

#include <string>

struct AVCodecContext;
struct AVDictionary;
struct AVFormatContext;
struct AVFrame;
struct AVStream;

namespace Sorvik
{

/** Encodes a frame, or with null what the encoder still holds, and writes what comes out. */
bool encode(AVFormatContext& file, const AVStream& stream, AVCodecContext& encoder, const AVFrame* frame);
/** Creates a file and writes its header. False with the reason in Keel::Error. */
bool openFile(AVFormatContext& file, const std::string& path, AVDictionary** options = nullptr);
/** Leaves in Keel::Error why the library couldn't write a file, which its result tells. Returns false. */
bool refuseFile(int result);

/** Waits until the drive holds a finished file: before that, a power cut could take it although the original has gone
 *  already. False with the reason in Keel::Error. */
bool keepThroughPowerCut(const std::string& path);

/** Opens an MP4 file that may be cut short at any time: it can then be played but for its last second or two. */
bool openRecording(AVFormatContext& file, const std::string& path);

} // namespace Sorvik
