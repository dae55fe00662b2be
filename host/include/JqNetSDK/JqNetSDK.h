#pragma once

#include <cstddef>
#include <cstdint>

/** The device network library. A call that returns 0 (or a negative handle) has failed; the reason is kept for the
 *  calling thread until its next failure. Records lie in memory as devices send them, so their sizes are fixed. */

struct SDK_ANA_POINT
{
    float fX;
    float fY;
};
using tagSDK_ANA_POINT = SDK_ANA_POINT;

/** Fisheye mount type, commands 3211 and 3212. */
struct SDK_DEV_FISHEYE_CFG
{
    std::uint32_t dwSize;
    std::uint8_t byRes1;
    std::uint8_t byMountType;
    std::uint8_t byRes[62];
};
static_assert(sizeof(SDK_DEV_FISHEYE_CFG) == 68);

/** Automatic tracking, commands 3228 and 3229. */
struct SDK_DEV_TRACK_CFG
{
    std::uint32_t dwSize;
    std::uint8_t byEnable;
    std::uint8_t byRes[63];
};
static_assert(sizeof(SDK_DEV_TRACK_CFG) == 68);

/** Zoom limit, commands 293 and 292: has to allow full zoom before tracking can start. */
struct SDK_DEV_ZOOM_LIMIT_CFG
{
    std::uint8_t byRes[6];
    std::uint16_t wAllow;
};
static_assert(sizeof(SDK_DEV_ZOOM_LIMIT_CFG) == 8);

/** Scaling of a zero channel, commands 1107 and 1106. */
struct SDK_DEV_ZERO_ZOOM_CFG
{
    std::uint32_t dwSize;
    float fX;
    float fY;
    std::uint8_t byZoom;
    std::uint8_t byStatus;
    std::uint8_t byRes[62];
};
static_assert(sizeof(SDK_DEV_ZERO_ZOOM_CFG) == 76);

/** State of siren and electric lock, command 1191. */
struct SDK_DEV_OTHER_STATUS
{
    std::uint32_t dwSize;
    std::uint8_t byStatus[2];
    std::uint8_t byRes[98];
};
static_assert(sizeof(SDK_DEV_OTHER_STATUS) == 104);

/** One port that a device opened on its router. */
struct SDK_DEV_UPNP_PORT
{
    std::uint32_t dwEnabled;
    std::uint16_t wInternalPort;
    std::uint16_t wExternalPort;
    /** 3: the router forwards it. */
    std::uint32_t dwStatus;
    char sNatExternalIp[620];
};
static_assert(sizeof(SDK_DEV_UPNP_PORT) == 632);

/** The ports of a device as its router forwards them. */
struct SDK_DEV_UPNP_NAT_STATE
{
    SDK_DEV_UPNP_PORT struHttp;
    SDK_DEV_UPNP_PORT struRtsp;
    std::uint8_t byRes[2728];
};
static_assert(offsetof(SDK_DEV_UPNP_NAT_STATE, struRtsp.wInternalPort) == 636);
static_assert(sizeof(SDK_DEV_UPNP_NAT_STATE) == 3992);

/** Whether a device opens ports on its router, command 6111. */
struct SDK_DEV_UPNP_CFG
{
    std::uint32_t dwSize;
    std::uint16_t wEnable;
    std::uint8_t byRes[354];
};
static_assert(sizeof(SDK_DEV_UPNP_CFG) == 360);

/** The device's clock, command 118. */
struct SDK_DEV_TIME
{
    std::uint32_t dwYear;
    std::uint32_t dwMonth;
    std::uint32_t dwDay;
    std::uint32_t dwHour;
    std::uint32_t dwMinute;
    std::uint32_t dwSecond;
};
static_assert(sizeof(SDK_DEV_TIME) == 24);

