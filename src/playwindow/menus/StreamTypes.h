#pragma once

#include <algorithm>
#include <span>

/** The streams of a camera, each with its places in the client. Texts are translation keys. */
struct StreamType
{
    /** The camera's own number of the stream. */
    int stream;
    /** The entry of the stream menu. */
    int menuItem;
    const char* menuText;
    /** What a window's title calls it. */
    const char* titleText;

    static constexpr int automaticItem = 15;

    static std::span<const StreamType> all()
    {
        static constexpr StreamType types[] = {
            {0, 5, "Vexa-Core_Client.3f0fe9311dfe46ff9ea7f16dab6eef2a.name",
             "Vexa-Core_Client.3f0fe9311dfe46ff9ea7f16dab6eef2a.name"},
            {1, 6, "Sub-stream", "Sub-stream"},
            {2, 7, "ThirdStream", "ThirdStream"},
            {3, 8, "VirtualStream", "FourthStream"},
            {4, 9, "FifthStream", "FifthStream"},
            {5, 10, "SixthStream", "SixthStream"},
            // Cameras number no stream 6.
            {7, 11, "SeventhStream", "SeventhStream"},
            {8, 12, "EighthStream", "EighthStream"},
            {9, 13, "NinthStream", "NinthStream"},
            {10, 14, "TenthStream", "TenthStream"},
        };
        return types;
    }
    /** Null for a number that stands for no stream. */
    static const StreamType* ofStream(int stream) { return find(stream, &StreamType::stream); }
    static const StreamType* ofMenuItem(int item) { return find(item, &StreamType::menuItem); }

private:
    static const StreamType* find(int number, int StreamType::*member)
    {
        const auto found = std::ranges::find(all(), number, member);
        return found == all().end() ? nullptr : &*found;
    }
};
