/*
 * Checks how thermometry records become outlines in pixels and rounded temperatures, for rules
 * measured by hand and for those that come in real time. The manual tests either go through a
 * simulated camera, adding a rule, starting the callback and waiting for the signals, or hand
 * records straight to UpdateData. Records gather until one marked LastOfBatch arrives; then
 * outlines and records are told by two signals, which the fixture collects in rects and results.
 */
#include "Waiting.h"
#include "playwindow/controller/Thermometry/LiveManualThermometryData.h"
#include "playwindow/controller/Thermometry/ThermometricData.h"

#include "host/world/World.h"

#include <Keel/Error.h>

#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>
#include <memory>

using Rules = QMap<int, CLiveManualThermometryData::LiveManualStruct>;
using Records = std::vector<SDK_KIT_MANUAL_THERMOMETRY>;

namespace
{

/** Manual measuring on a camera of the simulated site, with a video of 200 by 100 pixels. */
struct ManualThermometry : testing::Test
{
    ManualThermometry()
    {
        world::World::instance().reset();
        camera = world::World::instance().cameras().front();
        data.SetVideoSize(200, 100);
        // With data as the context Qt runs both lambdas on the thread of data, so the two vectors
        // are filled on that thread even if the signal comes from another.
        QObject::connect(&data, &CLiveManualThermometryData::SignalManualThermometryRect, &data,
                         [this](const Rules& told) { rects.push_back(told); });
        QObject::connect(&data, &CLiveManualThermometryData::SignalManualThermometryData, &data,
                         [this](const Records& told) { results.push_back(told); });
    }

    std::shared_ptr<world::Camera> camera;
    CLiveManualThermometryData data;
    /** What was told. A QSignalSpy would write it on the device's thread while it is read here. */
    std::vector<Rules> rects;
    std::vector<Records> results;
};

SDK_KIT_MANUAL_THERMOMETRY pointRule(std::uint8_t id, float x, float y, float temperature = 0)
{
    SDK_KIT_MANUAL_THERMOMETRY rule{};
    rule.byRuleID = id;
    // Coordinates are fractions of the picture: at 200 by 100 pixels, 0.25 and 0.5 mean the pixel
    // 50, 50.
    rule.struPoint = {x, y};
    rule.fPointTemperature = temperature;
    return rule;
}

SDK_KIT_MANUAL_THERMOMETRY regionRule(std::uint8_t id, std::uint32_t pointCount)
{
    SDK_KIT_MANUAL_THERMOMETRY rule{};
    rule.byRuleID = id;
    rule.byRuleCalibType = SDK_KIT_MANUAL_THERMOMETRY::Region;
    rule.dwPointNum = pointCount;
    rule.struRegion[1] = {0.5F, 0.5F};
    rule.fMaxTemperature = 36.66F;
    return rule;
}

} // namespace

TEST_F(ManualThermometry, AClickedPointComesBackWithItsTemperature)
{
    ASSERT_TRUE(
        data.AddManualThermometry(50, 50, 50, 50, CLiveManualThermometryData::DrawnPoint, camera.get()));
    ASSERT_TRUE(data.StartCallBack(camera.get()));
    ASSERT_TRUE(waitFor([&] { return !results.empty() && !rects.empty(); }));

    const Rules rules = rects[0];
    ASSERT_EQ(rules.size(), 1);
    EXPECT_EQ(rules.first().polygon, QPolygon({QPoint(50, 50)}));
    const ThermometryValue value = data.GetManualThermometryValue(rules.first().record);
    EXPECT_EQ(value.status, 0U);
    // Rounding to one decimal moves a value by up to 0.05; the rest of the margin is for float
    // error.
    EXPECT_NEAR(value.current, rules.first().record.fPointTemperature, 0.051);
    EXPECT_NE(value.current, 0);

    ASSERT_TRUE(data.DeleteManualTherData(camera.get(), rules.firstKey()));
    EXPECT_TRUE(camera->device().thermometryRules().empty());
    EXPECT_TRUE(waitFor([&] { return results.back().empty(); })) << "the device says that it has no rules";

    EXPECT_TRUE(data.StopCallBack());
    EXPECT_FALSE(data.StopCallBack());
}

TEST_F(ManualThermometry, ADrawnRegionSendsNothing)
{
    EXPECT_TRUE(
        data.AddManualThermometry(10, 10, 50, 50, CLiveManualThermometryData::DrawnRegion, camera.get()));
    // Adding a region succeeds but leaves the device without a rule, unlike a point.
    EXPECT_TRUE(camera->device().thermometryRules().empty());
    data.SetVideoSize(0, 100);
    EXPECT_FALSE(
        data.AddManualThermometry(10, 10, 50, 50, CLiveManualThermometryData::DrawnRegion, camera.get()));
}

TEST_F(ManualThermometry, AFailureLeavesItsReason)
{
    camera->device().failNext({.error = SDK_DEV_TOO_MANY_RULES});
    EXPECT_FALSE(
        data.AddManualThermometry(50, 50, 50, 50, CLiveManualThermometryData::DrawnPoint, camera.get()));
    EXPECT_EQ(data.GetLastErrorCode(), SDK_DEV_TOO_MANY_RULES);

    QSignalSpy cancelled(&data, &CLiveManualThermometryData::SignalManualThermometryCancelID);
    // An empty failure acts as a failed connection, the code expected below. The cancel signal
    // comes even though the delete fails.
    camera->device().failNext({});
    EXPECT_FALSE(data.DeleteManualTherData(camera.get(), 1));
    EXPECT_EQ(cancelled.size(), 1);
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{50, SDK_DEV_NETWORK_FAIL_CONNECT}));

    camera->device().failNext({});
    EXPECT_FALSE(data.StartCallBack(camera.get()));
    EXPECT_FALSE(data.IsStarted());
}

