/*
 * Checks how presets are stored, named, called and cleared through the preset table, through the
 * methods that a host calls on the panel, and in fish eye mode. A test typically moves the head
 * with place, edits or clicks a row, and compares the positions and names kept by the camera with
 * the rows shown. Two of the tests run once for each Keeper, as cameras differ in where names are
 * kept. Failures are arranged with failNext before the step that should meet them, and
 * forgetCommands empties the list so that a later check sees only what was sent after it.
 */
#include "TablesTest.h"

#include "playwindow/ui/PTZ/Preset/InputPresetInfoDlg.h"
#include "playwindow/ui/PTZ/Preset/PresetPage.h"

#include <QComboBox>
#include <QSignalSpy>
#include <QToolTip>

using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using testing::StartsWith;
using vexacore::CameraDeviceData;

namespace
{

// The two differ in their first value only, which is enough to tell which of them was stored or
// reached.
constexpr world::PtzPosition gate{30, 0, 1}, quay{60, 0, 1};

// With this flag the names live on the device: tests can put them there with setPresetName and
// look them up with presetName.
world::DeviceAbility keepingNames()
{
    world::DeviceAbility ability;
    ability.ptz.struPreset.bPresetNamesAtOnce = true;
    return ability;
}

/** Where the names of presets are kept differs between cameras; what the operator sees doesn't. */
struct Keeper
{
    const char* name;
    int accessType;
    world::DeviceAbility ability;
};

class Presets : public TablesTest
{
protected:
    PtzTable& presets() { return table("m_pTreeViewPreset"); }

