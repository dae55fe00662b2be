#include "PushStreaming.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void VometSMSPort::fields(Fields& f)
{
    f("strIP", strIP)("videoPort", videoPort)("videoPortVIC", videoPortVIC)("audioPort", audioPort);
    f("playbackPort", playbackPort);
}

void VometSMSPortData::fields(Fields& f) { f("vometSMSPort", vometSMSPort); }

void VometPreview::fields(Fields& f)
{
    f("channel", channel)("linkMode", linkMode)("streamType", streamType)("strIP", strIP);
    f("videoPort", videoPort)("isDailPreview", isDailPreview);
}

void SessionIDData::fields(Fields& f) { f("sessionID", sessionID)("deviceID", deviceID); }

void PushStream::fields(Fields& f) { f("streamSessionID", streamSessionID)("streamType", streamType); }

void VometVoice::fields(Fields& f) { f("channel", channel)("strIP", strIP)("audioPort", audioPort); }

void VometFindRecFileParam::fields(Fields& f)
{
    f("SearchType", SearchType)("Channel", Channel)("RecordType", RecordType)("StartTime", StartTime);
    f("stopTime", stopTime)("StartIndex", StartIndex)("MaxFileCountPer", MaxFileCountPer);
    f("TimeType", TimeType);
}

void RecFileInfo::fields(Fields& f)
{
    f(" FileName ", FileName)("StartTime", StartTime)("stopTime", stopTime)("FileSize", FileSize);
    f("FileMainType", FileMainType)("FileSubType", FileSubType)("FileIndex", FileIndex);
    f("TimeDiffH", TimeDiffH)("TimeDiffM", TimeDiffM);
}

void VometRecFindResult::fields(Fields& f) { f(" RecFileInfoList", RecFileInfoList); }

void StreamSever::fields(Fields& f) { f("StreamIP", StreamIP)("StreamPlayBackPort", StreamPlayBackPort); }

void PlayBackbyTime::fields(Fields& f)
{
    f("StartTime", StartTime)("StopTime", StopTime)("LocalOrUTC", LocalOrUTC);
    f("DuplicateSegment", DuplicateSegment);
}

void PlayBackbyName::fields(Fields& f)
{
    f("FileName", FileName)("SeekType", SeekType)("FileOffset", FileOffset)("FileSpan", FileSpan);
}

void VometPlayBackParam::fields(Fields& f)
{
    f("Channel", Channel)("PlayBackMode", PlayBackMode)("StreamPackage", StreamPackage);
    f("PlayBackbyName", PlayBackbyName)("PlayBackbyTime", PlayBackbyTime)("StreamSever", StreamSever);
}

void VometPlayBackOperateParam::fields(Fields& f) { f("OperateMode", OperateMode)("SessionID", SessionID); }

} // namespace protocol
