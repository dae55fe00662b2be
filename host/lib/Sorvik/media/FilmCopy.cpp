/*
 * Copies stored pictures into a new MP4 file without decoding them, beside an optional sound track
 * that SoundWriter encodes. create() sets up the tracks before it opens the file, and the add()
 * methods then place packets on the film's own clock, in milliseconds from its start. A failed
 * write is remembered in a flag, so that finish() can't succeed after it. finish() comes last,
 * because it writes the trailer and closes the file.
 */
#include "FilmCopy.h"

#include "Encoding.h"

#include <QDateTime>
#include <algorithm>
#include <cstring>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{

std::unique_ptr<FilmCopy> FilmCopy::create(const std::string& path, const AVStream* pictures,
                                           std::int64_t start, bool withSound, bool live)
{
    std::unique_ptr<FilmCopy> copy(new FilmCopy);
    auto& container = copy->container;
    if (avformat_alloc_output_context2(&container, nullptr, "mp4", path.c_str()) < 0) return nullptr;
    if (pictures) {
        copy->stream = avformat_new_stream(container, nullptr);
        if (!copy->stream || avcodec_parameters_copy(copy->stream->codecpar, pictures->codecpar) < 0)
            return nullptr;
        // The tag belongs to the source's container. Zero lets the muxer choose one that fits MP4.
        copy->stream->codecpar->codec_tag = 0;
        // Only a wish: the muxer may choose another unit with the header, so add() converts to
        // whatever stands here then.
        copy->stream->time_base = {1, 1000};
        copy->stream->avg_frame_rate = pictures->avg_frame_rate;
    }
    if (withSound && !(copy->sound = SoundWriter::create(*container))) return nullptr;
    const auto began =
        QDateTime::fromMSecsSinceEpoch(start, Qt::UTC).toString(Qt::ISODateWithMs).toStdString();
    av_dict_set(&container->metadata, "creation_time", began.c_str(), 0);
    const bool opened = live ? openRecording(*container, path) : openFile(*container, path);
    return opened ? std::move(copy) : nullptr;
}

FilmCopy::~FilmCopy()
{
    // The writer refers to the container, so it goes first.
    sound.reset();
    if (container) avio_closep(&container->pb);
    avformat_free_context(container);
}

bool FilmCopy::takes(const AVStream& pictures) const
{
    // The track has one description for all its pictures, so codec, size and decoder setup must
    // match exactly.
    const auto& ours = *stream->codecpar;
    const auto& theirs = *pictures.codecpar;
    return ours.codec_id == theirs.codec_id && ours.width == theirs.width && ours.height == theirs.height &&
           ours.extradata_size == theirs.extradata_size &&
           std::memcmp(ours.extradata, theirs.extradata, std::size_t(ours.extradata_size)) == 0;
}

bool FilmCopy::add(AVPacket& picture, const AVStream& from, std::int64_t time)
{
    const auto delay = picture.dts == AV_NOPTS_VALUE || picture.pts == AV_NOPTS_VALUE
                           ? 0
                           : av_rescale_q(picture.pts - picture.dts, from.time_base, stream->time_base);
    const AVRational milliseconds{1, 1000};
    picture.duration = av_rescale_q(picture.duration, from.time_base, stream->time_base);
    const auto shown = av_rescale_q(time, milliseconds, stream->time_base);
    // Decoding times must rise: with last at 40, a picture shown at 40 without delay gets 41 for
    // both times. As last begins at -1, none falls below 0.
    picture.dts = last = std::max(last + 1, shown - delay);
    picture.pts = std::max(shown, picture.dts);
    picture.stream_index = stream->index;
    picture.pos = -1;
    return note(av_interleaved_write_frame(container, &picture) >= 0);
}

bool FilmCopy::add(const Samples& samples, std::int64_t end)
{
    return note(!sound || sound->add(samples, end));
}

bool FilmCopy::note(bool written)
{
    good = good && written;
    if (!good) refuseFile(container->pb->error);
    return good;
}

bool FilmCopy::finish()
{
    // The encoder still holds sound, which must be written before the trailer.
    if (sound && !sound->finish()) good = false;
    if (av_write_trailer(container) < 0) good = false;
    // Also tells what couldn't be written before.
    const int closed = avio_closep(&container->pb);
    return (good && closed >= 0) || refuseFile(closed);
}

} // namespace Sorvik
