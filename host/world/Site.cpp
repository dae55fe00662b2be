/*
 * Turns the JSON of a site file into areas with their cameras, doors and microphones. readSite()
 * parses the text and hands each area to readArea(), which calls readCamera() for its cameras; the
 * Reader fills fields by key and leaves defaults where the file says nothing. Ids are checked area
 * by area, and the first failure drops the whole result. Doors are linked to cameras in a second
 * pass, once all areas are known.
 */
#include "Site.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

#include <set>

namespace world
{
namespace
{

/** Takes over the value of a key, or leaves the member at its default when the key is absent. */
class Reader
{
public:
    explicit Reader(const QJsonObject& object) : object(object) {}

    // The value already held is the fallback, so whatever the caller sets beforehand survives an
    // absent key or a value of another type. Returning the reader itself allows one call to be
    // chained to the next.
    const Reader& operator()(const char* key, std::string& value) const
    {
        value = object.value(QLatin1String(key)).toString(QString::fromStdString(value)).toStdString();
        return *this;
    }
    const Reader& operator()(const char* key, std::int32_t& value) const
    {
        // A number with a fraction counts as no integer and leaves the value as it was.
        value = object.value(QLatin1String(key)).toInt(value);
        return *this;
    }
    const Reader& operator()(const char* key, double& value) const
    {
        value = object.value(QLatin1String(key)).toDouble(value);
        return *this;
    }
    const Reader& operator()(const char* key, bool& value) const
    {
        value = object.value(QLatin1String(key)).toBool(value);
        return *this;
    }
    const Reader& operator()(const char* key, std::vector<int>& values) const
    {
        // Appends to what the vector holds, so a list in the file adds to a default instead of
        // replacing it. An item that is no number becomes 0.
        for (const QJsonValue item : object.value(QLatin1String(key)).toArray())
            values.push_back(item.toInt());
        return *this;
    }
    const Reader& operator()(const char* key, std::vector<std::string>& values) const
    {
        for (const QJsonValue item : object.value(QLatin1String(key)).toArray())
            values.push_back(item.toString().toStdString());
        return *this;
    }
    // An absent key gives a reader on an empty object, so a nested group may be missing and its
    // fields keep their defaults.
    Reader operator[](const char* key) const { return Reader(object.value(QLatin1String(key)).toObject()); }

private:
    QJsonObject object;
};

void readDevice(const Reader& json, vexacore::CameraDeviceData& device)
{
    json("name", device.strDeviceName)("category", device.iDeviceCategory)("type", device.iDeviceType);
    json("serial", device.strSerialNo)("typeNumber", device.iDeviceTypeNumber)("typeCode",
                                                                               device.iDeviceTypeCode);
    json("user", device.strUserName)("version", device.strVersion)("accessType", device.iAccessType);
    json("ipTalkChannel", device.iFirstIpTalkChannel)("audioChannels", device.iAudioChannelCount);
    json("storedStreamKey", device.strStreamKey)("address", device.strAddress);
    json("playbackKind", device.iPlaybackKind);
}

// Splits one group of the file: some keys go to the camera's settings, the others to the device's
// ability. Both are passed to the Camera together.
void readAbility(const Reader& json, CameraSettings& camera, DeviceAbility& device)
{
    json("manualThermometry", camera.ability.bManualThermometry)("alarmCancel", camera.ability.bAlarmCancel);
    json("eagleEye", camera.ability.bEagleEye);
    json("audibleWarning", camera.ability.bAudibleWarning)("warningLight", camera.ability.bWarningLight);
    json("tracking", device.tracking)("streamKey", device.streamKey)("audioInputs", device.audioInputs);
    json("presetNamesAtOnce", device.ptz.struPreset.bPresetNamesAtOnce)("patrolList", device.patrolList);
    json("locks", device.locks)("doorCommands", device.doorCommands);

    RecordingAbility& recording = device.recording;
    json["recording"]("tags", recording.tags)("transcoding", recording.transcoding);
    json["recording"]("motionSearch", recording.motionSearch)("privacy", recording.privacy);
    json["recording"]("privacyRight", recording.privacyRight);
    json["recording"]("lineCrossingSearch", recording.lineCrossingSearch);
    json["recording"]("intrusionSearch", recording.intrusionSearch);
    json["recording"]("fisheye", recording.fisheye)("inputTypes", recording.inputTypes);
}

std::vector<Finding> readFindings(const QJsonObject& json)
{
    // The result follows the order of this table, not of the file, and holds at most one finding
    // of each kind.
    constexpr std::pair<const char*, Finding::Kind> kinds[] = {
        {"shieldedArea", Finding::ShieldedArea}, {"exhaustGas", Finding::ExhaustGas},
        {"fireRegion", Finding::FireRegion},     {"hottestRegion", Finding::HottestRegion},
        {"fireTarget", Finding::FireTarget},     {"smartRule", Finding::SmartRule},
    };
    std::vector<Finding> findings;
    for (const auto& [key, kind] : kinds) {
        const QJsonArray place = json.value(QLatin1String(key)).toArray();
        // Only a list of exactly four values counts; an absent key reads as an empty list and is
        // passed over.
        if (place.size() == 4)
            findings.push_back(
                {kind, {place[0].toDouble(), place[1].toDouble(), place[2].toDouble(), place[3].toDouble()}});
    }
    return findings;
}

std::shared_ptr<Camera> readCamera(const QJsonObject& object, const Area& area)
{
    const Reader json(object);
    CameraSettings camera;
    DeviceAbility ability;
    camera.areaId = area.id;
    camera.areaName = area.name;
    // Defaults that the file may override: readDevice() and the channelType key below write to
    // these same fields.
    camera.device.iAccessType = vexacore::CameraDeviceData::Direct;
    camera.channel.iChannelType = vexacore::CameraChannelData::Ip;
    json["device"]("address", camera.address);
    json("id", camera.id)("name", camera.name)("code", camera.code)("channel", camera.channelNo);
    json("online", camera.online)("enabled", camera.enabled)("source", camera.source);
    json["ptz"]("pan", camera.ptz.pan)("tilt", camera.ptz.tilt)("zoom", camera.ptz.zoom);
    json("channelType", camera.channel.iChannelType);
    json["stream"]("type", camera.stream.iStreamType)("fallback", camera.stream.iFallbackStreamType);
    json["stream"]("automatic", camera.stream.bAutoChangeStreamType)("kind", camera.stream.iStreamKind);
    json["door"]("id", camera.door.strDoorId);
    readDevice(json["device"], camera.device);
    readAbility(json["ability"], camera, ability);
    camera.findings = readFindings(object.value(QLatin1String("findings")).toObject());

    // Has to come after the reading, since the substitutes are built from fields just read. A
    // camera with id "7" and no serial gets "SN-7".
    if (camera.code.empty()) camera.code = camera.id;
    if (camera.device.strDeviceName.empty()) camera.device.strDeviceName = camera.name;
    if (camera.device.strSerialNo.empty()) camera.device.strSerialNo = "SN-" + camera.id;
    camera.channel.iDeviceChannelNo = camera.channelNo;
    return std::make_shared<Camera>(camera, ability);
}

Area readArea(const QJsonObject& object)
{
    Area area;
    // Comes first, because cameras and microphones copy the area's id and name.
    Reader{object}("id", area.id)("name", area.name);
    for (const QJsonValue value : object.value(QLatin1String("doors")).toArray()) {
        Door& door = area.doors.emplace_back();
        Reader(value.toObject())("id", door.id)("name", door.name)("guid", door.guid)(
            "device", door.deviceId)("online", door.online);
    }
    for (const QJsonValue value : object.value(QLatin1String("microphones")).toArray()) {
        AudioInput& microphone = *area.microphones.emplace_back(std::make_shared<AudioInput>());
        microphone.areaId = area.id;
        microphone.areaName = area.name;
        Reader(value.toObject())("id", microphone.id)("name", microphone.name)("camera", microphone.camera);
    }
    for (const QJsonValue value : object.value(QLatin1String("cameras")).toArray())
        area.cameras.push_back(readCamera(value.toObject(), area));
    return area;
}

void linkDoor(Camera& camera, const std::vector<Area>& areas)
{
    const std::string wanted = camera.settings().door.strDoorId;
    vexacore::LinkageDoorInfo link;
    // The search covers all areas, so a camera may use a door of another one. Without a match the
    // link stays empty and is set all the same.
    for (const Area& area : areas)
        for (const Door& door : area.doors)
            if (door.id == wanted) link = linkTo(door, area);
    camera.SetLinkageDoorInfo(link);
}

} // namespace

vexacore::LinkageDoorInfo linkTo(const Door& door, const Area& area)
{
    // Goes by position, so a change to the order of fields in LinkageDoorInfo must be followed
    // here.
    return {area.id, area.name, door.id, {}, door.deviceId, door.name, door.guid, {}, {}, {}};
}

// On success the error is left as it was, so clear it before the call if it is to tell the
// outcome.
std::vector<Area> readSite(const QByteArray& json, QString& error)
{
    QJsonParseError parsing;
    const QJsonObject root = QJsonDocument::fromJson(json, &parsing).object();
    if (parsing.error != QJsonParseError::NoError) {
        error = QStringLiteral("%1 at byte %2").arg(parsing.errorString()).arg(parsing.offset);
        return {};
    }

    // A root that is no object reads as an empty one and ends in this error too.
    const QJsonArray listed = root.value(QLatin1String("areas")).toArray();
    if (listed.isEmpty()) {
        error = QStringLiteral("it has no \"areas\"");
        return {};
    }

    std::vector<Area> areas;
    std::set<std::string> ids;
    for (const QJsonValue areaValue : listed) {
        Area area = readArea(areaValue.toObject());
        // Areas and cameras share one set, so a camera can't have the id of an area either. An
        // entry that is no object has an empty id and fails here as well.
        bool unique = !area.id.empty() && ids.insert(area.id).second;
        for (const auto& camera : area.cameras)
            unique = unique && !camera->GetElementID().empty() && ids.insert(camera->GetElementID()).second;
        if (!unique) {
            error = QStringLiteral("area \"%1\" has an id that is missing or used twice")
                        .arg(QString::fromStdString(area.name));
            return {};
        }
        areas.push_back(std::move(area));
    }
    // Needs the finished list, as a camera may name a door of an area that comes later in the
    // file.
    for (const Area& area : areas)
        for (const auto& camera : area.cameras) linkDoor(*camera, areas);
    return areas;
}

} // namespace world
