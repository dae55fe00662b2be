/*
 * Drives the PTZ panel the way a user does: a test registers a camera in the world, binds the
 * panel to it, clicks the buttons drawn in the table cells and reads back from the camera's head
 * what arrived. The usual order is addCamera, bind, open for another tab, then click. Answers come
 * in through the event loop, so bind and open wait for a condition before they return. The world
 * and the message manager are shared by the tests, so the constructor resets the one and the
 * destructor empties the other.
 */
#pragma once

#include "Waiting.h"
#include "host/world/World.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"
#include "playwindow/ui/PTZ/PtzTable.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QAbstractButton>
#include <QApplication>
#include <QLineEdit>
#include <QTabWidget>
#include <QTest>
#include <QTimer>
#include <gmock/gmock.h>

/** The PTZ panel before cameras whose heads tell what was done to them. */
class TablesTest : public testing::Test
{
protected:
    /* The values are passed to the tab widget as indexes, so their order must be that of the tabs. */
    enum Page
    {
        Presets,
        Patterns,
        Patrols
    };
    /* Each role both yields a button's pixmap, null where the row doesn't offer it, and locates
       its rectangle for a click. */
    static constexpr auto Call = VexaGUIToolkit::LeftPixmapRole;
    static constexpr auto Change = VexaGUIToolkit::AreaRightPixmapRole;
    static constexpr auto Clear = VexaGUIToolkit::RightPixmapRole;

    TablesTest()
    {
        VexaGUIToolkit::installTranslations(*qApp);
        world::World::instance().reset();
        world::World::instance().addArea("harbour", "Harbour");
        panel.resize(400, 900);
        panel.show();
        panel.ShowFunctionArea(true);
    }
    ~TablesTest() override
    {
        /* The panel is a member and outlives this body, so it has to let go of its camera here. */
        panel.SetCamera(nullptr, {});
        information().CloseAll();
    }

    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }

    static world::Camera& addCamera(const std::string& id,
                                    int accessType = vexacore::CameraDeviceData::Direct,
                                    const world::DeviceAbility& ability = {})
    {
        world::CameraSettings settings;
        settings.id = settings.name = settings.device.strSerialNo = id;
        settings.areaId = "harbour";
        settings.device.iAccessType = accessType;
        return *world::World::instance().addCamera(settings, ability);
    }

    void bind(world::Camera& camera)
    {
        panel.SetCamera(&camera, {});
        panel.EnablePanel(true);
        /* A second row shows that the presets were listed. A camera whose list fails or has one
           row can't be bound with this. */
        EXPECT_TRUE(waitFor([&] { return table("m_pTreeViewPreset").model()->rowCount() > 1; }));
    }
    void open(Page page)
    {
        panel.findChild<QTabWidget*>("m_pTabWidget")->setCurrentIndex(page);
        settle();
    }
    /** Until the camera has answered all that it was asked. */
    void settle()
    {
        EXPECT_TRUE(waitFor([&] { return panel.isEnabled(); }));
    }

    PtzTable& table(const char* name) { return *panel.findChild<PtzTable*>(name); }
    static QString nameIn(const PtzTable& table, int number)
    {
        /* Numbers start at 1 and rows at 0: number 7 is read from row 6. */
        return table.model()->index(number - 1, PtzTableModel::NameColumn).data().toString();
    }
    static bool offers(const PtzTable& table, int number, int button)
    {
        const QModelIndex cell = table.model()->index(number - 1, PtzTableModel::OperationColumn);
        return !cell.data(button).value<QPixmap>().isNull();
    }
    static void click(PtzTable& table, int number, VexaGUIToolkit::CItemDataRole button)
    {
        const QModelIndex cell = table.model()->index(number - 1, PtzTableModel::OperationColumn);
        /* The rectangle is relative to the viewport, so a row that is scrolled out of sight would
           be missed by the click. */
        table.scrollTo(cell);
        const QRect place =
            VexaGUIToolkit::CRightToLeftPixmapDelegate::PixmapRect(cell, table.visualRect(cell), button);
        QTest::mouseClick(table.viewport(), Qt::LeftButton, {}, place.center());
    }

    /** Answers the next question; first it does something else while the question is open. */
    void whenAsked(
        bool answer, std::function<void()> before = [] {})
    {
        /* The question is modal and blocks the click that raises it, so its answer must be
           arranged before that click. The timer looks every millisecond until a warning is the
           active modal widget. */
        auto* timer = new QTimer(&panel);
        QObject::connect(timer, &QTimer::timeout, &panel, [=] {
            auto* question = qobject_cast<VexaGUIToolkit::CWarningDlg*>(QApplication::activeModalWidget());
            if (!question) return;
            timer->deleteLater();
            /* Stopped before the callback, which may run events and would otherwise be entered
               again. */
            timer->stop();
            before();
            answer ? question->accept() : question->reject();
        });
        timer->start(1);
    }

    CPTZControlWnd panel;
};
