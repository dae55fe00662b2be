#pragma once

#include "Waiting.h"
#include "host/world/World.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QTest>
#include <gmock/gmock.h>

/** The built-in site with two cameras that have nothing to do with each other, and one behind the consumer
 *  cloud. */
class PtzTest : public testing::Test
{
protected:
    using Commands = std::vector<std::string>;

    PtzTest()
    {
        world::World::instance().reset();
        bridge = world::World::instance().camera("cam-101");
        junction = world::World::instance().camera("cam-102");
        world::CameraSettings settings;
        settings.id = "cam-cloud";
        settings.areaId = "area-north";
        settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud;
        cloud = world::World::instance().addCamera(settings);
    }
    ~PtzTest() override { information().CloseAll(); }

    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }

    std::shared_ptr<world::Camera> bridge;
    std::shared_ptr<world::Camera> junction;
    std::shared_ptr<world::Camera> cloud;
};
