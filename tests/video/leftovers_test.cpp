/*
 * Checks that the notes on unfinished recordings can't be made to name a foreign file, which the
 * next start would then delete.
 */
#include "host/lib/Salvik/Unfinished.h"
#include "host/world/ClientFolder.h"

#include <Ostrel/LocalDataManager.h>
#include <Vexacore/LocalData.h>

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

TEST(Leftovers, NeitherIdsNorNamesOfFilesNameOneToDelete)
{
    const QTemporaryDir folder;
    QFile evidence(folder.filePath("evidence.mp4"));
    ASSERT_TRUE(evidence.open(QIODevice::WriteOnly) && evidence.write("film") == 4);
    evidence.close();
    // Written as it is, this id would put a line of its own into the note, with the path of the
    // evidence after a tab.
    Salvik::unfinished::begin("camera\n-\t" + evidence.fileName().toStdString() + "\ncamera",
                              folder.filePath("short.mp4").toStdString());
    Salvik::unfinished::addTemporary("a\n-\t" + evidence.fileName().toStdString() + "\nb");
    // As if this client had been killed.
    const QDir client(world::clientFolder());
    // The copy plays the note of a client that is gone; the client's own is emptied.
    QFile note(client.filePath(client.entryList({"unfinished-recordings-*"}).value(0)));
    ASSERT_TRUE(note.copy(client.filePath("unfinished-recordings.txt")) && note.resize(0));
    ostrel::CLocalDataManagerDelegate localData;
    Salvik::unfinished::listLeftovers(*localData.GetLocalFile());
    EXPECT_TRUE(evidence.exists());
}
