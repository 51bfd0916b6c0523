/*
 * Gives work a thread of its own and ties its cancellation to a watching coroutine. One function
 * starts the thread and hands back its stop source; the other starts the watcher, whose kill
 * handler requests a stop through a copy of the source it is given. The threads sit in one list,
 * shared by the whole process.
 */
#include "Core/Coroutines/ThreadCoroutine.h"

#include "Core/Coroutines/ICoroutineManager.h"

#include <list>
#include <thread>

namespace Core::Coroutines::Detail {

namespace {

/// The threads that run; those that have ended are joined when the next one starts.
class Threads {
public:
    std::stop_source Run(std::function<void(std::stop_token)> work) {
        const std::lock_guard lock(_mutex);
        // A jthread joins when it is destroyed; with IsDone set, that waits only for the thread's
        // last return.
        _threads.remove_if([](const Thread& thread) { return thread.IsDone->load(); });
        auto isDone = std::make_shared<std::atomic<bool>>(false);
        _threads.push_back({isDone, std::jthread([work = std::move(work), isDone](std::stop_token token) {
                                work(token);
                                isDone->store(true);
                            })});
        return _threads.back().Handle.get_stop_source();
    }

private:
    struct Thread {
        std::shared_ptr<std::atomic<bool>> IsDone;
        std::jthread Handle;
    };

    std::mutex _mutex;
    std::list<Thread> _threads;
};

} // namespace

std::stop_source RunOnThread(std::function<void(std::stop_token)> work) {
    static Threads threads;
    return threads.Run(std::move(work));
}

Ref<CoroutineProcess> RunWatcher(ICoroutineManager& manager, Coroutine watcher, uint64_t tag,
                                 std::stop_source cancel) {
    return manager.RunCoroutine(std::move(watcher), tag, [cancel]() mutable { cancel.request_stop(); });
}

} // namespace Core::Coroutines::Detail
