/*
 * Makes up traffic alarms and reports them at the pace of a timer. At each tick the feed's thread
 * picks a camera and passes it with a running number to a worker, which draws the alarm and its
 * pictures and raises it. For violations and incidents the worker then posts back to the feed's
 * thread, which marks the camera as in alarm for eight seconds. The feed's random generator and
 * counter stay on its own thread; each drawing seeds a generator of its own.
 */
#include "AlarmFeed.h"

#include "host/world/scene/AlarmPicture.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QtConcurrent>

namespace
{

// These values go out unchanged as the vehicle's AlarmType.
enum Category
{
    RoadTraffic = 1,
    Violation = 2,
    Incident = 3
};

/** An event that cameras report, with the key of its text in the client's translations. */
struct Event
{
    Category category;
    int eventCode;
    int typeBit;
    const char* name;
};

// The order is that of the alarms: violation, incident, road traffic, and again. An alarm takes
// the row number % 12, so number 13 is "Parking". Road traffic rows repeat to keep the turns even.
constexpr Event events[] = {
    {Violation, 100403, 0x4, "Retrograde"},           {Incident, 100402, 0x2, "Parking"},
    {RoadTraffic, 100501, 0, "RoadTraffic"},          {Violation, 100407, 0x40, "LinePressing"},
    {Incident, 100405, 0x10, "SpilledMaterial"},      {RoadTraffic, 100502, 0, "RoadTraffic"},
    {Violation, 100410, 0x200, "ChangeLanes"},        {Incident, 100401, 0x1, "Congestion"},
    {RoadTraffic, 100501, 0, "RoadTraffic"},          {Violation, 100419, 0x40000, "OccupyTheEmergencyLane"},
    {Incident, 100416, 0x10000, "SideStopDetection"}, {RoadTraffic, 100502, 0, "RoadTraffic"},
};

/** The codes with which cameras name the colour of a vehicle. */
int colourCode(const QColor& paint)
{
    static const std::pair<int, QColor> codes[] = {
        {1, {230, 230, 230}}, {2, {190, 192, 194}}, {3, {150, 154, 160}}, {4, {34, 36, 42}},
        {5, {172, 44, 38}},   {6, {34, 72, 142}},   {7, {42, 96, 168}},   {8, {196, 150, 60}},
        {9, {52, 112, 90}},   {13, {58, 62, 70}},
    };
    // The squared distance in red, green and blue, where the nearest colour wins and the earlier
    // one at a tie. Paint (40, 90, 160) is 104 from code 7 and 684 from code 6, so it gets 7.
    const auto distance = [&](const QColor& colour) {
        const int red = colour.red() - paint.red(), green = colour.green() - paint.green(),
                  blue = colour.blue() - paint.blue();
        return red * red + green * green + blue * blue;
    };
    return std::ranges::min_element(codes, {}, [&](const auto& code) { return distance(code.second); })
        ->first;
}

int vehicleCode(world::VehicleKind kind)
{
    // Indexed by the value of the kind, so the order has to follow VehicleKind, and a new kind
    // needs its entry here.
    constexpr int codes[] = {24, 23, 4, 2, 1}; // saloon, hatchback, van, truck, bus
    return codes[int(kind)];
}

QString plateOf(std::minstd_rand& random)
{
    // 23 letters, without I, O and Q; the divisor below has to match their number. The digits are
    // filled up to five, so 42 becomes 00042.
    static const char letters[] = "ABCDEFGHJKLMNPRSTUVWXYZ";
    return QStringLiteral("%1%2 %3")
        .arg(QChar(letters[random() % 23]))
        .arg(QChar(letters[random() % 23]))
        .arg(random() % 100000, 5, 10, QChar('0'));
}

std::shared_ptr<protocol::PicBinary> picture(const QByteArray& jpeg)
{
    return std::make_shared<protocol::PicBinary>(protocol::PicBinary{jpeg.toStdString()});
}

// Draws from the generator that already made the plate. Confidence falls between 88 and 99, the
// lane between 1 and 4, and validity between 80 and 99.
protocol::IntelAlarmVehicleInfo vehicleOf(const Event& event, const world::AlarmPicture& scene,
                                          const QString& plate, std::minstd_rand& random)
{
    static const char* const brands[] = {"Aldora", "Brenko", "Corvane", "Tessio"};
    protocol::IntelAlarmVehicleInfo vehicle;
    vehicle.AlarmType = event.category;
    vehicle.AIDType = event.typeBit;
    vehicle.Plate = plate.toStdString();
    vehicle.PlateType = "Standard";
    vehicle.PlateColor = 0; // blue
    vehicle.PlateConfidence = int(88 + random() % 12);
    vehicle.CarType = vehicleCode(scene.kind);
    vehicle.CarColor = colourCode(scene.paint);
    const bool light = scene.paint.lightness() > 127;
    // The flag is turned round for road traffic: paint of lightness 200 gives 0 there and 1 for
    // the other categories.
    vehicle.CarColorDepth = event.category == RoadTraffic ? !light : light;
    vehicle.Band = brands[random() % std::size(brands)];
    vehicle.SceneName = "Main road";
    vehicle.LaneNo = int(1 + random() % 4);
    vehicle.AlarmValidity = int(80 + random() % 20);
    vehicle.MixPic.binary = picture(scene.jpeg);
    vehicle.PlateSubPic.binary = picture(world::drawPlatePicture(plate));
    return vehicle;
}

} // namespace

