#include "PreviewContent.h"

#include <Salvik/BasePreview.h>

bool PreviewContent::isRunning() const { return preview.IsPreview(); }

QSize PreviewContent::pictureSize() const
{
    int width = 0, height = 0;
    return preview.GetPictureSize(width, height) ? QSize(width, height) : QSize();
}

bool PreviewContent::isRecording() const { return preview.IsRecord(); }

bool PreviewContent::isSoundOpen() const { return preview.IsOpenSound(); }

void PreviewContent::closeSound() { preview.CloseSound(); }

int PreviewContent::volume() const { return preview.GetVolume(); }

void PreviewContent::setVolume(int volume) { preview.SetVolume(volume); }
