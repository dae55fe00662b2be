#pragma once

#include "playwindow/logical/DeviceTasks.h"

#include <future>

/** Keeps a device busy with an order until this goes: what has to wait for earlier orders then still waits. */
class EarlierOrder
{
public:
    explicit EarlierOrder(const std::string& deviceId)
    {
        VexaPlayWindow::DeviceTasks().order(
            deviceId, [end = done.get_future().share()] { end.wait(); }, [] {});
    }
    ~EarlierOrder() { done.set_value(); }

private:
    std::promise<void> done;
};
