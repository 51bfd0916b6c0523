#pragma once

#include "Core/Coroutines/YieldData.h"

namespace Core::Coroutines {

/// A running coroutine and what it waits for.
class CoroutineProcess {
public:
    CoroutineProcess(Coroutine coroutine, uint64_t tag, std::function<void()> onKill);

    /// Takes one step when its wait is over. `deltaTime` in seconds.
    void Process(float deltaTime);
    /// Lets time pass while there is nothing to do but wait; false when a step is due.
    bool KeepsWaiting(float deltaTime);
    /// Ends it, and its child first. Each call runs the kill action.
    void Kill();
    /// Kills it because what it works on goes: it takes no further step, even if it is in one, and its kill
    /// action runs no more.
    void End();
    /// Of its body and its last wait, with all that they hold. Who keeps the process can still ask whether it
    /// is done.
    void LetGo() {
        _coroutine = {};
        _currentInstruction = {};
    }

    float RemainingWaitTime() const { return _waitTime - _waitTimeElapsed; }
    bool IsDone() const { return _isDone; }
    bool IsStarted() const { return _isStarted; }
    bool Runs(const Coroutine& coroutine) const { return _coroutine == coroutine; }

    const uint64_t Tag;

private:
    bool StepChild(float deltaTime);
    void Start(const YieldData& instruction, float deltaTime);
    bool WaitForNextDuration();
    void Stop(bool isForGood);

    std::function<void()> _onKillAction;
    Coroutine _coroutine;
    float _waitTime = 0;
    float _waitTimeElapsed = 0;
    YieldData _currentInstruction;
    Ref<CoroutineProcess> _subProcess;
    bool _isDone = false;
    bool _isStarted = false;
    bool _isOver = false;
};

} // namespace Core::Coroutines
