/*
 * Tests the list of downloads that a window opens from its title. Progress goes in through the
 * static DownloadProgress(), the list shows it, and button presses come back as operateDownload
 * requests, which the fixture writes into asked, as in "pause a". The client is one object shared
 * by the tests, so each of them has to leave it empty.
 */
#include "host/app/TitledWindow.h"

#include <Halvine/DownloadComm.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QLabel>
#include <QScrollArea>
#include <QScrollBar>
#include <QTest>
#include <QToolButton>
#include <gmock/gmock.h>

using namespace testing;
using Halvine::DownloadComm;

namespace
{

/** A window with nothing but its title, and what its user asks of the downloads. */
class Downloads : public Test, public TitledWindow
{
protected:
    Downloads()
    {
        VexaGUIToolkit::installTranslations(*qApp);
        VexaGUIToolkit::ApplyTheme(*qApp);
        TitledWindow::createTitle();
        addDownloads();
        resize(800, 600);
        show();
        // With the window as context, the connection ends with it, and requests of a later test
        // cannot reach this list.
        QObject::connect(&client, &DownloadComm::operateDownload, this, [this](const auto& request) {
            for (const auto& operation : request.operationList)
                asked.push_back(operation.operationType + " " + operation.guid);
        });
    }
    ~Downloads() override
    {
        for (const auto& task : client.tasks()) client.remove(task.guid);
    }

    static protocol::ProgressD entry(const std::string& guid, const char* updateType, int progress)
    {
        protocol::ProgressD entry;
        entry.guid = guid;
        entry.name = "Film " + guid;
        entry.updateType = updateType;
        entry.progress = progress;
        // A finished entry has a path, and its row then shows the file's name: "b.mp4" instead of
        // "Film b".
        if (progress == 100) entry.filePath = "/films/" + guid + ".mp4";
        return entry;
    }
    static bool report(const std::vector<protocol::ProgressD>& entries)
    {
        protocol::ShowDownloadProgressRequestData request;
        request.progressDList = entries;
        const bool taken = DownloadComm::DownloadProgress(request);
        // Lets the list catch up before a test reads it.
        QCoreApplication::processEvents();
        return taken;
    }
    /** The visible texts, from top to bottom. */
    std::vector<std::string> shown() const
    {
        // Keyed by height in the window, which sorts the texts from top to bottom. Of two labels
        // at exactly the same height the later one would replace the other.
        std::map<int, std::string> texts;
        for (const auto* label : findChild<QWidget*>("downloads")->findChildren<QLabel*>())
            if (label->isVisible())
                texts[label->mapTo(const_cast<Downloads*>(this), QPoint()).y()] = label->text().toStdString();
        std::vector<std::string> ordered;
        for (const auto& [y, text] : texts) ordered.push_back(text);
        return ordered;
    }
    /** Presses the topmost button of this name that can be seen. */
    bool press(const char* name)
    {
        QToolButton* topmost = nullptr;
        for (auto* button : findChildren<QToolButton*>(name))
            if (button->isVisible() &&
                (!topmost || button->mapTo(this, QPoint()).y() < topmost->mapTo(this, QPoint()).y()))
                topmost = button;
        if (topmost) QTest::mouseClick(topmost, Qt::LeftButton);
        QCoreApplication::processEvents();
        return topmost;
    }

    DownloadComm& client = DownloadComm::Instance();
    std::vector<std::string> asked;
};

} // namespace

