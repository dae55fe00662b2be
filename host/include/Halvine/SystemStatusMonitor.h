#pragma once

#include <QObject>

namespace Halvine
{

/** Watches the space for pictures and recordings. */
class CSystemStatusMonitor : public QObject
{
    Q_OBJECT
public:
    static bool IsSnapshotSpaceEnough();
    static bool IsRecordSapceEnough();

signals:
    void SignalRecordSpaceNotEnough();
};

} // namespace Halvine
