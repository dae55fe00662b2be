#include "Picture.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void PictureRect::fields(Fields& f) { f("x", x)("y", y)("width", width)("height", height); }

bool PictureRect::operator==(const PictureRect& other) const
{
    return x == other.x && y == other.y && width == other.width && height == other.height;
}

void AlarmRegionPoint::fields(Fields& f) { f("x", x)("y", y); }

void AlarmPictureInfo::fields(Fields& f)
{
    f("guid", guid)("url", url)("hasFace", hasFace)("PictureRectList", PictureRectList);
}

} // namespace protocol
