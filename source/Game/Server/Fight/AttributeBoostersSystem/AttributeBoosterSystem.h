#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Fight/Attributes/AttributeSet.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Server/Fight/SharedNames.h"

#include <map>

namespace Game::Server::Fight::AttributeBoostersSystem {

/// An enemy, as far as boosts go.
class IBoostable {
public:
    virtual ~IBoostable() = default;
    virtual bool IsEnabled() const = 0;
    virtual Attributes::AttributeSet& AttributeSet() = 0;
    /// Its weapons take their values from the attributes again.
    virtual void OnAttributesChanged() = 0;
};

/// Changes attributes for a while.
class IAttributeBoosterSystem {
public:
    virtual ~IAttributeBoosterSystem() = default;
    /// From the next tick on. An unknown boost does nothing.
    virtual void StartNewBoost(IBoostable& target, int boostId, int level, int durationMs) = 0;
    /// Those that wait for their start stay.
    virtual void ForceStopBoostsForHolder(IBoostable& target) = 0;
};

class AttributeBoosterSystem final : public IAttributeBoosterSystem, public ITickable {
public:
    void StartNewBoost(IBoostable& target, int boostId, int level, int durationMs) override;
    void ForceStopBoostsForHolder(IBoostable& target) override;
    void Tick(const IGameTimeProvider& timer) override;

private:
    using Modifiers = std::vector<Attributes::AttributeModifier>;
    struct Boost {
        Core::Ptr<IBoostable> Target;
        Core::Ptr<const Modifiers> Changes;
        Core::TimeSpan FinishTime;
    };

    /// Null when there is no such boost.
    Core::Ptr<const Modifiers> ModifiersOf(int boostId, int level);
    /// The latest first, since they undo each other's changes.
    template <class Predicate> void Stop(Predicate isOver);

    Core::TimeSpan _lastGameTime;
    std::vector<Boost> _waiting;
    std::vector<Boost> _active;
    std::map<std::pair<int, int>, Modifiers> _modifiers; // by boost and level
};

} // namespace Game::Server::Fight::AttributeBoostersSystem
