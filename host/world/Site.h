#pragma once

#include "AudioInput.h"
#include "Camera.h"

#include <QByteArray>
#include <QString>

namespace world
{

/** An access-control door of the site. */
struct Door
{
    std::string id;
    std::string name;
    std::string guid;
    std::string deviceId;
    bool online = true;
    /** The last command that it was given. */
    std::string state = "CLOSE";
};

struct Area
{
    std::string id;
    std::string name;
    std::vector<std::shared_ptr<Camera>> cameras;
    std::vector<Door> doors;
    std::vector<std::shared_ptr<AudioInput>> microphones = {};
};

/** What a camera keeps of the door that is linked to it. */
vexacore::LinkageDoorInfo linkTo(const Door& door, const Area& area);

/** The areas of a site file; on failure none, and the error tells what is wrong with it. */
std::vector<Area> readSite(const QByteArray& json, QString& error);

} // namespace world
