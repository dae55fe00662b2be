#include "AudioRecordTimer.h"

#include <QHBoxLayout>
#include <QLabel>

namespace VexaPlayWindow
{

AudioRecordTimer::AudioRecordTimer(QWidget* parent) : QWidget(parent), time(new QLabel)
{
    setObjectName("AudioRecordTimer");
    setFixedSize(100, 32);
    auto* pill = new QFrame;
    pill->setObjectName("frameTimerBk");
    auto* dot = new QFrame;
    dot->setObjectName("frameRedDot");
    dot->setFixedSize(8, 8);
    time->setObjectName("labelTime");
    time->setAlignment(Qt::AlignCenter);

    auto* row = new QHBoxLayout(pill);
    row->setContentsMargins(15, 0, 20, 0);
    row->setSpacing(2);
    row->addWidget(dot);
    row->addWidget(time, 1);
    auto* all = new QHBoxLayout(this);
    all->setContentsMargins({});
    all->addWidget(pill);
    hide();

    second.setInterval(1000);
    second.setTimerType(Qt::PreciseTimer);
    connect(&second, &QTimer::timeout, this, &AudioRecordTimer::tick);
}

void AudioRecordTimer::Start()
{
    seconds = 0;
    showTime();
    show();
    second.start();
}

void AudioRecordTimer::Stop()
{
    hide();
    second.stop();
}

void AudioRecordTimer::tick()
{
    constexpr int hour = 3600;
    ++seconds;
    showTime();
    if (seconds >= hour) emit timeout();
}

void AudioRecordTimer::showTime()
{
    time->setText(
        QStringLiteral("%1:%2").arg(seconds / 60, 2, 10, QChar('0')).arg(seconds % 60, 2, 10, QChar('0')));
}

} // namespace VexaPlayWindow
