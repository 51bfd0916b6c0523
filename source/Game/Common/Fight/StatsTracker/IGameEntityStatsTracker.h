#pragma once

#include "Core/Base/Guard.h"
#include "Game/Common/Fight/ActiveNode/Link.h"
#include "Game/Common/Fight/StatsTracker/GameEntityStat.h"

namespace Game::Common::Fight::StatsTracker {

/// Collects what happens to the actors in a tick, and tells the clients of it at its end.
class IGameEntityStatsTracker {
public:
    /// One tick.
    class Scope {
    public:
        explicit Scope(IGameEntityStatsTracker& tracker) : _tracker(tracker) {}
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;
        ~Scope() {
            Core::Guarded("IGameEntityStatsTracker", [this] { _tracker.Publish(); });
        }

    private:
        IGameEntityStatsTracker& _tracker;
    };

    virtual ~IGameEntityStatsTracker() = default;
    Scope Use() { return Scope(*this); }
    virtual void Track(GameEntityStatType statType, const Entity& owner, Link<Entity> reason, int delta) = 0;

protected:
    virtual void Publish() = 0;
};

} // namespace Game::Common::Fight::StatsTracker