/** Basic thermometry parameters, commands 6771 and 6772. */
struct SDK_DEV_THERMOMETRY_BASIC
{
    std::uint32_t dwSize;
    std::uint8_t byEnable;
    std::uint8_t byRes[1039];
};
static_assert(sizeof(SDK_DEV_THERMOMETRY_BASIC) == 1044);

/** Condition of commands 6706 and 6778. */
struct SDK_DEV_THERMOMETRY_COND
{
    std::uint32_t dwSize;
    std::uint32_t dwChannel;
    std::uint32_t dwRuleID;
    std::uint8_t byRes[60];
};
static_assert(sizeof(SDK_DEV_THERMOMETRY_COND) == 72);

/** One rule of manual thermometry with its temperatures, commands 6706 and 6708. Points are fractions of the
 *  picture. */
struct SDK_KIT_MANUAL_THERMOMETRY
{
    enum Shape : std::uint8_t
    {
        Point = 0,
        Region = 1,
        Line = 2
    };
    enum DataType : std::uint8_t
    {
        MoreFollow = 1,
        LastOfBatch = 2
    };
    static constexpr int maxPoints = 10;

    std::uint32_t dwSize;
    std::uint32_t dwChannel;
    std::uint32_t dwRelativeTime;
    std::uint32_t dwAbsTime;
    /** 0 Celsius, 1 Fahrenheit, 2 Kelvin. */
    std::uint8_t byThermometryUnit;
    std::uint8_t byRes1[6];
    std::uint8_t byDataType;
    /** 0 for no rule. */
    std::uint8_t byRuleID;
    std::uint8_t byEnable;
    std::uint8_t byRes2[34];
    std::uint8_t byRuleCalibType;
    std::uint8_t byRes3[3];
    float fPointTemperature;
    SDK_ANA_POINT struPoint;
    std::uint8_t byRes4[20];
    float fMaxTemperature;
    float fMinTemperature;
    float fAverageTemperature;
    float fTemperatureDiff;
    std::uint32_t dwPointNum;
    SDK_ANA_POINT struRegion[maxPoints];
    std::uint8_t byRes[1044];
};
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, byThermometryUnit) == 16);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, byRuleID) == 24);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, byRuleCalibType) == 60);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, fMaxTemperature) == 96);
static_assert(offsetof(SDK_KIT_MANUAL_THERMOMETRY, dwPointNum) == 112);
static_assert(sizeof(SDK_KIT_MANUAL_THERMOMETRY) == 1240);

/** A rule of thermometry with its temperatures, as it comes with the pictures. Points are thousandths of the
 *  picture. */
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
        std::int32_t iX;
        std::int32_t iY;
    };
    static constexpr int maxPoints = 11;

    std::uint8_t byRes1[44];
    std::uint32_t dwRuleCalibType;
    std::uint8_t byRes2[36];
    float fMinTemperature;
    float fMaxTemperature;
    /** Of a point: its temperature. */
    float fAverageTemperature;
    float fTemperatureDiff;
    std::uint8_t byRes3[16];
    std::int32_t iPointNum;
    Thousandths struRegion[maxPoints];
};
static_assert(offsetof(SDK_REALTIME_THERMOMETRY_RULE, fMinTemperature) == 84);
static_assert(offsetof(SDK_REALTIME_THERMOMETRY_RULE, iPointNum) == 116);
static_assert(sizeof(SDK_REALTIME_THERMOMETRY_RULE) == 208);

/** All rules of one picture. */
struct SDK_REALTIME_THERMOMETRY
{
    static constexpr int maxRules = 21;

    std::uint8_t byRes1[40];
    std::uint32_t dwThermometryUnit;
    std::uint8_t byRes2[27];
    std::uint8_t byRuleNum;
    SDK_REALTIME_THERMOMETRY_RULE struRule[maxRules];
    std::uint8_t byRes[4100];
};
static_assert(offsetof(SDK_REALTIME_THERMOMETRY, byRuleNum) == 71);
static_assert(sizeof(SDK_REALTIME_THERMOMETRY) == 8540);