    // Opens the name field of a row by a click and a double click. The result is null where the
    // row can't be edited, so callers have to check it.
    QLineEdit* edit(int number)
    {
        const QModelIndex cell = presets().model()->index(number - 1, PtzTableModel::NameColumn);
        presets().scrollTo(cell);
        const QPoint place = presets().visualRect(cell).center();
        QTest::mouseClick(presets().viewport(), Qt::LeftButton, {}, place);
        QTest::mouseDClick(presets().viewport(), Qt::LeftButton, {}, place);
        return presets().findChild<QLineEdit*>();
    }
    static void endEdit()
    {
        QCoreApplication::processEvents();
        // Closed fields and dialogs are deleted later, and processEvents alone may leave that
        // undone. Without this the next findChild could return the old one.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
    // Return commits the name. On a free number this also stores the head's present position; on a
    // taken one it changes the name alone.
    void rename(int number, const QString& name)
    {
        QLineEdit* field = edit(number);
        ASSERT_TRUE(field);
        field->setText(name);
        QTest::keyClick(field, Qt::Key_Return);
        endEdit();
    }
};

// The parameter is mixed in, so that Presets itself stays usable for tests without one.
class PresetsOfEachKeeper : public Presets, public testing::WithParamInterface<Keeper>
{
};

INSTANTIATE_TEST_SUITE_P(, PresetsOfEachKeeper,
                         testing::Values(Keeper{"Client", CameraDeviceData::Direct, {}},
                                         Keeper{"Device", CameraDeviceData::Direct, keepingNames()},
                                         Keeper{"Cloud", CameraDeviceData::ConsumerCloud, {}}),
                         [](const auto& info) { return info.param.name; });

TEST_P(PresetsOfEachKeeper, AreStoredRenamedCalledAndCleared)
{
    world::Camera& camera = addCamera("crane", GetParam().accessType, GetParam().ability);
    world::Head& head = camera.head();
    bind(camera);
    head.place(gate);
    rename(7, "Gate");
    EXPECT_EQ(nameIn(presets(), 7), "Gate");
    ASSERT_EQ(head.presets().size(), 1u);

    // The head is moved before the renaming. If that stored the position again, the preset would
    // hold quay instead of gate.
    head.place(quay);
    rename(7, "North gate");
    EXPECT_EQ(nameIn(presets(), 7), "North gate");
    // Read with begin() and not by number 7, because a cloud camera gives its presets numbers of
    // its own.
    EXPECT_EQ(head.presets().begin()->second, gate) << "a new name must leave the position alone";

    // Change on a free number stores the position under the default name.
    click(presets(), 8, Change);
    EXPECT_EQ(nameIn(presets(), 8), "Preset 8");
    ASSERT_EQ(head.presets().size(), 2u);
    EXPECT_EQ(head.presets().rbegin()->second, quay);

    click(presets(), 7, Call);
    // The head travels in its own time, which the test moves forward so that it can arrive.
    head.advance(60);
    EXPECT_EQ(head.position(), gate);

    // Refusing the question must leave both presets in place.
    whenAsked(false);
    click(presets(), 7, Clear);
    EXPECT_EQ(head.presets().size(), 2u);
    whenAsked(true);
    click(presets(), 7, Clear);
    ASSERT_EQ(head.presets().size(), 1u);
    EXPECT_EQ(head.presets().begin()->second, quay);
    EXPECT_EQ(nameIn(presets(), 7), "Preset 7");
    EXPECT_FALSE(offers(presets(), 7, Clear));

    // What the camera and the client keep is what another panel finds.
    CPTZControlWnd other;
    other.ShowFunctionArea(true);
    other.SetCamera(&camera, {});
    const auto& found = *other.findChild<PtzTable*>("m_pTreeViewPreset");
    EXPECT_TRUE(waitFor([&] { return found.model()->rowCount() > 8; }));
    EXPECT_EQ(nameIn(found, 7), "Preset 7");
    EXPECT_TRUE(offers(found, 8, Clear));
    // Renamed in the first panel and read from the other, which has to follow without being bound
    // again.
    rename(8, "Quay");
    EXPECT_EQ(nameIn(found, 8), "Quay") << "both panels show the camera";
}

TEST_P(PresetsOfEachKeeper, DoForAHostWhatTheirButtonsDo)
{
    world::Camera& camera = addCamera("crane", GetParam().accessType, GetParam().ability);
    world::Head& head = camera.head();
    bind(camera);
    const auto choose = [&](int number) {
        presets().setCurrentIndex(presets().model()->index(number - 1, PtzTableModel::NameColumn));
    };
    head.place(gate);
    choose(7);
    // The blanks around the name are dropped before it is stored.
    panel.OnSavePresetData(" Gate ");
    EXPECT_EQ(nameIn(presets(), 7), "Gate");
    // The first name is in use and the second holds a colon, so neither call may add a preset.
    panel.OnAddPreset("Gate");
    panel.OnAddPreset("a:b");
    EXPECT_EQ(head.presets().size(), 1u) << "no name for another one";

    head.place(quay);
    // Row 7 is chosen but taken, so the preset goes to the first free number, 1. Below, row 5 is
    // chosen and free and is used itself.
    panel.OnAddPreset("Quay");
    EXPECT_EQ(nameIn(presets(), 1), "Quay") << "the chosen one isn't free";
    EXPECT_EQ(nameIn(presets(), 7), "Gate");
    choose(5);
    panel.OnAddPreset("Pier");
    EXPECT_EQ(nameIn(presets(), 5), "Pier");
    // Storing the position again keeps the name that the preset has.
    panel.OnClickBtnPresetEdit();
    EXPECT_EQ(nameIn(presets(), 5), "Pier");

    choose(7);
    panel.OnClickBtnPresetRun();
    head.advance(60);
    EXPECT_EQ(head.position(), gate);
    whenAsked(true);
    panel.OnClickBtnPresetRemove();
    EXPECT_EQ(nameIn(presets(), 7), "Preset 7");
    // Numbers 7, 1 and 5 were stored, so two remain once 7 is cleared.
    EXPECT_EQ(head.presets().size(), 2u);
    head.forgetCommands();
    // No answer is arranged here, so a question would hold up the test; a free number must be
    // passed over without one.
    panel.OnClickBtnPresetRemove();
    EXPECT_THAT(head.commands(), ElementsAre()) << "there is nothing left to clear";
}

TEST_F(Presets, AHostLetsThePanelAskForTheName)
{
    world::Camera& camera = addCamera("crane");
    bind(camera);
    rename(1, "Gate");
    panel.OnClickBtnPresetAdd();
    // The pointer turns null once its dialog is deleted, which shows that the second request
    // replaced the first dialog.
    const QPointer<CInputPresetInfoDlg> first = panel.findChild<CInputPresetInfoDlg*>();
    panel.OnClickBtnPresetAdd();
    endEdit();
    EXPECT_FALSE(first) << "one question is enough";
    auto* dialog = panel.findChild<CInputPresetInfoDlg*>();
    ASSERT_TRUE(dialog);
    auto* name = dialog->findChild<QLineEdit*>("m_pEditName");
    // A blank name and one in use leave the dialog open, so the user can correct them there.
    for (const char* refused : {" ", "Gate"}) {
        name->setText(refused);
        emit dialog->confirmClicked();
        EXPECT_TRUE(dialog->isVisible()) << refused;
    }
    name->setText("Quay");
    emit dialog->confirmClicked();
    EXPECT_FALSE(dialog->isVisible());
    // Number 1 is taken by Gate, so 2 is the first free one.
    EXPECT_EQ(nameIn(presets(), 2), "Quay");
}

/** The device numbers each new preset itself, so the old one has to go, but only once the new one is there. */
TEST_F(Presets, OfTheCloudAreReplacedWithoutTouchingOthers)
{
    world::Camera& camera = addCamera("crane", CameraDeviceData::ConsumerCloud);
    world::Head& head = camera.head();
    bind(camera);
    head.place(gate);
    // Row 3 gets device number 1 and row 1 gets device number 2, so rows and device numbers are
    // crossed from here on.
    rename(3, "Gate");
    rename(1, "Bridge");
    head.place(quay);
    // Storing the new position fails, so the old preset, device number 1, must not be removed.
    head.failNext("PresetRuvex 8");
    click(presets(), 3, Change);
    EXPECT_EQ(head.presets().size(), 2u);
    EXPECT_EQ(head.presets().at(1), gate);
    click(presets(), 3, Change);
    // Now the new preset is stored as number 3 and number 1 is removed after it. Number 2, which
    // belongs to row 1, is untouched.
    EXPECT_THAT(head.presets(), ElementsAre(std::pair(2, gate), std::pair(3, quay)));
    // Row 1 must still lead to device number 2, so the head goes back to gate.
    click(presets(), 1, Call);
    head.advance(60);
    EXPECT_EQ(head.position(), gate);
}

TEST_F(Presets, ANameGoesToTheRowThatWasEditedAndComesBackWhenItIsRefused)
{
    world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, keepingNames());
    bind(camera);
    rename(2, "Gate");
    QLineEdit* field = edit(2);
    ASSERT_TRUE(field);
    field->setText("North gate");
    // A click on row 5, which is number 6, closes the field and commits it. By then another row is
    // current, yet the name belongs to number 2.
    QTest::mouseClick(presets().viewport(), Qt::LeftButton, {},
                      presets().visualRect(presets().model()->index(5, 1)).center());
    endEdit();
    EXPECT_EQ(nameIn(presets(), 2), "North gate");
    EXPECT_EQ(nameIn(presets(), 6), "Preset 6");

