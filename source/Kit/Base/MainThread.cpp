#include "Kit/Base/MainThread.h"

#include "Core/Base/Guard.h"

#include <mutex>
#include <vector>

namespace Kit {

namespace {

struct Queue {
    std::mutex Lock;
    std::vector<std::function<void()>> Jobs;

    static Queue& Instance() {
        static Queue queue;
        return queue;
    }
    std::vector<std::function<void()>> TakeAll() {
        const std::scoped_lock lock(Lock);
        return std::exchange(Jobs, {});
    }
};

} // namespace

void MainThread::Post(std::function<void()> job) {
    auto& queue = Queue::Instance();
    const std::scoped_lock lock(queue.Lock);
    queue.Jobs.push_back(std::move(job));
}

void MainThread::RunPosted() {
    for (const auto& job : Queue::Instance().TakeAll()) Core::Guarded("posted job", job);
}

void MainThread::Clear() {
    Queue::Instance().TakeAll();
}

} // namespace Kit
