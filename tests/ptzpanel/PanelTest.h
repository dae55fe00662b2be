/*
 * Puts a PTZ panel into a shown window in front of a simulated site and gives tests the means to
 * drive it. A test clicks buttons by object name, lets answerWith deal with dialogs, then reads
 * the outcome from the heads, the button styles or the shown messages. Site and information
 * manager are singletons that outlive a test, so the constructor resets the one and the destructor
 * closes what the other still shows. Where an answer comes back later, settle or waitFor has to
 * stand before the check.
 */
#pragma once

#include "Waiting.h"
#include "host/world/World.h"
#include "playwindow/controller/PTZ/PTZCfgManager.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QAbstractButton>
#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

/** A PTZ panel before the simulated site, steered by mouse and keyboard. The heads tell what reached them. */
class PanelTest : public testing::Test
{
protected:
    using Commands = std::vector<std::string>;

    PanelTest()
    {
        static const bool themed = [] {
            VexaGUIToolkit::installTranslations(*qApp);
            VexaGUIToolkit::ApplyTheme(*qApp);
            return true;
        }();
        Q_UNUSED(themed);
        site().reset();
        panel = std::make_unique<CPTZControlWnd>(&window);
        panel->ShowFunctionArea(true);
        window.resize(360, 800);
        panel->resize(window.size());
        window.show();
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&window));
        QApplication::setActiveWindow(&window);
        bind("cam-101");
    }
    ~PanelTest() override { information().CloseAll(); }

    static world::World& site() { return world::World::instance(); }
    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    static world::Head& head(const char* id = "cam-101") { return site().camera(id)->head(); }

    void bind(const char* id, const std::string& session = {})
    {
        panel->SetCamera(id ? site().camera(id).get() : nullptr, session);
        /* The pointer converts to bool, so a null id both unbinds the camera and disables the
           panel. */
        panel->EnablePanel(id);
    }
    /** Until the panel has heard whatever it asked its camera. */
    void settle()
    {
        bool answered = false;
        auto& tasks = panel->Control().Tasks();
        /* Dies with this call and takes the connection along; otherwise a late signal would write
           to the dead local flag. */
        const auto context = std::make_unique<QObject>();
        QObject::connect(&tasks, &VexaPlayWindow::CPTZCfgManager::signalAutomaticCruiseStateFinished,
                         context.get(), [&] { answered = true; });
        tasks.PostTask(VexaPlayWindow::CPTZCfgManager::Kind::GetAutomaticCruiseStatus);
        EXPECT_TRUE(waitFor([&] { return answered; }));
    }

    template <class T = QAbstractButton>
    T* part(const char* name) const
    {
        return panel->findChild<T*>(name);
    }
    void click(const char* name) { QTest::mouseClick(part(name), Qt::LeftButton); }
    /** A button with a frame is on. */
    bool isOn(const char* name) const { return part(name)->styleSheet().contains("1px solid"); }
    /** Answers the next dialog once it is open. */
    void answerWith(std::function<void(QDialog&)> answer)
    {
        /* Runs again on each pass of the event loop until a modal dialog is there, and ends with
           the panel. An answer that no dialog used up stays armed for the next one. */
        QTimer::singleShot(0, panel.get(), [this, answer] {
            auto* const dialog = qobject_cast<QDialog*>(QApplication::activeModalWidget());
            dialog ? answer(*dialog) : answerWith(answer);
        });
    }
    static bool contains(const Commands& commands, const std::string& command)
    {
        return std::find(commands.begin(), commands.end(), command) != commands.end();
    }

    /* Declared before the panel, so the panel goes first and leaves its parent nothing to delete. */
    QWidget window;
    std::unique_ptr<CPTZControlWnd> panel;
};
