#pragma once

#include "playwindow/logical/DeviceTasks.h"

#include <VexaGUIToolkit/Singleton.h>

#include <QTimer>

#include <map>

namespace VexaPlayWindow
{

/**
 * Tells panes whether the devices record the channels that they show. Asks each device every five seconds, as long as
 * the client's settings want the recording state to be shown. GUI thread only.
 */
class CGetDeviceRecordStateManager : public QObject,
                                     public VexaGUIToolkit::CObjectSingleton<CGetDeviceRecordStateManager>
{
    Q_OBJECT

public:
    explicit CGetDeviceRecordStateManager(QObject* parent = nullptr);

    /** Channels count from 1. Each registration needs a removal of its own. */
    void AddChannel(int channel, const std::string& deviceId);
    void RemoveChannel(int channel, const std::string& deviceId);
    /** False for a channel that nobody registered. */
    bool GetRecordState(int channel, const std::string& deviceId) const;
    /** Whether recording states are shown at all. */
    bool IsStarted() const { return shown; }

signals:
    void signalCameraShowChange(bool bShowState);
    void signalDeviceRecordStateChange(bool bRecording, int iResourceNo, const std::string& strDeviceGUID);

private:
    struct Channel
    {
        bool recording = false;
        int users = 0;
    };
    using Key = std::pair<std::string, int>;
    /** By device, then by channel. */
    using States = std::map<Key, bool>;

    void onTimeUpdate();
    void show(bool next);
    void merge(const States& states);

    std::map<Key, Channel> channels;
    bool shown = true;
    QTimer poll{this};
    DeviceTasks tasks;
};

} // namespace VexaPlayWindow