    // The device refuses the name, so the row must go back to the one that is still kept there.
    camera.head().failNext("SetPresetName");
    rename(2, "Quay");
    EXPECT_EQ(nameIn(presets(), 2), "North gate");
    EXPECT_EQ(camera.head().presetName(2), "North gate");
    EXPECT_EQ(information().ShownErrors().size(), 1);
}

/** The panel is then disabled, which closes the field. */
TEST_F(Presets, AHalfTypedNameIsNotTakenWhenThePictureBreaksOff)
{
    bind(addCamera("crane"));
    rename(1, "Gate");
    // Needed for the field to have the focus. Losing it is what might commit the single letter
    // when the panel is disabled.
    QApplication::setActiveWindow(&panel);
    QLineEdit* field = edit(1);
    ASSERT_TRUE(field && field->hasFocus());
    field->setText("N");
    panel.EnablePanel(false);
    endEdit();
    EXPECT_EQ(nameIn(presets(), 1), "Gate");
}

TEST_F(Presets, ANameFromTheDeviceIsShownAsItIs)
{
    world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, keepingNames());
    camera.head().preset(8, 1);
    camera.head().setPresetName(1, "<img src='/dev/zero'>");
    bind(camera);
    EXPECT_EQ(nameIn(presets(), 1), "<img src='/dev/zero'>");
    // Qt may render a tooltip as rich text, so the name is escaped there, while the cell holds it
    // as plain text.
    const QString tip = presets().model()->index(0, 1).data(Qt::ToolTipRole).toString();
    EXPECT_TRUE(tip.contains("&lt;img")) << tip.toStdString();
}

