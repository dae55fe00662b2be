#pragma once

#include "../Sorvik/media/PictureFile.h"

namespace Salvik
{

/** Saves a picture under a name that nobody uses yet. Returns its path; empty when that fails, with the reason in
 *  Keel::Error. */
std::string savePicture(const QImage& picture, const std::string& folder, const std::string& name,
                        Sorvik::SnapshotType type = Sorvik::SnapshotType::Jpeg);

} // namespace Salvik
