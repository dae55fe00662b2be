/*
 * Runs the preview of a task and reports its state to the pane. Both ways to start lead to
 * Parts::start(), which stops what ran before, checks the right to view, hands over the task and
 * starts. Notifications arrive on the library's thread in UpdatePreviewState(), which notes
 * finished files and sends the event by signal to onUpdatePreview() on the GUI thread. There the
 * flag interrupted ties a fault to the reconnection that follows it.
 */
#include "TaskLiveViewController.h"

#include "LiveViewControllerPlugin.h"
#include "PreviewMedia.h"

#include <Halvine/PermissionManager.h>
#include <Salvik/PreviewITask.h>
#include <Vexacore/Task.h>

using VexaPlayWindow::Operation;
using VexaPlayWindow::ShownElement;

namespace
{

constexpr int dataModule = 2;
constexpr int noSuchTask = 427;

} // namespace

struct TaskLiveViewController::Parts : Salvik::CPreviewObserver
{
    Parts(TaskLiveViewController& owner, QObject* window, CLiveViewControllerPlugin* plugin)
        : owner(owner),
          window(qobject_cast<QWidget*>(window)),
          plugin(plugin),
          media(preview, this->window, "TaskLiveViewController")
    {
        // A task's recordings are listed as they are.
        media.setConverting(false);
        // Comes last, when all members exist, because notifications may arrive on another thread
        // from here on.
        preview.RegisterObserver(this);
    }
    ~Parts() override { preview.AsyncUnregisterObserver(this); }

    /** On the preview library's thread. */
    void UpdatePreviewState(const Param& param) override
    {
        // Noted here and not in the slot, so that close() knows of the file even if the queued
        // event is never delivered.
        media.notice(param);
        emit owner.signalUpdatePreview(CLiveViewEvent(param));
    }

    template <class Kind>
    Kind* find(const std::string& id) const
    {
        // Null without a plug-in, for an unknown id and for an element of another class alike.
        return plugin ? dynamic_cast<Kind*>(plugin->FindElement(id)) : nullptr;
    }
    // Null unless a preview runs, which is what makes capture, recording and sound return false on
    // an idle pane.
    vexacore::ITask* shownTask() const { return preview.IsPreview() ? preview.GetPreviewTask() : nullptr; }
    bool start(vexacore::ITask* task, vexacore::IAnalyzeChannel* channel, WId surface);
    void reportFault(const CLiveViewEvent& event);

    TaskLiveViewController& owner;
    // Turns null when the pane is destroyed, and is null from the start if the object isn't a
    // widget.
    QPointer<QWidget> window;
    CLiveViewControllerPlugin* plugin;
    Salvik::CPreviewITask preview;
    // Must stay declared after preview: members are built in this order, and this one is
    // constructed on the preview.
    VexaPlayWindow::PreviewMedia media;
    // Touched only in onUpdatePreview(), so it needs no lock.
    bool interrupted = false;
};

TaskLiveViewController::TaskLiveViewController(QObject* window, CLiveViewControllerPlugin* plugin)
    : QObject(window), parts(std::make_unique<Parts>(*this, window, plugin))
{
    // Qt's automatic connection queues an emit from another thread, which brings the event over to
    // this object's thread.
    connect(this, &TaskLiveViewController::signalUpdatePreview, this,
            &TaskLiveViewController::onUpdatePreview);
}

TaskLiveViewController::~TaskLiveViewController()
{
    // The recording has to be stopped before close() collects its file. Events still queued for
    // this object are dropped with it, so the slot can't do that any more.
    StopPreview();
    parts->media.close();
}

bool TaskLiveViewController::StartPreview(const std::string& taskId, WId surface)
{
    return parts->plugin && parts->start(parts->find<vexacore::ITask>(taskId), nullptr, surface);
}

bool TaskLiveViewController::StartPreviewByChannel(const std::string& analyzeChannelId, WId surface)
{
    auto* channel = parts->find<vexacore::IAnalyzeChannel>(analyzeChannelId);
    // An unknown channel fails silently; a known one whose task is missing is reported by start().
    return channel && parts->start(parts->find<vexacore::ITask>(channel->GetTaskID()), channel, surface);
}

