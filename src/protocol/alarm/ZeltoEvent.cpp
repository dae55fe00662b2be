#include "ZeltoEvent.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ZeltoEvent::fields(Fields& f)
{
    f("alertInfo", alertInfo)("statInfo", statInfo)("cmpResult", cmpResult);
}

void ZeltoworksInfo::fields(Fields& f)
{
    f("strTargetImage", strTargetImage)("strTargetBackgroundImage", strTargetBackgroundImage);
    f("AlarmPictureInfo", AlarmPictureInfo)("AddAlarmPictureInfo", AddAlarmPictureInfo);
    f("ZeltoEvent", ZeltoEvent)("strJsonInfo", strJsonInfo)("iType", iType)("iPresetIndex", iPresetIndex);
    f("iDeviceCategory", iDeviceCategory)("iShowType", iShowType)("strPID", strPID)("targets", targets);
}

} // namespace protocol
