#include "DeviceTasks.h"

#include <Keel/Singleton.h>
#include <Keel/Task.h>

#include <deque>
#include <map>
#include <mutex>

namespace VexaPlayWindow
{

/** Lives on the GUI thread, also when the last one to hold it is a pool thread. */
struct DeviceTasks::Inbox : QObject
{
    static std::shared_ptr<Inbox> make()
    {
        return {new Inbox, [](Inbox* inbox) { inbox->deleteLater(); }};
    }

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
    Keel::CSingleton<Keel::CThreadPoolDevCfg>::Instance().PostTask(new Task(std::move(run)));
}

/** The work of each queue in its order. The first has its turn. */
struct Queues
{
    std::mutex mutex;
    std::map<std::string, std::deque<std::function<void()>>> byName;
} queues;

/** Ends the turn of the first one, and tells whether more wait. */
bool endTurn(const std::string& queue)
{
    std::lock_guard lock(queues.mutex);
    const auto own = queues.byName.find(queue);
    own->second.pop_front();
    const bool more = !own->second.empty();
    if (!more) queues.byName.erase(own);
    return more;
}

/** Orders keep their thread until all are done, since a pool that ends finishes what has begun, but begins nothing
    more. Questions make way for other devices after each one. */
void workOn(const std::string& queue, bool keepsThread)
{
    runOnPool([queue, keepsThread] {
        bool more = true;
        do {
            std::unique_lock lock(queues.mutex);
            const auto first = queues.byName[queue].front();
            lock.unlock();
            try {
                first();
            } catch (...) {
                if (endTurn(queue)) workOn(queue, keepsThread);
                throw;
            }
            more = endTurn(queue);
        } while (more && keepsThread);
        if (more) workOn(queue, keepsThread);
    });
}

void enqueue(const std::string& queue, bool keepsThread, std::function<void()> next)
{
    std::unique_lock lock(queues.mutex);
    auto& own = queues.byName[queue];
    own.push_back(std::move(next));
    if (own.size() > 1) return;
    lock.unlock();
    workOn(queue, keepsThread);
}

} // namespace

DeviceTasks::DeviceTasks() : inbox(Inbox::make()) {}

void DeviceTasks::forget() { inbox = Inbox::make(); }

int DeviceTasks::outstanding() const { return inbox->waiting; }

void DeviceTasks::post(const std::string& queue, Droppable droppable, std::function<void()> work,
                       std::function<void()> answer)
{
    if (answer) ++inbox->waiting;
    auto run = [work = std::move(work), answer = std::move(answer), wanted = std::weak_ptr(inbox),
                droppable] {
        if (droppable.value && wanted.expired()) return;
        Keel::Error::SetLastError({});
        work();
        const auto receiver = wanted.lock();
        if (!receiver || !answer) return;
        QMetaObject::invokeMethod(
            receiver.get(),
            [answer, wanted, error = Keel::Error::GetLastError()] {
                const auto inbox = wanted.lock();
                if (!inbox) return;
                --inbox->waiting;
                Keel::Error::SetLastError(error);
                answer();
            },
            Qt::QueuedConnection);
    };
    queue.empty() ? runOnPool(std::move(run)) : enqueue(queue, !droppable.value, std::move(run));
}

} // namespace VexaPlayWindow