TEST_F(Presets, OnlyUsableNamesAreTaken)
{
    world::Camera& camera = addCamera("crane");
    bind(camera);
    rename(1, "Gate");
    camera.head().forgetCommands();
    // Blank, a colon, a backslash, 65 characters, a name in use, another number's default name and
    // the row's own default: each leaves the row unnamed and sends nothing.
    for (const QString& name : {QString("  "), QString("a:b"), QString("a\\b"), QString(65, 'x'),
                                QString("Gate"), QString("Preset 9"), QString("Preset 2")}) {
        rename(2, name);
        EXPECT_EQ(nameIn(presets(), 2), "Preset 2") << name.toStdString();
    }
    EXPECT_THAT(camera.head().commands(), ElementsAre());
    // Case counts when names are compared, so this one may stand beside Gate. The next is 64
    // characters long, the most that is taken.
    rename(2, "gate");
    rename(3, QString(64, 'x'));
    EXPECT_EQ(nameIn(presets(), 2), "gate");
    EXPECT_EQ(nameIn(presets(), 3), QString(64, 'x'));
}

/** A preset that looks free may be taken while the camera hasn't told what it keeps. */
TEST_F(Presets, AreOnlyStoredOnceTheCameraHasToldItsAbilities)
{
    const std::pair<const char*, std::function<void(world::Camera&)>> troubles[] = {
        {"offline", [](auto& camera) { camera.setOnline(false); }}, {"no answer", [](auto& camera) {
                                                                         for (int i = 0; i < 3; ++i)
                                                                             camera.device().failNext({});
                                                                     }}};
    for (const auto& [trouble, begin] : troubles) {
        SCOPED_TRACE(trouble);
        world::Camera& camera = addCamera(trouble, CameraDeviceData::Direct, keepingNames());
        camera.head().place(gate);
        camera.head().preset(8, 3);
        camera.head().setPresetName(3, "Gate");
        // Preset 3 holds gate and the head now stands at quay, so a wrongful store would replace
        // gate with quay.
        camera.head().place(quay);
        begin(camera);
        bind(camera);
        camera.setOnline(true);
        // Changing and naming are refused for now, while Call still works, as it can't overwrite
        // anything.
        click(presets(), 3, Change);
        EXPECT_FALSE(edit(3));
        EXPECT_EQ(camera.head().presets().at(3), gate);
        click(presets(), 3, Call);
        camera.head().advance(60);
        EXPECT_EQ(camera.head().position(), gate);

        // Enabling the panel again makes it ask once more. Then the name turns up and the free
        // number 4 can be stored.
        panel.EnablePanel(true);
        EXPECT_TRUE(waitFor([&] { return nameIn(presets(), 3) == "Gate"; }));
        EXPECT_TRUE(offers(presets(), 4, Change));
    }
}

