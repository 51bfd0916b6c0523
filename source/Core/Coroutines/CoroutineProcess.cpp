/*
 * Steps one coroutine and carries out what it yields: a single wait, a series of waits, or a child
 * process that must finish first. Process deals with these in the order child, wait, next
 * duration, and only then resumes the body. Stop clears them all, and may be called from inside a
 * step.
 */
#include "Core/Coroutines/CoroutineProcess.h"

#include "Core/Base/Finally.h"

namespace Core::Coroutines {

namespace {

// Asks again after each wait, since the other process may have begun a new one meanwhile.
TimeEnumerator WaitForProcess(Ref<CoroutineProcess> process) {
    while (!process->IsDone()) co_yield process->RemainingWaitTime();
}

} // namespace

YieldData::YieldData(const Ref<CoroutineProcess>& process) {
    if (!process || process->IsDone()) return;
    Type = YieldInstructionType::TimeEnumerator;
    TimeEnumerator = WaitForProcess(process);
}

CoroutineProcess::CoroutineProcess(Coroutine coroutine, uint64_t tag, std::function<void()> onKill)
    : Tag(tag)
    , _onKillAction(std::move(onKill))
    , _coroutine(std::move(coroutine)) {}

bool CoroutineProcess::KeepsWaiting(float deltaTime) {
    if (_isDone || !_isStarted || _subProcess) return false;
    const float elapsed = _waitTimeElapsed + deltaTime;
    // Returns without storing the time, so Process can repeat the call with the same delta. For a
    // wait of 1 and ticks of 0.4, the sums 0.4 and 0.8 wait and 1.2 doesn't.
    if (!(elapsed < _waitTime)) return false; // NaN is no wait
    _waitTimeElapsed = elapsed;
    return true;
}

void CoroutineProcess::Process(float deltaTime) {
    if (_isDone) return;
    if (_isStarted) {
        if (_subProcess && !StepChild(deltaTime)) return;
        if (KeepsWaiting(deltaTime)) return;
        _waitTime = 0;
        _waitTimeElapsed = 0;
        if (WaitForNextDuration()) return;
    }
    _isStarted = true;
    const bool goesOn = _coroutine.MoveNext();
    // Overwrites the mark that a Kill during the step has set; End is remembered in `_isOver`.
    _isDone = !goesOn || _isOver; // a step that killed its own tag goes on
    if (!_isDone) Start(_coroutine.Current(), deltaTime);
}

/// False when the child goes on, or killed this process.
bool CoroutineProcess::StepChild(float deltaTime) {
    const auto child = _subProcess;
    child->Process(deltaTime);
    // Stop empties `_subProcess`, so a null here means that the child's step stopped this process.
    if (!_subProcess || !child->IsDone()) return false;
    _subProcess.Reset();
    return true;
}

void CoroutineProcess::Start(const YieldData& instruction, float deltaTime) {
    _currentInstruction = instruction;
    switch (instruction.Type) {
    case YieldInstructionType::Time: _waitTime = instruction.Time; break;
    case YieldInstructionType::TimeEnumerator: WaitForNextDuration(); break;
    case YieldInstructionType::JoinedCoroutine:
        // The child isn't in the manager's list: it is stepped and stopped only through its
        // parent. Its first step follows at once, in the same tick.
        _subProcess = Make<CoroutineProcess>(instruction.JoinedCoroutine, Tag, nullptr);
        StepChild(deltaTime);
        break;
    }
}

bool CoroutineProcess::WaitForNextDuration() {
    const auto durations = _currentInstruction.TimeEnumerator; // its body may kill this process
    // On false `_waitTime` stays at the 0 it was reset to.
    if (!durations.MoveNext()) return false;
    _waitTime = durations.Current();
    return true;
}

void CoroutineProcess::Kill() {
    Stop(false);
}

void CoroutineProcess::End() {
    Stop(true);
}

void CoroutineProcess::Stop(bool isForGood) {
    _isOver = _isOver || isForGood;
    // Detached before it is stopped, so a nested call can't stop it again.
    if (const auto child = std::exchange(_subProcess, nullptr)) child->Stop(isForGood);
    _isStarted = false;
    _currentInstruction = {};
    _waitTime = 0;
    _waitTimeElapsed = 0;
    const auto onKill = _onKillAction; // a copy, since it may end this process
    if (isForGood) _onKillAction = nullptr;
    // Marks it done after the kill action, even when that raises an error; until then IsDone can
    // still be false.
    const Finally markDone([this] { _isDone = true; });
    if (onKill) onKill();
}

} // namespace Core::Coroutines
