#pragma once

#include <string>

/** Where the client wants its files. */
namespace Salvik::settings
{

std::string pictureFolder();
std::string recordFolder();

} // namespace Salvik::settings
