#include "LiveViewFixture.h"

#include "playwindow/ui/LiveView/CustomCaptureDialog.h"

#include <Vexacore/LocalData.h>

#include <QKeyEvent>
#include <QLineEdit>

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

TEST_F(NamedCapture, RefusesNamesThatLeaveTheFolderOrReplaceAFile)
{
    const QString extension = '.' + QFileInfo(taken).suffix();
    QFile other(beside("evidence" + extension));
    ASSERT_TRUE(other.open(QFile::WriteOnly) && other.write("kept") == 4);
    other.close();
    for (const QString& name :
         {QString("  "), QString("../outside"), QString("evidence"), QString(65, 'n')}) {
        confirm(name);
        EXPECT_TRUE(dialog->isVisible()) << name.toStdString();
        EXPECT_TRUE(QFile::exists(taken)) << name.toStdString();
    }
    EXPECT_EQ(other.size(), 4);
    confirm(QString(32, QChar(0xe9)));
    EXPECT_EQ(QFileInfo(dialog->GetPicturePath()).fileName(), QString(30, QChar(0xe9)) + extension);
}

TEST_F(NamedCapture, IsDeletedWhenTheUserCancelsAndKeptWhenTheDialogCloses)
{
    dialog->close();
    EXPECT_TRUE(QFile::exists(taken));
    dialog->show();
    QKeyEvent exit(QEvent::KeyPress, Qt::Key_Exit, Qt::NoModifier);
    QCoreApplication::sendEvent(dialog, &exit);
    EXPECT_FALSE(QFile::exists(taken));
    EXPECT_THAT(operations(), Not(Contains(204)));
}
