#pragma once

#include "PreviewICamera.h"

namespace Salvik
{

/** Shows the cameras of a queue one after the other. The caller keeps the time and asks for each step. */
class CPreviewStreamCycle
{
public:
    /** A camera may be null and is then left out. */
    bool SetParams(const std::vector<WId>& windows, const std::vector<CBasePreview::StreamType>& streamTypes,
                   const std::vector<CPreviewICamera*>& previews,
                   const std::vector<vexacore::ICamera*>& cameras, unsigned cycleSeconds);
    void SetStreamTypes(const std::vector<CBasePreview::StreamType>& types);
    void SetCycleTime(unsigned seconds) { cycleSeconds = seconds; }
    unsigned GetCycleTime() const { return cycleSeconds; }

    bool StartCycle();
    void StopCycle();
    bool IsCycle() const { return cycling; }
    bool NextCycle();
    bool PrevCycle();
    /** Shows a camera until the next step, without moving the queue. */
    bool TemporaryPreview(vexacore::ICamera* camera, WId window, CBasePreview::StreamType streamType);

    void GetICameraQue(std::vector<vexacore::ICamera*>& cameras) const { cameras = queue; }
    bool IsInICameraQue(const vexacore::ICamera* camera) const;
    void InsertCamera(vexacore::ICamera* camera, unsigned position);
    void RemoveCamera(vexacore::ICamera* camera);
    void Clear();

private:
    bool step(int direction);
    bool show(std::size_t slot, vexacore::ICamera* camera, CBasePreview::StreamType streamType);
    CBasePreview::StreamType streamTypeAt(std::size_t position) const;

    std::vector<WId> windows;
    std::vector<CBasePreview::StreamType> streamTypes;
    std::vector<CPreviewICamera*> previews;
    std::vector<vexacore::ICamera*> queue;
    unsigned cycleSeconds = 0;
    /** The queue's place that the first window shows; -1 before the first step. */
    int current = -1;
    bool cycling = false;
};

} // namespace Salvik
