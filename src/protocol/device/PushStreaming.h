#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Stream media server address and ports. */
struct VometSMSPort : IReturnData
{
    MESSAGE_FIELDS(VometSMSPort)

    std::string strIP;
    std::int32_t videoPort = 0;
    std::int32_t videoPortVIC = 0;
    std::int32_t audioPort = 0;
    std::int32_t playbackPort = 0;
};

/** The reply with the server ports. */
struct VometSMSPortData : IReturnData
{
    MESSAGE_FIELDS(VometSMSPortData)

    VometSMSPort vometSMSPort;
};

/** Live view request. */
struct VometPreview : IInboundData
{
    MESSAGE(VometPreview, "vometPreview")

    std::int32_t channel = 0;
    std::int32_t linkMode = 0;
    std::int32_t streamType = 0;
    std::string strIP;
    std::int32_t videoPort = 0;
    bool isDailPreview = false;
};

/** The reply with the session id and device id. */
struct SessionIDData : IReturnData
{
    MESSAGE_FIELDS(SessionIDData)

    std::int32_t sessionID = 0;
    std::string deviceID;
};

/** Stream push request. */
struct PushStream : IInboundData
{
    MESSAGE(PushStream, "pushStream")

    std::int32_t streamSessionID = 0;
    std::int32_t streamType = 0;
};

/** Voice talk request. */
struct VometVoice : IInboundData
{
    MESSAGE(VometVoice, "vometVoice")

    std::int32_t channel = 0;
    std::string strIP;
    std::int32_t audioPort = 0;
};

/** Record file search request. */
struct VometFindRecFileParam : IInboundData
{
    MESSAGE(VometFindRecFileParam, "VometFindRecFileParam")

    std::int32_t SearchType = 0;
    std::int32_t Channel = 0;
    std::int32_t RecordType = 0;
    std::string StartTime;
    std::string stopTime;
    std::int32_t StartIndex = 0;
    std::int32_t MaxFileCountPer = 0;
    std::int32_t TimeType = 0;
};

/** One record file found. */
struct RecFileInfo : IReturnData
{
    MESSAGE_FIELDS(RecFileInfo)

    std::string FileName;
    std::string StartTime;
    std::string stopTime;
    std::int32_t FileSize = 0;
    std::int32_t FileMainType = 0;
    std::int32_t FileSubType = 0;
    std::int32_t FileIndex = 0;
    std::int32_t TimeDiffH = 0;
    std::int32_t TimeDiffM = 0;
};

/** The reply with the record files found. */
struct VometRecFindResult : IReturnData
{
    MESSAGE_FIELDS(VometRecFindResult)

    std::vector<RecFileInfo> RecFileInfoList;
};

/** Stream server of a playback. */
struct StreamSever : IInboundData
{
    MESSAGE(StreamSever, "StreamSever")

    std::string StreamIP;
    std::int32_t StreamPlayBackPort = 0;
};

/** Playback of a time span. */
struct PlayBackbyTime : IInboundData
{
    MESSAGE(PlayBackbyTime, "PlayBackbyTime")

    std::string StartTime;
    std::string StopTime;
    std::int32_t LocalOrUTC = 0;
    std::int32_t DuplicateSegment = 0;
};

/** Playback of a named file. */
struct PlayBackbyName : IInboundData
{
    MESSAGE(PlayBackbyName, "PlayBackbyName")

    std::string FileName;
    std::int32_t SeekType = 0;
    std::int32_t FileOffset = 0;
    std::int32_t FileSpan = 0;
};

/** Playback request. */
struct VometPlayBackParam : IInboundData
{
    MESSAGE(VometPlayBackParam, "VometPlayBackParam")

    std::int32_t Channel = 0;
    std::int32_t PlayBackMode = 0;
    std::int32_t StreamPackage = 0;
    protocol::PlayBackbyName PlayBackbyName;
    protocol::PlayBackbyTime PlayBackbyTime;
    protocol::StreamSever StreamSever;
};

/** Playback control request. */
struct VometPlayBackOperateParam : IInboundData
{
    MESSAGE(VometPlayBackOperateParam, "VometPlayBackOperateParam")

    std::int32_t OperateMode = 0;
    std::int32_t SessionID = 0;
};

} // namespace protocol
