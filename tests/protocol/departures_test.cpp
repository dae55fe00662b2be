#include "Records.h"
#include "protocol/alarm/IntelAlarm.h"
#include "protocol/device/AlarmOutput.h"
#include "protocol/device/Device.h"
#include "protocol/device/DoorControl.h"
#include "protocol/download/Progress.h"

#include <gtest/gtest.h>

using namespace protocol;

TEST(Records, KeepTheirOwnRules)
{
    const std::string outline = R"("polygon":[{"x":0.44636,"y":0.58317},{"x":0.97171,"y":0.085769},)"
                                R"({"x":0.970812,"y":0.918384},{"x":0.445462,"y":0.915785}])";
    records::check({
        {"IntelAlarmFaceInfo", {R"({"facePicID":-1})"}, R"("facePicID":4294967295,)"},
        {"IntelAlarmFaceInfo", {R"({"facePicID":3000000000})"}, R"("facePicID":3000000000,)"},
        {"IntelAlarmFaceInfo", {R"({"TemperatureEnabled":true})"}, R"("TemperatureEnabled":1,)"},
        {"IntelAlarmFaceContrastInfo", {}, R"("ArmingType":"face"})"},
        {"TargetObj", {R"({"polygon":[{"x":1}]})", R"({"id":3})"}, outline.c_str()},
        {"TargetObj", {}, R"("polygon":[]})"},
        {"TargetObj", {R"({"polygon":[]})"}, R"("polygon":[]})"},
        {"AlertInfoUniteInfo",
         {R"({"baseIdInfo":[{"baseId":1}]})", R"({"baseIdInfo":[{"baseId":2}]})", "{}"},
         R"("baseIdInfo":[{"baseId":1},{"baseId":2}]})"},
        {"ZeltoEvent", {R"({"statInfo":[{}]})", "{}"}, R"("statInfo":[])"},
        {"ZeltoworksInfo", {}, R"({"strTargetImage":"","strTargetBackgroundImage":"","AlarmPictureInfo":{)"},
        {"ZeltoAlarmInfo",
         {R"({"tmOccurTime":1797900000000})"},
         R"("strPid":"","tmOccurTime":1797900000000})"},
        {"ZeltoStateInfo", {R"({"idensityLevel":2})"}, R"("iDensityLevel":2,)"},
        {"SecurityCheckInfo",
         {R"({"faceUUIDList":["a",7,null]})"},
         R"("SecurityCheckStatus":{"StatusInfo":[]},"GoodsInfo":[],"faceUUIDList":["a","",""],)"},
        {"SecurityFaceCapture", {R"({"DeviceGuid":"d"})"}, R"("DeviceGuid":"d")"},
        {"GasIntensityException", {}, R"({"iPresetID":-1,"iLightIntensity":-1,"iVisibleLightChannelID":0,)"},
        {"GasIntensityException", {}, R"("vsRegion":[]})"},
        {"WaterQualityDataUpload",
         {},
         R"("iConductivity":-1,"fDissolvedOxygenSaturation":-1,"fDissolvedOxygen":-1,)"},
        {"WaterLevelInfo", {R"({"fWaterLevel":3.25})"}, R"({"fWaterLevel":3.25,"fLiquidLevelDistance":-1})"},
        {"ProgressD", {R"({"fileSize":5000000000})"}, R"("fileSize":5000000000,)"},
        {"DeviceResponse",
         {R"({"remark":"r","softwareVersion":"版本","encodeType":6})"},
         R"("serialNo":"","loginMode":0,"enableDDNS":false,"useTls":0,"upnpMappingMode":0,)"},
        {"DeviceResponse", {R"({"softwareVersion":"版本","encodeType":6})"}, R"("softwareVersion":"版本",)"},
        {"Zone", {R"({"detectorType":-12})"}, R"("detectorType":"-12"})"},
        {"Zone", {R"({"detectorType":3000000000})"}, R"("detectorType":"2147483647"})"},
        {"Zone", {R"({"detectorType":"7"})"}, R"("detectorType":"7"})"},
        {"SwitchPort", {R"({"online":true})"}, R"({"guid":"","name":"","no":0,"type":0})"},
        {"Relay", {}, R"({"guid":"","name":"","no":0,"type":0,"online":false,"distractNo":0})"},
        {"AlarmInput", {}, R"({"type":0,"guid":"","name":"","no":0,"online":false})"},
        {"SoftHardwareCapabilities", {R"({"iVideoInNum":8})"}, R"("videoInNum":8)"},
        {"SoftHardwareCapabilities", {R"({"videoInNum":8})"}, R"("videoInNum":8)"},
        {"ZeltoCoordinationModelParam", {R"({"SuperPrecisionMPID":"m"})"}, R"("strSuperPrecisionMPID":"m")"},
        {"ZeltoCoordinationModelParam",
         {R"({"strSuperPrecisionMPID":"m"})"},
         R"("strSuperPrecisionMPID":"m")"},
        {"VideoCapabilities", {}, R"("WhiteLightAlarm":false,"AudioAlarm":false,)"},
        {"VideoCapabilities",
         {R"({"IsEagleEyePTZChannel":["1"]})", R"({"IsEagleEyePTZChannel":["2"]})", "{}"},
         R"("IsEagleEyePTZChannel":["1","2"])"},
        {"TaskInfo",
         {},
         R"({"name":"","ID":"","channelNo":0,"relateChannelNo":0,"TaskChannelInfoList":[],"taskType":-1})"},
        {"DetectorCapability",
         {R"({"channelDetectorCapList":[{"channelNo":3,"channelSupportSilence":true},{"channelNo":1},{"channelNo":3}]})"},
         R"([{"channelSupportSilence":false,"channelNo":1},{"channelSupportSilence":false,"channelNo":3}])"},
        {"DetectorCapability",
         {R"({"channelDetectorCapList":[{}]})", "{}"},
         R"("channelDetectorCapList":[])"},
        {"ZeltoDescription",
         {R"({"mapLabelChild":[{"strKey":"a","mapValueChild":[{"strKey":"x"}]},)"
          R"({"strKey":"a","mapValueChild":[{"strKey":"b","strValue":"1"},{"strKey":"B"},{"strKey":"b"}]}]})"},
         R"("mapLabelChild":[{"strKey":"a","mapValueChild":[{"strKey":"B","strValue":""},{"strKey":"b","strValue":""}]}])"},
        {"RecFileInfo", {R"({" filename ":"f","FileName":"g"})"}, R"({" FileName ":"f",)"},
        {"VometRecFindResult", {R"({"RecFileInfoList":[{}]})"}, R"({" RecFileInfoList":[]})"},
    });
}

