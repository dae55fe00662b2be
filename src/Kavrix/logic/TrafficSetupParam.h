#pragma once

#include "KavrixStru.h"

#include <QRect>

#include <string>

namespace Kavrix
{

/** What the user chose to see listed. */
enum AlarmTypeSetting
{
    ListIllegalEvidence = 0,
    ListTrafficIncidents = 1,
    ListEvidenceAndIncidents = 2,
    ListRoadTraffic = 3
};

/** The panel's settings. They are kept in the client's configuration, each under a number of its own. */
struct TrafficSetupParam
{
    int alarmType = ListIllegalEvidence;
    int displayMode = 1; ///< how many video panes are shown
    std::uint32_t maskIllegalEvidence = 0;
    std::uint32_t maskTrafficIncident = 0;
    std::uint32_t maskRoadTraffic = 0;
    std::string cameraId1;
    std::string cameraId2;
    bool savePicture = false;
    QRect geometry;
    QString picturePath;

    /** The settings of this process. */
    static TrafficSetupParam& current();

    /** Which rows the cards of a category show, one bit a row; 0 for an unknown category. */
    std::uint32_t mask(AlarmCategory category) const;
    void setMask(AlarmCategory category, std::uint32_t mask);

    void load();
    /** What the settings window changes; false when it can't be written. */
    bool save() const;
    bool saveDisplayMode() const;
    bool savePicturePath() const;
    bool saveGeometry() const;
    bool saveCameraIds() const;
};

} // namespace Kavrix
