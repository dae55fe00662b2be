/*
 * The stream's thread fetches the rules of the login's device each round, hands them one by one to
 * the callback, then waits up to a second. The destructor sets stopped and wakes it, so the wait
 * ends early and the rest of a batch is dropped.
 */
#include "ThermometryStream.h"

#include "host/world/World.h"

namespace sdk
{
namespace
{

std::vector<SDK_KIT_MANUAL_THERMOMETRY> batchOf(int login)
{
    // While the camera is missing or offline the batch stays empty, so that round makes no
    // callback and the next one asks again.
    const auto camera = world::World::instance().cameraOfLogin(login);
    if (!camera || !camera->IsOnline()) return {};
    auto rules = camera->device().thermometryRules();
    // A single record without a rule tells that there are none.
    if (rules.empty()) rules.emplace_back().dwSize = sizeof(SDK_KIT_MANUAL_THERMOMETRY);
    for (auto& rule : rules) rule.byDataType = SDK_KIT_MANUAL_THERMOMETRY::MoreFollow;
    rules.back().byDataType = SDK_KIT_MANUAL_THERMOMETRY::LastOfBatch;
    return rules;
}

} // namespace

ThermometryStream::ThermometryStream(int login, SDK_DEV_RemoteConfigCallback callback, void* user)
    : thread([state = state, login, callback, user] {
          const auto stopped = [&] { return state->stopped; };
          std::unique_lock lock(state->mutex);
          while (!state->stopped) {
              lock.unlock();
              auto batch = batchOf(login);
              lock.lock();
              for (auto rule = batch.begin(); rule != batch.end() && !state->stopped; ++rule) {
                  // Released for the call, since a callback that destroys the stream needs this
                  // mutex in the destructor.
                  lock.unlock();
                  callback(0, &*rule, sizeof *rule, user);
                  lock.lock();
              }
              state->changed.wait_for(lock, std::chrono::seconds(1), stopped);
          }
      })
{
}

ThermometryStream::~ThermometryStream()
{
    {
        std::lock_guard lock(state->mutex);
        state->stopped = true;
    }
    state->changed.notify_all();
    // A thread can't join itself. Detached, it still holds the state through its captured pointer
    // and ends on seeing stopped.
    if (thread.get_id() == std::this_thread::get_id())
        thread.detach();
    else
        thread.join();
}

} // namespace sdk
