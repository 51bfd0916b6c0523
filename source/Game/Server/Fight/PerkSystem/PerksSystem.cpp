/*
 * Takes a perk from its use to its effect. LaunchPerk marks the owner as launching and creates a
 * node that knows its end tick; RegisterPlayer puts this off to the next Tick, which chooses the
 * target too. Tick removes the launches that are over or have lost their point, and hands the
 * finished ones to ApplyPerk. That reads the components from the perk table, finds targets for all
 * of them through FindTargets and Query, and then applies them one by one. The owner's InLaunching
 * bars a second launch until the first is removed.
 */
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

namespace Game::Server::Fight::PerkSystem {

using Actors::Player;
using Actors::Enemies::Enemy;
using Definitions::Enums::AimingType;
using Ignored = RavuvevaTargetQueryResolver::Ignored;

MEMBERS(PerkLaunchServerDTO);

void PerkLaunchServerDTO::Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) {
    const auto launch = CastDescriptor<PerkLaunchServerDescriptor>(*this, descriptor);
    // Without a fitting descriptor nothing is set, and InLaunching isn't switched on.
    if (!launch) return;
    Owner = launch->Owner;
    Perk = launch->Perk;
    PerkLaunchFinishedFrame = launch->PerkLaunchFinishedFrame;
    SetApplierEntityPlayerId(Owner->PlayerNetId());
    SetDefPerkId(Perk->PerkDefId());
    SetTarget(launch->Target);
    SetInLaunching(true);
}

// Target, DefPerkId and the end tick keep their old values here, as Initialize writes them anew
// for the next launch.
void PerkLaunchServerDTO::OnReturningToPool() {
    Owner = nullptr;
    Perk = nullptr;
    SetApplierEntityPlayerId(NetPlayerManager::UndefinedNetPlayerId);
    SetInLaunching(false);
}

// The owner's position is read at the time of the call, so a perk that isn't aimed at a point
// follows him if he moves during the launch.
Base::Vector2 PerkUse::Place() const {
    return Perk.AimingType() == AimingType::InPointRelease ? Target : Owner.Position();
}

PerksSystem::PerksSystem(const Domain& domain, const RavuvevaTargetQueryResolver& targets)
    : _domain(domain)
    , _targets(targets)
    , _clock(*domain.Get<TimersService>()) {}

// A player registered twice before a tick gets one launch, since the second attempt finds
// InLaunching set.
void PerksSystem::RegisterPlayer(Player& player) {
    _playersForResolveAutoAim.push_back(player);
}

void PerksSystem::LaunchPerk(Player& owner, Base::Vector2 target) {
    const auto perk = owner.Item(0);
    // All of this is checked before anything changes, so a refused call starts no cooldown. The
    // test for an empty slot has to stand before IsReloading.
    if (owner.InLaunching || owner.IsBlocked(Actors::Capabilities::UsePerk) || !perk || perk->IsReloading())
        return;
    owner.InLaunching = true;
    perk->Reload();
    // The division drops the remainder: with game ticks of 50 ms, an animation of 520 ms lasts 10
    // of them. One shorter than a game tick is over by the next Tick.
    const auto duration = perk->AnimationDurationMs() * Core::TimeSpan::TicksPerMillisecond;
    PerkLaunchServerDescriptor launch;
    launch.Owner = owner;
    launch.Perk = perk;
    launch.PerkLaunchFinishedFrame =
        _clock.GameTick() + static_cast<int>(duration / _clock.GameTickDuration().Ticks());
    launch.Target = target;
    _launches.push_back(owner.Node.RavuVeva->GameNodeFactory.Create<PerkLaunchServerDTO>(&launch));
}

/// Who stands in the middle of his perk must live to see it.
bool PerksSystem::IsActual(const PerkLaunchServerDTO& launch) const {
    // A perk aimed at a point or into a sector goes on even if its owner has died or been disabled
    // since.
    return launch.Perk->AimingType() != AimingType::InOwnerActor ||
           (!launch.Owner->IsDead() && launch.Owner->Enabled());
}

