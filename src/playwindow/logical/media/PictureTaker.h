#pragma once

#include "SavedMedia.h"

#include <functional>
#include <string>

namespace VexaPlayWindow
{

/** Takes pictures of what a player shows, a live view's preview or a playback, and looks after them. Checks rights and
 *  disk space, and tells the user what went wrong. */
template <class Player>
class PictureTaker
{
public:
    /** Each picture is logged as this operation. */
    PictureTaker(Player& player, const UserMessages& messages, Operation operation)
        : messages(messages), saved(messages), player(player), operation(operation)
    {
    }

    using Shot = std::function<bool(Player&)>;

    /** A picture that isn't announced is listed all the same; then the user only hears of a right that he lacks. */
    bool capture(const ShownElement& element, bool isAnnounced = true, const Shot& take = &Player::Snapshot)
    {
        if (!takePicture(element, isAnnounced, take)) return false;
        if (isAnnounced)
            saved.addPicture(element, lastPicture(), operation);
        else
            saved.listPicture(element, lastPicture(), operation);
        return true;
    }

    /** Lists what the player has taken by itself. Some players also tell of the pictures that were asked for. */
    void listOwnPicture(const ShownElement& element, const std::string& path)
    {
        if (path != askedFor) saved.listPicture(element, QString::fromStdString(path), operation);
    }

    /** Takes a picture that is listed once the user has given it a name. */
    bool captureWithName(const ShownElement& element)
    {
        if (!takePicture(element)) return false;
        saved.namePicture(lastPicture(), [this, element](const QString& path) {
            player.SetLastSnapshotPath(path.toStdString());
            saved.addPicture(element, path, operation);
        });
        return true;
    }

    /** Takes a picture and offers to print it. */
    bool printCapture(const ShownElement& element)
    {
        return capture(element) && saved.printPicture(element, lastPicture());
    }

    /** Takes a picture and offers to send it. */
    void mailCapture(const ShownElement& element)
    {
        if (capture(element)) saved.mailPicture(element, lastPicture());
    }

    /** The window is going: nothing opens any more. */
    void detach()
    {
        messages.detach();
        saved.detach();
    }

    UserMessages messages;
    SavedMedia saved;

protected:
    Player& player;

private:
    bool takePicture(const ShownElement& element, bool isAnnounced = true,
                     const Shot& take = &Player::Snapshot)
    {
        if (!saved.canTakePicture(element, isAnnounced)) return false;
        if (take(player)) {
            askedFor = player.GetLastSnapshotPath();
            return true;
        }
        if (isAnnounced) messages.error(element.displayName(), "CaptureFailed");
        return false;
    }

    QString lastPicture() const { return QString::fromStdString(player.GetLastSnapshotPath()); }

    const Operation operation;
    std::string askedFor;
};

} // namespace VexaPlayWindow
