#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <memory>

namespace Ui
{
class CInputPresetInfoClass;
}

/** Asks for the number of a fisheye window's new preset. It opens beside the panel, so that the picture stays in
 *  sight. */
class CInputPresetInfoDlg : public VexaGUIToolkit::CBaseDialogWithBottom
{
    Q_OBJECT
public:
    static constexpr int mostPresets = 256;

    /** The number to begin with counts from 0 as well. */
    CInputPresetInfoDlg(QWidget* panel, int proposed);
    ~CInputPresetInfoDlg() override;

signals:
    /** Counts from 0. */
    void ClickedOKSig(int iPresert);

protected:
    void showEvent(QShowEvent* event) override;

private:
    std::unique_ptr<Ui::CInputPresetInfoClass> form;
};
