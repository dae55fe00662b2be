#pragma once

#include "playwindow/events/LiveViewEvent.h"

#include <QObject>
#include <qwindowdefs.h>

#include <memory>
#include <string>

class CLiveViewControllerPlugin;

namespace Salvik
{
class CPreviewITask;
}

/** The live view of an analysis task behind one video pane. GUI thread only. */
class TaskLiveViewController : public QObject
{
    Q_OBJECT

public:
    using CLiveViewEvent = VexaPlayWindow::CLiveViewEvent;

    /** The pane becomes the parent. Without a plug-in nothing starts. */
    TaskLiveViewController(QObject* window, CLiveViewControllerPlugin* plugin);
    ~TaskLiveViewController() override;

    bool StartPreview(const std::string& taskId, WId surface);
    /** The task as one of its analysis channels sees it. */
    bool StartPreviewByChannel(const std::string& analyzeChannelId, WId surface);
    void StopPreview();

    /** Never null. */
    Salvik::CPreviewITask* Preview() const;

    bool Capture();
    bool StartRecord();
    void StopRecord();
    bool IsRecord() const;
    bool OpenSound();
    void Display(bool show);
    /** Names, registers and announces a finished recording. */
    void finishRecordFile(const VexaPlayWindow::CLiveViewEvent& event);

signals:
    void signalShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode);
    /** Emitted on the preview library's thread: receivers in the GUI get a copy, queued. */
    void signalUpdatePreview(const VexaPlayWindow::CLiveViewEvent& event);
    void signalPlaySucceed(bool bSucceed);

private slots:
    void onUpdatePreview(const VexaPlayWindow::CLiveViewEvent& event);

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};
