#include "FirstStart.h"

#include "host/world/World.h"

#include <Cavrel/ClientConfigManager.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QStringList>

namespace
{

/** A camera of each of the first two areas, as the panel stores them. */
std::string firstCameras()
{
    QStringList ids;
    for (const world::Area& area : world::World::instance().areas()) {
        const auto camera = std::ranges::find_if(area.cameras, &world::Camera::IsOnline);
        if (camera != area.cameras.end()) ids << QString::fromStdString((*camera)->GetElementID());
    }
    return ids.mid(0, 2).join(',').toStdString();
}

} // namespace

void prepareFirstStart()
{
    auto& configuration = VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>::Instance();
    constexpr int displayMode = 1;
    if (!configuration.GetClientConfig(displayMode).empty()) return;

    // The panel's numbers for its settings. A card-content mask has a bit for each row of a card.
    const std::pair<int, std::string> settings[] = {
        {2, "true"}, // save pictures
        {4, "2"},    // list violations and incidents
        {5, std::to_string(1 << 0 | 1 << 1 | 1 << 2 | 1 << 11 | 1 << 19 | 1 << 18)}, // of a violation
        {6, std::to_string(1 << 0 | 1 << 1 | 1 << 2 | 1 << 3 | 1 << 5 | 1 << 6)},    // of an incident
        {7, std::to_string(1 << 0 | 1 << 2 | 1 << 3 | 1 << 6 | 1 << 8 | 1 << 11)},   // of road traffic
        {9, firstCameras()},
        {displayMode, "2"},
    };
    for (const auto& [key, text] : settings) configuration.SaveConfigXml(key, text, key == displayMode);
}
