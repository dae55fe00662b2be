/*
 * Orders recordings in the various ways that the download interface offers and checks the files,
 * task states and notes that result. The Download fixture archives one second of film for its
 * camera; a test places an order, waits for the updateType of the client's task to tell how it
 * ended, and then looks into the folder. Client, notes, archive and world are shared between
 * tests, so the fixture clears tasks and notes beforehand, and delays are set back where they were
 * made. The tests of the cloud session build their tasks themselves, to reach the searcher and
 * send it notices.
 */
#include "AnalysisTask.h"
#include "AudioInput.h"
#include "DownloadTest.h"

#include "host/lib/Davrel/searching/Search.h"
#include "host/world/recordings/Archive.h"
#include "playwindow/controller/Download/DownloadInterface.h"
#include "playwindow/logical/media/AviConversion.h"

#include <Halvine/DownloadComm.h>
#include <Halvine/InformationMgr.h>
#include <Halvine/PermissionManager.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QSignalSpy>
#include <QTimer>

using namespace testing;
using namespace VexaPlayWindow;
using Halvine::DownloadComm;

/** What an operator gets when he orders recordings: a second of film, an hour ago. */
class Download : public DownloadTest
{
protected:
    Download()
    {
        QCoreApplication::processEvents(); // notes of the test before
        // Closed after the pending events have run, since one of those could still open a note
        // that a later count would include.
        notes.CloseAll();
        clear();
        const std::string recorded = folder.filePath("recorded.mp4").toStdString();
        QFile file(QString::fromStdString(recorded));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(film().data(), qint64(film().size()));
        file.close();
        // The archive counts in milliseconds, begin in seconds. The file is removed afterwards so
        // that files() lists nothing but downloads.
        world::Archive::instance().keep(camera->GetElementID(), recorded,
                                        {begin * 1000, begin * 1000 + 1000});
        file.remove();
    }
    ~Download() override
    {
        clear();
        world::Archive::instance().reset();
        // Done here so that a test that fails halfway doesn't leave a full disk to the next one.
        world::World::instance().session.setDiskFull(false);
    }

    void clear()
    {
        for (const auto& task : client.tasks()) client.remove(task.guid);
    }
    void setFormat(int format)
    {
        auto* config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
        auto video = config->settings();
        video.recordFormat = format;
        config->set(video);
    }
    // Unless there is exactly one task, a default value comes back. Waits can therefore poll this
    // before the task appears, without touching an empty list.
    protocol::ProgressD only() const
    {
        const auto tasks = client.tasks();
        return tasks.size() == 1 ? tasks.front() : protocol::ProgressD();
    }
    // An orElse that is left empty isn't compared, so it can't match a task that has no state yet.
    bool ends(const std::string& how = "autoStop", const std::string& orElse = {}) const
    {
        return waitFor([&] {
            const std::string type = only().updateType;
            return type == how || (!orElse.empty() && type == orElse);
        });
    }
    // Gives back what the interface returns: the tests expect 1 for an accepted order and 0 for a
    // refused one.
    int order(const std::string& name = "film")
    {
        return interface.addDownloadTask(camera.get(), begin, begin + 1, "test", name, true, {});
    }

    // The division drops the seconds, so the film starts on a full minute: 7265 becomes 7260, and
    // an hour earlier is 3660.
    const std::int64_t begin = QDateTime::currentSecsSinceEpoch() / 60 * 60 - 3600;
    Halvine::CInformationMgr& notes = VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    DownloadComm& client = DownloadComm::Instance();
    DownloadInterface& interface = DownloadInterface::Instance();
};

