#pragma once

#include <QObject>

#include <cstdint>

namespace VexaPlayWindow
{

/** Drives several playbacks together: what a window asks of whoever does that. */
class SyncPlayback : public QObject
{
public:
    using QObject::QObject;

    virtual bool IsSyncPlaying() const = 0;
    virtual void StopSyncPlayback() = 0;
    /** Seconds since 1970. */
    virtual void SetSyncPlaybackTime(std::uint32_t time) = 0;
};

} // namespace VexaPlayWindow
