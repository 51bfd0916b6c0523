/*
 * Runs jobs on two threads that share a queue under one lock. Run queues a job and wakes a thread,
 * which takes it, runs it with the lock released and then counts itself out. The crew is idle when
 * the queue is empty and no job is under way.
 */
#include "Kit/Base/Workers.h"

#include "Core/Base/Guard.h"
#include "Kit/Base/MainThread.h"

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
    bool IsIdle() {
        const std::scoped_lock lock(_lock);
        return _jobs.empty() && _working == 0;
    }
    void Finish() {
        // Declared before the lock and so destroyed after it is released: a dropped job whose
        // captures call Run on their way out can't deadlock.
        std::deque<std::function<void()>> dropped;
        std::unique_lock lock(_lock);
        dropped.swap(_jobs);
        _rest.wait(lock, [this] { return _working == 0; });
    }

private:
    void Work(std::stop_token stop) {
        while (auto job = Take(stop)) {
            Core::Guarded("worker", job);
            // The posted function does nothing but own the job. It is posted before the count
            // falls, so once the crew is idle the post has been made.
            MainThread::Post([held = std::move(job)] {});
            const std::scoped_lock lock(_lock);
            if (--_working == 0) _rest.notify_all();
        }
    }

    /// Waits for one; empty at the end.
    std::function<void()> Take(std::stop_token stop) {
        std::unique_lock lock(_lock);
        // A stop wins over jobs that still wait.
        if (!_arrival.wait(lock, stop, [this] { return !_jobs.empty(); }) || stop.stop_requested()) return {};
        auto job = std::move(_jobs.front());
        _jobs.pop_front();
        ++_working;
        return job;
    }

    std::mutex _lock;
    std::condition_variable_any _arrival;
    std::condition_variable_any _rest;
    std::deque<std::function<void()>> _jobs;
    int _working = 0;
    // Last, so that they end first.
    std::jthread _threads[2] = {std::jthread([this](std::stop_token stop) { Work(stop); }),
                                std::jthread([this](std::stop_token stop) { Work(stop); })};
};

Crew& TheCrew() {
    static Crew crew;
    return crew;
}

} // namespace

void Workers::Run(std::function<void()> job) {
    TheCrew().Add(std::move(job));
}

bool Workers::AreIdle() {
    return TheCrew().IsIdle();
}

void Workers::Finish() {
    TheCrew().Finish();
}

} // namespace Kit
