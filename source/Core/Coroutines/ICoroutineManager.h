#pragma once

#include "Core/Coroutines/CoroutineProcess.h"
#include "Core/Coroutines/ThreadCoroutine.h"

#include <vector>

namespace Core::Coroutines {

/// Runs flows on the main thread, ticked once a frame. Tags group them, so that they can be killed together;
/// 0 means untagged.
class ICoroutineManager {
public:
    virtual ~ICoroutineManager() = default;

    virtual bool IsPaused() const = 0;
    virtual void SetIsPaused(bool isPaused) = 0;
    /// Seconds, of the last tick that was not skipped for a pause.
    virtual float LastDeltaTime() const = 0;

    /// Starts a coroutine, whose first step runs inside the call; gives the process that already runs it, if
    /// any.
    virtual Ref<CoroutineProcess> RunCoroutine(Coroutine coroutine, uint64_t tag = 0,
                                               std::function<void()> onKill = nullptr) = 0;
    /// `onDone` runs after the last one has ended, and not when the flow is killed.
    virtual Ref<CoroutineProcess> RunCoroutinesOneByOne(Enumerator<Coroutine> coroutines, uint64_t tag = 0,
                                                        std::function<void()> onKill = nullptr,
                                                        std::function<void()> onDone = nullptr) = 0;
    Ref<CoroutineProcess> RunCoroutinesOneByOne(std::vector<Coroutine> coroutines, uint64_t tag = 0,
                                                std::function<void()> onKill = nullptr,
                                                std::function<void()> onDone = nullptr);
    /// A flow that kills its own tag goes on at the next tick.
    virtual void KillCoroutines(uint64_t coroutineTag) = 0;
    /// Kills the flows of an owner that goes; none of them takes a further step. See CoroutineOwner.
    virtual void EndCoroutines(uint64_t coroutineTag) = 0;
    virtual uint64_t NewCoroutineTag() = 0;
    virtual void ExecuteWithDelay(std::function<void()> action, float seconds, uint64_t coroutineTag) = 0;

    /// Runs `execute(parameter, token)` on another thread and hands its result to `callback` on this one,
    /// unless the tag is killed first: then the token is cancelled and the result dropped.
    template <class Execute, class Parameter, class Callback>
    Ref<CoroutineProcess> RunThreadCoroutine(Execute execute, Parameter parameter, Callback callback,
                                             uint64_t coroutineTag) {
        using Result = std::invoke_result_t<Execute&, const Parameter&, std::stop_token>;
        return ThreadCoroutine<Parameter, Result>(*this, coroutineTag, std::move(parameter),
                                                  std::move(execute), std::move(callback))
            .Run();
    }

    virtual void Update(float deltaTime) = 0;
    /// Kills everything and goes on.
    virtual void Reset() = 0;
    /// Kills everything and stays paused.
    virtual void Dispose() = 0;
};

} // namespace Core::Coroutines