TEST_F(Presets, ThatWereNotListedAreAskedForAgain)
{
    world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, keepingNames());
    camera.head().setPresetName(3, "Gate");
    // The first failure is told to the user, the second, after the panel is enabled again, is not
    // repeated, and the third attempt brings the names.
    for (int i = 0; i < 2; ++i) camera.head().failNext("GetPresetName");
    // Called directly because bind expects rows, which a failed list doesn't bring.
    panel.SetCamera(&camera, {});
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    panel.EnablePanel(true);
    settle();
    panel.EnablePanel(true);
    EXPECT_TRUE(waitFor([&] { return nameIn(presets(), 3) == "Gate"; }));
    EXPECT_EQ(information().ShownErrors().size(), 1) << "the same is told once";
}

/** The field that closes takes other tips away. */
TEST_F(Presets, TheUserSeesWhyANameWasRefused)
{
    bind(addCamera("crane"));
    rename(2, "a:b");
    EXPECT_TRUE(waitFor([] { return QToolTip::isVisible(); }));
    // Gives the closing of the field its chance to hide the tip before the text is read.
    QCoreApplication::processEvents();
    EXPECT_TRUE(QToolTip::text().contains("* ? ")) << QToolTip::text().toStdString();
    // The tip belongs to the whole application and would otherwise stay up for the next test.
    QToolTip::hideText();
}

/** A device has room for 32 bytes. */
TEST_F(Presets, ALongNameIsCutBetweenCharactersAndShownAsItWasKept)
{
    world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, keepingNames());
    bind(camera);
    rename(1, QString::fromUtf8("Zufahrt Süd über die Brücke früh"));
    // These 29 characters are exactly 32 bytes in UTF-8, as each of the three ü takes two. The
    // whole name would need 36.
    const QString kept = QString::fromUtf8("Zufahrt Süd über die Brücke f");
    EXPECT_EQ(camera.head().presetName(1), kept.toStdString());
    EXPECT_EQ(nameIn(presets(), 1), kept);
    // Cut to 32 bytes this ends in the same f as the first name, so it is refused although the
    // typed names differ.
    rename(2, QString::fromUtf8("Zufahrt Süd über die Brücke fern"));
    EXPECT_EQ(nameIn(presets(), 2), "Preset 2") << "both would be called alike";
}

TEST_F(Presets, FunctionsOfTheCameraAreNotOverwritten)
{
    world::DeviceAbility ability = keepingNames();
    ability.ptz.struPreset.iMaxPresetNum = 400;
    world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, ability);
    // Number 33 has a name on the device but no stored position. That makes it callable and
    // nothing more, while 34, which has no name, isn't even callable.
    camera.head().setPresetName(33, "Flip");
    bind(camera);
    EXPECT_EQ(presets().model()->rowCount(), 300) << "the device tells the names of so many";
    EXPECT_TRUE(offers(presets(), 33, Call));
    EXPECT_FALSE(offers(presets(), 33, Change) || offers(presets(), 33, Clear) ||
                 offers(presets(), 34, Call));
    EXPECT_FALSE(edit(33));
    // Row 32 is number 33. The methods for a host must respect it just as the buttons do, so none
    // of the three may send a command.
    presets().setCurrentIndex(presets().model()->index(32, 0));
    camera.head().forgetCommands();
    panel.OnClickBtnPresetEdit();
    panel.OnClickBtnPresetRemove();
    panel.OnSavePresetData("Gate");
    EXPECT_THAT(camera.head().commands(), ElementsAre());
    EXPECT_TRUE(offers(presets(), 45, Change));
}

