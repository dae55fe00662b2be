#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"

/** What playbacks have in common, whatever is played. The player is their controller. */
template <class Player>
class PlaybackContent : public PaneContent
{
public:
    explicit PlaybackContent(Player& player) : player(player) {}

    QSize pictureSize() const override
    {
        unsigned width = 0, height = 0;
        return player.GetPictureSize(width, height) ? QSize(int(width), int(height)) : QSize();
    }
    bool isRecording() const override { return player.IsClips(); }
    bool isSoundOpen() const override { return player.IsOpenSound(); }
    void openSound() override { player.OpenSound(); }
    void closeSound() override { player.CloseSound(); }
    int volume() const override { return player.GetVolume(); }
    void setVolume(int volume) override { player.SetVolume(volume); }

private:
    Player& player;
};
