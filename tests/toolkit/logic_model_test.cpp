/*
 * Checks the tree model of areas and cameras against a small site that is built anew for each
 * test. Changes to the site reach the model through the event loop, so a test changes something,
 * lets the events run and then looks at the rows. Some tests listen to the model's signals or
 * replace the manager it reads from, to see the moments in between.
 */
#include "host/world/World.h"

#include <Brenlow/GroupManager.h>
#include <Halvine/LogicModel.h>

#include <QCoreApplication>

#include <gtest/gtest.h>

using namespace VexaGUIToolkit;
using world::World;

namespace
{

world::CameraSettings newCamera(const std::string& id, const std::string& name, const std::string& areaId)
{
    world::CameraSettings settings;
    settings.id = id;
    settings.name = name;
    settings.areaId = areaId;
    return settings;
}

struct WatchedManager : brenlow::CGroupManagerDeletage
{
    // Counts how often an area is read and lets a test step in between the reading and the return.
    // The callback is taken out before it runs, so a reading that it causes itself can't start it
    // again.
    std::vector<std::shared_ptr<vexacore::IElement>> GetElements(const std::string& id) const override
    {
        ++readings;
        auto elements = CGroupManagerDeletage::GetElements(id);
        if (const auto happens = std::exchange(meanwhile, {})) happens();
        return elements;
    }
    mutable int readings = 0;
    /** Happens once, when an area has been read and isn't shown yet. */
    mutable std::function<void()> meanwhile;
};

class LogicModel : public testing::Test
{
protected:
    LogicModel()
    {
        World::instance().reset();
        World::instance().addArea("harbour", "Harbour");
        World::instance().addCamera(newCamera("quay", "Quay 7", "harbour"));
        World::instance().addCamera(newCamera("crane", "Crane", "harbour"));
        // Built last, so the area and its two cameras are already there when the model is made.
        model = std::make_unique<Halvine::CLogicModel>(Halvine::LogicNodeParam{.cameras = true},
                                                       std::make_shared<brenlow::CGroupManagerDeletage>());
    }
    ~LogicModel() override { World::instance().reset(); }

    QModelIndex harbour() const
    {
        // match() looks among the rows at the top, where the areas are. An area that is gone gives
        // an invalid index.
        const auto found = model->match(model->index(0, 0), AreaIdRole, "harbour");
        return found.isEmpty() ? QModelIndex() : found.front();
    }
    // Runs the events that are waiting; until then, the model may still show the old state.
    static void settle() { QCoreApplication::processEvents(); }

