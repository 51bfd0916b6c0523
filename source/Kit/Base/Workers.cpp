#include "Kit/Base/Workers.h"

#include "Core/Base/Guard.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Kit {

namespace {

class Crew {
public:
    void Add(std::function<void()> job) {
        const std::scoped_lock lock(_lock);
        _jobs.push_back(std::move(job));
        _arrival.notify_one();
    }

private:
    void Work(std::stop_token stop) {
        while (const auto job = Take(stop)) Core::Guarded("worker", job);
    }

    /// Waits for one; empty at the end.
    std::function<void()> Take(std::stop_token stop) {
        std::unique_lock lock(_lock);
        if (!_arrival.wait(lock, stop, [this] { return !_jobs.empty(); }) || stop.stop_requested()) return {};
        auto job = std::move(_jobs.front());
        _jobs.pop_front();
        return job;
    }

    std::mutex _lock;
    std::condition_variable_any _arrival;
    std::deque<std::function<void()>> _jobs;
    // Last, so that they end first.
    std::jthread _threads[2] = {std::jthread([this](std::stop_token stop) { Work(stop); }),
                                std::jthread([this](std::stop_token stop) { Work(stop); })};
};

} // namespace

void Workers::Run(std::function<void()> job) {
    static Crew crew;
    crew.Add(std::move(job));
}

} // namespace Kit
