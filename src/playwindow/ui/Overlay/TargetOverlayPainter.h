#pragma once

#include <QSize>

#include <atomic>

class QPainter;

namespace Sorvik
{
struct FrameInfo;
struct IntelInfo;
} // namespace Sorvik

/** Pins a label to each target that a camera's analysis reports. The labels stand in rows at the top of the picture. */
class CTargetOverlayPainter
{
public:
    /** Of the widget that shows the video. Callable while another thread draws. */
    void SetWindowSize(const QSize& size);
    /** The targets of one picture, in the widget's pixels. Runs on the preview's drawing thread. */
    void Draw(QPainter& painter, const Sorvik::FrameInfo* frame, const Sorvik::IntelInfo* info) const;

private:
    std::atomic<int> width = 0;
    std::atomic<int> height = 0;
};
