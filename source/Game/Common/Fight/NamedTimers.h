#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Common/Fight/TimersService.h"

namespace Game::Common::Fight {

/// Timers that only one side knows, by name or slot. They live with the entity that holds them.
template <class Key> class LocalTimers : public Entity, public ISubEntity {
    CLASS(LocalTimers, Entity, ISubEntity)
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};

public:
    void Start(const Key& key) { _started[key] = Now(); }
    void Reset(const Key& key) { _started.erase(key); }
    void ResetAll() { _started.clear(); }

    bool IsInProgress(const Key& key) const { return _started.contains(key); }
    bool IsFinished(const Key& key, int ms) const {
        const auto found = _started.find(key);
        return found != _started.end() && HasPassed(found->second, ms);
    }
    /// True once when the time has passed; then the timer is off.
    bool TakeFinished(const Key& key, int ms) {
        if (!IsFinished(key, ms)) return false;
        Reset(key);
        return true;
    }
    /// True at once, then not before the time has passed again.
    bool Cooldown(const Key& key, int ms) {
        const auto found = _started.find(key);
        if (found != _started.end() && !HasPassed(found->second, ms)) return false;
        Start(key);
        return true;
    }
    /// False at first; true each time that the time has passed.
    bool Delay(const Key& key, int ms) {
        if (IsInProgress(key)) return Cooldown(key, ms);
        Start(key);
        return false;
    }

private:
    Core::TimeSpan Now() const { return TimersService()->GameTime(); }
    bool HasPassed(Core::TimeSpan started, int ms) const {
        return (Now() - started).Ticks() > ms * Core::TimeSpan::TicksPerMillisecond;
    }

    Core::SlotMap<Key, Core::TimeSpan> _started;
};

template <class Key>
TEMPLATE_MEMBERS(LocalTimers<Key>)

using NamedTimers = LocalTimers<std::string>;

ENUM(NamedTimerSlot, int, Death, Disappear, TimerCollectPickups, PullInCheck, CheckPlayers, CheckReceiver,
     CheckZone, TrapDelay, FlagScoreTimer, MatchDurationTimer, OwnerDebuffLevelTimer, EnableDelay,
     DisableDelay, SpawnCooldown, StealIteration, ReturnToPoolDelay, PerformDamageDelay, Hurt, _DynamicStart);

/// Slots of the caller's own, behind the fixed ones.
constexpr NamedTimerSlot Dynamic(int id) {
    return static_cast<NamedTimerSlot>(id + static_cast<int>(NamedTimerSlot::_DynamicStart));
}

using NamedTickTimers = LocalTimers<NamedTimerSlot>;

} // namespace Game::Common::Fight
