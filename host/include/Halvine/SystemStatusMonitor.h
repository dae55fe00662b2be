#pragma once

#include <QObject>
#include <QTimer>

namespace Halvine
{

/** Watches the space for pictures and recordings. */
class CSystemStatusMonitor : public QObject
{
    Q_OBJECT
public:
    CSystemStatusMonitor();

    static bool IsSnapshotSpaceEnough();
    static bool IsRecordSapceEnough();

signals:
    void SignalRecordSpaceNotEnough();

private:
    QTimer timer;
    bool wasEnough = true;
};

} // namespace Halvine