/** A pane may go on to the next camera at any time. */
TEST_F(Presets, WhatWasBegunForOneCameraNeverReachesTheNext)
{
    world::Camera& crane = addCamera("crane");
    world::Camera& bridge = addCamera("bridge");
    bind(bridge);
    rename(1, "Pier");
    bind(crane);
    rename(1, "Gate");
    // Each camera has a preset 1 by now. With the lists emptied, the checks at the end cover
    // everything from here on, the switches between cameras included.
    for (world::Camera* camera : {&crane, &bridge}) camera->head().forgetCommands();

    // The question was about the crane's preset, but the panel shows the bridge when it is
    // accepted. Neither may lose its own.
    whenAsked(true, [&] { panel.SetCamera(&bridge, {}); });
    click(presets(), 1, Clear);
    EXPECT_EQ(crane.head().presets().size(), 1u);
    EXPECT_EQ(bridge.head().presets().size(), 1u);

    bind(crane);
    QLineEdit* field = edit(2);
    ASSERT_TRUE(field);
    field->setText("Quay");
    // The field for number 2 is still open with a name typed in. Going to the bridge has to drop
    // it for both cameras.
    panel.SetCamera(&bridge, {});
    QCoreApplication::processEvents();
    EXPECT_THAT(crane.head().commands(), ElementsAre());
    EXPECT_THAT(bridge.head().commands(), ElementsAre());
    // A name kept by the client would send no command, so it is looked up separately.
    EXPECT_EQ(bridge.GetPTZStatus()->GetPresetName(2), "");
}

TEST_F(Presets, AreEmptyAfterAFailedListRatherThanThoseOfTheLastCamera)
{
    bind(addCamera("crane"));
    world::Camera& bridge = addCamera("bridge", CameraDeviceData::Direct, keepingNames());
    bridge.head().failNext("GetPresetName");
    panel.SetCamera(&bridge, {});
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_EQ(presets().model()->rowCount(), 0);
    // The failed request counts as answered; the panel must not stay disabled waiting for it.
    EXPECT_TRUE(panel.isEnabled());
}

TEST_F(Presets, OfAFishEyeWindowAreItsViews)
{
    world::Camera& camera = addCamera("dome");
    bind(camera);
    panel.SetFishEyeMode(true);
    // The single row is the one for adding a view; the stored views come before it.
    EXPECT_TRUE(waitFor([&] { return presets().model()->rowCount() == 1 && panel.isEnabled(); }));
    // As the play window does it.
    auto* page = panel.findChild<PresetPage*>();
    // The panel only signals that a view is to be stored, and the receiver supplies it. Its third
    // value is the number of views so far, which marks when it was stored.
    QObject::connect(&panel, &CPTZControlWnd::SignalSetPreset, page, [&](int index) {
        page->AddFishEyePreset({unsigned(index), 0.5f, float(page->FishEyePresets().size()), 1000});
    });
    QSignalSpy called(&panel, &CPTZControlWnd::SignalCallPreset);

    const auto add = [&](int index) {
        // In the last row the button at this place adds a view instead of clearing one.
        click(presets(), presets().model()->rowCount(), Clear);
        auto* dialog = panel.findChild<CInputPresetInfoDlg*>();
        ASSERT_TRUE(dialog);
        auto* choice = dialog->findChild<QComboBox*>();
        EXPECT_EQ(choice->count(), 256);
        // A negative index leaves the number that the dialog proposes.
        if (index >= 0) choice->setCurrentIndex(index);
        emit dialog->confirmClicked();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    };
    add(4);
    add(-1);
    EXPECT_EQ(camera.head().fishEyePresets().size(), 2u) << "the number that is proposed is free";
    EXPECT_EQ(nameIn(presets(), 1), "Preset 5");
    // Replaces the view with index 4, shown as Preset 5. The rows stay at two views and the adding
    // one, and fTilt becomes 2 because two views existed at that moment.
    click(presets(), 1, Change);
    EXPECT_EQ(presets().model()->rowCount(), 3);
    EXPECT_EQ(camera.head().fishEyePresets().at(4).fTilt, 2);
    click(presets(), 2, Call);
    EXPECT_EQ(called.takeFirst(), QVariantList{1});
    whenAsked(true);
    click(presets(), 1, Clear);
    EXPECT_FALSE(camera.head().fishEyePresets().contains(4));
    EXPECT_EQ(presets().model()->rowCount(), 2);
}

} // namespace
