#include <Pantavo/Pantavo.h>

#include "host/lib/Salvik/Errors.h"
#include "host/lib/Salvik/Player.h"

#include <VexaGUIToolkit/Menu.h>

#include <QMouseEvent>

#include <algorithm>
#include <chrono>
#include <cmath>

namespace pantavo
{
namespace
{

using namespace std::chrono_literals;

/** How much larger than the whole picture the closest view shows things. */
constexpr double closest = 8;
/** What a step at the lowest speed covers of the part that is shown. */
constexpr double smallestStep = 0.006;

double stepOf(int speed) { return smallestStep * std::clamp(speed, 1, 7); }

} // namespace

struct Pantavo::Picture
{
    explicit Picture(int port, Salvik::VideoScreen& screen) : port(port), presenter(display, screen, port) {}

    Sorvik::Frame newest() const
    {
        const Salvik::Player* player = Salvik::Player::at(port);
        return player ? player->newestFrame() : nullptr;
    }

    const int port;
    Salvik::Display display;
    Salvik::Presenter presenter;
    Sorvik::Frame shown;
    QSize shownSize;
};

Pantavo::Pantavo(int port, QWidget* parent)
    : VideoSurface(parent), picture(std::make_unique<Picture>(port, *videoScreen()))
{
    setLive(true);
    picture->display.setRegion(region());
    connect(&refresh, &QTimer::timeout, this, &Pantavo::showPicture);
    connect(&scanning, &QTimer::timeout, this, &Pantavo::scan);
    connect(&dwelling, &QTimer::timeout, this, &Pantavo::visitNext);
    refresh.start(20ms);
}

Pantavo::~Pantavo() = default;

QRectF Pantavo::region() const
{
    const double part = std::pow(closest, -view.zoom);
    QRectF shown(0, 0, part, part);
    shown.moveCenter({(1 + view.pan) / 2, (1 - view.tilt) / 2});
    return shown;
}

void Pantavo::showPicture()
{
    const Sorvik::Frame frame = picture->newest();
    if (frame == picture->shown && size() == picture->shownSize) return;
    picture->shown = frame;
    picture->shownSize = size();
    if (!frame) return;
    if (const auto present = picture->presenter.prepare(frame)) present();
}

void Pantavo::look(const WndCtrlParam& wanted)
{
    view.zoom = std::clamp(wanted.zoom, 0.F, 1.F);
    // The part that is shown stays inside the picture.
    const auto room = float(1 - std::pow(closest, -view.zoom));
    view.pan = std::clamp(wanted.pan, -room, room);
    view.tilt = std::clamp(wanted.tilt, -room, room);
    picture->display.setRegion(region());
    picture->shown = nullptr;
}

void Pantavo::moveBy(double right, double up)
{
    const double part = 2 * region().width();
    look({float(view.pan + right * part), float(view.tilt + up * part), view.zoom});
}

void Pantavo::PTZControl(PTZCtrlCmd::Cmd command, int speed)
{
    endMovements();
    const double step = stepOf(speed);
    switch (command) {
    case PTZCtrlCmd::ZoomIn:
        return look({view.pan, view.tilt, view.zoom + float(step)});
    case PTZCtrlCmd::ZoomOut:
        return look({view.pan, view.tilt, view.zoom - float(step)});
    case PTZCtrlCmd::Up:
        return moveBy(0, step);
    case PTZCtrlCmd::Down:
        return moveBy(0, -step);
    case PTZCtrlCmd::Left:
        return moveBy(-step, 0);
    case PTZCtrlCmd::Right:
        return moveBy(step, 0);
    }
}

void Pantavo::setPTZ(const WndCtrlParam& wanted)
{
    endMovements();
    look(wanted);
}

void Pantavo::endMovements()
{
    if (!isAutoScan() && !isCurise()) return;
    scanStep = 0;
    scanning.stop();
    cruise.clear();
    dwelling.stop();
    emit signalRunningChanged();
}

void Pantavo::PTZAutoScan(int speed)
{
    const bool starts = !isAutoScan();
    endMovements();
    if (!starts) return;
    scanStep = stepOf(speed) / 2;
    scanning.start(30ms);
    emit signalRunningChanged();
}

void Pantavo::scan()
{
    const float before = view.pan;
    moveBy(scanStep, 0);
    if (view.pan == before) scanStep = -scanStep;
}

bool Pantavo::startCurise(std::vector<FisheyeCruiseInfo> places)
{
    endMovements();
    if (places.empty()) return false;
    cruise = std::move(places);
    nextPlace = 0;
    visitNext();
    emit signalRunningChanged();
    return true;
}

void Pantavo::stopCurise()
{
    if (isCurise()) endMovements();
}

void Pantavo::visitNext()
{
    const FisheyeCruiseInfo& place = cruise[nextPlace];
    nextPlace = (nextPlace + 1) % cruise.size();
    look(place.view);
    dwelling.start(std::chrono::seconds(std::max<int>(1, place.dwell)));
}

std::string Pantavo::snapshot()
{
    const Salvik::Player* player = Salvik::Player::at(picture->port);
    if (player) return player->savePicture(region());
    Keel::Error::SetLastError(Salvik::errors::notPlaying);
    return {};
}

void Pantavo::mousePressEvent(QMouseEvent* event)
{
    dragged = event->pos();
    emit signalSelected();
}

/** The picture follows the hand. */
void Pantavo::mouseMoveEvent(QMouseEvent* event)
{
    if (!(event->buttons() & Qt::LeftButton)) return;
    const QPoint way = event->pos() - std::exchange(dragged, event->pos());
    endMovements();
    moveBy(-double(way.x()) / width(), double(way.y()) / height());
}

void Pantavo::mouseDoubleClickEvent(QMouseEvent*) { emit signalFullScreen(); }

void Pantavo::wheelEvent(QWheelEvent* event)
{
    constexpr float oneNotch = 120;
    endMovements();
    look({view.pan, view.tilt, view.zoom + 0.05F * float(event->angleDelta().y()) / oneNotch});
}

void Pantavo::fillMountTypes(QMenu& menu)
{
    constexpr std::pair<MountType::Type, const char*> types[] = {{MountType::Ceiling, "CeilingMount"},
                                                                 {MountType::Wall, "WallMount"},
                                                                 {MountType::Ground, "GroundMount"}};
    for (const auto& [type, text] : types) {
        auto* const item =
            new VexaGUIToolkit::CActionwithRightIcon(VexaGUIToolkit::IconCheckMark, tr(text), &menu);
        menu.addAction(item);
        item->setChecked(mount == type);
        connect(item, &QAction::triggered, this, [this, type = type] { emit signalMountChanged(type); });
    }
}

void Pantavo::showMountTypes(const QPoint& position)
{
    auto* const menu = new VexaGUIToolkit::CMenu(this);
    menu->setAttribute(Qt::WA_DeleteOnClose);
    fillMountTypes(*menu);
    menu->popup(position);
}

void Pantavo::contextMenuEvent(QContextMenuEvent* event)
{
    // The view may close before its menu does.
    auto* const menu = new VexaGUIToolkit::CMenu(this);
    menu->setAttribute(Qt::WA_DeleteOnClose);
    auto* const mounts = new VexaGUIToolkit::CMenu(tr("MountType"), menu);
    fillMountTypes(*mounts);
    connect(menu->addAction(QIcon(":/VexaGUIToolkit/Images/Snapshot.svg"), tr("Screenshot")),
            &QAction::triggered, this, &Pantavo::signalSnapshot);
    menu->addMenu(mounts);
    menu->addSeparator();
    connect(menu->addAction(QIcon(":/VexaGUIToolkit/Images/Fisheye.svg"), tr("CloseFisheyeView")),
            &QAction::triggered, this, &Pantavo::signalCloseFisheye);
    menu->popup(event->globalPos());
}

} // namespace pantavo
