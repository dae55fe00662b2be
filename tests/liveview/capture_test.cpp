/*
 * Takes pictures from a running live view and follows them into a named file, onto a printed page
 * and into a mail. A named picture is already on disk when its dialog opens, so the dialog
 * renames, keeps or deletes a file that exists. Mail goes to a shell script that stands in for
 * xdg-email and writes down its arguments. Operation 204 in the user's log shows whether a picture
 * counts as taken.
 */
#include "LiveViewFixture.h"

#include "playwindow/logical/media/CustomCaptureDialog.h"
#include "playwindow/logical/media/SavedMedia.h"

#include <Halvine/PermissionManager.h>
#include <Halvine/SendEmailDlg.h>
#include <VexaGUIToolkit/PrintCaptureDialog.h>
#include <Vexacore/LocalData.h>

#include <QKeyEvent>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPrinter>

using namespace testing;
using VexaPlayWindow::CCustomCaptureDialog;

namespace
{

class NamedCapture : public LiveView
{
protected:
    void SetUp() override
    {
        LiveView::SetUp();
        ASSERT_TRUE(play());
        ASSERT_TRUE(controller->CustomCapture());
        dialog = pane.findChild<CCustomCaptureDialog*>();
        ASSERT_TRUE(dialog && dialog->isVisible());
        taken = dialog->GetPicturePath();
        ASSERT_TRUE(QFile::exists(taken));
    }

    // Goes through the edit field as a user would, with Return to confirm. A refused name leaves
    // the dialog open, so this can be called again.
    void confirm(const QString& name)
    {
        auto* edit = dialog->findChild<QLineEdit*>("m_pEditName");
        edit->setText(name);
        QTest::keyClick(edit, Qt::Key_Return);
    }
    QString beside(const QString& name) const { return QFileInfo(taken).path() + '/' + name; }

    CCustomCaptureDialog* dialog = nullptr;
    QString taken;
};

} // namespace

TEST_F(NamedCapture, IsRenamedListedAndLoggedOnceItHasItsName)
{
    EXPECT_THAT(operations(), Not(Contains(204)));
    confirm(" Lorry on the bridge ");
    // The spaces around the name are cut off, and the picture keeps the extension it was saved
    // with.
    const QString path = beside("Lorry on the bridge." + QFileInfo(taken).suffix());
    EXPECT_FALSE(dialog->isVisible());
    EXPECT_FALSE(QFile::exists(taken));
    EXPECT_FALSE(QImage(path).isNull());
    EXPECT_EQ(controller->Preview()->GetLastSnapshotPath(), path.toStdString());
    EXPECT_FALSE(world::LocalData::instance().files.GetFileInfo(path.toStdString()).id.empty());
    EXPECT_EQ(std::ranges::count(operations(), 204), 1);
}

TEST_F(NamedCapture, MayKeepTheNameThatWasProposed)
{
    QTest::keyClick(dialog, Qt::Key_Return);
    EXPECT_FALSE(dialog->isVisible());
    EXPECT_TRUE(QFile::exists(taken));
    EXPECT_THAT(operations(), Contains(204));
}

TEST_F(NamedCapture, MayKeepAProposedNameLongerThanUsersMayType)
{
    // A typed name of 65 letters is refused, but this one of 70 is the proposal itself and is
    // confirmed unchanged. The file is renamed first, so that the path given to the dialog exists.
    const QString path = beside(QString(70, 'n') + '.' + QFileInfo(taken).suffix());
    ASSERT_TRUE(QFile::rename(taken, path));
    dialog->SetPicture(path);
    QTest::keyClick(dialog, Qt::Key_Return);
    EXPECT_FALSE(dialog->isVisible());
    EXPECT_TRUE(QFile::exists(path));
    EXPECT_THAT(operations(), Contains(204));
}

TEST_F(NamedCapture, RefusesNamesThatLeaveTheFolderOrReplaceAFile)
{
    const QString extension = '.' + QFileInfo(taken).suffix();
    QFile other(beside("evidence" + extension));
    ASSERT_TRUE(other.open(QFile::WriteOnly) && other.write("kept") == 4);
    other.close();
    // In turn: nothing left after trimming, a path out of the folder, a file that exists already,
    // and one letter too many. The picture must survive each refusal, since the next round uses
    // the same dialog and file.
    for (const QString& name :
         {QString("  "), QString("../outside"), QString("evidence"), QString(65, 'n')}) {
        confirm(name);
        EXPECT_TRUE(dialog->isVisible()) << name.toStdString();
        EXPECT_TRUE(QFile::exists(taken)) << name.toStdString();
    }
    EXPECT_EQ(other.size(), 4);
    // In UTF-8 each of these letters takes two bytes, so 32 of them are 64 bytes. The saved name
    // keeps 30, which are 60 bytes and come to 64 with an extension such as .jpg.
    confirm(QString(32, QChar(0xe9)));
    EXPECT_EQ(QFileInfo(dialog->GetPicturePath()).fileName(), QString(30, QChar(0xe9)) + extension);
}

TEST_F(NamedCapture, IsDeletedWhenTheUserCancelsAndKeptWhenTheDialogCloses)
{
    dialog->close();
    EXPECT_TRUE(QFile::exists(taken));
    // Closing left the file in place, so the same dialog can be shown again to try the cancel key.
    // Neither way out may log the picture.
    dialog->show();
    QKeyEvent exit(QEvent::KeyPress, Qt::Key_Exit, Qt::NoModifier);
    QCoreApplication::sendEvent(dialog, &exit);
    EXPECT_FALSE(QFile::exists(taken));
    EXPECT_THAT(operations(), Not(Contains(204)));
}

