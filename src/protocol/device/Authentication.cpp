#include "Authentication.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CertVerificationReq::fields(Fields& f) { f("deviceCert", deviceCert); }

void CertVerificationResult::fields(Fields& f) { f("deviceCert", deviceCert); }

void CertVerificationResultData::fields(Fields& f) { f("certVerificationResult", certVerificationResult); }

void CertificationStandard::fields(Fields& f) { f("standard", standard); }

void CertificationStandardData::fields(Fields& f) { f("certificationStandard", certificationStandard); }

void PurePwdDevice::fields(Fields& f) { f("DeviceName", DeviceName)("DeviceIP", DeviceIP); }

void PurePwdVerityEnableDeviceRsp::fields(Fields& f) { f("purePwdDeviceList", purePwdDeviceList); }

void PurePwdVerityEnableDeviceRspData::fields(Fields& f)
{
    f("purePwdVerityEnableDeviceRsp", purePwdVerityEnableDeviceRsp);
}

void DevicePermissionData::fields(Fields& f)
{
    f("OperateType", OperateType)("OperateCode", OperateCode)("DeviceSerial", DeviceSerial);
}

void DevicePermissionDataReturn::fields(Fields& f)
{
    f("OperateType", OperateType)("OperateCode", OperateCode)("DeviceSerial", DeviceSerial);
}

} // namespace protocol
