#pragma once

#include <Salvik/PreviewStreamCycle.h>

#include <QObject>
#include <QTimer>

namespace VexaPlayWindow
{

/** Shows the cameras of a queue in a window one after the other, each for the same time. */
class CPreviewCycleWrapper : public QObject
{
    Q_OBJECT

public:
    CPreviewCycleWrapper();

    /** False without a time for each camera. */
    bool SetParams(const std::vector<WId>& windows,
                   const std::vector<Salvik::CBasePreview::StreamType>& streamTypes,
                   const std::vector<Salvik::CPreviewICamera*>& previews,
                   const std::vector<vexacore::ICamera*>& cameras, unsigned seconds);
    void SetStreamTypes(const std::vector<Salvik::CBasePreview::StreamType>& types)
    {
        cycle.SetStreamTypes(types);
    }
    /** Counts anew from now. Zero seconds change nothing. */
    void SetCycleTime(unsigned seconds);

    bool StartCycle();
    void StopCycle();
    bool IsCycle() const { return cycle.IsCycle(); }
    /** False while nothing cycles. */
    bool SetPause(bool pause);
    bool IsPause() const { return paused; }
    /** Steps by hand; the next camera then has its full time. */
    bool NextCycle();
    bool PrevCycle();
    /** Shows a camera until the next step. */
    bool TemporaryPreview(vexacore::ICamera* camera, WId window, Salvik::CBasePreview::StreamType streamType);

    void GetICameraQue(std::vector<vexacore::ICamera*>& cameras) const { cycle.GetICameraQue(cameras); }
    bool IsInICameraQue(const vexacore::ICamera* camera) const { return cycle.IsInICameraQue(camera); }
    void InsertCamera(vexacore::ICamera* camera, unsigned position) { cycle.InsertCamera(camera, position); }
    void RemoveCamera(vexacore::ICamera* camera) { cycle.RemoveCamera(camera); }
    void Clear() { cycle.Clear(); }

signals:
    /** One of these cameras is about to be shown. */
    void aboutToTurn(const std::vector<vexacore::ICamera*>& next);
    /** The turn is over; it may have failed. */
    void turned();

private slots:
    void OnTimer();

private:
    void startTimer();
    bool turn(bool (Salvik::CPreviewStreamCycle::*step)());
    bool stepped(bool success);

    QTimer timer;
    Salvik::CPreviewStreamCycle cycle;
    bool paused = false;
};

} // namespace VexaPlayWindow
