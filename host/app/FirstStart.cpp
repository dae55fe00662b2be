#include "FirstStart.h"

#include "host/world/World.h"

#include <Cavrel/ClientConfigManager.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QStringList>

namespace
{

constexpr int displayMode = 1;
/** The cameras of the panes, parted by a comma; a pane that the user left empty has none. */
constexpr int camerasOnShow = 9;

/** A camera of each of the first areas. */
QStringList firstCameras()
{
    QStringList ids;
    for (const world::Area& area : world::World::instance().areas()) {
        const auto camera = std::ranges::find_if(area.cameras, &world::Camera::IsOnline);
        if (camera != area.cameras.end()) ids << QString::fromStdString((*camera)->GetElementID());
    }
    return ids;
}

/** Puts the first cameras in the place of stored ones when the site, being another one now, knows none of them. */
void replaceForeignCameras(cavrel::CClientConfigManager& configuration)
{
    QStringList shown = QString::fromStdString(configuration.GetClientConfig(camerasOnShow)).split(',');
    const auto isKnown = [](const QString& id) {
        return world::World::instance().camera(id.toStdString()) != nullptr;
    };
    if (std::ranges::any_of(shown, isKnown)) return;
    QStringList first = firstCameras();
    for (QString& id : shown)
        if (!id.isEmpty()) id = first.isEmpty() ? QString() : first.takeFirst();
    configuration.SaveConfigXml(camerasOnShow, shown.join(',').toStdString(), true);
}

} // namespace

void prepareFirstStart()
{
    auto& configuration = VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>::Instance();
    if (!configuration.GetClientConfig(displayMode).empty()) return replaceForeignCameras(configuration);

    // The panel's numbers for its settings. A card-content mask has a bit for each row of a card.
    const std::pair<int, std::string> settings[] = {
        {2, "true"}, // save pictures
        {4, "2"},    // list violations and incidents
        {5, std::to_string(1 << 0 | 1 << 1 | 1 << 2 | 1 << 11 | 1 << 19 | 1 << 18)}, // of a violation
        {6, std::to_string(1 << 0 | 1 << 1 | 1 << 2 | 1 << 3 | 1 << 5 | 1 << 6)},    // of an incident
        {7, std::to_string(1 << 0 | 1 << 2 | 1 << 3 | 1 << 6 | 1 << 8 | 1 << 11)},   // of road traffic
        {camerasOnShow, firstCameras().mid(0, 2).join(',').toStdString()},
        {displayMode, "2"},
    };
    for (const auto& [key, text] : settings) configuration.SaveConfigXml(key, text, key == displayMode);
}
