#include "PlayWindow.h"

namespace VexaPlayWindow
{

const char* GetPlayWindowVersion() { return "3.0.0.0"; }

} // namespace VexaPlayWindow
