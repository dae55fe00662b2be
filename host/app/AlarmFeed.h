#pragma once

#include "host/world/World.h"

#include <QSize>
#include <QThreadPool>
#include <QTimer>

#include <random>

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

    /** Draws an alarm of this camera and relays it. Each number gives another kind of alarm. Any thread may call it. */
    static void raise(const world::Camera& camera, unsigned number, QSize pictureSize = {1920, 1080});

private:
    void raiseNext();
    std::shared_ptr<world::Camera> chooseCamera();

    QTimer timer;
    std::minstd_rand random{std::random_device{}()};
    unsigned number = 0;
    /** One thread, so that alarms arrive in their order and leave the processor to the video. */
    QThreadPool painters;
};