bool TaskLiveViewController::Parts::start(vexacore::ITask* task, vexacore::IAnalyzeChannel* channel,
                                          WId surface)
{
    using Permissions = Halvine::CPermissionManager;
    if (!task) {
        emit owner.signalShowErrorInfo(dataModule, noSuchTask);
        return false;
    }
    // The old preview ends even if the right to view the new task is then refused.
    owner.StopPreview();
    const ShownElement element(*task);
    if (!Permissions::verityResPermission(Permissions::Camera, Permissions::LiveView, element.id, window))
        return false;
    if (channel)
        preview.SetParamWithAnalyzeChannel(task, channel);
    else
        preview.SetParam(task);
    if (!preview.StartPreview(surface, vexacore::Stream::ChosenByPreview, 0, false)) {
        media.messages.error(element.displayName(), "LiveViewFailed");
        return false;
    }
    element.log(Operation::LiveViewStarted);
    return true;
}

void TaskLiveViewController::StopPreview()
{
    if (!parts->preview.IsPreview()) return;
    // Fetched while the preview still has its task, for the log entry at the end.
    const vexacore::ITask* task = parts->preview.GetPreviewTask();
    parts->media.stop();
    parts->preview.StopPreview();
    parts->preview.SetParam(nullptr);
    if (task) ShownElement(*task).log(Operation::LiveViewStopped);
}

Salvik::CPreviewITask* TaskLiveViewController::Preview() const { return &parts->preview; }

bool TaskLiveViewController::Capture()
{
    const vexacore::ITask* task = parts->shownTask();
    return task && parts->media.capture(ShownElement(*task));
}

bool TaskLiveViewController::StartRecord()
{
    const vexacore::ITask* task = parts->shownTask();
    return task && parts->media.startRecord(ShownElement(*task));
}

void TaskLiveViewController::StopRecord()
{
    if (IsRecord()) parts->preview.StopRecord();
}

bool TaskLiveViewController::IsRecord() const { return parts->preview.IsRecord(); }

bool TaskLiveViewController::OpenSound()
{
    const vexacore::ITask* task = parts->shownTask();
    return task && parts->media.openSound(ShownElement(*task));
}

void TaskLiveViewController::Display(bool show) { parts->preview.Display(show); }

void TaskLiveViewController::onUpdatePreview(const CLiveViewEvent& event)
{
    // Otherwise the user stopped the task or chose another one while the event was under way.
    const vexacore::ITask* shown = parts->shownTask();
    const bool isShown = shown && shown->GetElementID() == event.GetCameraId();
    switch (event.GetState()) {
    case CLiveViewEvent::Stopped:
        parts->interrupted = false;
        break;
    case CLiveViewEvent::RecordFileFinished:
        // Not tested against isShown: a file may finish after its task has left the pane.
        finishRecordFile(event);
        break;
    case CLiveViewEvent::NoDiskSpace:
        parts->media.messages.noteFailure(parts->media.messages.text("InsufficientHDDSpaceForFiles"));
        break;
    case CLiveViewEvent::Reconnected:
        if (!isShown) break;
        // The user reads of a reconnection only after a fault was noted.
        if (const auto* task = parts->find<vexacore::ITask>(event.GetCameraId()); task && parts->interrupted)
            parts->media.showReconnected(ShownElement(*task));
        parts->interrupted = false;
        break;
    case CLiveViewEvent::StreamException:
        if (!isShown) break;
        // Three exceptions in a row give one message, but signalPlaySucceed(false) goes out three
        // times.
        if (!parts->interrupted) parts->reportFault(event);
        parts->interrupted = true;
        emit signalPlaySucceed(false);
        break;
    case CLiveViewEvent::StreamNotObtained:
        if (!isShown) break;
        // Reported each time, even during an interruption. An exception that follows stays without
        // a message, because the flag is set.
        parts->reportFault(event);
        parts->interrupted = true;
        break;
    case CLiveViewEvent::FirstPicture:
        if (isShown) emit signalPlaySucceed(true);
        break;
    default:
        break;
    }
}

void TaskLiveViewController::Parts::reportFault(const CLiveViewEvent& event)
{
    // A task that the plug-in no longer has can't be named, so its fault is passed over.
    if (const auto* task = find<vexacore::ITask>(event.GetCameraId()))
        media.showInterrupted(ShownElement(*task), event);
}

void TaskLiveViewController::finishRecordFile(const CLiveViewEvent& event)
{
    const auto* task = parts->find<vexacore::ITask>(event.GetCameraId());
    // Without the task, finish() falls back on the element that was kept when the recording began.
    parts->media.finish(task ? std::optional(ShownElement(*task)) : std::nullopt, event.GetCameraId(),
                        event.GetFilePath(), {event.GetErrorModule(), event.GetErrorCode()});
}