/** The name of one preset, in the device's own text encoding; 32 bytes of it need no end. */
struct SDK_DEV_PRESET_NAME
{
    std::uint32_t dwSize;
    std::uint16_t wPresetNum;
    char byName[32];
    std::uint8_t byRes[66];
};
static_assert(offsetof(SDK_DEV_PRESET_NAME, byName) == 6 && sizeof(SDK_DEV_PRESET_NAME) == 104);

/** One patrol. A point without a preset counts only when its flag says so. */
struct SDK_DEV_CRUISEPOINT_V50
{
    struct Point
    {
        std::uint16_t wPresetNo;
        std::uint16_t wDwell;
        std::uint8_t bySpeed;
        std::uint8_t byPresent;
        std::uint8_t byRes[6];
    };
    static constexpr int maxPoints = 256;

    std::uint32_t dwSize;
    Point struPoint[maxPoints];
    std::uint8_t byRes[64];
};
static_assert(sizeof(SDK_DEV_CRUISEPOINT_V50::Point) == 12 && sizeof(SDK_DEV_CRUISEPOINT_V50) == 3140);

/** The frame that a camera is to fill its picture with, in 255ths of the picture. */
struct SDK_DEV_POINT_FRAME
{
    std::int32_t xTop;
    std::int32_t yTop;
    std::int32_t xBottom;
    std::int32_t yBottom;
    std::int32_t bCounter;
};
static_assert(sizeof(SDK_DEV_POINT_FRAME) == 20);

/** Condition of command 6189. */
struct SDK_DEV_WORK_STATE_COND
{
    std::uint32_t dwSize;
    std::uint8_t byRes[2248];
};
static_assert(sizeof(SDK_DEV_WORK_STATE_COND) == 2252);

/** What a device does at this moment, command 6189. */
struct SDK_DEV_WORK_STATE
{
    static constexpr int maxChannels = 512;
    struct Channel
    {
        std::uint8_t byRecord;
        std::uint8_t byRes[891];
    };

    std::uint8_t byRes1[404];
    Channel struChan[maxChannels];
    std::uint8_t byRes[33156];
};
static_assert(offsetof(SDK_DEV_WORK_STATE, struChan) == 404);
static_assert(sizeof(SDK_DEV_WORK_STATE) == 490264);

struct SDK_DEV_STD_CONFIG
{
    void* lpCondBuffer;
    std::uint32_t dwCondSize;
    void* lpInBuffer;
    std::uint32_t dwInSize;
    void* lpOutBuffer;
    std::uint32_t dwOutSize;
    void* lpStatusBuffer;
    std::uint32_t dwStatusSize;
    void* lpXmlBuffer;
    std::uint32_t dwXmlSize;
    std::uint8_t byDataType;
    std::uint8_t byRes[23];
};

struct SDK_DEV_STD_CONTROL
{
    void* lpCondBuffer;
    std::uint32_t dwCondSize;
    std::uint8_t byRes[64];
};

enum SDK_DEV_COMMAND : std::uint32_t
{
    SDK_DEV_GET_TIMECFG = 118,
    SDK_DEV_SET_ZOOM_LIMIT = 292,
    SDK_DEV_GET_ZOOM_LIMIT = 293,
    SDK_DEV_SET_ZERO_ZOOM = 1106,
    SDK_DEV_GET_ZERO_ZOOM = 1107,
    SDK_DEV_GET_OTHER_STATUS = 1191,
    SDK_DEV_GET_FISHEYE = 3211,
    SDK_DEV_SET_FISHEYE = 3212,
    SDK_DEV_GET_TRACK = 3228,
    SDK_DEV_SET_TRACK = 3229,
    SDK_DEV_GET_UPNP = 6111,
    SDK_DEV_SET_UPNP = 6112,
    /** Not sent as a command of its own: the number by which a voice talk's start is known. */
    SDK_DEV_START_VOICE = 5001,
    SDK_DEV_GET_WORK_STATE = 6189,
    SDK_DEV_GET_MANUAL_THERMOMETRY = 6706,
    SDK_DEV_SET_MANUAL_THERMOMETRY = 6708,
    SDK_DEV_GET_THERMOMETRY_BASIC = 6771,
    SDK_DEV_SET_THERMOMETRY_BASIC = 6772,
    SDK_DEV_DEL_MANUAL_THERMOMETRY = 6778
};