TEST_F(Download, EveryKindGivesAFileThatPlays)
{
    // The orders get the addresses of these two, so they must live until the last case has ended.
    AnalysisTask task(camera);
    AudioInput microphoneInput("microphone", camera->GetElementID());
    DownloadRequestRecord record{camera.get(), "rtsp://x/Streaming/1", begin, begin + 1, "film.mp4", "test",
                                 100};
    server.setReply({200, film()});
    struct Case
    {
        const char* kind;
        std::function<void()> order;
        const char* file;
        bool hasPictures = true;
    };
    const auto sound = [&](const char* name, const SoundtrackOptions& options) {
        interface.addDownloadWithAudioTask(camera.get(), begin, begin + 1, "test", name, options);
    };
    const Case cases[] = {
        {"camera", [&] { order(); }, "film.mp4"},
        {"camera with sound", [&] { sound("film", {&microphoneInput}); }, "film.mp4"},
        {"audio", [&] { interface.addDownloadAudioTask(&microphoneInput, begin, begin + 1, "test", "film"); },
         "film.m4a", false},
        {"task", [&] { interface.addTaskVideoDownloadTask(&task, begin, begin + 1, "test", "film"); },
         "film.mp4"},
        {"web interface", [&] { interface.addDownlaodRecordTask(record, {}); }, "film.mp4"},
    };
    for (const auto& [kind, order, file, hasPictures] : cases) {
        SCOPED_TRACE(kind);
        order();
        // Downloads that get a soundtrack end in a state of their own, so either of the two counts
        // as success.
        ASSERT_TRUE(waitFor([&] {
            return QStringList({"autoStop", "autoStopStreamRecombination"})
                .contains(QString::fromStdString(only().updateType));
        }));
        EXPECT_EQ(only().progress, 100);
        EXPECT_THAT(files(), ElementsAre(file));
        // plays() asks for at least one picture, which a file of mere sound can't offer.
        EXPECT_TRUE(!hasPictures || plays(folder.filePath(file).toStdString()));
        // The next case needs a clean start: only() works with a single task, and a film.mp4 left
        // behind would push the next file to another name.
        client.remove(only().guid);
        QDir(folder.path()).remove(file);
    }
}

TEST_F(Download, ATasksVideoBecomesAviAndReplacesNothing)
{
    setFormat(vexacore::IVideoSystemConfig::Avi);
    // This file already has the name that the converted film would get. The film must step aside
    // to "film(2).avi", and the five bytes here must remain.
    QFile older(folder.filePath("film.avi"));
    ASSERT_TRUE(older.open(QIODevice::WriteOnly) && older.write("older") == 5);
    older.close();
    AnalysisTask task(camera);
    interface.addTaskVideoDownloadTask(&task, begin, begin + 1, "test", "film");
    ASSERT_TRUE(ends());
    EXPECT_THAT(files(), ElementsAre("film(2).avi", "film.avi"));
    EXPECT_EQ(older.size(), 5);
    const std::string path = folder.filePath("film(2).avi").toStdString();
    EXPECT_TRUE(plays(path));
    // The new name must also reach the list of local files and the task, or they would point at
    // the older film.
    EXPECT_EQ(localData.GetLocalFile()->GetFileInfo(path).fileName, "film(2).avi");
    EXPECT_EQ(only().filePath, path);
    setFormat(vexacore::IVideoSystemConfig::Mp4);
}

TEST_F(Download, WhatCannotBecomeAviStaysAsItIs)
{
    const auto write = [this](const char* name, const std::string& content) {
        QFile file(folder.filePath(name));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly) &&
                    file.write(content.data(), qint64(content.size())) > 0);
        return file.fileName().toStdString();
    };
    const std::string good = write("good.mp4", film());
    const std::string broken = write("broken.mp4", "no film");
    const auto convert = [](const std::string& path, const std::function<bool()>& wanted) {
        return AviConversion(QString::fromStdString(path), {}).run(wanted);
    };
    EXPECT_FALSE(convert(broken, [] { return true; }));
    EXPECT_FALSE(convert(good, [] { return false; })) << "given up";
    // The same at the last moment.
    EXPECT_FALSE(convert(good, [asked = 0]() mutable { return asked++ == 0; }));
    // Whichever way it failed, the source is still there and no half-made AVI lies beside it.
    EXPECT_THAT(files(), ElementsAre("broken.mp4", "good.mp4"));
    EXPECT_TRUE(plays(good));
}

