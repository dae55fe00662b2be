#pragma once

#include <QFrame>
#include <memory>

namespace Ui
{
class LiveViewEventTip;
}

/** Covers the video with an error picture and one message, such as why live view failed. */
class CLiveViewEventTip : public QFrame
{
    Q_OBJECT

public:
    explicit CLiveViewEventTip(QWidget* parent);
    ~CLiveViewEventTip() override;

    /** Sets the message; the owner then shows the tip. An empty text clears it. */
    void SetTip(const QString& text);
    void ClearTip();
    /** To be called when the pane's size has changed. */
    void UpdateTip();
    const QString& GetTip() const { return tip; }

private:
    QString tip;
    std::unique_ptr<Ui::LiveViewEventTip> ui;
};
