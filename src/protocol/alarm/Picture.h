#pragma once

#include "protocol/framework/JSONStruct.h"

#include <memory>

namespace protocol
{

/** A rectangle that marks a target on a picture. */
struct PictureRect : IInboundData
{
    MESSAGE(PictureRect, "PictureRect")
    PictureRect(double x, double y, double width, double height) : x(x), y(y), width(width), height(height) {}

    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    bool operator==(const PictureRect& other) const;
    bool IsZero() const { return *this == PictureRect(); }
};

/** One vertex of an alarm region or of a target's outline. */
struct AlarmRegionPoint : IInboundData
{
    MESSAGE(AlarmRegionPoint, "AlarmRegionPoint")
    AlarmRegionPoint(double x, double y) : x(x), y(y) {}

    double x = 0;
    double y = 0;
};

/** The encoded bytes of a picture, as its file holds them. All copies of a picture share them. */
struct PicBinary
{
    std::string bytes;
};

/** One picture of an alarm. Its bytes travel beside the JSON form, not in it. */
struct AlarmPictureInfo : IInboundData
{
    MESSAGE(AlarmPictureInfo, "AlarmPictureInfo")

    std::string guid;
    std::string url;
    bool hasFace = false;
    std::vector<PictureRect> PictureRectList;
    std::shared_ptr<PicBinary> binary = std::make_shared<PicBinary>();
};

} // namespace protocol
