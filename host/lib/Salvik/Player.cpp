/*
 * Runs the stream behind a preview and what hangs on it: recording, sound, pictures and findings.
 * start() finds the window's surface and makes a LiveStream on it; stop() takes that apart again
 * and leaves the slow end of it to the notifier's thread. Each player enters itself in a common
 * list, which at() searches by port. That list has no lock, so players must stay on one thread.
 */
#include "Player.h"

#include "../Sorvik/EagleEye.h"
#include "Errors.h"
#include "SavedPicture.h"
#include "Settings.h"

#include <Keel/StringUtil.h>
#include <Keel/Util.h>

#include <QTransform>

#include <algorithm>
#include <vector>

namespace Salvik
{
namespace
{

std::string nameOf(const std::string& elementId)
{
    // Without a feed, or with a nameless one, the id serves as the name.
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
    // When hiding, or while nothing plays, the list is empty and wipes what was drawn of this
    // kind. Hiding succeeds even so; showing nothing is refused as not supported.
    display.setFindings(kind, places);
    return !show || !places.empty() || errors::refuse(errors::notSupported);
}

Player::Player() { players().push_back(this); }

Player::~Player()
{
    // Stopping uses the notifier, the sound and the display, so it must happen before the members
    // are destroyed.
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
    // The old stream ends even if the new one is then refused.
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
    // stop() leaves an open file waiting for late pictures. None will come now, so it is closed
    // here.
    stream->recording.endFile();
    closeSound();
    display.forgetFindings();
    stream->cancel();
    // A network stream may take a moment to let go; the window doesn't wait for it.
    notifier.then([stream = std::exchange(stream, nullptr)] { LiveStream::end(stream); });
    if (surface) surface->setLive(false);
    // Queued behind the end of the stream, so observers hear of it only after that is done.
    tell(PreviewStopped);
}

Sorvik::Frame Player::newestFrame() const { return stream ? stream->newest().frame : nullptr; }

bool Player::snapshot()
{
    const std::string path = savePicture({0, 0, 1, 1});
    if (path.empty()) return false;
    lastSnapshot = path;
    return true;
}

std::string Player::savePicture(const QRectF& part) const
{
    const auto [frame, time] = stream ? stream->newest() : LiveStream::Seen();
    if (!frame) {
        errors::refuse(errors::notPlaying);
        return {};
    }
    // Scales the unit square to pixels: in a picture of 1920 by 1080, a part from 0.5 with a width
    // of 0.5 becomes 960 pixels from column 960.
    const auto toPixels = QTransform::fromScale(frame->width, frame->height);
    const auto name = Keel::StringUtil::FileNamePart(nameOf(elementId)) + "_" +
                      time.toString("yyyyMMddhhmmss").toStdString();
    return Salvik::savePicture(Sorvik::toImage(frame).copy(toPixels.mapRect(part).toRect()),
                               settings::pictureFolder(), name);
}

bool Player::startRecord()
{
    // A frame also proves that there is a stream, which the next line relies on.
    if (!newestFrame()) return errors::refuse(errors::notPlaying);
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
    // Announced only when close() says so, since stop() calls this whether or not sound was open.
    if (sound.close()) tell(SoundClosed);
}

} // namespace Salvik
