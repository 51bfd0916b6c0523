/*
 * Counts, per thread and mode, who holds the lock, with all of it guarded by `_mutex`. Enter turns
 * down what breaks the recursion rules, sleeps until no other thread stands in the way, and only
 * then counts itself in; Exit counts down and wakes the sleepers.
 */
#include "Core/Threading/SmartLockSlim.h"

#include "Core/Base/Error.h"

#include <algorithm>

namespace Core {

void SmartLockSlim::Enter(LockType type) {
    std::unique_lock guard(_mutex);
    // A copy, because other threads may move or erase entries of the vector during the wait; the
    // count below is therefore looked up anew.
    const auto own = OwnHolder(); // nobody else changes it while this thread waits
    if (IsRefused(own, type))
        Fail(ErrorKind::LockRecursion, "A thread asked again for a lock that it holds.");

    const bool isWriter = type == LockType::Write;
    _waitingWriters += isWriter;
    _released.wait(guard, [&] { return IsFree(own, type); });
    _waitingWriters -= isWriter;
    ++OwnHolder()[type];
}

void SmartLockSlim::Exit(LockType type) {
    {
        const std::scoped_lock guard(_mutex);
        --OwnHolder()[type];
        std::erase_if(_holders, [](const Holder& holder) { return holder.IsEmpty(); });
    }
    // Wakes all: the sleepers want different modes, and a single one woken might still be blocked.
    _released.notify_all();
}

SmartLockSlim::Holder& SmartLockSlim::OwnHolder() {
    const auto thread = std::this_thread::get_id();
    const auto found = std::ranges::find(_holders, thread, &Holder::Thread);
    return found != _holders.end() ? *found : _holders.emplace_back(Holder{thread});
}

bool SmartLockSlim::IsRefused(const Holder& own, LockType type) const {
    using enum LockType;
    // Two plain readers that both asked to write would each wait for the other to stop reading.
    if (_isRecursive) return type != Read && own.Has(Read) && !own.Has(UpgradeableRead) && !own.Has(Write);
    if (type == UpgradeableRead) return !own.IsEmpty();
    return own.Has(Read) || own.Has(Write);
}

// A thread that holds the lock already passes waiting writers, since they may be waiting for it.
bool SmartLockSlim::IsFree(const Holder& own, LockType type) const {
    // New readers let waiting writers go first, or these might wait for ever.
    if (type != LockType::Write && own.IsEmpty() && _waitingWriters > 0) return false;
    return std::ranges::none_of(_holders, [&](const Holder& other) {
        if (other.Thread == own.Thread || other.IsEmpty()) return false;
        if (type == LockType::Write || other.Has(LockType::Write)) return true;
        return type == LockType::UpgradeableRead && other.Has(LockType::UpgradeableRead);
    });
}

} // namespace Core
