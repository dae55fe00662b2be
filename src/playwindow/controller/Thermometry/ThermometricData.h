#pragma once

#include "ThermometryValue.h"

#include <JqNetSDK/JqNetSDK.h>
#include <QMap>
#include <QMutex>
#include <QObject>
#include <QSize>

/** The measuring rules and temperatures that a thermal camera sends along with its pictures. */
class CThermometricData : public QObject
{
    Q_OBJECT

public:
    CThermometricData();

    /** Takes the rules of a new picture; called on the player's thread. */
    void UpdateData(const void* block, std::uint32_t length);
    /** Forgets the rules, for another camera. */
    void Clear();
    void SetVideoSize(int width, int height);
    ThermometryValue GetRuleValue(int rule) const;

signals:
    void SignalRealRect(QMap<int, QPolygon> mapRects);

private:
    mutable QMutex mutex; // guards everything below
    SDK_REALTIME_THERMOMETRY data{};
    QSize videoSize;
    bool empty = false;
};
