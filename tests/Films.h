#pragma once

#include "host/lib/Sorvik/media/VideoWriter.h"

#include <QImage>
#include <QPainter>
#include <gtest/gtest.h>

#include <cstdio>
#include <functional>

extern "C" {
#include <libavformat/avformat.h>
}

/** A picture of a film, drawn on black. */
inline Sorvik::Frame drawFrame(const QSize& size, const std::function<void(QPainter&)>& draw)
{
    auto frame = Sorvik::makeFrame();
    frame->width = size.width();
    frame->height = size.height();
    frame->format = AV_PIX_FMT_BGR0;
    av_frame_get_buffer(frame.get(), 0);
    QImage image(frame->data[0], size.width(), size.height(), frame->linesize[0], QImage::Format_RGB32);
    image.fill(Qt::black);
    QPainter painter(&image);
    draw(painter);
    return frame;
}

/** In milliseconds, at 25 pictures a second or with another step. */
inline std::vector<int> regularTimes(int pictures, int step = 40)
{
    std::vector<int> times;
    for (int i = 0; i < pictures; ++i) times.push_back(i * step);
    return times;
}

/** A film that stands still: its left half is red and its right half blue, with a picture at each of the times. Its
 *  sound, if it has any, is a hum. */
inline std::string makeFilm(const QString& folder, const std::vector<int>& times,
                            const QSize& size = {320, 180}, bool withSound = false)
{
    const int middle = size.width() / 2;
    const auto picture = drawFrame(size, [&](QPainter& painter) {
        painter.fillRect(0, 0, middle, size.height(), Qt::red);
        painter.fillRect(middle, 0, middle, size.height(), Qt::blue);
    });
    const auto path = (folder + "/film.mp4").toStdString();
    const auto writer = Sorvik::VideoWriter::create(path, size, 0, withSound);
    const Sorvik::Samples hum(withSound ? Sorvik::sampleRate / 25 : 0, 4000);
    for (const int time : times) writer->addWhole(picture, time, hum);
    EXPECT_TRUE(writer->finish());
    return path;
}

/** Copies a film to an address, which may be a file. Each packet can be changed and made to wait before it goes. */
inline void copyFilm(const std::string& film, const std::string& address, const char* format,
                     const std::function<void(AVPacket&, AVRational timeBase)>& prepare = {},
                     const char* movieFlags = "")
{
    AVFormatContext* from = nullptr;
    AVFormatContext* to = nullptr;
    ASSERT_EQ(avformat_open_input(&from, film.c_str(), nullptr, nullptr), 0);
    ASSERT_GE(avformat_find_stream_info(from, nullptr), 0);
    ASSERT_GE(avformat_alloc_output_context2(&to, nullptr, format, address.c_str()), 0);
    for (unsigned i = 0; i < from->nb_streams; ++i) {
        AVStream* const stream = avformat_new_stream(to, nullptr);
        avcodec_parameters_copy(stream->codecpar, from->streams[i]->codecpar);
        stream->codecpar->codec_tag = 0;
        stream->time_base = from->streams[i]->time_base;
    }
    av_dict_copy(&to->metadata, from->metadata, 0);
    to->flags |= AVFMT_FLAG_FLUSH_PACKETS;
    AVDictionary* options = nullptr;
    av_dict_set(&options, "movflags", movieFlags, 0);
    ASSERT_GE(avio_open(&to->pb, address.c_str(), AVIO_FLAG_WRITE), 0);
    ASSERT_GE(avformat_write_header(to, &options), 0);
    av_dict_free(&options);
    AVPacket* packet = av_packet_alloc();
    while (av_read_frame(from, packet) == 0) {
        const int index = packet->stream_index;
        if (prepare) prepare(*packet, from->streams[index]->time_base);
        av_packet_rescale_ts(packet, from->streams[index]->time_base, to->streams[index]->time_base);
        EXPECT_EQ(av_interleaved_write_frame(to, packet), 0);
    }
    av_packet_free(&packet);
    EXPECT_EQ(av_write_trailer(to), 0);
    avio_closep(&to->pb);
    avformat_free_context(to);
    avformat_close_input(&from);
}

/** Rewrites an MP4 film with its index before the pictures, as cameras and web servers offer them. Cut short, such a
 *  film still opens and tells its whole length. */
inline void putIndexFirst(const std::string& path)
{
    const std::string target = path + ".new";
    copyFilm(path, target, "mp4", {}, "faststart");
    EXPECT_EQ(std::rename(target.c_str(), path.c_str()), 0);
}
