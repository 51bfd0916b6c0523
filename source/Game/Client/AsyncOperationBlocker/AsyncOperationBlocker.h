/*
 * Implements the blocker as an observable service. The map of counts is the source, _blockCount
 * the number last derived from it, and one coroutine watches the time while that number isn't 0.
 * Code that changes the map must call Recount afterwards, or the number, the watchers and the time
 * limit fall out of step with it.
 */
#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/AsyncOperationBlocker/IAsyncOperationBlocker.h"
#include "Game/Client/GameStates/IGameStateMachine.h"

namespace Game::Client::AsyncOperationBlocker {

class AsyncOperationBlocker : public Core::Rx::ReactiveObject, public IAsyncOperationBlocker {
    CLASS(AsyncOperationBlocker, Core::Rx::ReactiveObject, IAsyncOperationBlocker)
public:
    AsyncOperationBlocker(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);

    // Returns the stored number rather than the map's size, so it changes only where Recount or
    // Reset sets it.
    COMPUTED(BlockCount, int) override { return _blockCount; }
    int GetBlockCount(AsyncOperationBlockerCode blockerCode) const override;
    void IncrementBlockCount(AsyncOperationBlockerCode blockerCode) override;
    void DecrementBlockCount(AsyncOperationBlockerCode blockerCode) override;
    void Free(AsyncOperationBlockerCode blockerCode) override;
    // Takes effect at the coroutine's next check, and stays until it is set back or Reset clears
    // it.
    void SetInfinity(bool isInfinity) override { _isInfinity = isInfinity; }
    void ResetBlockTimeStart() override { _blockTimeStart = Core::PreciseDateTime::Now(); }

    int DisposeOrder() const override { return 0; }
    /// Forgets all operations without telling those who watch BlockCount.
    void Reset() override;
    void Dispose() override { Reset(); }

    std::string ToString() const override;

private:
    void Recount();
    Core::Coroutines::Coroutine CheckTimeLimit();

    std::map<AsyncOperationBlockerCode, int> _currentBlocks; // none is 0
    Core::Dep<GameStates::IGameStateMachine> _gameStateMachine = Core::Service;
    Core::Dep<Core::ILogger> _logger = Core::Service;
    // Also serves Recount as the previous value, by which it recognizes the first and the last
    // reason.
    int _blockCount = 0;
    bool _isInfinity = false;
    // Has a meaning only while something blocks; Recount sets it anew for each such period.
    Core::DateTime _blockTimeStart;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::AsyncOperationBlocker