enum SDK_DEV_ERROR : std::uint32_t
{
    SDK_DEV_NOERROR = 0,
    SDK_DEV_CHANNEL_ERROR = 4,
    SDK_DEV_NETWORK_FAIL_CONNECT = 7,
    SDK_DEV_PARAMETER_ERROR = 17,
    SDK_DEV_NOSUPPORT = 23,
    SDK_DEV_USER_NOT_LOGGED_IN = 47,
    SDK_DEV_VOICE_BUSY = 1101,
    SDK_DEV_STREAM_KEY_REFUSED = 1111,
    SDK_DEV_TOO_MANY_RULES = 3006,
    SDK_DEV_ZOOM_TOO_HIGH = 3505,
    SDK_DEV_NOTHING_RECORDED = 9001
};

/** Runs on a thread of the library. */
using SDK_DEV_RemoteConfigCallback = void (*)(std::uint32_t type, void* buffer, std::uint32_t length,
                                              void* user);

int SDK_DEV_GetDVRConfig(int login, std::uint32_t command, int channel, void* record, std::uint32_t size,
                         std::uint32_t* returned);
int SDK_DEV_SetDVRConfig(int login, std::uint32_t command, int channel, void* record, std::uint32_t size);
int SDK_DEV_GetSTDConfig(int login, std::uint32_t command, SDK_DEV_STD_CONFIG* request);
int SDK_DEV_SetSTDConfig(int login, std::uint32_t command, SDK_DEV_STD_CONFIG* request);
int SDK_DEV_GetDeviceConfig(int login, std::uint32_t command, std::uint32_t count, void* condition,
                            std::uint32_t conditionSize, std::uint32_t* status, void* record,
                            std::uint32_t size);
int SDK_DEV_STDControl(int login, std::uint32_t command, SDK_DEV_STD_CONTROL* control);

/** A handle, or a negative number. The callback gets the device's records until the handle is stopped. */
int SDK_DEV_StartRemoteConfig(int login, std::uint32_t command, void* condition, std::uint32_t size,
                              SDK_DEV_RemoteConfigCallback callback, void* user);
/** No callback runs any more when it returns. */
int SDK_DEV_StopRemoteConfig(int handle);

int SDK_DEV_GetUpnpNatState(int login, SDK_DEV_UPNP_NAT_STATE* state);

/** What the device says, as 16-bit samples; runs on a thread of the library. */
using SDK_DEV_VoiceDataCallback = void (*)(int handle, char* data, std::uint32_t length, std::uint8_t source,
                                           void* user);

/** Two-way sound between the user and a device's channel: a handle, or -1. */
int SDK_DEV_StartVoiceCom_V30(int login, std::uint32_t channel, int clear, SDK_DEV_VoiceDataCallback callback,
                              void* user);
/** No callback runs any more when it returns. */
int SDK_DEV_StopVoiceCom(int handle);

/** Kind 1: electric lock, kind 4: alarm lamp. On: 1 unlocks or lights. */
int SDK_DEV_AlarmHostAssistantControl(int login, std::uint32_t kind, std::uint32_t number, std::uint32_t on);
/** The channel's number in the device's web interface. */
int SDK_DEV_SDKChannelToORAPI(int login, int channel, int toWeb);

std::uint32_t SDK_DEV_GetLastError();
/** Leaves a value alone when the device told none. */
int SDK_DEV_GetLastErrorModelCode(int* modelCode, int* deviceCode);
