#pragma once

#include "FisheyeTypes.h"

#include <Salvik/VideoSurface.h>

#include <QTimer>

#include <memory>
#include <optional>
#include <string>
#include <vector>

class QMenu;

namespace pantavo
{

/**
 * Shows the part of a preview's picture at which it looks, and turns without moving the camera: by commands, by itself,
 * along a cruise, and under the user's mouse. It doesn't take the lens's distortion out.
 */
class Pantavo : public Salvik::VideoSurface
{
    Q_OBJECT

public:
    /** The port is that of a running preview. */
    Pantavo(int port, QWidget* parent);
    ~Pantavo() override;

    /** One step. Speeds go from 1 to 7. */
    void PTZControl(PTZCtrlCmd::Cmd command, int speed);
    /** Turns from side to side, until the next call. */
    void PTZAutoScan(int speed);
    bool isAutoScan() const { return scanStep != 0; }

    void setPTZ(const WndCtrlParam& view);
    const WndCtrlParam& getPTZ() const { return view; }

    /** Goes round the places until it is stopped or steered. False when there are none. */
    bool startCurise(std::vector<FisheyeCruiseInfo> places);
    void stopCurise();
    bool isCurise() const { return !cruise.empty(); }

    /** Saves what the view shows, beside the preview's own snapshots. Gives the path, empty when that fails; the last
     *  error tells why. */
    std::string snapshot();

    /** Marks how the camera hangs, once that is known. */
    void setMountType(std::optional<MountType::Type> type) { mount = type; }
    /** Opens the menu in which the user tells how the camera hangs, at a point of the screen. */
    void showMountTypes(const QPoint& position);

signals:
    void signalSelected();
    void signalCloseFisheye();
    void signalSnapshot();
    void signalFullScreen();
    void signalMountChanged(pantavo::MountType::Type type);
    /** Another movement, or none, runs than before. */
    void signalRunningChanged();

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;
    void contextMenuEvent(QContextMenuEvent* event) override;

private:
    void fillMountTypes(QMenu& menu);
    void look(const WndCtrlParam& wanted);
    void moveBy(double right, double up);
    void endMovements();
    void scan();
    void visitNext();
    void showPicture();
    /** In fractions of the picture. */
    QRectF region() const;

    struct Picture;
    std::unique_ptr<Picture> picture;
    WndCtrlParam view{0, 0, 0.33F};
    QTimer refresh;
    QTimer scanning;
    QTimer dwelling;
    double scanStep = 0;
    std::vector<FisheyeCruiseInfo> cruise;
    std::size_t nextPlace = 0;
    std::optional<MountType::Type> mount;
    QPoint dragged;
};

} // namespace pantavo
