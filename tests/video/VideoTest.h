/*
 * Sets up what a video test needs: a fresh world with one camera, a temporary folder for
 * recordings and snapshots, a visible surface and a preview whose events a listener writes down. A
 * test calls play() first if it needs pictures, then acts and waits for events. The events may
 * arrive on another thread, so they are polled with a time limit.
 */
#pragma once

#include "Films.h"
#include "Journal.h"
#include "Microphone.h"
#include "Waiting.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"

#include <Ostrel/LocalDataManager.h>
#include <Salvik/PreviewICamera.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

using Salvik::CPreviewObserver;

/** Without the regular stream information. */
struct Listener : Journal<CPreviewObserver, CPreviewObserver::Param>
{
    void UpdatePreviewState(const Param& param) override
    {
        /* Noted before the filter, so events that aren't written down count for the thread as
           well. */
        thread = std::this_thread::get_id();
        if (param.eventType != Salvik::StreamInformation) write(param);
    }
    std::atomic<std::thread::id> thread;
};

/** One camera before one window. */
class VideoTest : public testing::Test
{
protected:
    VideoTest()
    {
        world::World::instance().reset();
        world::CameraSettings settings;
        settings.id = "test-camera";
        settings.name = "Bridge Road";
        settings.areaId = world::World::instance().areas().front().id;
        camera = world::World::instance().addCamera(settings);

        auto config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
        auto video = config->settings();
        video.snapshotPath = video.recordPath = folder.path().toStdString();
        config->set(video);
        /* Comes after the paths are set, and keeps to localData, which outlives the destructor's
           UninitSalvik(). */
        Salvik::InitSalvik(nullptr, &localData);

        surface.resize(480, 270);
        surface.show();
        preview.RegisterObserver(&listener);
        preview.SetParam(camera.get());
    }
    ~VideoTest() override
    {
        /* Stops the preview before its listener goes, while the members are still alive. */
        preview.StopPreview();
        preview.AsyncUnregisterObserver(&listener);
        Salvik::UninitSalvik();
    }

    /* A failed ASSERT leaves only this method; the test that called it goes on. */
    void play()
    {
        ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
        ASSERT_TRUE(
            waitFor([&] { return listener.count(Salvik::FirstPicture) && !surface.shownFrame().isNull(); }));
    }
    bool waitForEvent(int event, int times = 1)
    {
        return waitFor([&] { return listener.count(event) >= times; });
    }

    QTemporaryDir folder;
    Microphone microphone;
    ostrel::CLocalDataManagerDelegate localData;
    std::shared_ptr<world::Camera> camera;
    Salvik::VideoSurface surface;
    Listener listener;
    /* Declared last and so destroyed first, before the listener and the surface that it uses. */
    Salvik::CPreviewICamera preview;
};
