/*
 * Finds when a wanted vehicle was before a camera by looking at the street's traffic once for each
 * second of a span. A vehicle counts when it lies in front of the resting lens, nearer than 60
 * metres, and its kind or plate equals the target regardless of case. Cancelling ends the search
 * and returns what was found until then.
 */
#include "Sightings.h"

#include "host/world/scene/StreetScene.h"

#include <algorithm>

namespace world
{
namespace
{

/** In the order of VehicleKind. */
constexpr const char* kindNames[] = {"saloon", "hatchback", "van", "truck", "bus"};
/** Beyond this a camera can't tell what it sees. */
constexpr float farthest = 60;

bool matches(const Vehicle& vehicle, const QString& target)
{
    const QLatin1String kind(kindNames[std::size_t(vehicle.kind)]);
    return target.compare(kind, Qt::CaseInsensitive) == 0 ||
           target.compare(vehicle.plate, Qt::CaseInsensitive) == 0;
}

} // namespace

std::vector<Span> sightings(const std::string& camera, const std::string& target, const Span& seconds,
                            const std::atomic<bool>& cancelled)
{
    const StreetScene scene(camera);
    const Lens lens = scene.street().lens({});
    const QString wanted = QString::fromStdString(target);
    std::vector<Span> found;
    for (std::int64_t second = seconds.begin; second < seconds.end && !cancelled; ++second) {
        const bool seen = std::ranges::any_of(scene.traffic(second * 1000), [&](const Vehicle& vehicle) {
            const float depth = lens.depth(vehicle.foot);
            return depth > 0 && depth < farthest && matches(vehicle, wanted);
        });
        if (!seen) continue;
        // Neighbouring seconds grow one span, whose end is exclusive: hits at 5, 6 and 9 give 5 to
        // 7 and 9 to 10.
        if (!found.empty() && found.back().end == second)
            ++found.back().end;
        else
            found.push_back({second, second + 1});
    }
    return found;
}

} // namespace world
