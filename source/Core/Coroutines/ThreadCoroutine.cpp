#include "Core/Coroutines/ThreadCoroutine.h"

#include "Core/Coroutines/ICoroutineManager.h"

#include <list>
#include <thread>

namespace Core::Coroutines::Detail {

namespace {

/// The threads that run; those that have ended are joined when the next one starts.
class Threads {
public:
    void Run(std::function<void()> work) {
        const std::lock_guard lock(_mutex);
        _threads.remove_if([](const Thread& thread) { return thread.IsDone->load(); });
        auto isDone = std::make_shared<std::atomic<bool>>(false);
        _threads.push_back({isDone, std::jthread([work = std::move(work), isDone] {
                                work();
                                isDone->store(true);
                            })});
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

void RunOnThread(std::function<void()> work) {
    static Threads threads;
    threads.Run(std::move(work));
}

Ref<CoroutineProcess> RunWatcher(ICoroutineManager& manager, Coroutine watcher, uint64_t tag,
                                 std::stop_source cancel) {
    return manager.RunCoroutine(std::move(watcher), tag, [cancel]() mutable { cancel.request_stop(); });
}

} // namespace Core::Coroutines::Detail