TEST_F(Download, PicturesGoIntoTheirFolder)
{
    Davrel::PictureDownloadParam pictures;
    pictures.userId = 1;
    pictures.saveFolder = folder.filePath("pictures").toStdString();
    pictures.info = camera->GetLogInfo();
    // A picture is named by the camera's id and its time in seconds, joined with "@".
    pictures.pictures = {{camera->GetElementID() + "@" + std::to_string(begin), 1}};
    interface.addDownloadPicTask(pictures, "test");
    ASSERT_TRUE(ends());
    const QStringList saved = QDir(folder.filePath("pictures")).entryList(QDir::Files);
    ASSERT_EQ(saved.size(), 1);
    // Loading the image proves that the file holds a picture and not just some bytes.
    EXPECT_FALSE(QImage(folder.filePath("pictures/" + saved.front())).isNull());
}

TEST_F(Download, TwoOfOneNameGetAFileEach)
{
    EXPECT_EQ(order(), 1);
    // Ordered without waiting for the first, so the two must not settle on the same file even
    // while neither is finished.
    EXPECT_EQ(order(), 1);
    ASSERT_TRUE(waitFor([&] {
        const auto all = client.tasks();
        return all.size() == 2 &&
               std::ranges::all_of(all, [](auto& task) { return task.updateType == "autoStop"; });
    }));
    EXPECT_THAT(files(), ElementsAre("film.mp4", "film_1.mp4"));

    DownloadRequestRecord record{camera.get(), {}, begin, begin + 1, "list.mp4", "test", 0};
    server.setReply({200, film()});
    interface.addDownloadRecordListTask({record, record, record});
    // Two files are there already, and three equal records must add three more.
    EXPECT_TRUE(waitFor([&] { return files().size() == 5; }));
}

TEST_F(Download, LongNamesLeaveRoomForTimesNumbersAndEndings)
{
    // This character takes three bytes in UTF-8, so the name has 85 * 3 = 255 bytes, which is all
    // that common Linux file systems allow. It must be shortened for a time, a number or an ending
    // to fit.
    const std::string name = QString(85, QChar(0x8DEF)).toStdString();
    camera->change([&](auto& settings) { settings.name = settings.areaName = name; });
    // Accepts both successful endings, as they begin alike. The task is removed so that only()
    // finds the next one alone.
    const auto end = [&] {
        const bool ended =
            waitFor([&] { return QString::fromStdString(only().updateType).startsWith("autoStop"); });
        client.remove(only().guid);
        return ended;
    };
    // Without a name of its own, the file is named from the camera, whose names are too long here.
    // The 14 digits of the time must survive the shortening.
    order("");
    EXPECT_TRUE(end());
    ASSERT_EQ(files().size(), 1u);
    EXPECT_THAT(files()[0], ContainsRegex("_[0-9]{14}\\.mp4$"));

    // The second needs a number.
    for (int i = 0; i < 2; ++i) {
        order(name);
        EXPECT_TRUE(end());
    }
    server.setReply({200, film()});
    for (int i = 0; i < 2; ++i) {
        interface.addDownlaodRecordTask({camera.get(), {}, begin, begin + 1, name + ".mp4", "test", 0}, {});
        EXPECT_TRUE(end());
    }
    // One without a name, two from the camera and two over HTTP make five; had any of them shared
    // a name, there would be fewer.
    EXPECT_EQ(files().size(), 5u);

    Davrel::PictureDownloadParam pictures;
    pictures.saveFolder = folder.filePath("pictures").toStdString();
    pictures.info = camera->GetLogInfo();
    pictures.pictures = {{camera->GetElementID() + "@" + std::to_string(begin), 1}};
    interface.addDownloadPicTask(pictures, "test");
    EXPECT_TRUE(end());
    // value(0) gives an empty name if nothing was saved, so the check fails instead of reading
    // past the end.
    EXPECT_THAT(QDir(folder.filePath("pictures")).entryList(QDir::Files).value(0).toStdString(),
                ContainsRegex("_[0-9]{14}\\.jpg$"));

    setFormat(vexacore::IVideoSystemConfig::Avi);
    AudioInput microphone("microphone", camera->GetElementID());
    // Sound and AVI bring further steps that make file names, and the long one must get through
    // those as well.
    interface.addDownloadWithAudioTask(camera.get(), begin, begin + 1, "test", "", {&microphone});
    EXPECT_TRUE(waitFor([&] { return only().updateType == "autoStopStreamRecombination"; }));
    setFormat(vexacore::IVideoSystemConfig::Mp4);
}