TEST_F(ManualThermometry, ABatchArrivesWhole)
{
    const Records batch = {pointRule(1, 0.25F, 0.5F, 20), pointRule(2, 0, 0), regionRule(3, 0xFFFFFFFF)};
    // Copies the record, so the mark for the last one is not set in batch, which is used again
    // below.
    for (SDK_KIT_MANUAL_THERMOMETRY record : batch) {
        EXPECT_EQ(results.size(), 0);
        if (record.byRuleID == 3) record.byDataType = SDK_KIT_MANUAL_THERMOMETRY::LastOfBatch;
        data.UpdateData(&record, sizeof record);
    }
    ASSERT_EQ(results.size(), 1);
    ASSERT_EQ(rects.size(), 1);
    const Rules rules = rects[0];
    EXPECT_EQ(rules.keys(), (QList<int>{1, 3})) << "a point at 0, 0 is not set";
    // Half of 200 and half of 100. The points at 0, 0 are left out, and the count of 0xFFFFFFFF
    // must not lead beyond the array.
    EXPECT_EQ(rules[3].polygon, QPolygon({QPoint(100, 50)}));
    EXPECT_EQ(results[0].size(), 2U);
    EXPECT_FLOAT_EQ(data.GetManualThermometryValue(batch[2]).maximum, 36.7F);
    EXPECT_FLOAT_EQ(data.GetManualThermometryValue(batch[0]).current, 20);

    // The size of 100 does not fit the record; the value of 20 read just before is gone and the
    // status is 1.
    data.UpdateData(&batch[0], 100);
    EXPECT_EQ(data.GetManualThermometryValue(batch[0]).status, 1U) << "a damaged record";

    const SDK_KIT_MANUAL_THERMOMETRY none{};
    // A record of zeros is told at once as an empty list, the sign of a device without rules.
    data.UpdateData(&none, sizeof none);
    EXPECT_TRUE(results.back().empty());
}

TEST_F(ManualThermometry, ABatchEndsAlsoWithAnUnsetPoint)
{
    SDK_KIT_MANUAL_THERMOMETRY last = pointRule(2, 0, 0);
    last.byDataType = SDK_KIT_MANUAL_THERMOMETRY::LastOfBatch;
    const SDK_KIT_MANUAL_THERMOMETRY first = pointRule(1, 0.5F, 0.5F);
    data.UpdateData(&first, sizeof first);
    data.UpdateData(&last, sizeof last);
    ASSERT_EQ(results.size(), 1);
    // The unset point closes the batch but is not part of it.
    EXPECT_EQ(results[0].size(), 1U);
}

TEST(RealTimeThermometry, TellsOutlinesAndTemperatures)
{
    CThermometricData data;
    data.SetVideoSize(200, 100);
    QSignalSpy rects(&data, &CThermometricData::SignalRealRect);

    auto block = std::make_unique<SDK_REALTIME_THERMOMETRY>();
    for (int rule : {0, 3, 20}) {
        block->struRule[rule].iPointNum = 1000; // more than the record holds
        // Here coordinates count in thousandths: 500 on a width of 200 is pixel 100, and 250 on a
        // height of 100 is pixel 25.
        block->struRule[rule].struRegion[0] = {500, 250};
    }
    block->struRule[0].dwRuleCalibType = SDK_REALTIME_THERMOMETRY_RULE::Point;
    block->struRule[0].fAverageTemperature = 23.46F;
    block->struRule[3].dwRuleCalibType = SDK_REALTIME_THERMOMETRY_RULE::Region;
    block->struRule[3].fMaxTemperature = 40;

    const auto rulesFor = [&](std::uint8_t count) {
        block->byRuleNum = count;
        data.UpdateData(block.get(), sizeof *block);
        return rects.takeLast()[0].value<QMap<int, QPolygon>>();
    };
    // A count of 0 yields the three slots that are filled; a count of 2 yields the first two
    // filled slots, 0 and 3, not slots 0 and 1.
    EXPECT_EQ(rulesFor(0).keys(), (QList<int>{0, 3, 20}));
    EXPECT_EQ(rulesFor(2).keys(), (QList<int>{0, 3}));
    EXPECT_EQ(rulesFor(2)[3], QPolygon({QPoint(100, 25)}));

    EXPECT_FLOAT_EQ(data.GetRuleValue(0).current, 23.5F);
    EXPECT_FLOAT_EQ(data.GetRuleValue(3).maximum, 40);
    EXPECT_EQ(data.GetRuleValue(1).status, 1U);
    // Numbers outside the range are answered like the nearest end: -7 like 0 and 4000 like 20.
    EXPECT_EQ(data.GetRuleValue(-7).shape, data.GetRuleValue(0).shape);
    EXPECT_EQ(data.GetRuleValue(4000).shape, data.GetRuleValue(20).shape);

    rects.clear();
    // A block of the wrong size drops the values but tells no outlines.
    data.UpdateData(block.get(), 0);
    EXPECT_EQ(data.GetRuleValue(0).status, 1U);
    EXPECT_EQ(rects.size(), 0);
}
