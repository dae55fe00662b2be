#pragma once

#include "playwindow/menus/TaskPlaybackMenuMgr.h"
#include "playwindow/ui/LiveView/PaneContent.h"

#include <memory>
#include <string>

class CLiveViewPlaybackPlugin;

namespace Salvik
{
class VideoSurface;
}
namespace vexacore
{
class ITask;
}
namespace VexaPlayWindow
{
class TaskPlaybackController;
} // namespace VexaPlayWindow

/** Shows what an analysis task has just seen, before its live view, which runs on behind it. */
class TaskReplay : public QObject
{
    Q_OBJECT

public:
    /** The times tell how far back a task can be replayed. */
    TaskReplay(QWidget* pane, CLiveViewPlaybackPlugin& times);
    ~TaskReplay() override;

    /** What the pane shows meanwhile. */
    std::unique_ptr<PaneContent> content();
    const TaskPlaybackMenuMgr* menu() const { return playbackMenu; }
    VexaPlayWindow::TaskPlaybackController* controller() const { return player; }

    /** Replays the last seconds of the task, as soon as they are found. */
    void start(vexacore::ITask& task, int seconds);
    void stop();
    /** The task on show, else empty. */
    std::string shownTask() const { return shown ? taskId : std::string(); }
    /** Orders what is replayed of it. */
    void download(vexacore::ITask& task, const std::string& component);

signals:
    void started();
    /** The user goes back to the task's live view, or the playback has failed. */
    void ended(const std::string& taskId, bool failed);

private:
    class View;

    void choose(TaskPlaybackMenuMgr::TaskMenu entry);
    void end(bool failed);
    void updateMenu();

    CLiveViewPlaybackPlugin& times;
    VexaPlayWindow::TaskPlaybackController* player;
    TaskPlaybackMenuMgr* playbackMenu;
    Salvik::VideoSurface* surface;
    std::string taskId;
    std::int64_t from = 0;
    bool shown = false;
};