TEST_F(LiveView, PrintsAPictureWithItsCameraAndTime)
{
    EXPECT_FALSE(controller->PrintCapture());
    ASSERT_TRUE(play());
    ASSERT_TRUE(controller->PrintCapture());
    auto* dialog = pane.findChild<VexaGUIToolkit::CPrintCaptureDialog*>();
    ASSERT_TRUE(dialog && dialog->isVisible());
    EXPECT_THAT(operations(), Contains(204));

    QPrinter printer;
    printer.setOutputFormat(QPrinter::PdfFormat);
    printer.setOutputFileName(folder.filePath("no folder/print.pdf"));
    EXPECT_FALSE(dialog->Print(printer));
    printer.setOutputFileName(folder.filePath("print.pdf"));
    EXPECT_TRUE(dialog->Print(printer));
    // A page with the caption alone would be far smaller than a quarter of the picture's file, so
    // the size shows that the picture was printed too.
    EXPECT_GT(QFileInfo(printer.outputFileName()).size(), files("*.jpg")[0].size() / 4);
}

namespace
{

/** A mail program that writes down what it is given. As the real one, it takes no empty texts. */
class MailedCapture : public LiveView
{
protected:
    void SetUp() override
    {
        LiveView::SetUp();
        ASSERT_TRUE(play());
        // The loop fails on an empty argument; printf then writes each argument on a line of its
        // own. The text goes to a .part file that is renamed when complete, so a test that waits
        // for the .log file never reads half of it. $0 is the script's path, which puts both files
        // beside it.
        install("for text; do test -n \"$text\" || exit 1; done\n"
                "printf '%s\\n' \"$@\" > \"$0.part\" && mv \"$0.part\" \"$0.log\"");
        // The folder stands before the old path, so the script is found ahead of an installed
        // xdg-email.
        qputenv("PATH", folder.path().toUtf8() + ':' + path);
    }
    // The environment belongs to the whole process, and later tests would look for programs in a
    // deleted folder.
    void TearDown() override { qputenv("PATH", path); }

    void install(const QByteArray& script)
    {
        QFile program(folder.filePath("xdg-email"));
        ASSERT_TRUE(program.open(QFile::WriteOnly));
        program.write("#!/bin/sh\n" + script + '\n');
        program.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    }
    Halvine::CSendEmailDlg* dialog() { return pane.findChild<Halvine::CSendEmailDlg*>(); }

    // Read while the fixture is constructed, before SetUp() changes the variable.
    const QByteArray path = qgetenv("PATH");
};

} // namespace

TEST_F(MailedCapture, ReachesTheMailProgramWithItsText)
{
    controller->EmailCapture();
    ASSERT_TRUE(dialog() && dialog()->isVisible());
    const QString content = dialog()->findChild<QPlainTextEdit*>()->toPlainText();
    EXPECT_TRUE(content.contains(QString::fromStdString(camera("cam-101")->GetElementName())));
    emit dialog()->confirmClicked();
    EXPECT_FALSE(dialog()->isVisible());
    QFile log(folder.filePath("xdg-email.log"));
    ASSERT_TRUE(waitFor([&] { return log.exists(); }));
    ASSERT_TRUE(log.open(QFile::ReadOnly));
    const QString given = log.readAll();
    EXPECT_TRUE(given.contains("--body\n" + content + "\n--attach\n" + files("*.jpg")[0].filePath()))
        << given.toStdString();
}

TEST_F(MailedCapture, MayGoWithoutAWord)
{
    controller->EmailCapture();
    // The script gives up on an empty argument, so its log appears only if the empty body is left
    // out and not passed as "".
    dialog()->findChild<QPlainTextEdit*>()->clear();
    emit dialog()->confirmClicked();
    EXPECT_TRUE(waitFor([&] { return QFile::exists(folder.filePath("xdg-email.log")); }));
}

TEST_F(MailedCapture, TellsThatNoMailProgramIsThere)
{
    // Replaces the script from SetUp(). xdg-email uses exit code 3 to say that a tool it needs was
    // not found.
    install("exit 3");
    controller->EmailCapture();
    emit dialog()->confirmClicked();
    EXPECT_TRUE(waitFor([] { return !information().ShownNotes().filter("NoMailProgram").isEmpty(); }));
}

TEST_F(MailedCapture, TellsThatAPictureIsTooLarge)
{
    QFile large(folder.filePath("large.jpg"));
    // 6 << 20 is 6291456 bytes, or 6 MiB. resize() gives the file that length without writing a
    // picture, as only its size matters here.
    ASSERT_TRUE(large.open(QFile::WriteOnly) && large.resize(6 << 20));
    VexaPlayWindow::SavedMedia media({&pane, "CLiveViewController"});
    media.mailPicture(VexaPlayWindow::ShownElement(*camera("cam-101")), large.fileName());
    EXPECT_FALSE(dialog());
    EXPECT_EQ(information().ShownFailures().size(), 1);
}

TEST_F(MailedCapture, IsNotOfferedWithoutTheRight)
{
    world::World::instance().session.refuseFunction(Halvine::CPermissionManager::Function,
                                                    Halvine::CPermissionManager::SendEmail);
    controller->EmailCapture();
    EXPECT_FALSE(dialog());
    EXPECT_FALSE(information().ShownNotes().isEmpty());
}
