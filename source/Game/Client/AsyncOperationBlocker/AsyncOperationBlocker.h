#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Extensions/IService.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/GameStates/GameStateMachine.h"

namespace Game::Client::AsyncOperationBlocker {

/// Why the player has to wait.
ENUM(AsyncOperationBlockerCode, int, PurchaseOperationAwaiter, AdvertisingManagerShowRewardedVideo,
     GameServerAPIBlockingRequest, RateUsDelay);

/// Counts the operations during which the player must not touch the interface. One that is blocked for longer
/// than 20 seconds on end forces a disconnect.
class AsyncOperationBlocker : public Core::Rx::ReactiveObject, public Core::IService {
    CLASS(AsyncOperationBlocker, Core::Rx::ReactiveObject)
    COMPUTED(BlockCount, int)
public:
    AsyncOperationBlocker(Core::Dep<GameStates::GameStateMachine> gameStateMachine,
                          Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                          Core::Dep<Core::ILogger> logger);

    /// The number of reasons, however many operations each has.
    int BlockCount() const { return _blockCount; }
    int GetBlockCount(AsyncOperationBlockerCode blockerCode) const;
    void IncrementBlockCount(AsyncOperationBlockerCode blockerCode);
    void DecrementBlockCount(AsyncOperationBlockerCode blockerCode);
    /// Ends all operations of that reason.
    void Free(AsyncOperationBlockerCode blockerCode);

    /// Suspends the time limit while the player is busy in a window that isn't ours.
    void SetInfinity(bool isInfinity) { _isInfinity = isInfinity; }
    void ResetBlockTimeStart() { _blockTimeStart = Core::PreciseDateTime::Now(); }

    int DisposeOrder() const override { return 0; }
    /// Forgets all operations without telling those who watch BlockCount.
    void Reset() override;
    void Dispose() override { Reset(); }

    std::string ToString() const;

private:
    void Recount();
    Core::Coroutines::Coroutine CheckTimeLimit();

    std::map<AsyncOperationBlockerCode, int> _currentBlocks; // none is 0
    Core::Dep<GameStates::GameStateMachine> _gameStateMachine;
    Core::Dep<Core::ILogger> _logger;
    int _blockCount = 0;
    bool _isInfinity = false;
    Core::DateTime _blockTimeStart;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::AsyncOperationBlocker
