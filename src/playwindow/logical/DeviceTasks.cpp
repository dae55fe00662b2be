#include "DeviceTasks.h"

#include <Keel/Log.h>
#include <Keel/Singleton.h>
#include <Keel/Task.h>

#include <QCoreApplication>

#include <deque>
#include <future>
#include <map>
#include <mutex>

namespace VexaPlayWindow
{

/** Only the window holds it: what a pool thread held would live on after it was forgotten. */
struct DeviceTasks::Inbox
{
    int waiting = 0;
};

namespace
{

struct Task : Keel::CTask
{
    explicit Task(std::function<void()> run) : run(std::move(run)) {}
    void Run() override { run(); }

    std::function<void()> run;
};

void runOnPool(std::function<void()> run)
{
    using Pool = Keel::CSingleton<Keel::CThreadPoolDevCfg>;
    // Much of what the work uses is static and younger than the pool, so that it would go first.
    [[maybe_unused]] static const bool finishesInTime =
        (qAddPostRoutine([] { Pool::Instance().Finish(); }), true);
    Pool::Instance().PostTask(new Task(std::move(run)));
}

/** The work of each queue in its order. The first has its turn. */
struct Queues
{
    std::mutex mutex;
    std::map<std::string, std::deque<std::function<void()>>> byName;
};

Queues& queues()
{
    // Never destroyed: a device may answer while the program ends.
    static auto& all = *new Queues;
    return all;
}

/** One thread does the whole queue, so that what the user has ordered is also done when the program ends. */
void workOn(const std::string& queue)
{
    std::unique_lock lock(queues().mutex);
    const auto own = queues().byName.find(queue);
    while (!own->second.empty()) {
        auto first = std::move(own->second.front());
        lock.unlock();
        first();
        // What it holds may have to wait for the device as well when it goes.
        first = nullptr;
        lock.lock();
        own->second.pop_front();
    }
    queues().byName.erase(own);
}

void enqueue(const std::string& queue, std::function<void()> next)
{
    std::unique_lock lock(queues().mutex);
    auto& own = queues().byName[queue];
    own.push_back(std::move(next));
    if (own.size() > 1) return;
    lock.unlock();
    runOnPool([queue] { workOn(queue); });
}

/** The answer then gets an empty result, which means a failure. */
void catchFailure(const std::function<void()>& work)
{
    try {
        work();
    } catch (const std::exception& error) {
        KEEL_LOG(Error, std::string("Work for a device failed: ") + error.what());
    }
}

} // namespace

DeviceTasks::DeviceTasks() : inbox(std::make_shared<Inbox>()) {}

void DeviceTasks::forget() { inbox = std::make_shared<Inbox>(); }

int DeviceTasks::outstanding() const { return inbox->waiting; }

void DeviceTasks::post(const std::string& queue, Droppable droppable, std::function<void()> work,
                       std::function<void()> answer)
{
    // Never destroyed: a device may answer while the program ends.
    static auto& guiThread = *new QObject;
    if (answer) ++inbox->waiting;
    auto run = [work = std::move(work), answer = std::move(answer), wanted = std::weak_ptr(inbox),
                droppable] {
        if (droppable.value && wanted.expired()) return;
        Keel::Error::SetLastError({});
        catchFailure(work);
        if (wanted.expired() || !answer) return;
        QMetaObject::invokeMethod(
            &guiThread,
            [answer, wanted, error = Keel::Error::GetLastError()] {
                const auto inbox = wanted.lock();
                if (!inbox) return;
                --inbox->waiting;
                Keel::Error::SetLastError(error);
                answer();
            },
            Qt::QueuedConnection);
    };
    queue.empty() ? runOnPool(std::move(run)) : enqueue(queue, std::move(run));
}

void DeviceTasks::await(const std::string& queue, std::function<void()> work)
{
    const auto done = std::make_shared<std::promise<Keel::Error::ErrorCode>>();
    enqueue(queue, [work = std::move(work), done] {
        Keel::Error::SetLastError({});
        catchFailure(work);
        done->set_value(Keel::Error::GetLastError());
    });
    Keel::Error::SetLastError(done->get_future().get());
}

} // namespace VexaPlayWindow
