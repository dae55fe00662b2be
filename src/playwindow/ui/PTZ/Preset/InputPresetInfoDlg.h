#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <memory>
#include <optional>

namespace Ui
{
class CInputPresetInfoClass;
}

/** Asks for the name of a new preset, or for the number of a fisheye window's one. It opens beside the panel, so that
 *  the picture stays in sight, and stays open until whoever hears the answer accepts it. */
class CInputPresetInfoDlg : public VexaGUIToolkit::CBaseDialogWithBottom
{
    Q_OBJECT
public:
    static constexpr int mostPresets = 256;

    /** Asks for a number when one is proposed, which counts from 0 as well. */
    explicit CInputPresetInfoDlg(QWidget* panel, std::optional<int> proposed = {});
    ~CInputPresetInfoDlg() override;

signals:
    /** The number counts from 0; the one that wasn't asked for tells nothing. */
    void ClickedOKSig(const QString& strPresetName, int iPresert);

protected:
    void showEvent(QShowEvent* event) override;

private:
    void confirm();

    std::unique_ptr<Ui::CInputPresetInfoClass> form;
};
