#include "Player.h"

#include "../Sorvik/EagleEye.h"
#include "Errors.h"
#include "SavedPicture.h"
#include "Settings.h"

#include <Keel/StringUtil.h>
#include <Keel/Util.h>

#include <QDateTime>

#include <algorithm>
#include <vector>

namespace Salvik
{
namespace
{

std::string nameOf(const std::string& elementId)
{
    const auto feed = world::feedOf(elementId);
    return feed && !feed->name.empty() ? feed->name : elementId;
}

/** All that there are. */
std::vector<Player*>& players()
{
    static std::vector<Player*> all;
    return all;
}

} // namespace

bool Player::showFindings(world::Finding::Kind kind, bool show)
{
    std::vector<QRectF> places;
    if (const auto feed = show && stream ? world::feedOf(elementId) : std::nullopt)
        for (const world::Finding& finding : feed->findings)
            if (finding.kind == kind) places.push_back(finding.place);
    display.setFindings(kind, places);
    return !show || !places.empty() || errors::refuse(errors::notSupported);
}

Player::Player() { players().push_back(this); }

Player::~Player()
{
    stop();
    std::erase(players(), this);
}

Player* Player::at(int port)
{
    const auto found = std::ranges::find_if(players(), [port](const Player* player) {
        return player->stream && player->stream->about().port == port;
    });
    return found == players().end() ? nullptr : *found;
}

bool Player::start(WId window, int streamType)
{
    stop();
    if (elementId.empty()) return errors::refuse(errors::noCamera);
    surface = VideoSurface::find(window);
    if (!surface) return errors::refuse(errors::noWindow);

    surface->setLive(true);
    base.pauseAnalyze(false);
    tell(PreviewStarted);
    // Others check keys by the stream's id alone, so it names the camera.
    const auto guid = elementId + "/" + Keel::GuidUtil::CreateGuid();
    stream = std::make_shared<LiveStream>(
        LiveStream::Target{elementId, streamType, surface->videoScreen(), Sorvik::newPort(), guid}, display,
        notifier, sound, base);
    return true;
}

void Player::stop()
{
    if (!stream) return;
    stream->recording.stop();
    closeSound();
    display.forgetFindings();
    stream->cancel();
    // A network stream may take a moment to let go; the window doesn't wait for it.
    notifier.then([stream = std::exchange(stream, nullptr)] { LiveStream::end(stream); });
    if (surface) surface->setLive(false);
    tell(PreviewStopped);
}

Sorvik::Frame Player::newestFrame() const { return stream ? stream->newestFrame() : nullptr; }

bool Player::snapshot()
{
    const auto frame = newestFrame();
    if (!frame) return errors::refuse(errors::notPlaying);
    const std::string path = save(Sorvik::toImage(frame));
    if (path.empty()) return false;
    lastSnapshot = path;
    return true;
}

std::string Player::save(const QImage& picture) const
{
    const auto time = stream->newestTime().toString("yyyyMMddhhmmss").toStdString();
    const auto name = Keel::StringUtil::FileNamePart(nameOf(elementId)) + "_" + time;
    return savePicture(picture, settings::pictureFolder(), name);
}

bool Player::startRecord()
{
    const auto frame = newestFrame();
    if (!frame) return errors::refuse(errors::notPlaying);
    return stream->recording.start(settings::recordFolder(), nameOf(elementId));
}

bool Player::openSound()
{
    if (!stream) return errors::refuse(errors::notPlaying);
    if (sound.isOpen()) return true;
    if (!sound.open()) return errors::refuse(errors::noSpeaker);
    tell(SoundOpened);
    return true;
}

void Player::closeSound()
{
    if (sound.close()) tell(SoundClosed);
}

} // namespace Salvik
