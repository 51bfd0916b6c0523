/*
 * Keeps a count of running operations for each reason and derives from it how many reasons block
 * the player. Changes to the counts end in Recount, which starts the time limit with the first
 * reason, stops it with the last and tells the watchers. Reset alone bypasses it. If the limit
 * runs out, the game state machine is told to disconnect.
 */
#include "Game/Client/AsyncOperationBlocker/AsyncOperationBlocker.h"

#include "Core/Extensions/StringExtensions.h"

namespace Game::Client::AsyncOperationBlocker {

namespace {

constexpr Core::TimeSpan BlockTimeInterval(20 * Core::TimeSpan::TicksPerSecond);

} // namespace

MEMBERS(AsyncOperationBlocker);

AsyncOperationBlocker::AsyncOperationBlocker(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _coroutines(coroutineManager) {}

// Searches instead of using operator[], which would add an entry with 0 and so a reason that
// Recount counts.
int AsyncOperationBlocker::GetBlockCount(AsyncOperationBlockerCode blockerCode) const {
    const auto found = _currentBlocks.find(blockerCode);
    return found != _currentBlocks.end() ? found->second : 0;
}

void AsyncOperationBlocker::IncrementBlockCount(AsyncOperationBlockerCode blockerCode) {
    ++_currentBlocks[blockerCode];
    Recount();
}

void AsyncOperationBlocker::DecrementBlockCount(AsyncOperationBlockerCode blockerCode) {
    const auto found = _currentBlocks.find(blockerCode);
    // An end without a beginning is only logged, so a count never falls below zero.
    if (found == _currentBlocks.end()) {
        _logger->Warn("Trying to decrement block count for {0} but it doesn't exist or count = 0 {1}",
                      blockerCode, 0);
        return;
    }
    // The entry must go at zero, because Recount counts entries, not operations.
    if (--found->second == 0) _currentBlocks.erase(found);
    Recount();
}

void AsyncOperationBlocker::Free(AsyncOperationBlockerCode blockerCode) {
    _currentBlocks.erase(blockerCode);
    Recount();
}

void AsyncOperationBlocker::Reset() {
    _currentBlocks.clear();
    _blockCount = 0;
    _isInfinity = false;
    _coroutines.Kill();
}

// Two purchases and one RateUsDelay make 2. A third purchase leaves that number as it is, so
// nobody is told and the clock isn't touched.
void AsyncOperationBlocker::Recount() {
    const auto before = std::exchange(_blockCount, static_cast<int>(_currentBlocks.size()));
    if (_blockCount == before) return;
    if (_blockCount == 0) {
        _coroutines.Kill();
    } else if (before == 0) {
        // Only the step from none to some sets the clock; a reason that joins later gets no time
        // of its own. It must be set before the coroutine compares against it.
        ResetBlockTimeStart();
        _coroutines.Run(CheckTimeLimit());
    }
    Announce(BlockCountMember_());
}

// Ends after reporting the timeout and runs again only once the number of reasons has been back at
// 0. The clock isn't stopped by _isInfinity; ResetBlockTimeStart gives a fresh interval.
Core::Coroutines::Coroutine AsyncOperationBlocker::CheckTimeLimit() {
    // In each frame: the seconds of a paused match never pass.
    while (_isInfinity || Core::PreciseDateTime::Now() <= _blockTimeStart + BlockTimeInterval) co_yield 0;
    _gameStateMachine->SetDisconnectState(GameStates::DisconnectCodes::REQUEST_TIMEOUT_ERROR);
}

std::string AsyncOperationBlocker::ToString() const {
    std::vector<std::string> blocks;
    for (const auto& [code, count] : _currentBlocks)
        blocks.push_back(Core::Format("[{0}, {1}]", code, count));
    return "AsyncOperationBlocker: " + Core::Join(blocks, ";");
}

} // namespace Game::Client::AsyncOperationBlocker
