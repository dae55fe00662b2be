#pragma once

#include <Keel/Error.h>

#include <QObject>

#include <functional>
#include <memory>
#include <type_traits>

namespace VexaPlayWindow
{

/**
 * What one window asks of its camera's device, on the client's device pool, so that a slow device doesn't hold the
 * GUI thread. Answers come back on the GUI thread, and only while the window still wants them: call forget()
 * whenever it turns to another camera. The end of this object forgets too. GUI thread only.
 */
class DeviceTasks
{
public:
    DeviceTasks();

    /** The work takes copies of all that it needs, since the camera may go while it runs. Its result is handed to the
        answer, for which the last error is the one that the work left. */
    template <class Work, class Answer>
    void run(Work work, Answer answer)
    {
        using Result = std::invoke_result_t<Work>;
        auto result = std::make_shared<std::conditional_t<std::is_void_v<Result>, bool, Result>>();
        post(
            [work = std::move(work), result]() mutable {
                if constexpr (std::is_void_v<Result>)
                    work();
                else
                    *result = work();
            },
            [answer = std::move(answer), result]() mutable {
                if constexpr (std::is_void_v<Result>)
                    answer();
                else
                    answer(std::move(*result));
            });
    }
    /** For work whose end nobody waits for. */
    void run(std::function<void()> work) { post(std::move(work), {}); }

    /** Drops the answers to all that was asked so far. The work itself still runs. */
    void forget();
    /** How many answers are still to come. */
    int outstanding() const;

private:
    void post(std::function<void()> work, std::function<void()> answer);

    struct Inbox;
    std::shared_ptr<Inbox> inbox;
};

} // namespace VexaPlayWindow
