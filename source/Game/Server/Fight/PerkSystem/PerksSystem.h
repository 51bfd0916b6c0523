#pragma once

#include "Game/Common/Fight/TargetQueryResolver.h"
#include "Game/Common/Fight/TickProviders.h"
#include "Game/Server/Fight/PerkSystem/PerkLaunchServerDTO.h"
#include "Game/Server/Fight/PerkSystem/PerkTable.h"

#include <functional>

namespace Game::Server::Fight::PerkSystem {

/// A perk that takes effect: who has used it, and where.
struct PerkUse {
    Actors::Player& Owner;
    const BasePerk& Perk;
    Base::Vector2 Target;

    /// Where things are put.
    Base::Vector2 Place() const;
};

using PerkTargets = std::vector<Link<Actors::TargetableActor>>;

/// Takes players' perks through their stages: aiming where the player leaves that to the game, the launch,
/// which lasts as long as its animation, and what the perk does. Its cooldown counts from the launch.
class PerksSystem final : public ITickable {
public:
    PerksSystem(const Domain& domain, const RavuvevaTargetQueryResolver& targets);

    /// For whom the game aims, in the next tick.
    void RegisterPlayer(Actors::Player& player);
    /// Nothing while his perk can't be used.
    void LaunchPerk(Actors::Player& owner, Base::Vector2 target);

    void Tick(const IGameTimeProvider& timer) override;

private:
    bool IsActual(const PerkLaunchServerDTO& launch) const;
    void ApplyPerk(const PerkUse& use);
    PerkTargets FindTargets(const PerkUse& use, PerkComponentTargetType type) const;
    template <class T>
    std::vector<Link<T>> Query(const PerkUse& use, const RavuvevaTargetQueryResolver::Ignored& ignored,
                               std::optional<int> maxCount) const;

    const Domain& _domain;
    const RavuvevaTargetQueryResolver& _targets;
    const IGameTimeProvider& _clock;
    std::vector<Link<Actors::Player>> _playersForResolveAutoAim;
    std::vector<Link<PerkLaunchServerDTO>> _launches;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<PerksSystem>();
};

/// Where to aim the owner's perk: a point on the map or a direction, as the perk wants it.
Base::Vector2 ResolveAutoAim(const Actors::Player& owner, const BasePerk& perk);

/// Does one thing of a perk.
void ApplyComponent(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets);
/// The place of a component among those of one perk.
int ExecutionOrder(PerkComponentTypes type);

} // namespace Game::Server::Fight::PerkSystem