    std::unique_ptr<Halvine::CLogicModel> model;
};

TEST_F(LogicModel, RowsAnswerTheirRoles)
{
    const QModelIndex quay = model->GetElementIndexByElementID("quay");
    EXPECT_EQ(quay.parent(), harbour());
    EXPECT_EQ(harbour().data(NodeTypeRole), 1);
    EXPECT_EQ(harbour().data(), "Harbour");
    EXPECT_FALSE(harbour().data(ElementIdRole).isValid());
    EXPECT_EQ(quay.data(), "Quay 7");
    EXPECT_EQ(quay.data(NodeTypeRole), 2);
    EXPECT_EQ(quay.data(ElementIdRole), "quay");
    EXPECT_EQ(quay.data(CameraIdRole), "quay");
    // The model hands out the site's own object, not a copy.
    EXPECT_EQ(model->FindElementByElementIndex(quay), World::instance().camera("quay").get());
    EXPECT_EQ(model->FindElementByElementID("nobody"), nullptr);
    EXPECT_EQ(model->GetAllElementsByAreaID("harbour").size(), 2u);
}

TEST_F(LogicModel, FollowsTheSite)
{
    World::instance().addCamera(newCamera("gate", "Gate", "harbour"));
    World::instance().camera("quay")->change(
        [](world::CameraSettings& settings) { settings.name = "Quay 8"; });
    settle();
    EXPECT_EQ(model->rowCount(harbour()), 3);
    EXPECT_EQ(model->GetElementIndexByElementID("quay").data(), "Quay 8");

    World::instance().removeCamera("crane");
    settle();
    EXPECT_EQ(model->rowCount(harbour()), 2);
    EXPECT_EQ(model->FindElementByElementID("crane"), nullptr);
}

TEST_F(LogicModel, ACameraThatMovesIsFoundInItsNewArea)
{
    World::instance().addArea("airport", "Airport");
    settle();
    // So that the new area is read before the old one.
    World::instance().addCamera(newCamera("runway", "Runway", "airport"));
    // The camera goes and comes back under the same id. When the old area is read last, removing
    // its row must not also remove the id that by then belongs to the new area.
    World::instance().removeCamera("quay");
    World::instance().addCamera(newCamera("quay", "Quay 7", "airport"));
    settle();
    EXPECT_EQ(model->GetElementIndexByElementID("quay").parent().data(AreaIdRole), "airport");
    EXPECT_EQ(model->rowCount(harbour()), 1);
}

TEST_F(LogicModel, ReadsAnAreaOnceForAllThatChangesInItAtATime)
{
    const auto manager = std::make_shared<WatchedManager>();
    const Halvine::CLogicModel counted({.cameras = true}, manager);
    const auto rename = [](const std::string& name) {
        for (const char* id : {"quay", "crane"})
            World::instance().camera(id)->change([&](auto& settings) { settings.name = name; });
    };
    for (const char* name : {"first", "second"}) {
        // Set to zero in each pass, since building the model reads the area as well.
        manager->readings = 0;
        // Two cameras renamed twice make four changes in one area, which have to end in a single
        // reading with the last name. The second pass shows that later changes are still noticed.
        rename("before");
        rename(name);
        settle();
        EXPECT_EQ(manager->readings, 1);
        EXPECT_EQ(counted.GetElementIndexByElementID("crane").data(), name);
    }
}

TEST_F(LogicModel, ShowsACameraThatComesWhileItsAreaIsRead)
{
    const auto manager = std::make_shared<WatchedManager>();
    const Halvine::CLogicModel watched({.cameras = true}, manager);
    // Set only after the model is built, or the first reading would already use it up.
    manager->meanwhile = [] { World::instance().addCamera(newCamera("gate", "Gate", "harbour")); };
    World::instance().camera("quay")->change([](auto& settings) { settings.name = "Quay 8"; });
    // The first round reads the area because of the new name, and the gate arrives too late for
    // that result. The second gives the model the chance to read again.
    settle();
    settle();
    // An empty function proves that the camera really came during a reading.
    EXPECT_FALSE(manager->meanwhile);
    EXPECT_TRUE(watched.GetElementIndexByElementID("gate").isValid());
}

TEST_F(LogicModel, CamerasAreStillFoundWhileTheirAreaIsTakenAway)
{
    bool found = false;
    // Listeners may still ask for a camera while its row is about to go, so the lookup has to work
    // until the removal itself.
    QObject::connect(model.get(), &QAbstractItemModel::rowsAboutToBeRemoved, model.get(),
                     [&] { found = model->FindElementByElementID("quay") != nullptr; });
    World::instance().removeArea("harbour");
    settle();
    EXPECT_TRUE(found);
    EXPECT_FALSE(harbour().isValid());
    EXPECT_EQ(model->FindElementByElementID("quay"), nullptr);
    EXPECT_EQ(model->FindAreaModelByAreaID("harbour"), nullptr);
}

TEST_F(LogicModel, AnAreaArrivesWithItsCameras)
{
    World::instance().addArea("airport", "Airport");
    World::instance().addCamera(newCamera("runway", "Runway", "airport"));
    // Stays at -1 if no row is ever inserted, which differs from an area that arrives empty.
    int camerasOnArrival = -1;
    QObject::connect(model.get(), &QAbstractItemModel::rowsInserted, model.get(),
                     [&] { camerasOnArrival = int(model->GetAllElementsByAreaID("airport").size()); });
    settle();
    EXPECT_EQ(camerasOnArrival, 1);
}

TEST_F(LogicModel, SearchKeepsWhatStandsAboveAndBelowAHit)
{
    CSecondarySortFilterModel filter;
    filter.SetSecondaryFilterRole(SecondaryFilterRole);
    filter.SetSecondaryFilterPattern("0|1");
    filter.setSourceModel(model.get());
    EXPECT_EQ(filter.rowCount(), model->rowCount());

    // Case doesn't matter. The area stays although its own name doesn't match, because a camera
    // below it does; the crane is left out.
    filter.SetSearchWords({"QUAY"});
    ASSERT_EQ(filter.rowCount(), 1);
    EXPECT_EQ(filter.rowCount(filter.index(0, 0)), 1);

    // Here the area itself is the hit, so both of its cameras stay.
    filter.SetSearchWords({"harb"});
    const QModelIndex area = filter.mapFromSource(harbour());
    EXPECT_EQ(filter.rowCount(area), 2);

    // Each word has to be found, in the camera or in the area above it. Only the quay has both; a
    // word that fits nothing empties the tree.
    filter.SetSearchWords({"harb", "quay"});
    EXPECT_EQ(filter.rowCount(filter.index(0, 0)), 1) << "more words find fewer cameras";
    filter.SetSearchWords({"harb", "nowhere"});
    EXPECT_EQ(filter.rowCount(), 0);
}

} // namespace
