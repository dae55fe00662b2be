#pragma once

#include "PreviewCycleWrapper.h"

#include <string>

namespace VexaPlayWindow
{

/** The cameras that take turns in one pane. Logs what the user does with them. */
class CameraCycle : public CPreviewCycleWrapper
{
public:
    explicit CameraCycle(Salvik::CPreviewICamera& preview) : preview(preview) {}

    /** Cameras that the site doesn't know are null. */
    bool start(WId window, const std::vector<vexacore::ICamera*>& cameras,
               const std::vector<int>& streamTypes, unsigned seconds);
    void stop();
    /** Pauses or goes on. False while nothing cycles. */
    bool togglePause();
    /** The first known camera of the queue, by which the log names the whole cycle. Null while nothing cycles. */
    vexacore::ICamera* current() const;
    /** False when no other camera is left. */
    bool remove(const std::string& cameraId);

private:
    std::vector<vexacore::ICamera*> queue() const;

    Salvik::CPreviewICamera& preview;
};

} // namespace VexaPlayWindow
