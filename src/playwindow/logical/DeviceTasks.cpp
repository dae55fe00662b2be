#include "DeviceTasks.h"

#include <Keel/Singleton.h>
#include <Keel/Task.h>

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

} // namespace

DeviceTasks::DeviceTasks() : inbox(Inbox::make()) {}

void DeviceTasks::forget() { inbox = Inbox::make(); }

int DeviceTasks::outstanding() const { return inbox->waiting; }

void DeviceTasks::post(std::function<void()> work, std::function<void()> answer)
{
    if (answer) ++inbox->waiting;
    auto run = [work = std::move(work), answer = std::move(answer), wanted = std::weak_ptr(inbox)] {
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
    Keel::CSingleton<Keel::CThreadPoolDevCfg>::Instance().PostTask(new Task(std::move(run)));
}

} // namespace VexaPlayWindow
