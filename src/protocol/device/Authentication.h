#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Certificate verification request. */
struct CertVerificationReq : IInboundData
{
    MESSAGE(CertVerificationReq, "certVerificationReq")

    bool deviceCert = false;
};

/** Certificate verification result. */
struct CertVerificationResult : IReturnData
{
    MESSAGE_FIELDS(CertVerificationResult)

    bool deviceCert = false;
};

/** The reply with the certificate verification result. */
struct CertVerificationResultData : IReturnData
{
    MESSAGE_FIELDS(CertVerificationResultData)

    CertVerificationResult certVerificationResult;
};

/** The certification standard. */
struct CertificationStandard : IInboundData
{
    MESSAGE(CertificationStandard, "certificationStandard")

    std::string standard;
};

/** The reply with the certification standard. */
struct CertificationStandardData : IReturnData
{
    MESSAGE_FIELDS(CertificationStandardData)

    CertificationStandard certificationStandard;
};

/** One device by name and IP address. */
struct PurePwdDevice : IReturnData
{
    MESSAGE_FIELDS(PurePwdDevice)

    std::string DeviceName;
    std::string DeviceIP;
};

/** The devices that can verify by password only. */
struct PurePwdVerityEnableDeviceRsp : IReturnData
{
    MESSAGE_FIELDS(PurePwdVerityEnableDeviceRsp)

    std::vector<PurePwdDevice> purePwdDeviceList;
};

/** The reply with these devices. */
struct PurePwdVerityEnableDeviceRspData : IReturnData
{
    MESSAGE_FIELDS(PurePwdVerityEnableDeviceRspData)

    PurePwdVerityEnableDeviceRsp purePwdVerityEnableDeviceRsp;
};

/** Device permission operation. */
struct DevicePermissionData : IInboundData
{
    MESSAGE(DevicePermissionData, "DevicePermissionData")

    std::int32_t OperateType = -1;
    std::int32_t OperateCode = -1;
    std::string DeviceSerial;
};

/** Reply to the permission operation. */
struct DevicePermissionDataReturn : IReturnData
{
    MESSAGE_FIELDS(DevicePermissionDataReturn)

    std::int32_t OperateType = -1;
    std::int32_t OperateCode = -1;
    std::string DeviceSerial;
};

} // namespace protocol
