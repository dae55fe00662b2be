/*
 * Checks how work for devices is queued: orders for one device run one after the other, while
 * different devices don't wait for each other. Promises hold the work back, so a test decides when
 * a device answers, and waitFor lets the replies arrive. The later tests look at endings: of the
 * window that gave an order, of the thread pool and of the application.
 */
#include "EarlierOrder.h"
#include "Waiting.h"
#include "playwindow/logical/DeviceTasks.h"

#include <Keel/Task.h>

#include <QDir>

#include <future>
#include <gmock/gmock.h>

using namespace testing;
using VexaPlayWindow::DeviceTasks;

TEST(DeviceOrders, ArriveAsTheyWereGivenAndHoldUpNoOtherDevice)
{
    // The future is shared and copied into each order, so a single set_value lets all of them go
    // on.
    std::promise<void> answer;
    const auto answered = answer.get_future().share();
    DeviceTasks tasks;
    // Filled by the orders for one device without a lock, which works only because these never run
    // at the same time.
    std::vector<int> arrived;
    int others = 0;
    // More of them than a computer has cores.
    constexpr int devices = 40;
    for (int device = 0; device < devices; ++device)
        tasks.order(
            "hangs " + std::to_string(device), [answered] { answered.wait(); }, [] {});
    for (int i = 0; i < 50; ++i)
        tasks.order(
            "slow", [i, answered, &arrived] { answered.wait(), arrived.push_back(i); }, [] {});
    tasks.order(
        "other", [] {}, [&] { ++others; });
    tasks.ask(
        "other", [] {}, [&] { ++others; });
    EXPECT_TRUE(waitFor([&] { return others == 2; }));
    // The 40 hanging devices and the 50 orders for the slow one make 90. Both calls for the other
    // device are already done.
    EXPECT_EQ(tasks.outstanding(), devices + 50);
    answer.set_value();
    ASSERT_TRUE(waitFor([&] { return tasks.outstanding() == 0; }));
    EXPECT_THAT(arrived, SizeIs(50));
    EXPECT_TRUE(std::ranges::is_sorted(arrived));
}

TEST(DeviceOrders, GoOnAfterOneThatThrowsWhichCountsAsFailed)
{
    DeviceTasks tasks;
    std::vector<bool> done;
    const auto note = [&](bool succeeded) { done.push_back(succeeded); };
    // The exception ends this order alone. It is told as false, and the order after it still runs.
    tasks.order(
        "device", []() -> bool { throw std::runtime_error("no such thing"); }, note);
    tasks.order(
        "device", [] { return true; }, note);
    EXPECT_TRUE(waitFor([&] { return done.size() == 2; }));
    EXPECT_EQ(done, std::vector({false, true}));
}

TEST(DeviceOrders, AreDoneAlsoWhenTheirWindowHasClosed)
{
    std::atomic<bool> done = false;
    {
        const EarlierOrder earlier("device");
        // This DeviceTasks is a temporary that is gone at the end of the statement, so the order
        // has to outlive it. The flag is declared outside the block because the work may run
        // later.
        DeviceTasks().order(
            "device", [&] { done = true; }, [] {});
    }
    EXPECT_TRUE(waitFor([&] { return done.load(); }));
}

TEST(DeviceOrders, AreDoneWhenTheProgramEndsButNobodyWaitsForADeviceThatHangs)
{
    struct Task : Keel::CTask
    {
        explicit Task(std::function<void()> run) : run(std::move(run)) {}
        void Run() override { run(); }
        std::function<void()> run;
    };
    std::atomic<int> done = 0;
    {
        // The pool is destroyed at the end of the block, most likely with tasks still waiting. All
        // 1000 must have run by then.
        Keel::CThreadPoolDevCfg pool;
        for (int i = 0; i < 1000; ++i) pool.PostTask(new Task([&] { ++done; }));
    }
    EXPECT_EQ(done, 1000);

    std::promise<void> answer;
    std::promise<void> late;
    {
        // The pool waits 50 ms for its tasks when it is destroyed. This one can't end by then, as
        // its answer is given after the block.
        Keel::CThreadPoolDevCfg pool(std::chrono::milliseconds(50));
        pool.PostTask(new Task([&, answered = answer.get_future().share()] {
            answered.wait();
            late.set_value();
        }));
    }
    answer.set_value();
    // The task left behind still uses the promises of this test, so the test waits for its sign
    // before they are destroyed.
    late.get_future().get();
}

/** What the work uses is static, and was destroyed while a slow device still answered. */
TEST(DeviceOrdersDeathTest, AreDoneBeforeStaticObjectsGo)
{
    // A program of its own, because the application ends in it.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // Deleting the application has to wait for the 300 ms of work. _Exit runs no static
    // destructors, so the exit code shows what was done by then, and done still exists because the
    // function never returns.
    const auto endWithAnOrderUnderWay = [] {
        std::atomic<bool> done = false;
        DeviceTasks().order(
            "slow", [&] { std::this_thread::sleep_for(std::chrono::milliseconds(300)), done = true; }, [] {});
        delete qApp;
        QDir::home().removeRecursively();
        std::_Exit(done ? 0 : 1);
    };
    EXPECT_EXIT(endWithAnOrderUnderWay(), ExitedWithCode(0), "");
}
