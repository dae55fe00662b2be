#include <RuvexOpenSDKComm/RuvexOpenSDKPreview.h>

#include "../JqNetSDK/Request.h"
#include "../Salvik/Errors.h"
#include "../Salvik/TalkLine.h"
#include "host/world/World.h"

namespace RuvexOpenSDKComm
{

struct CRuvexOpenSDKPreview::Talk
{
    std::string session;
    std::unique_ptr<Salvik::TalkLine> line;
};

CRuvexOpenSDKPreview::CRuvexOpenSDKPreview() : talk(std::make_unique<Talk>()) {}

CRuvexOpenSDKPreview::~CRuvexOpenSDKPreview() = default;

bool CRuvexOpenSDKPreview::StartVoiceTalk(const std::string& session, const std::string& deviceSerial,
                                          int channel) const
{
    const auto camera = world::World::instance().cameraOfDevice(deviceSerial);
    if (!camera || session.empty()) {
        Keel::Error::SetLastError(Salvik::errors::noCamera);
        return false;
    }
    talk->line.reset();
    const auto error = sdk::ask(camera->login(), SDK_DEV_START_VOICE,
                                [&](auto& device) { return device.openTalk(channel); });
    if (error) {
        Keel::Error::SetLastError({50, int(error)});
        return false;
    }
    talk->session = session;
    talk->line = std::make_unique<Salvik::TalkLine>(camera);
    return true;
}

bool CRuvexOpenSDKPreview::StopVoiceTalk(const std::string& session) const
{
    if (!talk->line || talk->session != session) return false;
    talk->line.reset();
    return true;
}

} // namespace RuvexOpenSDKComm
