#pragma once

#include "Core/Coroutines/CoroutineProcess.h"

#include <atomic>
#include <stop_token>

namespace Core::Coroutines {

class ICoroutineManager;

namespace Detail {

/// Starts the work on a thread of its own. Threads that still run when the program ends are asked to stop,
/// and waited for.
std::stop_source RunOnThread(std::function<void(std::stop_token)> work);

Ref<CoroutineProcess> RunWatcher(ICoroutineManager& manager, Coroutine watcher, uint64_t tag,
                                 std::stop_source cancel);

} // namespace Detail

/// One piece of blocking work. It runs on another thread with copies of all it needs; a coroutine looks once
/// a tick whether it is done.
template <class In, class Out> class ThreadCoroutine {
public:
    ThreadCoroutine(ICoroutineManager& coroutineManager, uint64_t coroutineTag, In parameter,
                    std::function<Out(const In&, std::stop_token)> execute, std::function<void(Out)> callback)
        : _coroutineManager(coroutineManager)
        , _coroutineTag(coroutineTag)
        , _job(Make<Job>(std::move(parameter), std::move(execute)))
        , _callback(std::move(callback)) {}

    Ref<CoroutineProcess> Run() {
        if (_isStarted) Fail(ErrorKind::InvalidOperation, "You cannot start ThreadCoroutine twice!");
        _isStarted = true;
        const auto cancel = Detail::RunOnThread([job = _job](std::stop_token token) { job->Run(token); });
        return Detail::RunWatcher(_coroutineManager,
                                  WatchThreadCoroutine(_job, _callback, cancel.get_token()), _coroutineTag,
                                  cancel);
    }

private:
    struct Job {
        Job(In parameter, std::function<Out(const In&, std::stop_token)> execute)
            : Parameter(std::move(parameter))
            , Execute(std::move(execute)) {}

        void Run(std::stop_token token) {
            try {
                if (token.stop_requested()) Fail(ErrorKind::Cancelled, "A task was canceled.");
                Result.emplace(Execute(Parameter, token));
            } catch (...) {
                Error = std::current_exception();
            }
            IsCompleted.store(true, std::memory_order_release);
        }

        In Parameter;
        std::function<Out(const In&, std::stop_token)> Execute;
        std::optional<Out> Result;
        std::exception_ptr Error;
        std::atomic<bool> IsCompleted = false;
    };

    static Coroutine WatchThreadCoroutine(Ref<Job> job, std::function<void(Out)> callback,
                                          std::stop_token token) {
        while (!job->IsCompleted.load(std::memory_order_acquire)) {
            if (token.stop_requested()) co_return;
            co_yield 0;
        }
        if (job->Error) std::rethrow_exception(job->Error);
        if (callback) callback(std::move(*job->Result));
    }

    ICoroutineManager& _coroutineManager;
    uint64_t _coroutineTag;
    Ref<Job> _job;
    std::function<void(Out)> _callback;
    bool _isStarted = false;
};

} // namespace Core::Coroutines
