/*
 * Keeps for each port a view of a panoramic picture, made of two angles and a zoom, and works out
 * which part of the picture it shows. EagleEyeSetParam creates and removes views, EagleEyeRotate
 * moves them within their limits, and panoramicPart reads them. One mutex guards them all, so
 * players can ask from other threads.
 */
#include <Sorvik/EagleEyeCtrl.h>

#include "EagleEye.h"
#include "host/lib/Salvik/Errors.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <map>
#include <mutex>

namespace Sorvik
{
namespace
{

// The angles that span the whole picture: turning by 2 pi horizontally moves the view by a quarter
// of the width.
constexpr double alongPicture = 8 * M_PI;
constexpr double downPicture = 4 * M_PI;
// Shares of the picture: zoom 0 shows 0.5 of it, and each step more halves that down to the
// narrowest.
constexpr double widest = 0.5;
constexpr double narrowest = 0.05;

std::mutex mutex;
std::map<int, EagleEyeTransform> views;

/** How much of the picture's width and height is shown. */
double shareShown(float zoom) { return std::clamp(widest / std::exp2(zoom), narrowest, 1.0); }

QRectF partOf(const EagleEyeTransform& view)
{
    const double size = shareShown(view.zoom);
    // Positive angles move the view left and up. At zoom 0, a horizontal angle of pi gives 0.5 -
    // 0.125 - 0.25 = 0.125 as the left edge.
    const auto place = [size](double share) { return std::clamp(0.5 - share - size / 2, 0.0, 1 - size); };
    return {place(view.horizontal / alongPicture), place(view.vertical / downPicture), size, size};
}

} // namespace

int newPort()
{
    static std::atomic<int> next = 0;
    return next++;
}

EagleEyeTransform withinPicture(const EagleEyeTransform& view)
{
    // How far the centre can move either way: 0.25 at zoom 0, thus 2 pi horizontally and pi
    // vertically.
    const double room = (1 - shareShown(view.zoom)) / 2;
    const auto turn = [room](float angle, double whole) {
        return float(std::clamp(double(angle), -whole * room, whole * room));
    };
    return {turn(view.horizontal, alongPicture), turn(view.vertical, downPicture),
            std::clamp(view.zoom, float(std::log2(widest)), float(std::log2(widest / narrowest)))};
}

QRectF panoramicPart(int port, const QRectF& region)
{
    std::lock_guard lock(mutex);
    const auto view = views.find(port);
    if (view == views.end()) return region;
    const QRectF part = partOf(view->second);
    if (region.isEmpty()) return part;
    // The region lies within the part: with a part from 0.25 and 0.5 wide, a region at 0.5 begins
    // at 0.25 + 0.25 = 0.5.
    return {part.x() + region.x() * part.width(), part.y() + region.y() * part.height(),
            region.width() * part.width(), region.height() * part.height()};
}

CEagleEyeCtrl::~CEagleEyeCtrl() { EagleEyeSetParam(shown, false); }

bool CEagleEyeCtrl::EagleEyeSetParam(int port, bool on)
{
    if (port < 0) return Salvik::errors::refuse(Salvik::errors::notPlaying);
    std::lock_guard lock(mutex);
    // A control shows one view at a time, and a view switched on again starts from the middle.
    views.erase(shown);
    views.erase(port);
    if (on) views[port] = {};
    shown = on ? port : -1;
    return true;
}

bool CEagleEyeCtrl::EagleEyeRotate(int port, const EagleEyeTransform& movement)
{
    std::lock_guard lock(mutex);
    const auto view = views.find(port);
    if (view == views.end()) return Salvik::errors::refuse(Salvik::errors::notPlaying);
    const EagleEyeTransform before = view->second;
    // The limited view is what gets stored, so turning back takes effect at once, however far the
    // user went past the edge.
    view->second = withinPicture({before.horizontal + movement.horizontal,
                                  before.vertical + movement.vertical, before.zoom + movement.zoom});
    return true;
}

} // namespace Sorvik
