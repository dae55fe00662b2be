#pragma once

#include "SavedMedia.h"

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

    bool capture(const ShownElement& element)
    {
        if (!takePicture(element)) return false;
        saved.addPicture(element, lastPicture(), operation);
        return true;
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
    bool takePicture(const ShownElement& element)
    {
        if (!saved.canTakePicture(element)) return false;
        if (player.Snapshot()) return true;
        messages.error(element.displayName(), "CaptureFailed");
        return false;
    }

    QString lastPicture() const { return QString::fromStdString(player.GetLastSnapshotPath()); }

    const Operation operation;
};

} // namespace VexaPlayWindow
