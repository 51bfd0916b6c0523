/*
 * Runs coroutines as processes in one list: each gets its first step when it is started and later
 * ones from Update, once its wait is over. A finished process leaves an empty slot, so positions
 * hold during the walk, and the slots are removed between ticks. Tags select which processes to
 * kill or end. Any step or kill action may call back into the manager, which is why the code works
 * on copies and checks the list again.
 */
#include "Core/Coroutines/CoroutineManagerBase.h"

#include "Core/Base/Finally.h"
#include "Core/Base/Guard.h"

#include <algorithm>

namespace Core::Coroutines {

namespace {

Enumerator<Coroutine> Each(std::vector<Coroutine> coroutines) {
    for (auto& coroutine : coroutines) co_yield coroutine;
}

// The first step only yields the wait, so even with 0 seconds the action runs in a later Update,
// not in the starting call.
Coroutine Delay(std::function<void()> action, float seconds) {
    co_yield seconds;
    action();
}

/// All of them, whatever a kill action raises; the first error is raised afterwards.
void StopAll(const std::vector<Ref<CoroutineProcess>>& processes, void (CoroutineProcess::*stop)()) {
    FirstError error;
    for (const auto& process : processes) error.Try([&] { (*process.*stop)(); });
    error.Raise();
}

} // namespace

Ref<CoroutineProcess> ICoroutineManager::RunCoroutinesOneByOne(std::vector<Coroutine> coroutines,
                                                               uint64_t tag, std::function<void()> onKill,
                                                               std::function<void()> onDone) {
    return RunCoroutinesOneByOne(Each(std::move(coroutines)), tag, std::move(onKill), std::move(onDone));
}

CoroutineManagerBase::CoroutineManagerBase(int initializeSize, uint32_t framesUntilMaintenance,
                                           Ref<ILogger> log)
    : Log(std::move(log))
    , _framesUntilMaintenance(framesUntilMaintenance) {
    _processes.reserve(initializeSize);
}

// A coroutine that is already in the list isn't started twice: its process is returned, and the
// new tag and kill action are ignored. The process is listed before its first step, so that step
// can already kill it by tag.
Ref<CoroutineProcess> CoroutineManagerBase::RunCoroutine(Coroutine coroutine, uint64_t tag,
                                                         std::function<void()> onKill) {
    const auto running = std::ranges::find_if(
        _processes, [&](const auto& process) { return process && process->Runs(coroutine); });
    if (running != _processes.end()) return *running;
    const auto process = Make<CoroutineProcess>(std::move(coroutine), tag, std::move(onKill));
    _processes.push_back(process);
    process->Process(0);
    return process;
}

Ref<CoroutineProcess> CoroutineManagerBase::RunCoroutinesOneByOne(Enumerator<Coroutine> coroutines,
                                                                  uint64_t tag, std::function<void()> onKill,
                                                                  std::function<void()> onDone) {
    return RunCoroutine(RunInTurn(std::move(coroutines), tag, std::move(onDone)), tag, std::move(onKill));
}

// Each coroutine gets a process of its own under the same tag, and this body waits for it. An
// error in the first step of one is raised in here, so the rest and `onDone` are skipped.
Coroutine CoroutineManagerBase::RunInTurn(Enumerator<Coroutine> coroutines, uint64_t tag,
                                          std::function<void()> onDone) {
    while (coroutines.MoveNext()) co_yield RunCoroutine(coroutines.Current(), tag);
    coroutines = {};
    if (onDone) onDone();
}

void CoroutineManagerBase::ExecuteWithDelay(std::function<void()> action, float seconds,
                                            uint64_t coroutineTag) {
    if (action) RunCoroutine(Delay(std::move(action), seconds), coroutineTag);
}

// Returns a copy, because kill actions may change the list while the caller goes through it.
std::vector<Ref<CoroutineProcess>> CoroutineManagerBase::Tagged(uint64_t tag) const {
    std::vector<Ref<CoroutineProcess>> tagged;
    for (const auto& process : _processes)
        if (process && process->Tag == tag) tagged.push_back(process);
    return tagged;
}

void CoroutineManagerBase::KillCoroutines(uint64_t coroutineTag) {
    StopAll(Tagged(coroutineTag), &CoroutineProcess::Kill);
}

void CoroutineManagerBase::EndCoroutines(uint64_t coroutineTag) {
    StopAll(Tagged(coroutineTag), &CoroutineProcess::End);
}

void CoroutineManagerBase::Update(float deltaTime) {
    if (_isPaused) return;
    _lastDeltaTime = deltaTime;
    // From the last to the first: what a step starts lies behind the walk, and has had its first step.
    for (size_t i = _processes.size(); i-- > 0;) {
        // If the step at 5 resets the manager and two flows are started, the walk goes on at 1,
        // then 0.
        if (i >= _processes.size()) { // a step, or what has gone with one, has cleared the list
            i = _processes.size();
            continue;
        }
        if (!_processes[i] || _processes[i]->KeepsWaiting(deltaTime)) continue;
        // Keeps the process alive should its own step clear the list.
        const auto process = _processes[i];
        process->Process(deltaTime);
        if (_isPaused) return;
        // Checked afresh, since the step may have shortened the list. The slot is emptied before
        // LetGo, which can run destructors of the body's variables.
        if (i < _processes.size() && _processes[i] && _processes[i]->IsDone())
            std::exchange(_processes[i], nullptr)->LetGo();
    }
    ++_currentFrame;
    // With 2 frames until maintenance, the differences 1 and 2 return here and 3 compacts.
    if (_currentFrame - _lastFrameMaintenance <= _framesUntilMaintenance) return;
    _lastFrameMaintenance = _currentFrame;
    std::erase(_processes, nullptr);
}

void CoroutineManagerBase::Dispose() {
    // Set first, so that an Update further up the stack stops after its current step.
    _isPaused = true;
    std::erase(_processes, nullptr);
    // Kill actions find an empty list, and what they start isn't among the processes ended here.
    const auto processes = std::exchange(_processes, {});
    // Bodies are let go after every End, even if a kill action raises an error.
    const Finally letGo([&] {
        for (const auto& process : processes) process->LetGo();
    });
    StopAll(processes, &CoroutineProcess::End);
}

void CoroutineManagerBase::Reset() {
    // Dispose leaves the manager paused; this resumes it on an error too.
    const Finally resume([this] { _isPaused = false; });
    Dispose();
}

} // namespace Core::Coroutines
