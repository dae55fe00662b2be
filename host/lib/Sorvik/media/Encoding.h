#pragma once

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVStream;

namespace Sorvik
{

/** Encodes a frame, or with null what the encoder still holds, and writes what comes out. */
bool encode(AVFormatContext& file, const AVStream& stream, AVCodecContext& encoder, const AVFrame* frame);

} // namespace Sorvik
