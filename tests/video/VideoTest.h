#pragma once

#include "Films.h"
#include "Microphone.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"

#include <Ostrel/LocalDataManager.h>
#include <Salvik/PreviewICamera.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QTemporaryDir>
#include <QtTest>
#include <gmock/gmock.h>

using Salvik::CPreviewObserver;

/** Writes down the notifications of a preview, but for the regular stream information. */
class Listener : public CPreviewObserver
{
public:
    void UpdatePreviewState(const Param& param) override
    {
        std::lock_guard lock(mutex);
        thread = std::this_thread::get_id();
        if (param.eventType != Salvik::StreamInformation) heard.push_back(param);
    }

    std::vector<int> events() const
    {
        std::lock_guard lock(mutex);
        std::vector<int> result;
        for (const auto& param : heard) result.push_back(param.eventType);
        return result;
    }
    int count(int event) const
    {
        const auto all = events();
        return int(std::count(all.begin(), all.end(), event));
    }
    Param last(int event) const
    {
        std::lock_guard lock(mutex);
        const auto found = std::find_if(heard.rbegin(), heard.rend(),
                                        [=](const auto& param) { return param.eventType == event; });
        return found == heard.rend() ? Param{-1} : *found;
    }

    std::thread::id thread;

private:
    mutable std::mutex mutex;
    std::vector<Param> heard;
};

inline bool waitFor(const std::function<bool()>& condition, int milliseconds = 8000)
{
    return QTest::qWaitFor(condition, milliseconds);
}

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
        Salvik::InitSalvik(nullptr, &localData);

        surface.resize(480, 270);
        surface.show();
        preview.RegisterObserver(&listener);
        preview.SetParam(camera.get());
    }
    ~VideoTest() override
    {
        preview.StopPreview();
        preview.AsyncUnregisterObserver(&listener);
        Salvik::UninitSalvik();
    }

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
    Salvik::CPreviewICamera preview;
};
