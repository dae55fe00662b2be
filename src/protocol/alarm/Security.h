#pragma once

#include "protocol/alarm/Picture.h"

#include <list>

namespace protocol
{

/** One dangerous item found by a security check. */
struct GoodsInfo : IInboundData
{
    MESSAGE(GoodsInfo, "GoodsInfo")

    std::int32_t TargetID = 0;
    std::string DangerousGoodsType;
    PictureRect rect;
    std::int32_t Confidence = 0;
};

/** One status entry of a security check. */
struct StatusInfo : IInboundData
{
    MESSAGE(StatusInfo, "StatusInfo")

    std::string Status;
    std::string StatusType;
};

/** The status entries of one security check. */
struct SecurityCheckStatus : IInboundData
{
    MESSAGE(SecurityCheckStatus, "SecurityCheckStatus")

    std::vector<protocol::StatusInfo> StatusInfo;
};

/** The result of one security check. */
struct SecurityCheckInfo : IInboundData
{
    MESSAGE(SecurityCheckInfo, "SecurityCheckInfo")

    std::string time;
    std::string DeviceGuid;
    std::string channelID;
    std::int32_t DangerousGoodsNum = 0;
    std::vector<protocol::GoodsInfo> GoodsInfo;
    std::list<std::string> faceUUIDList;
    std::list<std::string> visiblePackageIDList;
    std::string securityCheckingId;
    std::string resultSecurityCheckingId;
    std::string visualAngleType;
    protocol::SecurityCheckStatus SecurityCheckStatus;
};

/** A metal-detection count. */
struct MetalDetection : IInboundData
{
    MESSAGE(MetalDetection, "MetalDetection")

    std::string time;
    std::string DeviceGuid;
    std::int32_t MetalDetectionNum = 0;
};

/** The numbers of people entering and leaving. */
struct SecurityPeopleDetection : IInboundData
{
    MESSAGE(SecurityPeopleDetection, "SecurityPeopleDetection")

    std::string time;
    std::string DeviceGuid;
    std::int32_t EnterNum = 0;
    std::int32_t LeaveNum = 0;
};

/** One visible-package event. */
struct VisiblePackageEventInfo : IInboundData
{
    MESSAGE(VisiblePackageEventInfo, "visiblePackageEvent")

    std::string time;
    std::string DeviceGuid;
    std::string channelID;
    std::string visiblePackageID;
};

/** One element of "faceCaptureList". */
struct SecurityFaceCaptureInfo : IInboundData
{
    MESSAGE(SecurityFaceCaptureInfo, "faceCaptureList")

    std::string uid;
};

/** One element of "faceCaptureXUidList". */
struct FaceCaptureXUUIDInfo : IInboundData
{
    MESSAGE(FaceCaptureXUUIDInfo, "faceCaptureXUidList")

    std::string xUid;
};

/** The faces captured at a checkpoint. */
struct SecurityFaceCapture : IInboundData
{
    MESSAGE(SecurityFaceCapture, "faceCapture")

    std::string time;
    std::string channelID;
    std::string DeviceGuid;
    std::vector<SecurityFaceCaptureInfo> faceCaptureList;
    std::vector<FaceCaptureXUUIDInfo> faceCaptureXUidList;
};

} // namespace protocol
