/*
 * Implements the part of a pane's content that needs only a widget and a CBasePreview. What
 * depends on the kind of view, such as stopping or opening the sound, is left to subclasses.
 */
#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"

namespace Salvik
{
class CBasePreview;
}

/** What live views have in common, whatever their preview shows. */
class PreviewContent : public PaneContent
{
public:
    PreviewContent(QWidget* surface, Salvik::CBasePreview& preview) : surface(surface), preview(preview) {}

    QWidget* widget() const override { return surface; }
    bool isRunning() const override;
    QSize pictureSize() const override;
    bool isRecording() const override;
    bool isSoundOpen() const override;
    void closeSound() override;
    int volume() const override;
    void setVolume(int volume) override;

private:
    /* Neither is deleted here, and the preview must outlive this object. */
    QWidget* surface;
    Salvik::CBasePreview& preview;
};
