/*
 * Keeps the panel's settings as texts in the client's configuration. load parses the texts into
 * the fields and remembers them; the save methods turn the fields back into text and write those
 * of their keys whose text differs from the remembered one. load has to come before the first
 * save, since without remembered texts the defaults would count as changes and be written.
 */
#include "TrafficSetupParam.h"

#include <Cavrel/ClientConfigManager.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QStringList>

#include <algorithm>
#include <map>

namespace Kavrix
{

namespace
{

// These numbers are the keys in the stored configuration, from 1 to 9 for CameraIds. Reordering
// them or inserting one in between would make existing settings be read as something else.
enum Key
{
    DisplayMode = 1,
    SavePicture,
    PicturePath,
    AlarmType,
    MaskIllegalEvidence,
    MaskTrafficIncident,
    MaskRoadTraffic,
    Geometry,
    CameraIds
};

cavrel::CClientConfigManager& configuration()
{
    return VexaGUIToolkit::CUiSingleton<cavrel::CClientConfigManager>::Instance();
}

QString text(Key key) { return QString::fromStdString(configuration().GetClientConfig(key)); }
// Text that is no number gives 0.
std::uint32_t number(Key key) { return text(key).toUInt(); }

// The stored form of each setting, which load must be able to parse. A rectangle at 10, 20 of size
// 800 by 600 becomes "10,20,800,600".
std::map<Key, QString> textsOf(const TrafficSetupParam& settings)
{
    const QRect& place = settings.geometry;
    return {
        {DisplayMode, QString::number(static_cast<std::uint32_t>(settings.displayMode))},
        {SavePicture, settings.savePicture ? QStringLiteral("true") : QStringLiteral("false")},
        {PicturePath, settings.picturePath},
        {AlarmType, QString::number(static_cast<std::uint32_t>(settings.alarmType))},
        {MaskIllegalEvidence, QString::number(settings.maskIllegalEvidence)},
        {MaskTrafficIncident, QString::number(settings.maskTrafficIncident)},
        {MaskRoadTraffic, QString::number(settings.maskRoadTraffic)},
        {Geometry,
         QStringLiteral("%1,%2,%3,%4").arg(place.x()).arg(place.y()).arg(place.width()).arg(place.height())},
        {CameraIds, QString::fromStdString(settings.cameraId1 + ',' + settings.cameraId2)}};
}

/** As this panel last read or wrote them. */
std::map<Key, QString> known;

/** What this panel hasn't changed stays as it is, because another one of the same user may have changed it. */
bool write(const TrafficSetupParam& settings, std::initializer_list<Key> keys)
{
    const auto texts = textsOf(settings);
    // Stops at the first key that can't be written. Those before it stay saved and remembered, so
    // another try passes over them.
    return std::all_of(keys.begin(), keys.end(), [&](Key key) {
        const QString& text = texts.at(key);
        if (known[key] == text) return true;
        if (!configuration().SaveConfigXml(key, text.toStdString(), true)) return false;
        // Remembered only after a successful write; a failed one thus still counts as changed.
        known[key] = text;
        return true;
    });
}

} // namespace

TrafficSetupParam& TrafficSetupParam::current()
{
    static TrafficSetupParam settings;
    return settings;
}

std::uint32_t TrafficSetupParam::mask(AlarmCategory category) const
{
    switch (category) {
    case IllegalEvidence:
        return maskIllegalEvidence;
    case TrafficIncident:
        return maskTrafficIncident;
    case RoadTraffic:
        return maskRoadTraffic;
    }
    // Reached if the number cast to a category is none of the three.
    return 0;
}

void TrafficSetupParam::setMask(AlarmCategory category, std::uint32_t mask)
{
    switch (category) {
    case IllegalEvidence:
        maskIllegalEvidence = mask;
        break;
    case TrafficIncident:
        maskTrafficIncident = mask;
        break;
    case RoadTraffic:
        maskRoadTraffic = mask;
        break;
    }
}

void TrafficSetupParam::load()
{
    // Anything but exactly "true", a missing text included, leaves saving off.
    savePicture = text(SavePicture) == "true";
    picturePath = text(PicturePath);
    displayMode = static_cast<int>(number(DisplayMode));
    alarmType = static_cast<int>(number(AlarmType));
    maskIllegalEvidence = number(MaskIllegalEvidence);
    maskTrafficIncident = number(MaskTrafficIncident);
    maskRoadTraffic = number(MaskRoadTraffic);

    const QStringList edges = text(Geometry).split(',');
    // Missing parts leave their side as it was: "10,20" moves the rectangle and keeps its size. An
    // empty text still splits into one empty part, which puts the left edge at 0.
    if (edges.size() > 0) geometry.moveLeft(edges[0].toInt());
    if (edges.size() > 1) geometry.moveTop(edges[1].toInt());
    if (edges.size() > 2) geometry.setWidth(edges[2].toInt());
    if (edges.size() > 3) geometry.setHeight(edges[3].toInt());

    // The comma separates the two ids, so an id can't contain one.
    const QStringList cameras = text(CameraIds).split(',');
    if (cameras.size() > 0) cameraId1 = cameras[0].toStdString();
    if (cameras.size() > 1) cameraId2 = cameras[1].toStdString();
    // Taken from the parsed fields, not from the raw texts, so a value stored in another spelling
    // doesn't count as a change by the user.
    known = textsOf(*this);
}

bool TrafficSetupParam::save() const
{
    // Geometry and camera ids are left out here; they have methods of their own.
    return write(*this, {SavePicture, PicturePath, DisplayMode, AlarmType, MaskIllegalEvidence,
                         MaskTrafficIncident, MaskRoadTraffic});
}

bool TrafficSetupParam::saveDisplayMode() const { return write(*this, {DisplayMode}); }

bool TrafficSetupParam::savePicturePath() const { return write(*this, {PicturePath}); }

bool TrafficSetupParam::saveGeometry() const { return write(*this, {Geometry}); }

/** Whoever closes last is whose cameras are back at the next start, also when it is still showing the same ones. */
bool TrafficSetupParam::saveCameraIds() const
{
    // With nothing remembered the comparison in write can't match, since the text holds at least
    // the comma, and so the ids are written even if unchanged.
    known.erase(CameraIds);
    return write(*this, {CameraIds});
}

} // namespace Kavrix
