/*
 * Follows the results of hand-made measuring rules over a remote configuration stream, and adds
 * and deletes such rules with separate device calls. The stream's callback passes each record to
 * UpdateData, which gathers them in pending and rules until one is marked as the last of its
 * batch; then the batch becomes results and is emitted. GetManualThermometryValue and
 * DeleteAllManualTherData work from results. No signal is emitted while the mutex is held.
 */
#include "LiveManualThermometryData.h"

#include "playwindow/logical/DeviceConfig.h"

#include <Morvant/Abilities.h>
#include <Vexacore/Camera.h>

#include <QMutexLocker>
#include <algorithm>
#include <cstring>
#include <span>
#include <utility>

namespace
{

using Record = SDK_KIT_MANUAL_THERMOMETRY;
using VexaPlayWindow::noteDeviceError;

bool isUnset(const SDK_ANA_POINT& point) { return isNearZero(point.fX) && isNearZero(point.fY); }

// Compares fractions of the picture with a small tolerance: 0.5 and 0.500005 are the same place.
bool samePlace(const SDK_ANA_POINT& a, const SDK_ANA_POINT& b)
{
    return isNearZero(a.fX - b.fX) && isNearZero(a.fY - b.fY);
}

std::span<const SDK_ANA_POINT> corners(const Record& record)
{
    // The count comes from the device, so it is capped to keep the span inside the array.
    return {record.struRegion, std::min<std::size_t>(record.dwPointNum, Record::maxPoints)};
}

// Only points and regions can match. Corners are compared in order, so the same region listed from
// another corner counts as different.
bool sameRule(const Record& a, const Record& b)
{
    if (a.byRuleCalibType != b.byRuleCalibType) return false;
    if (a.byRuleCalibType == Record::Point) return samePlace(a.struPoint, b.struPoint);
    return a.byRuleCalibType == Record::Region && std::ranges::equal(corners(a), corners(b), samePlace);
}

SDK_DEV_THERMOMETRY_COND conditionFor(const vexacore::ICamera& camera, std::uint32_t ruleId = 0)
{
    SDK_DEV_THERMOMETRY_COND condition{};
    condition.dwSize = sizeof condition;
    condition.dwChannel = static_cast<std::uint32_t>(camera.GetChannelNo());
    condition.dwRuleID = ruleId;
    return condition;
}

} // namespace

/** Devices leave points that they don't use at 0, 0. */
QPolygon CLiveManualThermometryData::Outline(const Record& record, const QSize& video)
{
    // Stays empty for types above Line, which then give an empty polygon. In a video of 640 x 480,
    // a point at 0.5, 0.25 becomes pixel 320, 120.
    std::span<const SDK_ANA_POINT> points;
    if (record.byRuleCalibType == Record::Point)
        points = {&record.struPoint, 1};
    else if (record.byRuleCalibType <= Record::Line)
        points = corners(record);

    QPolygon polygon;
    for (const SDK_ANA_POINT& point : points)
        if (!isUnset(point)) polygon << videoPoint(point.fX, point.fY, video);
    return polygon;
}

CLiveManualThermometryData::CLiveManualThermometryData()
{
    // Results are emitted on the SDK's thread. Queued connections to receivers on other threads
    // need these argument types registered by name.
    qRegisterMetaType<QMap<int, LiveManualStruct>>("QMap<int,CLiveManualThermometryData::LiveManualStruct>");
    qRegisterMetaType<Records>("std::vector<SDK_KIT_MANUAL_THERMOMETRY>");
    qRegisterMetaType<Records>("vector<SDK_KIT_MANUAL_THERMOMETRY>");
}

// The stream holds this object as its user pointer, so it must end before the object does.
CLiveManualThermometryData::~CLiveManualThermometryData() { StopCallBack(); }

