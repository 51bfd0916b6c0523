#pragma once

#include "Core/Coroutines/ICoroutineManager.h"
#include "Core/Logging/ILogger.h"

namespace Core::Coroutines {

/// The scheduler. It catches nothing: an error in a step ends the tick and reaches whoever called Update, who
/// calls it again at the next frame.
class CoroutineManagerBase : public ICoroutineManager {
public:
    /// The list of processes is compacted every `framesUntilMaintenance` + 1 ticks.
    CoroutineManagerBase(int initializeSize, uint32_t framesUntilMaintenance, Ref<ILogger> log);

    using ICoroutineManager::RunCoroutinesOneByOne;

    bool IsPaused() const override { return _isPaused; }
    void SetIsPaused(bool isPaused) override { _isPaused = isPaused; }
    float LastDeltaTime() const override { return _lastDeltaTime; }
    Ref<CoroutineProcess> RunCoroutine(Coroutine coroutine, uint64_t tag = 0,
                                       std::function<void()> onKill = nullptr) override;
    Ref<CoroutineProcess> RunCoroutinesOneByOne(Enumerator<Coroutine> coroutines, uint64_t tag = 0,
                                                std::function<void()> onKill = nullptr,
                                                std::function<void()> onDone = nullptr) override;
    void KillCoroutines(uint64_t coroutineTag) override;
    void EndCoroutines(uint64_t coroutineTag) override;
    uint64_t NewCoroutineTag() override { return _nextCoroutineId++; }
    void ExecuteWithDelay(std::function<void()> action, float seconds, uint64_t coroutineTag) override;
    void Update(float deltaTime) override;
    void Reset() override;
    void Dispose() override;

protected:
    const Ref<ILogger> Log;

private:
    std::vector<Ref<CoroutineProcess>> Tagged(uint64_t tag) const;
    Coroutine RunInTurn(Enumerator<Coroutine> coroutines, uint64_t tag, std::function<void()> onDone);

    std::vector<Ref<CoroutineProcess>> _processes; // an empty slot is one whose process has ended
    uint64_t _framesUntilMaintenance;
    uint64_t _lastFrameMaintenance = 0;
    uint64_t _currentFrame = 0;
    uint64_t _nextCoroutineId = 1;
    bool _isPaused = false;
    float _lastDeltaTime = 0;
};

} // namespace Core::Coroutines
