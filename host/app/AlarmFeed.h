#pragma once

#include "host/world/World.h"
#include "protocol/alarm/IntelAlarm.h"

#include <QSize>
#include <QThreadPool>
#include <QTimer>

#include <random>

/** A traffic alarm of a camera, with its pictures. */
struct TrafficAlarm
{
    std::string cameraId;
    int eventCode;
    protocol::IntelAlarmVehicleInfo vehicle;
    std::int64_t time;
    QString name;

    void raise() const;
};

/** Each number gives another alarm, and the kinds take turns. Callable from any thread. */
TrafficAlarm drawAlarm(const world::Camera& camera, unsigned number, QSize pictureSize = {1920, 1080});

/** Makes the site's cameras report traffic alarms at a steady rate, most of them where somebody watches. */
class AlarmFeed : public QObject
{
    Q_OBJECT
public:
    explicit AlarmFeed(QObject* parent = nullptr);
    /** Waits for the picture that is being drawn. */
    ~AlarmFeed() override;

    /** The first alarm comes after a moment. A rate of 0 stops them. */
    void start(double alarmsPerMinute);

private:
    void raiseNext();
    /** The camera stays in alarm for a while. */
    void holdAlarm(const TrafficAlarm& alarm);
    std::shared_ptr<world::Camera> chooseCamera();

    QTimer timer;
    std::minstd_rand random{std::random_device{}()};
    unsigned number = 0;
    /** One thread, so that alarms arrive in their order and leave the processor to the video. */
    QThreadPool painters;
};