bool CLiveManualThermometryData::StartCallBack(vexacore::ICamera* camera)
{
    if (!camera) return false;
    // Only one stream is held at a time. A null camera returns above and leaves a running one
    // alone.
    StopCallBack();

    // Captures nothing, so that it converts to a plain function pointer; the object travels as the
    // user argument.
    const auto receive = [](std::uint32_t, void* data, std::uint32_t length, void* user) {
        if (data && user) static_cast<CLiveManualThermometryData*>(user)->UpdateData(data, length);
    };
    SDK_DEV_THERMOMETRY_COND condition = conditionFor(*camera);
    stream = SDK_DEV_StartRemoteConfig(camera->GetLoginHandle(0), SDK_DEV_GET_MANUAL_THERMOMETRY, &condition,
                                       sizeof condition, receive, this);
    if (stream >= 0) return true;

    stream = -1;
    lastError = SDK_DEV_GetLastError();
    noteDeviceError("SDK_DEV_StartRemoteConfig");
    return false;
}

bool CLiveManualThermometryData::StopCallBack()
{
    if (stream < 0) return false;
    // Called without the mutex, because a callback that is still running needs it to finish.
    const bool stopped = SDK_DEV_StopRemoteConfig(stream);
    stream = -1;

    const QMutexLocker lock(&mutex);
    // Drops the unfinished batch, which must not mix with the next stream's. The results stay, so
    // the last temperatures can still be read.
    pending.clear();
    rules.clear();
    return stopped;
}

bool CLiveManualThermometryData::ClearResults()
{
    const QMutexLocker lock(&mutex);
    results.clear();
    return true;
}

void CLiveManualThermometryData::SetVideoSize(int width, int height)
{
    const QMutexLocker lock(&mutex);
    videoSize = {width, height};
}

void CLiveManualThermometryData::UpdateData(const void* data, std::uint32_t length)
{
    QMutexLocker lock(&mutex);
    // A record of the wrong size also makes GetManualThermometryValue report no values, until one
    // of the right size arrives.
    receiveError = length != sizeof(Record);
    if (receiveError) return;

    Record record;
    std::memcpy(&record, data, sizeof record);
    // Rule 0 means that no results are left: receivers get an empty list at once, without waiting
    // for the end of a batch.
    if (record.byRuleID == 0) {
        results.clear();
        lock.unlock();
        emit SignalManualThermometryData({});
        return;
    }

    const QPolygon polygon = Outline(record, videoSize);
    // Within a batch, a later record with the same id replaces the earlier outline, while pending
    // keeps both records.
    if (!polygon.isEmpty()) rules.insert(record.byRuleID, {record, polygon});
    // A point without a place is dropped; other shapes keep their temperatures even without an
    // outline. The batch check comes afterwards, so a dropped record can still end the batch.
    if (record.byRuleCalibType != Record::Point || !polygon.isEmpty()) pending.push_back(record);
    if (record.byDataType != Record::LastOfBatch) return;

    // Both containers are left empty for the next batch. The signals send local copies after the
    // unlock, since a directly connected receiver that reads a value would otherwise lock the
    // mutex twice and hang.
    const QMap<int, LiveManualStruct> batchRules = std::exchange(rules, {});
    const Records batch = results = std::exchange(pending, {});
    lock.unlock();
    emit SignalManualThermometryRect(batchRules);
    emit SignalManualThermometryData(batch);
}

// Turns pixels into fractions of the video: with 640 x 480, a click at 320, 120 becomes 0.5, 0.25.
// An empty video size is refused, which also avoids dividing by zero. A point uses only the first
// pair; a region gets its four corners from two opposite ones.
bool CLiveManualThermometryData::AddManualThermometry(float x1, float y1, float x2, float y2, int shape,
                                                      vexacore::ICamera* camera)
{
    if (!camera || videoSize.isEmpty()) return false; // set on this thread, so reading it needs no lock

    const auto width = static_cast<float>(videoSize.width());
    const auto height = static_cast<float>(videoSize.height());
    const float left = x1 / width, right = x2 / width, top = y1 / height, bottom = y2 / height;
    switch (shape) {
    case DrawnPoint:
        return SetManualThermometryPoint(camera, {{left, top}});
    case DrawnRegion:
        return SetManualThermometryPoint(camera,
                                         {{left, top}, {right, top}, {right, bottom}, {left, bottom}});
    default:
        return false;
    }
}