void TrafficAlarm::raise() const
{
    world::World::instance().raiseTrafficAlarm(cameraId, eventCode, vehicle, time);
}

TrafficAlarm drawAlarm(const world::Camera& camera, unsigned number, QSize pictureSize)
{
    // Seeded by number and camera, so the same pair gives the same plate again within a run,
    // whichever thread draws it.
    std::minstd_rand random(number * 7919 + std::hash<std::string>()(camera.GetElementID()));
    const Event& event = events[number % std::size(events)];
    const QString plate = plateOf(random);
    // Read once, so the picture and the alarm carry the same time.
    const qint64 now = QDateTime::currentSecsSinceEpoch();
    const QString name = QCoreApplication::translate("Kavrix::CPelnarWid", event.name);
    const auto scene =
        world::drawAlarmPicture({QString::fromStdString(camera.GetElementID()),
                                 QString::fromStdString(camera.GetElementName()), plate, name, now},
                                pictureSize);
    return {camera.GetElementID(), event.eventCode, vehicleOf(event, scene, plate, random), now, name};
}

AlarmFeed::AlarmFeed(QObject* parent) : QObject(parent)
{
    painters.setMaxThreadCount(1);
    connect(&timer, &QTimer::timeout, this, &AlarmFeed::raiseNext);
}

// The worker uses this object to post back, so it has to be done before the members go.
AlarmFeed::~AlarmFeed() { painters.waitForDone(); }

void AlarmFeed::start(double alarmsPerMinute)
{
    timer.stop();
    if (alarmsPerMinute <= 0) return;
    // A rate of 12 gives 5000 ms. The lower bound keeps rates above 60000 from rounding down to an
    // interval of 0.
    timer.start(qMax(1, int(60000 / alarmsPerMinute)));
    // Without this, a rate of one a minute would show nothing for the first minute.
    QTimer::singleShot(1500, this, &AlarmFeed::raiseNext);
}

std::shared_ptr<world::Camera> AlarmFeed::chooseCamera()
{
    std::vector<std::shared_ptr<world::Camera>> online, watched;
    for (const auto& camera : world::World::instance().cameras()) {
        if (!camera->IsOnline()) continue;
        online.push_back(camera);
        if (camera->isWatched()) watched.push_back(camera);
    }
    // With watched cameras, three draws in four choose among them, and the fourth among all that
    // are online, watched ones included. Without any online the result is null.
    const auto& choice = watched.empty() || random() % 4 == 0 ? online : watched;
    return choice.empty() ? nullptr : choice[random() % choice.size()];
}

void AlarmFeed::raiseNext()
{
    // A machine that can't keep up gets fewer alarms, not ever more waiting ones.
    if (painters.activeThreadCount() > 0) return;
    // The number advances only when an alarm is really drawn, so skipped ticks don't disturb the
    // turns of the kinds. The worker's copy of the pointer keeps the camera alive.
    if (const auto camera = chooseCamera())
        QtConcurrent::run(&painters, [this, camera, number = number++] {
            const TrafficAlarm alarm = drawAlarm(*camera, number);
            alarm.raise();
            // Vehicles that just pass are reported, too.
            if (alarm.vehicle.AlarmType != RoadTraffic)
                QMetaObject::invokeMethod(this, [this, alarm] { holdAlarm(alarm); });
        });
}

void AlarmFeed::holdAlarm(const TrafficAlarm& alarm)
{
    constexpr std::chrono::seconds duration(8);
    // Copies what it needs, since it runs again after eight seconds, when the alarm passed in is
    // gone.
    const auto set = [id = alarm.cameraId, type = alarm.eventCode, name = alarm.name](bool on) {
        world::World::instance().setAlarm(id, type, on, name);
    };
    set(true);
    QTimer::singleShot(duration, this, [set] { set(false); });
}