TEST(Records, AlarmMessageCanLeaveItsOriginalTextOut)
{
    ZeltoAlarmInfo alarm;
    alarm.strJsonInfo = "text";
    const Tree whole(alarm.Build()), bare(alarm.BuildWithoutJsonInfo());
    EXPECT_TRUE(cJSON_HasObjectItem(whole.get(), "strJsonInfo"));
    EXPECT_FALSE(cJSON_HasObjectItem(bare.get(), "strJsonInfo"));
    EXPECT_EQ(cJSON_GetArraySize(bare.get()), cJSON_GetArraySize(whole.get()) - 1);
}

TEST(Records, CopyOfAVehicleOutlivesItsAlarm)
{
    IntelAlarmVehicleInfo kept;
    {
        IntelAlarmInfoStruct alarm;
        alarm.IntelAlarmVehicleInfoList.resize(2);
        alarm.IntelAlarmVehicleInfoList[0].MixPic.binary->bytes = "jpeg";
        kept = alarm.IntelAlarmVehicleInfoList[0];
    }
    EXPECT_EQ(kept.MixPic.binary->bytes, "jpeg");
    EXPECT_EQ(kept.MixPic.binary.use_count(), 1);
}

TEST(Requests, TellTheFirstRuleThatFails)
{
    const auto validate = [](const char* text) {
        std::string error = "before";
        const bool valid = DoorControl(Tree(text).get()).Validate(error);
        EXPECT_EQ(valid, error.empty());
        return error;
    };
    EXPECT_EQ(validate(R"({"cmd":"OPEN","guidList":["door"]})"), "");
    EXPECT_EQ(validate(R"({"cmd":"OPEN","guidList":[5]})"), "");
    EXPECT_EQ(validate(R"({"guidList":["door"]})"), "cmd field not exist!");
    EXPECT_EQ(validate(R"({"cmd":""})"), "cmd can't be empty!");
    EXPECT_EQ(validate(R"({"cmd":"open"})"), "Unknown cmd value.");
    EXPECT_EQ(validate(R"({"cmd":"CLOSE"})"), "guidList field not exist!");
    EXPECT_EQ(validate(R"({"cmd":"CLOSE","guidList":[]})"), "guidList can't be empty!");

    std::string error;
    EXPECT_TRUE(AlarmOutputControl(Tree(R"({"enable":false})").get()).Validate(error));
    EXPECT_FALSE(AlarmOutputControl(Tree(R"({"alarmOutPort":3})").get()).Validate(error));
    EXPECT_EQ(error, "enable field not exist!");
}
