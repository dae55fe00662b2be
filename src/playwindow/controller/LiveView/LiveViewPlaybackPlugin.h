#pragma once

#include <cstdint>

/** The times between which a play window may replay what it shows, in seconds since 1970. Its owner implements it. */
class CLiveViewPlaybackPlugin
{
public:
    virtual ~CLiveViewPlaybackPlugin() = default;

    virtual std::int64_t begin() = 0;
    virtual std::int64_t end() = 0;
    /** The moment from which the user goes back. */
    virtual std::int64_t present() = 0;
};
