#pragma once

#include "playwindow/logical/DeviceTasks.h"

#include <QFrame>

#include <memory>
#include <string>

namespace Ui
{
class UiStreamKeyConfigWindow;
}

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/**
 * Asks for the key of an encrypted stream, checks it and stores it with the camera. It covers the video; where
 * that is too small for the form, a button opens the form as a pop-up.
 */
class CStreamKeyConfigWindow : public QFrame
{
    Q_OBJECT

public:
    CStreamKeyConfigWindow(int margin, QWidget* parent, bool popup = false);
    ~CStreamKeyConfigWindow() override;

    void SetCamera(vexacore::ICamera* camera);
    /** The running cloud stream against which a key is checked; empty without one. */
    void SetCloudStream(const std::string& streamId) { cloudStreamId = streamId; }
    /** Covers the parent. To be called when its size has changed. */
    void UpdateGeometry();

signals:
    void SignalStreamKeyCorrect();

protected:
    void hideEvent(QHideEvent* event) override;

private slots:
    void OnOKBtnClicked();
    void OnStreamKeyBtnClicked();

private:
    void SetColors(bool popup);
    /** While a key is being checked, no other can be given. Afterwards the field is empty for the next one. */
    void setChecking(bool checking);
    void takeVerdict(bool isWrong, const QString& key);
    QPoint PopupPosition() const;

    std::unique_ptr<Ui::UiStreamKeyConfigWindow> form;
    const int margin;
    vexacore::ICamera* camera = nullptr;
    std::string cloudStreamId;
    DeviceTasks tasks;
    std::unique_ptr<CStreamKeyConfigWindow> popup;
};

} // namespace VexaPlayWindow
