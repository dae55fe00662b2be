#pragma once

#include <Keel/Error.h>

#include <QRectF>

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace world
{

/** Something that a camera's own analysis marks in its picture. */
struct Finding
{
    enum Kind
    {
        ShieldedArea,
        ExhaustGas,
        FireRegion,
        HottestRegion,
        FireTarget,
        SmartRule
    };

    Kind kind;
    /** In fractions of the picture. */
    QRectF place;
};

/** All that a player must know of a camera to show its video: asked for again with each frame. */
struct VideoFeed
{
    std::string cameraId;
    std::string name;
    /** A file or stream address; empty for the drawn street. */
    std::string address;
    bool isFromWeb() const { return address.find("://") != std::string::npos; }

    /** Why there is no picture; 0-0 while there is one. */
    Keel::Error::ErrorCode failure;
    /** The key that the camera encrypts its video with, and the one that the client holds. */
    std::string requiredKey;
    std::string givenKey;
    /** How often the client was given one. */
    int keysGiven = 0;

    /** Degrees; a zoom of 1 is the whole view. */
    float pan = 0;
    float tilt = 0;
    float zoom = 1;

    /** The stream that the client has chosen for the camera: 0 main stream, 1 sub-stream, 2 third stream. */
    int streamType = 0;
    int width = 1920;
    int height = 1080;
    int frameRate = 25;

    std::vector<Finding> findings;
};

/** Called on the players' threads. Nothing means that there is no such camera. */
using FeedLookup = std::function<std::optional<VideoFeed>(const std::string& cameraId)>;

/** The site tells where its cameras' video comes from. Until it does, each id has a drawn street of its own. */
void setFeedLookup(FeedLookup lookup);
std::optional<VideoFeed> feedOf(const std::string& cameraId);

} // namespace world
