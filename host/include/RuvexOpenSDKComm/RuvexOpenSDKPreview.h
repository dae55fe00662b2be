#pragma once

#include <memory>
#include <string>

namespace Salvik
{
class TalkLine;
}

namespace RuvexOpenSDKComm
{

/** Talks with devices that are reached through the consumer cloud. Calls wait for the cloud; after a failure
 *  Keel::Error::GetLastError tells why. One thread at a time. */
class CRuvexOpenSDKPreview
{
public:
    CRuvexOpenSDKPreview();
    ~CRuvexOpenSDKPreview();

    /** The session is the one of the device's live view. */
    bool StartVoiceTalk(const std::string& session, const std::string& deviceSerial, int channel) const;
    /** False when no talk runs in the session. */
    bool StopVoiceTalk(const std::string& session) const;

private:
    struct Talk;
    const std::unique_ptr<Talk> talk;
};

} // namespace RuvexOpenSDKComm
