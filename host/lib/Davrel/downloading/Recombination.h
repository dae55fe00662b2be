#pragma once

#include "Copier.h"

namespace Davrel
{

/** Gives finished videos the sound of another camera. A video that fails stays as it was. */
void recombine(DownloadRun& run, const std::vector<Order>& videos, const std::string& camera);

} // namespace Davrel