bool CLiveManualThermometryData::SetManualThermometryPoint(vexacore::ICamera* camera,
                                                           std::vector<tagSDK_ANA_POINT> points)
{
    if (!camera || points.empty()) return false;
    if (points.size() > 1) return true; // devices take no regions this way

    Morvant::JsonStatus answer;
    std::uint32_t error = 0;
    if (Morvant::JsonConfigApp::SetMaunalClickThermomtry(answer, {points[0].fX, points[0].fY}, error,
                                                         camera->GetLoginHandle(0), camera->GetChannelNo()))
        return true;
    lastError = error;
    noteDeviceError("SetMaunalClickThermomtry");
    return false;
}

bool CLiveManualThermometryData::DeleteManualTherData(vexacore::ICamera* camera, int ruleId)
{
    if (!camera) return false;
    // Emitted before the device is asked, so receivers hear of it whatever the answer is.
    emit SignalManualThermometryCancelID(ruleId);

    SDK_DEV_THERMOMETRY_COND condition = conditionFor(*camera, static_cast<std::uint32_t>(ruleId));
    SDK_DEV_STD_CONTROL control{};
    control.lpCondBuffer = &condition;
    control.dwCondSize = sizeof condition;
    if (SDK_DEV_STDControl(camera->GetLoginHandle(0), SDK_DEV_DEL_MANUAL_THERMOMETRY, &control)) return true;
    lastError = SDK_DEV_GetLastError();
    noteDeviceError("SDK_DEV_STDControl");
    return false;
}

bool CLiveManualThermometryData::DeleteAllManualTherData(vexacore::ICamera* camera)
{
    if (!camera) return false;

    QMutexLocker lock(&mutex);
    // Works on a copy, so that the device calls below don't hold up UpdateData on the SDK's
    // thread.
    const Records records = results;
    lock.unlock();

    auto channel = static_cast<std::uint32_t>(camera->GetChannelNo());
    // Deletes by sending each known record back disabled. The first failure ends the loop and
    // keeps all results, including those of rules already disabled, so another call sends them all
    // again. With no results it succeeds without asking the device.
    for (Record record : records) {
        record.dwSize = sizeof record;
        record.byEnable = 0;
        SDK_DEV_STD_CONFIG request{};
        request.lpCondBuffer = &channel;
        request.dwCondSize = sizeof channel;
        request.lpInBuffer = &record;
        request.dwInSize = sizeof record;
        if (!SDK_DEV_SetSTDConfig(camera->GetLoginHandle(0), SDK_DEV_SET_MANUAL_THERMOMETRY, &request)) {
            lastError = SDK_DEV_GetLastError();
            noteDeviceError("SDK_DEV_SetSTDConfig");
            return false;
        }
    }
    return ClearResults();
}

// Finds the rule by shape and place, not by id. A status other than 0 means that the last record
// was malformed or nothing matched; the temperatures are then 0. Points fill only current, other
// shapes the remaining four.
ThermometryValue CLiveManualThermometryData::GetManualThermometryValue(const Record& rule) const
{
    const QMutexLocker lock(&mutex);
    ThermometryValue value;
    value.status = receiveError;
    const auto match =
        std::ranges::find_if(results, [&](const Record& record) { return sameRule(record, rule); });
    if (receiveError || match == results.end()) return value;

    value.unit = match->byThermometryUnit;
    value.shape = match->byRuleCalibType;
    if (match->byRuleCalibType == Record::Point) {
        value.current = oneDecimal(match->fPointTemperature);
        return value;
    }
    value.maximum = oneDecimal(match->fMaxTemperature);
    value.minimum = oneDecimal(match->fMinTemperature);
    value.average = oneDecimal(match->fAverageTemperature);
    value.difference = oneDecimal(match->fTemperatureDiff);
    return value;
}
