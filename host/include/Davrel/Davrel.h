#pragma once

#include <Salvik/Salvik.h>

namespace Davrel
{

using Salvik::SHAEncrypt;

} // namespace Davrel
