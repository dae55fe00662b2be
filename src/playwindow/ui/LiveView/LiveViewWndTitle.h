#pragma once

#include "playwindow/events/PlayWindowEvent.h"

#include <VexaGUIToolkit/Dialog.h>

#include <optional>

namespace VexaGUIToolkit
{
class CLabel;
}

/** The strip at the top of a play window: what it shows, and what the stream looks like. */
class CLiveViewWndTitle : public VexaGUIToolkit::CFancyTitle
{
    Q_OBJECT

public:
    explicit CLiveViewWndTitle(QWidget* parent);

    void SetWndName(const QString& name);
    bool HasName() const;
    /** The stream kind is the camera's number of the stream: 0 main stream, 1 sub-stream and so on. */
    void SetStreamInfo(const VexaPlayWindow::StreamInfo& info, std::optional<int> streamKind = {});
    void SetStreamInfoVisible(bool visible);
    void Clear();

private:
    VexaGUIToolkit::CLabel* nameLabel;
    VexaGUIToolkit::CLabel* streamLabel;
    QString frameRate;
};
