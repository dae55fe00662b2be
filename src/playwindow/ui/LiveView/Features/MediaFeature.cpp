/*
 * Answers the menu's entries for closing, pictures, recording and sound through the pane or its
 * live view controller, except that an open fisheye view takes the picture itself.
 */
#include "MediaFeature.h"

#include "FisheyeFeature.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Salvik/PreviewICamera.h>

std::vector<PaneAction> MediaFeature::actions()
{
    using Type = CLiveViewMenuMgr::LiveViewActionType;
    // Some handlers keep this reference, so they must not be called after the controller is gone.
    CLiveViewController& liveView = *pane.GetLiveViewController();
    return {
        {Type::LiveView,
         [this](auto&) {
             pane.StopLiveView();
             emit pane.SignalPlayClosedByBtn();
         }},
        {Type::Screenshot, [this](auto&) { takePicture(); }},
        {Type::CaptureModes},
        {Type::CustomCapture, [&liveView](auto&) { liveView.CustomCapture(); }},
        {Type::PrintSnapshot, [&liveView](auto&) { liveView.PrintCapture(); }},
        {Type::SendCapture, [&liveView](auto&) { liveView.EmailCapture(); }},
        {Type::Recording, [&liveView](auto&) { liveView.ToggleRecording(); }},
        {Type::Sound, [this](auto&) { toggleSound(); }},
    };
}

void MediaFeature::takePicture()
{
    if (pane.isFisheyeViewShown())
        pane.Fisheye().takePicture();
    else
        pane.GetLiveViewController()->Capture();
}

void MediaFeature::toggleSound()
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    // The preview is asked each time, so no flag kept here can disagree with the real state of the
    // sound.
    if (liveView.Preview()->IsOpenSound())
        liveView.Preview()->CloseSound();
    else
        liveView.OpenSound();
}