void PerksSystem::Tick(const IGameTimeProvider& timer) {
    // The list is emptied before the loop, so a registration counts for one tick, even when
    // LaunchPerk refuses.
    for (const auto player : std::exchange(_playersForResolveAutoAim, {}))
        if (const auto perk = player->Item(0)) LaunchPerk(*player, ResolveAutoAim(*player, *perk));

    // Effects wait until erase_if is through, so nothing they set off can change _launches while
    // it is being gone over.
    std::vector<PerkUse> due;
    std::erase_if(_launches, [&](Link<PerkLaunchServerDTO> launch) {
        const bool isActual = IsActual(*launch);
        // With an end tick of 110 the launch stays at 109 and goes at 110. One that is no longer
        // actual goes at once, without effect.
        if (isActual && timer.GameTick() < launch->PerkLaunchFinishedFrame) return false;
        if (isActual) due.push_back({*launch->Owner, *launch->Perk, launch->Target()});
        launch->SetInLaunching(false);
        launch->Owner->InLaunching = false;
        // Must come last, because OnReturningToPool clears the Owner and Perk that the lines above
        // use.
        ReleaseSelf(*launch);
        return true;
    });
    for (const auto& use : due) ApplyPerk(use);
}

void PerksSystem::ApplyPerk(const PerkUse& use) {
    // Counted when the perk takes effect, so a launch that was dropped doesn't count.
    ++use.Owner.GameActivityCounter()->Of(use.Owner.PlayerNetId()).PerkUsages;
    // Everybody is chosen before the first thing happens.
    std::vector<std::pair<const PerkComponent*, PerkTargets>> components;
    for (const auto& component : KindOf(use.Perk).Components)
        components.emplace_back(&component, FindTargets(use, component.Target));
    // The sort is stable: components of equal order stay as the table has them.
    std::ranges::stable_sort(components, {},
                             [](const auto& each) { return ExecutionOrder(each.first->Type); });
    for (const auto& [component, targets] : components) ApplyComponent(use, *component, targets);
}

// FindTargets passes a maxCount of 1 for the types that want a single target, and an empty one for
// the others.
template <class T>
std::vector<Link<T>> PerksSystem::Query(const PerkUse& use, const Ignored& ignored,
                                        std::optional<int> maxCount) const {
    const float radius = use.Perk.Radius();
    switch (use.Perk.AimingType()) {
    case AimingType::None: return {};
    case AimingType::InPointRelease:
        return _targets.QueryAvailableTargetsInCircle<T>(use.Target, radius, maxCount, ignored);
    case AimingType::InSectorRelease:
        return _targets.QueryAvailableTargetsInSector<T>(use.Owner.Position(), use.Target, radius,
                                                         static_cast<float>(use.Perk.AimingAngle()), maxCount,
                                                         ignored);
    case AimingType::InOwnerActor:
        return _targets.QueryAvailableTargetsInCircle<T>(use.Owner.Position(), radius, maxCount, ignored);
    default: _log->Error("Unknown perk aiming type {0}", use.Perk.AimingType()); return {};
    }
}

PerkTargets PerksSystem::FindTargets(const PerkUse& use, PerkComponentTargetType type) const {
    using enum PerkComponentTargetType;
    PerkTargets found;
    const auto add = [&](const auto& targets) { found.insert(found.end(), targets.begin(), targets.end()); };
    // A lambda, so that the types that want no players don't go through all of them.
    const auto ignoredPlayers = [&] {
        Ignored ignored;
        for (const auto player : _domain.All<Player>()) {
            const bool isTeammate =
                use.Owner.FightMatrix()->IsTeammates(use.Owner.PlayerNetId(), player->PlayerNetId());
            // OnePlayerIncludeTeamMates leaves out just the owner, the other types whoever the
            // FightMatrix calls his teammate. The shield below protects in both cases.
            const bool isLeftOut =
                type == OnePlayerIncludeTeamMates ? player.Get() == &use.Owner : isTeammate;
            if (isLeftOut ||
                player->StatusEffectHolder().IsActiveOneOf(StatusEffectsSystem::ShieldFromAllNegativeEffects))
                ignored.insert(player->EntityId());
        }
        return ignored;
    };
    switch (type) {
    // An empty list doesn't stop the component: ApplyPerk still passes it on to ApplyComponent.
    case NoTarget:
    case CustomTargetSearch: break;
    case Self: found.push_back(use.Owner); break;
    case Enemies: add(Query<Enemy>(use, {}, {})); break;
    case OneEnemy: add(Query<Enemy>(use, {}, 1)); break;
    case Players: add(Query<Player>(use, ignoredPlayers(), {})); break;
    case OnePlayer:
    case OnePlayerIncludeTeamMates: add(Query<Player>(use, ignoredPlayers(), 1)); break;
    case EnemiesAndPlayers:
        add(Query<Player>(use, ignoredPlayers(), {}));
        add(Query<Enemy>(use, {}, {}));
        break;
    }
    return found;
}

} // namespace Game::Server::Fight::PerkSystem