TEST_F(Download, ASilentOneDoesNotMuteTheOthers)
{
    DownloadRequestRecord record{camera.get(), {}, begin, begin + 1, "silent.mp4", "test", 0};
    server.setReply({200, film()});
    // Listens before the order is placed, so that a quick end isn't missed. The silent download
    // isn't among the client's tasks, which is why only() finds the other one.
    const QSignalSpy silentEnded(&interface, &DownloadInterface::signalChangeFile);
    interface.addDownlaodRecordTask(record, {.silent = true, .fastProgress = false, .requestBody = {}});
    EXPECT_EQ(order(), 1);
    ASSERT_TRUE(ends());
    // Both are heard out, or their notes would show in the next test.
    ASSERT_TRUE(waitFor([&] { return !notes.ShownNotes().filter("DownloadingCompleted").isEmpty(); }));
    ASSERT_TRUE(waitFor([&] { return !silentEnded.isEmpty(); }));
    EXPECT_THAT(files(), ElementsAre("film.mp4", "silent.mp4"));
    EXPECT_EQ(only().name, "film");
}

TEST_F(Download, TellsTheUserWhyThereIsNone)
{
    // An empty span is refused without a word to the user.
    EXPECT_EQ(interface.addDownloadTask(camera.get(), begin, begin, "test", "film", true, {}), 0);
    EXPECT_TRUE(notes.ShownNotes().empty());

    // Older than the device keeps anything.
    EXPECT_EQ(interface.addDownloadTask(camera.get(), 1000, 2000, "test", "film", true, {}), 0);
    EXPECT_EQ(notes.ShownNotes().size(), 1);
    notes.CloseAll();

    for (const bool atStart : {true, false}) {
        // The search fails once as it starts and once later on. Either way the order is refused
        // with a single error, and closing the notes lets the next round count from zero.
        world::Archive::instance().failNextSearch({50, 7}, atStart);
        EXPECT_EQ(order(), 0);
        EXPECT_EQ(notes.ShownErrors().size(), 1);
        notes.CloseAll();
    }

    world::World::instance().session.refuse(Halvine::CPermissionManager::Download);
    EXPECT_EQ(order(), 0);
    EXPECT_EQ(notes.ShownNotes().size(), 1);
    notes.CloseAll();
    // Must be given back before the disk is tried, or the order would be refused for want of
    // permission.
    world::World::instance().session.allowEverything();

    EXPECT_TRUE(interface.canRecordListDownload(camera.get(), begin, begin + 1));
    world::World::instance().session.setDiskFull(true);
    EXPECT_FALSE(interface.canRecordListDownload(camera.get(), begin, begin + 1));
    // The check before may have shown a note too, and the count below is meant for the order
    // alone.
    notes.CloseAll();
    EXPECT_EQ(order(), 0);
    EXPECT_EQ(notes.ShownNotes().size(), 1);
    EXPECT_TRUE(client.tasks().empty());
}

