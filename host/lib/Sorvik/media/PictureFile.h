#pragma once

#include <Sorvik/PlayLocalFile.h>

namespace Sorvik
{

/** Writes a picture into a file that takes the path, or what stands there already, only when it is whole. False with
 *  the reason in Keel::Error. */
bool savePicture(const QImage& picture, const std::string& path, SnapshotType type = SnapshotType::Jpeg);

} // namespace Sorvik
