#pragma once

#include "host/world/Notifier.h"

#include <Salvik/PreviewObserver.h>

namespace Salvik
{

/** Tells a preview's observers what happens. */
using Notifier = world::Notifier<CPreviewObserver, &CPreviewObserver::UpdatePreviewState>;

} // namespace Salvik
