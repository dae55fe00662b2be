#pragma once

#include <cstddef>
#include <cstdint>

/** A point of the picture as fractions of its width and height. */
struct tagSDK_ANA_POINT
{
    float x = 0;
    float y = 0;
};

/** Lowest, highest and mean temperature of a line or region, and how far the first two lie apart. */
struct SDK_TEMPERATURES
{
    float maximum = 0;
    float minimum = 0;
    float average = 0;
    float difference = 0;
};

/** One result of a thermal camera's manual measuring rules. Several follow each other in a batch. */
struct tagSDK_KIT_MANUAL_THERMOMETRY
{
    enum Shape : std::uint8_t
    {
        Point = 0,
        Region = 1,
        Line = 2
    };
    static constexpr std::uint8_t lastOfBatch = 2;
    static constexpr std::uint32_t mostPoints = 10;

    std::uint32_t size = 0;
    std::uint8_t reserved1[12] = {};
    std::uint8_t unit = 0; ///< 0 Celsius, 1 Fahrenheit, 2 Kelvin
    std::uint8_t batchMarker = 0;
    std::uint8_t reserved2[6] = {};
    std::uint8_t ruleId = 0; ///< 0: the device has no rules
    std::uint8_t enabled = 0;
    std::uint8_t reserved3[34] = {};
    std::uint8_t shape = Point;
    std::uint8_t reserved4[3] = {};
    float pointTemperature = 0;
    tagSDK_ANA_POINT point;
    std::uint8_t reserved5[20] = {};
    SDK_TEMPERATURES temperatures;
    std::uint32_t pointCount = 0;
    tagSDK_ANA_POINT points[mostPoints];
    std::uint8_t reserved6[1044] = {};
};
using SDK_KIT_MANUAL_THERMOMETRY = tagSDK_KIT_MANUAL_THERMOMETRY;

static_assert(sizeof(SDK_KIT_MANUAL_THERMOMETRY) == 1240);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, unit) == 16);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, ruleId) == 24);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, shape) == 60);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, temperatures) == 96);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, pointCount) == 112);

/** Names the channel, and where it matters the rule, that a request about manual measuring is for. */
struct SDK_KIT_MANUAL_THERMOMETRY_COND
{
    std::uint32_t size = sizeof(SDK_KIT_MANUAL_THERMOMETRY_COND);
    std::uint32_t channel = 0;
    std::uint32_t ruleId = 0;
    std::uint8_t reserved[60] = {};
};
static_assert(sizeof(SDK_KIT_MANUAL_THERMOMETRY_COND) == 72);

/** A measuring rule with its temperatures, as it comes with the pictures of a thermal camera. */
struct SDK_REALTIME_THERMOMETRY_RULE
{
    enum Shape : std::uint32_t
    {
        Region = 1,
        Line = 2,
        Point = 3
    };
    struct Thousandths
    {
        std::int32_t x = 0;
        std::int32_t y = 0;
    };
    static constexpr std::int32_t mostPoints = 11;

    std::uint8_t reserved1[44] = {};
    std::uint32_t shape = 0;
    std::uint8_t reserved2[36] = {};
    float minimum = 0;
    float maximum = 0;
    float average = 0; ///< for a point its temperature
    float difference = 0;
    std::uint8_t reserved3[16] = {};
    std::int32_t pointCount = 0;
    Thousandths points[mostPoints];
};
static_assert(sizeof(SDK_REALTIME_THERMOMETRY_RULE) == 208);
static_assert(offsetof(SDK_REALTIME_THERMOMETRY_RULE, minimum) == 84);
static_assert(offsetof(SDK_REALTIME_THERMOMETRY_RULE, pointCount) == 116);

/** All measuring rules of one picture. */
struct SDK_REALTIME_THERMOMETRY
{
    static constexpr int mostRules = 21;

    std::uint8_t reserved1[40] = {};
    std::uint32_t unit = 0; ///< 0 Celsius, 1 Fahrenheit, 2 Kelvin
    std::uint8_t reserved2[27] = {};
    std::uint8_t ruleCount = 0;
    SDK_REALTIME_THERMOMETRY_RULE rules[mostRules];
    std::uint8_t reserved3[4100] = {};
};
static_assert(sizeof(SDK_REALTIME_THERMOMETRY) == 8540);
static_assert(offsetof(SDK_REALTIME_THERMOMETRY, ruleCount) == 71);
