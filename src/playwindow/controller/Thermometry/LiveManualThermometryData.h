#pragma once

#include "ThermometryValue.h"

#include <JqNetSDK/JqNetSDK.h>
#include <QMap>
#include <QMutex>
#include <QObject>
#include <QSize>
#include <vector>

namespace vexacore
{
class ICamera;
}

/**
 * The measuring rules that users set by hand on a thermal camera: follows their results while live view runs,
 * and adds and deletes rules. Results arrive on the device SDK's thread.
 */
class CLiveManualThermometryData : public QObject
{
    Q_OBJECT

public:
    /** A rule as the play window draws it, in pixels of the video. */
    struct LiveManualStruct
    {
        SDK_KIT_MANUAL_THERMOMETRY record;
        QPolygon polygon;
    };
    enum DrawnShape
    {
        DrawnPoint = 2,
        DrawnRegion = 3
    };

    /** A rule in pixels of the video; empty when it has no place. */
    static QPolygon Outline(const SDK_KIT_MANUAL_THERMOMETRY& rule, const QSize& video);

    CLiveManualThermometryData();
    ~CLiveManualThermometryData() override;

    bool StartCallBack(vexacore::ICamera* camera);
    bool StopCallBack();
    bool IsStarted() const { return stream >= 0; }
    bool ClearResults();
    void SetVideoSize(int width, int height);
    /** Takes one result; called on the device SDK's thread. */
    void UpdateData(const void* record, std::uint32_t length);

    /** Adds the rule that the user drew, given in pixels of the video. */
    bool AddManualThermometry(float x1, float y1, float x2, float y2, int shape, vexacore::ICamera* camera);
    bool SetManualThermometryPoint(vexacore::ICamera* camera, std::vector<tagSDK_ANA_POINT> points);
    bool DeleteManualTherData(vexacore::ICamera* camera, int ruleId);
    bool DeleteAllManualTherData(vexacore::ICamera* camera);

    /** The latest temperatures of the rule with the same shape and place. */
    ThermometryValue GetManualThermometryValue(const SDK_KIT_MANUAL_THERMOMETRY& rule) const;
    std::uint32_t GetLastErrorCode() const { return lastError; }

signals:
    void SignalManualThermometryRect(
        QMap<int, CLiveManualThermometryData::LiveManualStruct> m_mapLiveManualStruct);
    void SignalManualThermometryData(std::vector<SDK_KIT_MANUAL_THERMOMETRY> vcManualThermometryData);
    void SignalManualThermometryCancelID(int iRuleID);

private:
    using Records = std::vector<SDK_KIT_MANUAL_THERMOMETRY>;

    std::int32_t stream = -1;
    std::uint32_t lastError = 0;

    mutable QMutex mutex; // guards everything below
    Records results;
    Records pending;
    QMap<int, LiveManualStruct> rules;
    QSize videoSize;
    bool receiveError = false;
};

Q_DECLARE_METATYPE(CLiveManualThermometryData::LiveManualStruct)
Q_DECLARE_METATYPE(SDK_KIT_MANUAL_THERMOMETRY)
