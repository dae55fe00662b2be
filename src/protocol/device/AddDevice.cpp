#include "AddDevice.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

namespace
{

// The modes are numbers of the platform; each asks for fields of its own.

bool namesTheDevice(std::string& error, const DeviceAddReq& device)
{
    if (device.addMode == 7)
        return CheckFormat(error, "shortSerialNo", device.shortSerialNo, "^[a-zA-Z0-9]{1,9}$") &&
               CheckValueInSet(error, "upnpMappingMode", device.upnpMappingMode, {0, 1});
    const bool manyAtOnce = device.addMode == 0 && device.addressList.size() > 1;
    return manyAtOnce || CheckName(error, "alias", device.alias);
}

bool hasLogin(std::string& error, const DeviceAddReq& device)
{
    const int mode = device.addMode;
    if (mode == 6 || mode == 9 || (mode == 7 && !device.enableDDNS)) return true;
    return CheckNotEmpty(error, "username", device.username) &&
           CheckNotEmpty(error, "password", device.password);
}

bool hasAddress(std::string& error, const DeviceAddReq& device)
{
    if (device.addMode != 0 && device.addMode != 3) return true;
    if (!CheckListNotEmpty(error, "addressList", device.addressList)) return false;
    if (device.addMode == 3 && device.addressList.size() > 1) return false;
    return !device.isOffline || (CheckRange(error, "offlineCameras", device.offlineCameras, 0, 32) &&
                                 CheckRange(error, "offlineAlarmInputs", device.offlineAlarmInputs, 0, 32));
}

/** The domain under which a device registers itself: the short serial number or a name that begins with a letter. */
bool hasDomain(std::string& error, const DeviceAddReq& device)
{
    const std::string& domain = device.deviceInfo;
    if (!device.enableDDNS) return true;
    if (device.upnpMappingMode == 1 && !CheckRange(error, "upnpMappingMode", device.port, 1, 65535))
        return false;
    if (domain == device.shortSerialNo) return true;
    return CheckFormat(error, "deviceInfo", domain, "^[a-z0-9-]{6,32}$") && domain.back() != '-' &&
           CheckRange(error, "deviceInfo", domain.front(), 'a', 'z');
}

bool canBeReached(std::string& error, const DeviceAddReq& device)
{
    switch (device.addMode) {
    case 0:
    case 8:
        return CheckRange(error, "port", device.port, 1, 65535);
    case 7:
        return hasDomain(error, device);
    case 3:
        if (device.port != 80) {
            error = "port is not match.";
            return false;
        }
        [[fallthrough]];
    default:
        return CheckFormat(error, "deviceInfo", device.deviceInfo, "^.{1,64}$");
    }
}

} // namespace

void DeviceAddReq::fields(Fields& f)
{
    f("alias", alias)("addMode", addMode)("addressList", addressList)("port", port);
    f("deviceInfo", deviceInfo)("username", username)("password", password)("isOffline", isOffline);
    f("importGroup", importGroup)("offlineCameras", offlineCameras);
    f("offlineAlarmInputs", offlineAlarmInputs)("timeSynchronization", timeSynchronization);
    f("shortSerialNo", shortSerialNo)("verificationCode", verificationCode)("enableDDNS", enableDDNS);
    f("upnpMappingMode", upnpMappingMode)("useTls", useTls)("remark", remark)("ruvexAddType", ruvexAddType);
}

bool DeviceAddReq::Validate(std::string& error) const
{
    return CheckFieldExist(error, *this, "addMode", false) &&
           CheckValueInSet(error, "addMode", addMode, {0, 3, 6, 7, 8, 9}) && namesTheDevice(error, *this) &&
           hasLogin(error, *this) && hasAddress(error, *this) && canBeReached(error, *this);
}

void DeviceExisted::fields(Fields& f)
{
    f("ipAddress", ipAddress)("loginPort", loginPort)("username", username)("password", password);
}

void DeviceExistedResult::fields(Fields& f) { f("guid", guid)("logined", logined)("loginID", loginID); }

void DeviceExistedResultData::fields(Fields& f) { f("deviceExistedResult", deviceExistedResult); }

} // namespace protocol
