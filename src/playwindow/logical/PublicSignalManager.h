#pragma once

#include <VexaGUIToolkit/Singleton.h>
#include <Vexacore/LocalData.h>

#include <QMetaType>
#include <QObject>

namespace VexaPlayWindow
{

/** Tells all play windows when the user changes the client's video settings or toolbar layout. */
class CPublicSignalManager : public QObject,
                             public vexacore::IVideoSystemConfigObserver,
                             public vexacore::IToolbarConfigObserver,
                             public VexaGUIToolkit::CObjectSingleton<CPublicSignalManager>
{
    Q_OBJECT

public:
    CPublicSignalManager();
    ~CPublicSignalManager() override;

    void OnVideoSystemConfigChanged(const vexacore::ConfigChange& change) override;
    void OnToolbarConfigChanged(const vexacore::ConfigChange& change) override;

signals:
    void SignalCustomPlayWindowToolBarChanged(const vexacore::ToolbarStruct& struToolbar);
    void SignalScaleTypeChanged();
    void SignalEnablePlayWindowToolBarChanged(bool bEnable);
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(vexacore::ToolbarStruct)