TEST_F(Downloads, AreListedBelowTheirButtonAndSteeredThere)
{
    ASSERT_TRUE(press("hostDownload"));
    EXPECT_EQ(shown().size(), 1u) << "the empty list says what it is for";
    // Entry a lands on top although it comes second, so each press on a row's button below meets a
    // until it is deleted.
    ASSERT_TRUE(report({entry("b", "add", 0), entry("a", "add", 0)}));
    ASSERT_TRUE(report({entry("b", "update", 42)}));
    EXPECT_THAT(shown(), ElementsAre("Film a", "Waiting", "Film b", "42 %"));
    EXPECT_EQ(findChild<QToolButton*>("hostDownload")->text(), "2");

    EXPECT_TRUE(press("PauseDownload"));
    report({entry("a", "manualStop", 7)});
    EXPECT_THAT(shown(), ElementsAre("Film a", "Paused at 7 %", "Film b", "42 %"));
    EXPECT_TRUE(press("ContinueDownload"));
    report({entry("a", "exceptionStop", 7), entry("b", "autoStop", 100)});
    EXPECT_THAT(shown(), ElementsAre("Film a", "Failed", "b.mp4", "Downloaded"));
    // Neither the failed nor the finished download counts any longer, so the number on the button
    // goes.
    EXPECT_EQ(findChild<QToolButton*>("hostDownload")->text(), "");
    EXPECT_TRUE(press("ContinueDownload")) << "a failed one can be tried again";
    EXPECT_TRUE(press("DeleteDownload"));
    EXPECT_THAT(shown(), ElementsAre("b.mp4", "Downloaded"));
    const auto* bar = findChild<QScrollArea*>()->verticalScrollBar();
    EXPECT_EQ(bar->maximum(), 0) << "one row fits without scrolling";
    EXPECT_THAT(asked, ElementsAre("pause a", "continue a", "continue a", "delete a"));
}

TEST_F(Downloads, ADoubleClickDeletesOneAndReachesNothingBelowTheList)
{
    int worked = 0;
    QToolButton* const below = addTitleButton("Minimise", "", [&] { ++worked; });
    // Qt delivers the second press of a double click as an event of its own kind, so an ordinary
    // press before this makes the double click whole.
    const auto pressAgain = [](QToolButton* button) {
        QTest::mouseDClick(button, Qt::LeftButton);
        QTest::mouseRelease(button, Qt::LeftButton);
    };
    press("hostDownload");
    report({entry("b", "add", 0), entry("a", "add", 0)});
    ASSERT_TRUE(press("DeleteDownload"));
    // With a gone, the row of b can lie under the pointer, and the second press must not delete it
    // too.
    pressAgain(findChild<QToolButton*>("DeleteDownload"));
    EXPECT_THAT(asked, ElementsAre("delete a"));
    ASSERT_TRUE(press("DeleteDownload"));
    // After the last row goes, the second press may meet what was behind the list, and must do
    // nothing there.
    pressAgain(below);
    EXPECT_EQ(worked, 0);
}

TEST_F(Downloads, CloseWithTheirButtonWithEscapeOrWithAClickElsewhere)
{
    auto* const list = findChild<QWidget*>("downloads");
    auto* const button = findChild<QToolButton*>("hostDownload");
    int worked = 0;
    QToolButton* const beside = addTitleButton("Minimise", "", [&] { ++worked; });
    beside->show();
    // The third way also presses the button it hits, which is why worked ends at 1; a click on the
    // list itself closes nothing.
    const std::function<void()> ends[] = {
        [&] { press("hostDownload"); },
        [&] { QTest::keyClick(this, Qt::Key_Escape); },
        [&] { QTest::mouseClick(beside, Qt::LeftButton); },
    };
    for (const auto& end : ends) {
        press("hostDownload");
        QTest::mouseClick(list, Qt::LeftButton);
        EXPECT_TRUE(list->isVisible());
        end();
        EXPECT_FALSE(list->isVisible());
        EXPECT_FALSE(button->isChecked());
    }
    EXPECT_EQ(worked, 1);
}

TEST_F(Downloads, OrderedTogetherTheyComeTogetherOrNotAtAll)
{
    client.setLimit(1);
    // Two do not fit a limit of 1, so not even the first is taken.
    EXPECT_FALSE(report({entry("a", "add", 0), entry("b", "add", 0)}));
    EXPECT_TRUE(client.tasks().empty());
    EXPECT_TRUE(report({entry("a", "add", 0)}));
    EXPECT_FALSE(report({entry("b", "add", 0)}));
    // The client outlives this test, so a limit of 1 would hold for later tests too.
    client.setLimit(64);
}
