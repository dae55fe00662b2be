#pragma once

#include "DownloadThreadPool.h"
#include "PeriodicTimer.h"

#include <map>

namespace VexaPlayWindow
{

/**
 * All downloads of the play windows until the user deletes them. It runs them, reports their progress to the client's
 * list of downloads, and does what the user asks for there. GUI thread only.
 */
class DownloadList : public QObject
{
    Q_OBJECT

public:
    using Task = CDownloadThreadPool::Task;
    static constexpr int usualInterval = 2000;
    static constexpr int fastInterval = 500;

    /** Notes and questions open over the parent if it is a widget. */
    explicit DownloadList(QObject* parent = nullptr);
    ~DownloadList() override;

    /** False when the client takes no more downloads; it takes all of these or none. The interval, in milliseconds, is
     *  that of the reports, unless they are on their way already. */
    bool add(const std::vector<Task>& tasks, int reportInterval = usualInterval);
    /** They stay in the list, where the user can let them go on. */
    void stopAllTasks();
    /** Stops all downloads and takes no more. The application's end does this too. */
    void close();

signals:
    /** Comes from another thread. */
    void signalDownloadProgressStatus(const protocol::ProgressD& struProgress);
    void signalChangeFile(VexaPlayWindow::DownloadState enumState, const std::string& strFileName);

public slots:
    void onDownloadOperate(const protocol::OperateDownloadRequestData& request);
    void onShowInfoAtScreenRightBottom(const QString& strInfo, bool bShow = false);
    void onSignalChangeFile(VexaPlayWindow::DownloadState enumState, const std::string& strFileName);
    void onShowInfoAtScreenRightBottomForFolder(const QString& strPicFilePath);
    void OnNeedClosePlayback(const std::string& strName);

protected:
    /** Whether there is space for recordings; the user is told when there isn't. */
    bool checkRecordSpace();

    QWidget* const parentWidget;

private:
    void showFailure(const QString& text);
    void listenTo(const CBaseDownloadTask& task) const;
    std::vector<Task> all() const;
    void operate(const Task& task, const std::string& operation);
    void startTimer(int interval);

    /** On the timer's thread. */
    void onCheckTimeOut();
    void stopForLackOfSpace();

    mutable std::mutex mutex;
    std::map<std::string, Task> tasks;
    CDownloadThreadPool pool;
    CPeriodicTimer timer;
    bool closed = false;
};

} // namespace VexaPlayWindow
