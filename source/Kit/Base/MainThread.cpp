/*
 * Collects jobs under a lock and runs them on the thread that calls RunPosted.
 */
#include "Kit/Base/MainThread.h"

#include "Core/Base/Guard.h"

#include <mutex>
#include <vector>

namespace Kit {

namespace {

struct Queue {
    std::mutex Lock;
    std::vector<std::function<void()>> Jobs;

    std::vector<std::function<void()>> TakeAll() {
        const std::scoped_lock lock(Lock);
        return std::exchange(Jobs, {});
    }
};

/// There before all threads, and after them.
constinit Queue queue;

} // namespace

void MainThread::Post(std::function<void()> job) {
    const std::scoped_lock lock(queue.Lock);
    queue.Jobs.push_back(std::move(job));
}

void MainThread::RunPosted() {
    // Taken out first and run without the lock, so a job can post another, which then waits for
    // the next call.
    for (const auto& job : queue.TakeAll()) Core::Guarded("posted job", job);
}

void MainThread::Clear() {
    queue.TakeAll();
}

} // namespace Kit