TEST_F(Download, StopsAndGoesOnWhileItRuns)
{
    // Its film is drawn only now, which takes long enough.
    const std::int64_t past = begin - 86400;
    ASSERT_EQ(interface.addDownloadTask(camera.get(), past, past + 600, "test", "long", true, {}), 1);
    // Waits until the download is really under way, so that the pause meets a running one.
    ASSERT_TRUE(waitFor([&] { return !world::World::instance().session.operations().empty(); }));
    client.pause(only().guid);
    EXPECT_EQ(only().updateType, "manualStop");
    // Pausing takes back what was written so far, so no partial film is left in the folder.
    EXPECT_THAT(files(), IsEmpty());
    client.resume(only().guid);
    EXPECT_EQ(only().updateType, "update");
    // A second operation shows that resuming set the download going again and didn't just change
    // its state.
    ASSERT_TRUE(waitFor([&] { return world::World::instance().session.operations().size() > 1; }));

    world::World::instance().removeCamera(camera->GetElementID());
    // The downloader may miss the camera before the task hears that it has left.
    EXPECT_TRUE(ends("manualStop", "exceptionStop")) << "a camera that leaves the site ends its download";
    // The task is still listed and may be resumed, but without its camera it can only fail.
    client.resume(only().guid);
    EXPECT_TRUE(ends("exceptionStop"));
    EXPECT_THAT(files(), IsEmpty());
}

namespace
{

/** What stands behind a searcher, to speak for the consumer cloud. */
struct Searcher : Davrel::CSearchFileCamera
{
    // The notice carries the searcher's own number, by which it is known to be meant for it. The
    // inner search is named through Searcher, because a pointer to member formed this way may be
    // applied to any searcher, even where the member is protected. The listeners are told on the
    // calling thread.
    static void tell(Davrel::CBaseSearchFile& searcher, int event,
                     const Keel::Error::ErrorCode& error = {4, 0})
    {
        Davrel::CSearchObserver::Param notice;
        notice.eventType = event;
        notice.searchNumber = searcher.GetSearchNumber();
        notice.errorModule = error.first;
        notice.errorCode = error.second;
        (searcher.*&Searcher::search)->notifier.tellNow(notice);
    }
};

// Only makes the searcher reachable from a test; the task behaves as it otherwise does. The same
// goes for the struct below and its controller.
struct OpenTask : DownloadTask
{
    using DownloadTask::DownloadTask;
    using DownloadTask::searcher;
};

struct OpenSoundTask : DownloadWithAudioTask
{
    using DownloadWithAudioTask::controller;
    using DownloadWithAudioTask::DownloadWithAudioTask;
    using DownloadWithAudioTask::searcher;
};

constexpr int sessionLost = 12, anotherNotice = 13;

} // namespace

TEST_F(Download, EndsWithItsCloudSession)
{
    const std::int64_t past = begin - 2 * 86400;
    const auto task = CBaseDownloadTask::make<OpenTask>(
        camera.get(), DownloadOrder{"cloud", "cloud", "test", past, past + 600}, true, std::string());
    // Looks for the recordings first; the list then gets a task that knows what to download.
    ASSERT_TRUE(task->hasDownloadFiles(nullptr));
    DownloadList list;
    ASSERT_TRUE(list.add({task}));
    // The notices have to come amid the download, and the ten minutes ordered leave time for that.
    ASSERT_TRUE(waitFor([&] { return !world::World::instance().session.operations().empty(); }));
    Searcher::tell(task->searcher, anotherNotice);
    // The notice before this one is of another sort. The loss of the session is what ends the
    // task, and its partial file goes with it.
    Searcher::tell(task->searcher, sessionLost, {62, 7});
    ASSERT_TRUE(ends("exceptionStop"));
    EXPECT_THAT(files(), IsEmpty());
}

TEST_F(Download, WhatHasComeGetsItsSoundWithoutTheCloud)
{
    AudioInput microphone("microphone", camera->GetElementID());
    const auto task = CBaseDownloadTask::make<OpenSoundTask>(
        camera.get(), DownloadOrder{"cloud", "cloud", "test", begin, begin + 1},
        SoundtrackOptions{&microphone});
    ASSERT_TRUE(task->hasDownloadFiles(nullptr));
    // The direct connection runs this on the emitting thread before that goes on. The session is
    // thus lost at the very start of joining film and sound; a queued call might come when that is
    // over.
    QObject::connect(
        task->controller.get(), &CBaseDownloadController::SignalPlaybackDownloadEvent, task.get(),
        [&searcher = task->searcher](const CPlaybackDownloadEvent& event) {
            if (DownloadNews(event).state == RecombinationStarted)
                Searcher::tell(searcher, sessionLost, {62, 7});
        },
        Qt::DirectConnection);
    DownloadList list;
    ASSERT_TRUE(list.add({task}));
    // The recording has arrived by then and the rest is done locally, so the task still succeeds.
    EXPECT_TRUE(ends("autoStopStreamRecombination"));
}

