/*
 * Sets up what a download needs: a camera whose HTTP port leads to a local server, a temporary
 * download folder and films made on the spot. The constructor resets the shared world before
 * adding the camera and lends its settings to the play window context, and the destructor takes
 * them back. Tests serve or archive the films and judge the outcome with files() and plays().
 */
#pragma once

#include "HttpServer.h"
#include "Waiting.h"
#include "video/VideoTest.h"

#include "host/lib/Sorvik/media/VideoReader.h"

#include "playwindow/logical/PlayWindowContext.h"

/** A camera whose device answers on this computer, and an empty download folder. */
class DownloadTest : public testing::Test
{
protected:
    DownloadTest()
    {
        world::World::instance().reset();
        world::CameraSettings settings;
        settings.id = "test-camera";
        settings.name = "Bridge Road";
        settings.areaId = world::World::instance().areas().front().id;
        settings.device.iAccessType = vexacore::CameraDeviceData::Direct;
        settings.device.strAddress = "127.0.0.1";
        settings.device.strUserName = "operator";
        settings.device.strPassword = "secret";
        camera = world::World::instance().addCamera(settings);
        auto ports = camera->device().ports();
        /* The server chose a free port when it was constructed, so the number is known only now. */
        ports.struHttp.wInternalPort = std::uint16_t(server.port());
        camera->device().setPorts(ports);

        auto* config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
        auto video = config->settings();
        video.downloadPath = folder.path().toStdString();
        config->set(video);
        VexaPlayWindow::CPlayWindowContext::Instance().SetLocalDataManager(&localData);
    }
    /* The context outlives the fixture, while localData is destroyed with it, so the pointer must
       be withdrawn first. */
    ~DownloadTest() override { VexaPlayWindow::CPlayWindowContext::Instance().SetLocalDataManager(nullptr); }

    /** Real ones, made once. */
    static const std::string& film()
    {
        static const std::string content = contentOfFilm(25, false);
        return content;
    }
    static const std::string& indexFirst()
    {
        static const std::string content = contentOfFilm(250, true);
        return content;
    }
    static std::string contentOfFilm(int pictures, bool withIndexFirst)
    {
        const QTemporaryDir place;
        /* The film is read into memory because its folder vanishes on return. A file that can't be
           opened gives an empty string. */
        const auto path = makeFilm(place.path(), regularTimes(pictures), {320, 180}, true);
        if (withIndexFirst) putIndexFirst(path);
        QFile file(QString::fromStdString(path));
        return file.open(QIODevice::ReadOnly) ? file.readAll().toStdString() : std::string();
    }

    std::vector<std::string> files() const
    {
        std::vector<std::string> names;
        /* Sorted by name, so tests can compare the list in a fixed order; subfolders don't appear
           in it. */
        for (const QString& name : QDir(folder.path()).entryList(QDir::Files, QDir::Name))
            names.push_back(name.toStdString());
        return names;
    }

    /** Whether an ordinary player shows it to its end. */
    static bool plays(const std::string& path)
    {
        const std::atomic<bool> never = false;
        const auto reader = Sorvik::VideoReader::open(path, never);
        int pictures = 0;
        while (reader && reader->read()) ++pictures;
        /* A film without pictures doesn't count, nor does one where reading stops early. If the
           file can't be opened, pictures stays 0 and the null reader isn't touched. */
        return pictures > 0 && reader->atEnd();
    }

    HttpServer server;
    QTemporaryDir folder;
    ostrel::CLocalDataManagerDelegate localData;
    std::shared_ptr<world::Camera> camera;
};
