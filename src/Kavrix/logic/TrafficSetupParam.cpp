#include "TrafficSetupParam.h"

#include <Cavrel/ClientConfigManager.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QStringList>

namespace Kavrix
{

namespace
{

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
std::uint32_t number(Key key) { return text(key).toUInt(); }

bool write(Key key, const QString& value)
{
    return configuration().SaveConfigXml(key, value.toStdString(), true);
}
bool write(Key key, std::uint32_t value) { return write(key, QString::number(value)); }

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
    savePicture = text(SavePicture) == "true";
    picturePath = text(PicturePath);
    displayMode = static_cast<int>(number(DisplayMode));
    alarmType = static_cast<int>(number(AlarmType));
    maskIllegalEvidence = number(MaskIllegalEvidence);
    maskTrafficIncident = number(MaskTrafficIncident);
    maskRoadTraffic = number(MaskRoadTraffic);

    const QStringList edges = text(Geometry).split(',');
    if (edges.size() > 0) geometry.moveLeft(edges[0].toInt());
    if (edges.size() > 1) geometry.moveTop(edges[1].toInt());
    if (edges.size() > 2) geometry.setWidth(edges[2].toInt());
    if (edges.size() > 3) geometry.setHeight(edges[3].toInt());

    const QStringList cameras = text(CameraIds).split(',');
    if (cameras.size() > 0) cameraId1 = cameras[0].toStdString();
    if (cameras.size() > 1) cameraId2 = cameras[1].toStdString();
}

bool TrafficSetupParam::save() const
{
    return write(SavePicture, savePicture ? QStringLiteral("true") : QStringLiteral("false")) &&
           savePicturePath() && saveDisplayMode() &&
           write(AlarmType, static_cast<std::uint32_t>(alarmType)) &&
           write(MaskIllegalEvidence, maskIllegalEvidence) &&
           write(MaskTrafficIncident, maskTrafficIncident) && write(MaskRoadTraffic, maskRoadTraffic);
}

bool TrafficSetupParam::saveDisplayMode() const
{
    return write(DisplayMode, static_cast<std::uint32_t>(displayMode));
}

bool TrafficSetupParam::savePicturePath() const { return write(PicturePath, picturePath); }

bool TrafficSetupParam::saveGeometry() const
{
    return write(Geometry, QStringLiteral("%1,%2,%3,%4")
                               .arg(geometry.x())
                               .arg(geometry.y())
                               .arg(geometry.width())
                               .arg(geometry.height()));
}

bool TrafficSetupParam::saveCameraIds() const
{
    return write(CameraIds, QString::fromStdString(cameraId1 + ',' + cameraId2));
}

} // namespace Kavrix
