#pragma once

#include <QTimer>
#include <QWidget>

class QLabel;

namespace VexaPlayWindow
{

/** Shows for how long a recording has been running, and ends it after an hour. Hidden while none runs. */
class AudioRecordTimer : public QWidget
{
    Q_OBJECT

public:
    explicit AudioRecordTimer(QWidget* parent = nullptr);

    /** Counts from 0. */
    void Start();
    void Stop();

signals:
    /** An hour has passed. Comes again every second until the timer is stopped. */
    void timeout();

private:
    void tick();
    void showTime();

    QLabel* const time;
    QTimer second{this};
    int seconds = 0;
};

} // namespace VexaPlayWindow
