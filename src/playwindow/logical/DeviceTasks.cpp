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

/** The questions to each device in their order. The first one has its turn. */
struct Questions
{
    std::mutex mutex;
    std::map<std::string, std::deque<std::function<void()>>> ofDevice;
} questions;

void askFirst(const std::string& deviceId)
{
    runOnPool([deviceId] {
        /** Also after a question that failed. */
        struct Next
        {
            ~Next()
            {
                {
                    std::lock_guard lock(questions.mutex);
                    const auto own = questions.ofDevice.find(deviceId);
                    own->second.pop_front();
                    if (own->second.empty()) {
                        questions.ofDevice.erase(own);
                        return;
                    }
                }
                askFirst(deviceId);
            }
            const std::string& deviceId;
        } const next{deviceId};
        std::unique_lock lock(questions.mutex);
        const auto question = questions.ofDevice[deviceId].front();
        lock.unlock();
        question();
    });
}

void enqueue(const std::string& deviceId, std::function<void()> question)
{
    std::unique_lock lock(questions.mutex);
    auto& own = questions.ofDevice[deviceId];
    own.push_back(std::move(question));
    if (own.size() > 1) return;
    lock.unlock();
    askFirst(deviceId);
}

} // namespace

DeviceTasks::DeviceTasks() : inbox(Inbox::make()) {}

void DeviceTasks::forget() { inbox = Inbox::make(); }

int DeviceTasks::outstanding() const { return inbox->waiting; }

void DeviceTasks::post(const std::string& deviceId, std::function<void()> work, std::function<void()> answer)
{
    if (answer) ++inbox->waiting;
    auto run = [work = std::move(work), answer = std::move(answer), wanted = std::weak_ptr(inbox),
                isQuestion = !deviceId.empty()] {
        if (isQuestion && wanted.expired()) return;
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
    deviceId.empty() ? runOnPool(std::move(run)) : enqueue(deviceId, std::move(run));
}

} // namespace VexaPlayWindow
