#pragma once

#include <Keel/Error.h>

#include <QObject>

#include <functional>
#include <memory>
#include <string>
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
        answer, for which the last error is the one that the work left. After an exception the result is empty. */
    template <class Work, class Answer>
    void run(Work work, Answer answer)
    {
        start({}, {}, std::move(work), std::move(answer));
    }
    /** For work whose end nobody waits for. */
    void run(std::function<void()> work) { post({}, {}, std::move(work), {}); }

    /** As run, for what changes something: a device gets such orders one after the other, as the user gave them, also
        when the program ends meanwhile. */
    template <class Work, class Answer>
    void order(const std::string& deviceId, Work work, Answer answer)
    {
        start("orders " + deviceId, {}, std::move(work), std::move(answer));
    }

    /** As order, but it returns with the result, when the device has answered that and all earlier orders. */
    template <class Work>
    auto finish(const std::string& deviceId, Work work)
    {
        std::invoke_result_t<Work> result{};
        await("orders " + deviceId, [&] { result = work(); });
        return result;
    }

    /** As run, but for a question, which changes nothing. Questions to one device wait for each other, so that a slow
        one keeps a single thread of the pool busy; what is forgotten before its turn isn't asked. */
    template <class Work, class Answer>
    void ask(const std::string& deviceId, Work work, Answer answer)
    {
        start("questions " + deviceId, Droppable{true}, std::move(work), std::move(answer));
    }

    /** Drops the answers to all that was asked so far. Work that isn't a question still runs. */
    void forget();
    /** How many answers are still to come. */
    int outstanding() const;

private:
    /** What nobody waits for any more isn't begun. */
    struct Droppable
    {
        bool value = false;
    };
    /** Work of one queue is done in its order; without a queue, at once. */
    template <class Work, class Answer>
    void start(const std::string& queue, Droppable droppable, Work work, Answer answer)
    {
        using Result = std::invoke_result_t<Work>;
        auto result = std::make_shared<std::conditional_t<std::is_void_v<Result>, bool, Result>>();
        post(
            queue, droppable,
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
    void post(const std::string& queue, Droppable droppable, std::function<void()> work,
              std::function<void()> answer);

    static void await(const std::string& queue, std::function<void()> work);

    struct Inbox;
    std::shared_ptr<Inbox> inbox;
};

} // namespace VexaPlayWindow
