#pragma once

#include <VexaGUIToolkit/Dialog.h>

#include <memory>

namespace Ui
{
class CLightHouseConfig;
}

namespace VexaPlayWindow
{

/** Asks for how many seconds the camera is to stay parked. */
class CLightHouseConfig : public VexaGUIToolkit::CBaseDialogWithBottom
{
    Q_OBJECT
public:
    explicit CLightHouseConfig(QWidget* parent);
    ~CLightHouseConfig() override;

    int GetTime() const;
    /** Stays open while the number can't be used. */
    void accept() override;

private:
    std::unique_ptr<Ui::CLightHouseConfig> form;
};

} // namespace VexaPlayWindow
