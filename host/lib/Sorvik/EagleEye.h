#pragma once

#include <Sorvik/EagleEyeCtrl.h>

#include <QRectF>

namespace Sorvik
{

/** Names a player in callbacks and calls; no two have the same. */
int newPort();

/** What a player is to show of its pictures, in their fractions: a region, within the panoramic view where
 * that is on. Empty for the whole picture. Callable from any thread. */
QRectF panoramicPart(int port, const QRectF& region);

/** The view where it stops when it is turned or zoomed too far. */
EagleEyeTransform withinPicture(const EagleEyeTransform& view);

} // namespace Sorvik
