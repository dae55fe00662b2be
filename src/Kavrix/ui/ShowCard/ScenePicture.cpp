#include "ScenePicture.h"

#include "Kavrix/logic/PictureFile.h"
#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "PelnarWid.h"

#include <QDateTime>

#include <random>

namespace Kavrix
{

namespace
{

/** Tells apart the pictures of one second. Every alarm draws a number, also when its picture isn't saved. */
std::mt19937 randomNumbers;

QString pictureFolder(const KavrixStru& alarm)
{
    return alarm.sourceName + '_' + alarm.cameraName +
           QDate::currentDate().toString(QStringLiteral("_yyyy-MM-dd"));
}

QString pictureName(const KavrixStru& alarm)
{
    const auto& vehicle = alarm.vehicleInfo;
    const QString time =
        QDateTime::fromSecsSinceEpoch(alarm.alarmTime).toString(QStringLiteral("yyyyMMddHHmmss"));
    QString name = alarm.cameraName + '_';
    switch (vehicle.AlarmType) {
    case RoadTraffic:
        name += QObject::tr("RoadTraffic") + '_' + CPelnarWid::GetVehicleTypeName(vehicle.CarType) + '_' +
                time + '_';
        break;
    case IllegalEvidence:
        name += QObject::tr("IllegalEvidence") + '_' + CPelnarWid::GetEventTypeName(vehicle.AIDType) + '_' +
                time + '_';
        break;
    case TrafficIncident:
        name +=
            QObject::tr("TrafficIncident") + '_' + CPelnarWid::GetEventTypeName(vehicle.AIDType) + '_' + time;
        break;
    }
    if (vehicle.AlarmType != TrafficIncident)
        name +=
            '_' + (vehicle.Plate.empty() ? QStringLiteral("noPlate") : QString::fromStdString(vehicle.Plate));
    return name + '_' + QString::number(randomNumbers() % 1000);
}

} // namespace

bool hasBytes(const protocol::AlarmPictureInfo& picture)
{
    return picture.binary && !picture.binary->bytes.empty();
}

const protocol::AlarmPictureInfo& scenePicture(const protocol::IntelAlarmVehicleInfo& vehicle)
{
    return hasBytes(vehicle.MixPic) ? vehicle.MixPic : vehicle.bkPic;
}

std::shared_ptr<SavedPicture> saveScene(const KavrixStru& alarm)
{
    TrafficSavePicMgr& saver = *TrafficSavePicMgr::Instance();
    const QString folder = pictureFolder(alarm), name = pictureName(alarm);
    auto saved =
        std::make_shared<SavedPicture>(pictureStem(saver.GetSavePath(), folder, name) + pictureExtension);
    saver.AddTask({folder, name, scenePicture(alarm.vehicleInfo).binary, saved});
    return saved;
}

} // namespace Kavrix
