#pragma once

#include <VexaGUIToolkit/Menu.h>

#include <QDateTime>

class QCalendarWidget;
class QComboBox;
class QTimeEdit;

namespace VexaPlayWindow
{

/** A sub-menu in which the user picks the moment to which the playback goes. It stays open, so that he can
 * try several. */
class CPrecisePositionMenuWidget : public VexaGUIToolkit::CMenu
{
    Q_OBJECT

public:
    explicit CPrecisePositionMenuWidget(QWidget* parent);
    void SetDateTime(const QDateTime& dtTime);

signals:
    void SignalDateChanged(const QDateTime& dtTime);

private:
    QCalendarWidget* calendar;
    QTimeEdit* time;
};

/** A sub-menu in which the user picks how small the device sends a recording. The numbers are the device's
 * codes. */
class CConvertPlaybackMenuWidget : public VexaGUIToolkit::CMenu
{
    Q_OBJECT

public:
    explicit CConvertPlaybackMenuWidget(QWidget* parent);

signals:
    void SignalStartConvertPlayback(int iResolution, int iBitrate, int iFrameRate);

private:
    QComboBox* resolution;
    QComboBox* bitrate;
    QComboBox* frameRate;
};

} // namespace VexaPlayWindow
