#pragma once

#include <QWidget>

#include <deque>

namespace VexaPlayWindow
{

/** The last seconds of a sound: a bar for each level, the newest on the right, before a cursor. */
class CAudioWaveWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CAudioWaveWidget(QWidget* parent = nullptr);

    void ClearWave();
    /** For the playback library, which calls it on a thread of its own. The wave has to outlive the calls. */
    static void TakeLevel(float level, void* wave);

public slots:
    /** A bar reaches one pixel up and down for each unit. */
    void onDbCallBack(float fValue);

protected:
    void paintEvent(QPaintEvent* event) override;

private:
    /** Seven eighths of the width. */
    std::size_t capacity() const;

    std::deque<float> levels;
};

} // namespace VexaPlayWindow