TEST_F(Download, ANoticeOfTheCloudEndsNoSearch)
{
    Davrel::CSearchFileCamera searcher;
    std::vector<int> notices;
    const CloudListener cloud(searcher, [&](const CloudNotice& notice) { notices.push_back(notice.type); });
    // Delays the result so that the notice sent by start arrives while the search is still
    // running.
    world::Archive::instance().delaySearches(100);
    Davrel::SearchCameraRecordFilesParam search;
    search.element = camera.get();
    search.begin = begin;
    search.end = begin + 1;
    const auto start = [&] {
        // Started first: the notice must carry the number of this search.
        const bool started = searcher.SearchRecordFiles(search);
        Searcher::tell(searcher, anotherNotice);
        return started;
    };
    const FoundRecordings found = findRecordings(searcher, start, [] { return true; });
    world::Archive::instance().delaySearches(0);
    // The files were found although a notice came in between, and the listener heard exactly one.
    EXPECT_FALSE(found.files.empty());
    EXPECT_THAT(notices, ElementsAre(1));
}

TEST_F(Download, SearchesForATargetOnItsWorker)
{
    SoundtrackOptions options;
    // Nothing matches this target. The order is taken all the same, as the search runs later, so
    // the failure shows in the task's state and in one note.
    options.target = "no such vehicle";
    interface.addDownloadWithAudioTask(camera.get(), begin, begin + 1, "test", "film", options);
    EXPECT_TRUE(ends("exceptionStop"));
    EXPECT_TRUE(waitFor([&] { return notes.ShownNotes().size() == 1; }));

    // A search that doesn't end must not hold up whoever closes the program.
    world::Archive::instance().delaySearches(3'600'000);
    client.resume(only().guid);
    // A list of its own can be closed here without ending the one that the other tests share.
    DownloadList another;
    const auto task = CBaseDownloadTask::make<DownloadWithAudioTask>(
        camera.get(), DownloadOrder{"searching", "film", "test", begin, begin + 1}, options);
    ASSERT_TRUE(another.add({task}));
    // Closing must meet the worker inside its search; before that there would be nothing to hold
    // it up.
    ASSERT_TRUE(waitFor([&] { return task->isRunning(); }));
    another.close();
    EXPECT_TRUE(task->isStopped());
    world::Archive::instance().delaySearches(0);
}

TEST_F(Download, TheProgramClosesAmidDownloadsAndSearches)
{
    // Threads are already running here, and a plain fork would copy their locks but not them. This
    // style starts the test program afresh for the child.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto closeAmid = [this] {
        const std::int64_t past = begin - 86400;
        interface.addDownloadTask(camera.get(), past, past + 1200, "test", "long", true, {});
        HttpReply stalled{200, film()};
        // Breaks the flow after 100 bytes and never releases it, so this download is certainly
        // unfinished when the program quits.
        stalled.stallsAfter = 100;
        server.setReply(stalled);
        interface.addDownlaodRecordTask({camera.get(), {}, begin, begin + 1, "stalled.mp4", "test", 0}, {});
        // Runs once the event loop does, so the endless search is entered from within it and
        // quitting has to get through. Setting the delay only here spares the search of the first
        // order.
        QTimer::singleShot(0, &interface, [this] {
            world::Archive::instance().delaySearches(3'600'000);
            order();
        });
        QTimer::singleShot(300, qApp, &QCoreApplication::quit);
        QApplication::exec();
        // Looks for partial files after the loop has ended and reports them through the exit code.
        // std::exit() then destroys the static objects, which must not hang or crash amid the
        // unfinished work.
        std::exit(files().empty() ? 0 : 1);
    };
    EXPECT_EXIT(closeAmid(), ExitedWithCode(0), "");
}
