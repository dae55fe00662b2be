#pragma once

namespace VexaPlayWindow
{

const char* GetPlayWindowVersion();

} // namespace VexaPlayWindow
