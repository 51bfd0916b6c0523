/*
 * Carries out the components of a perk, each on the targets that were found for it. ApplyComponent
 * looks the component's type up in Steps and calls the function listed there, while ExecutionOrder
 * exposes the place in that same table for sorting. The functions share one signature and take the
 * owner, the perk's numbers and the place from PerkUse. They then act through the status effects,
 * the aggression controller, the enemy spawn system or the interactive objects. Effects that one
 * player puts on another are also recorded for kill assists.
 */
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/Enemies/ChaserEnemies.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyKinds.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::PerkSystem {

using namespace InteractiveObjects::Descriptors;
using Actors::Player;
using Actors::TargetableActor;
using Actors::Enemies::ChaserEnemyBase;
using Actors::Enemies::Enemy;
using Actors::Enemies::EnemyAggressionController;
using Actors::Enemies::InstantDeathBombEnemy;
using KillAssistTrack::StatusEffectKillAssistance;
using SpawnSystem::EnemyBehaviorTypes;
using StatusEffectsSystem::StatusEffectHolder;
using StatusEffectsSystem::StatusEffectMath;
using StatusEffectsSystem::StatusEffectType;

namespace {

using Apply = void (*)(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets);

/// The targets of that class.
template <class T> std::vector<Link<T>> Only(const PerkTargets& targets) {
    // Keeps the order of the targets, which matters to SwapPlaces, as it takes the first living
    // player. Targets of another class are left out without a word.
    std::vector<Link<T>> found;
    for (const auto target : targets)
        if (auto* wanted = As<T>(target)) found.push_back(*wanted);
    return found;
}

std::vector<Link<Actors::IAggrTarget>> AsAggrTargets(const PerkTargets& targets) {
    const auto players = Only<Player>(targets);
    return {players.begin(), players.end()};
}

EnemyAggressionController& Aggression(const PerkUse& use) {
    return GetSingleton<EnemyAggressionController>(use.Owner);
}

SpawnSystem::SpawnServerEnemySystemEntity& Spawns(const PerkUse& use) {
    return *use.Owner.Node.RavuVeva->Domain.Get<SpawnSystem::SpawnServerEnemySystemEntity>();
}

SpawnSystem::EnemySettingsInfo EnemySettings(const PerkUse& use) {
    // The source decides how the two ids are read. For a perk they are the owner's entity and the
    // perk, while for a wave they are the enemy type and subtype.
    return {.SettingsSource = SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Perk,
            .EnemySettingsGroupId = use.Owner.EntityId(),
            .EnemySettingsSubGroupId = use.Perk.Id(),
            .EnemyLevel = use.Perk.Level()};
}

/// What his perk has called before goes when it calls others.
template <class T> void DismissCalled(const PerkUse& use) {
    // Matches by class and owner alone, so T sets the limit of what goes: any Enemy for LeaveBomb,
    // but only ChaserEnemyBase for SpawnEnemies.
    use.Owner.Node.RavuVeva->Domain.ForEachAlive<T>([owner = use.Owner.PlayerNetId()](T& enemy) {
        if (enemy.OwnerId == owner && enemy.IsAlive()) enemy.StartDieEnemy();
    });
}

void ShakeOff(const PerkUse& use, Enemy& enemy) {
    // The cast makes both sides pointers to the same base. Enemies that are after somebody else
    // keep their target.
    if (enemy.AggrTarget().Get() == static_cast<Actors::IAggrTarget*>(&use.Owner)) enemy.LoseTarget();
}

/// The owner gets the credit when the player dies while the effect lasts, or soon after it.
void TrackKillAssist(const PerkUse& use, const Player& victim, StatusEffectType type, int effectMs) {
    auto& record = Create<StatusEffectKillAssistance>(use.Owner, [&](StatusEffectKillAssistance& made) {
        made.KillAssistNetId = use.Owner.PlayerNetId();
        made.SetStatusEffectType(type);
    });
    // The credit outlasts the effect: an effect of 3000 ms with a post duration of 2000 is tracked
    // for 5000.
    use.Owner.KillAssistTrackSystem()->AddKillAssistTrack(victim.PlayerNetId(), record,
                                                          effectMs + use.Perk.KillAssistancePostDurationMs());
}

void PutStatusEffect(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets) {
    // What Kind means depends on the component's type: a status effect here, an enemy behaviour in
    // SwapPlaces and SpawnEnemies, and a trap id in PutEnemyTrap.
    const auto type = static_cast<StatusEffectType>(component.Kind);
    for (const auto target : targets) {
        auto* holder = As<StatusEffectHolder>(target->StatusEffectHolderBase());
        if (!holder) continue;
        // Worked out for each target, and the same value goes to the kill assist, so the two
        // cannot drift apart.
        const int duration = StatusEffectMath::CalculateDurationMs(type, use.Perk.DurationMs(), *target);
        holder->ApplyStatusEffect(use.Owner.PlayerNetId(), type, duration);
        if (const auto* player = As<Player>(target)) TrackKillAssist(use, *player, type, duration);
    }
}

void BoostAttributes(const PerkUse& use, const PerkComponent&, const PerkTargets& targets) {
    auto& boosts = GetSingleton<AttributeBoostersSystem::IAttributeBoosterSystem>(use.Owner);
    // Targets that are not enemies get no boost, even if the perk has found them.
    for (const auto enemy : Only<Enemy>(targets))
        boosts.StartNewBoost(*enemy, use.Perk.PerkBoostId(), use.Perk.Level(), use.Perk.DurationMs());
}

/// Those that hinder. They go over to the opponent.
constexpr StatusEffectType StatusEffectTypesForSwap[] = {
    StatusEffectType::Bait, StatusEffectType::Freeze, StatusEffectType::Ink,     StatusEffectType::Stun,
    StatusEffectType::Wall, StatusEffectType::Sleep,  StatusEffectType::NetTrap, StatusEffectType::Blur};

void HandOverEffects(const PerkUse& use, Player& opponent) {
    auto& own = use.Owner.StatusEffectHolder();
    // Gathered before anything is changed, so that no effect is deactivated while the loop still
    // walks the holder's collection. The durations are what remains of each effect, recalculated
    // for the opponent.
    std::vector<std::pair<Link<StatusEffectsSystem::IBaseStatusEffect>, int>> effects;
    for (const auto [type, effect] : *own.StatusEffects())
        if (std::ranges::find(StatusEffectTypesForSwap, type) != std::end(StatusEffectTypesForSwap))
            effects.emplace_back(effect, StatusEffectMath::CalculateDurationMs(
                                             type, effect->DestroyTimer()->RemainedMs(), opponent));
    // Also protects the next lines, as the longest of an empty list could not be dereferenced.
    if (effects.empty()) return;
    // One record covers the whole handover. If Freeze has 1000 ms left and Stun 2500, Stun is
    // tracked with 2500.
    const auto longest = std::ranges::max_element(effects, {}, [](const auto& each) { return each.second; });
    TrackKillAssist(use, opponent, longest->first->StatusEffectType(), longest->second);
    for (const auto& [effect, duration] : effects) {
        opponent.StatusEffectHolder().ApplyStatusEffect(use.Owner.PlayerNetId(), effect->StatusEffectType(),
                                                        duration);
        // Comes last, as the effect's type is still read from it for the opponent.
        own.Deactivate(*effect);
    }
}

/// Where he was, a bomb stays behind for the opponent, in place of what his perk has called before.
void LeaveBomb(const PerkUse& use, EnemyBehaviorTypes type, Base::Vector2 place) {
    const auto& settings = use.Perk.PerkDef().EnemySettings;
    // Returns before the dismissal, so a perk without a bomb leaves the enemies that were called
    // earlier alone.
    if (!settings || settings->PerkEnemyViewId == 0) return;
    const auto owner = use.Owner.PlayerNetId();
    DismissCalled<Enemy>(use);
    // Captures plain values and not the PerkUse, so it does not depend on that object whenever it
    // is run.
    const auto light = [owner, delayMs = use.Perk.SpawnedEnemyDelayMs(),
                        damage = use.Perk.SpawnedDamagePerHit(),
                        radius = use.Perk.SpawnedAttackRange()](Enemy& enemy) {
        if (auto* bomb = dynamic_cast<InstantDeathBombEnemy*>(&enemy))
            bomb->StartSelfExplodeTimer(owner, Definitions::Enums::ActorType::Player, delayMs, damage,
                                        radius);
    };
    Spawns(use).CreateEnemyByPerk(type, EnemySettings(use), place + Base::Vector2(0.5f, 0), 0, light);
}

/// Changes places with the nearest player; for an opponent that is no gift.
void SwapPlaces(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets) {
    auto& owner = use.Owner;
    const auto players = Only<Player>(targets);
    const auto found = std::ranges::find_if(players, [](Link<Player> each) { return !each->IsDead(); });
    // Nothing has been changed up to here, so a dead owner or a lack of living players makes the
    // whole swap do nothing.
    if (owner.IsDead() || found == players.end()) return;
    auto& other = **found;
    const bool isTeammate = owner.FightMatrix()->IsTeammates(owner.PlayerNetId(), other.PlayerNetId());
    // Goes through all living enemies of the domain and not just the perk's targets, so nobody
    // goes on chasing the owner to his new place.
    owner.Node.RavuVeva->Domain.ForEachAlive<Enemy>([&](Enemy& enemy) { ShakeOff(use, enemy); });
    if (!isTeammate) HandOverEffects(use, other);

    const int durationMs = use.Perk.DurationMs();
    // A teammate gets the same shield as the owner. An opponent gets Weaknesses instead, with a
    // duration recalculated for him.
    const auto forOther = isTeammate ? StatusEffectType::ShieldAfterTeleport : StatusEffectType::Weaknesses;
    owner.StatusEffectHolder().ApplyStatusEffect(owner.PlayerNetId(), StatusEffectType::ShieldAfterTeleport,
                                                 durationMs);
    other.StatusEffectHolder().ApplyStatusEffect(
        owner.PlayerNetId(), forOther, StatusEffectMath::CalculateDurationMs(forOther, durationMs, other));
    if (!isTeammate) TrackKillAssist(use, other, StatusEffectType::Weaknesses, durationMs);

    // Remembered before the first teleport. Read afterwards, it would be the other player's place,
    // and both would end up there.
    const auto place = owner.Position();
    owner.ApplyTeleport(other.Position());
    other.ApplyTeleport(place);
    if (isTeammate) return;
    // The opponent now stands where the owner was, so the bomb is left beside him and the enemies
    // around that place are turned on him.
    LeaveBomb(use, static_cast<EnemyBehaviorTypes>(component.Kind), place);
    Aggression(use).ReaggrToInCircle(other, place, use.Perk.ReagrRadius());
}

void ShakeOffEnemies(const PerkUse& use, const PerkComponent&, const PerkTargets& targets) {
    for (const auto enemy : Only<Enemy>(targets)) ShakeOff(use, *enemy);
}

void DrawEnemiesToBait(const PerkUse& use, const PerkComponent&, const PerkTargets& targets) {
    // Each player draws the enemies around his own position, so several players mean several
    // circles.
    for (const auto player : Only<Player>(targets))
        Aggression(use).ReaggrToInCircle(*player, player->Position(), use.Perk.ReagrRadius());
}

void DrawEnemiesToPlayers(const PerkUse& use, const PerkComponent&, const PerkTargets& targets) {
    // Names no centre, unlike the two other ways of drawing enemies, and passes all the players at
    // once.
    Aggression(use).ReaggrTo(AsAggrTargets(targets), use.Perk.ReagrRadius());
}

void DrawEnemiesInArea(const PerkUse& use, const PerkComponent&, const PerkTargets& targets) {
    // The circle is the perk's own area, so it uses Radius and not ReagrRadius.
    Aggression(use).ReaggrToInCircle(AsAggrTargets(targets), use.Place(), use.Perk.Radius());
}

void SpawnEnemies(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets) {
    constexpr int SpawnDelayBetweenUnitsMs = 200;
    const auto owner = use.Owner.PlayerNetId();
    const auto type = static_cast<EnemyBehaviorTypes>(component.Kind);
    // Done before the new ones are created, so that only those of an earlier use are dismissed.
    DismissCalled<ChaserEnemyBase>(use);
    const auto players = Only<Player>(targets);
    // Nearest to the point the perk was aimed at, not to the owner. Without players the target
    // stays null, and the enemies are given only the run point.
    const auto nearest = std::ranges::min_element(
        players, {}, [&](Link<Player> each) { return (each->Position() - use.Target).SqrMagnitude(); });
    const Link<Player> target = nearest != players.end() ? *nearest : nullptr;
    const auto runPoint = GetSingleton<PathFinding::PathWorld>(use.Owner).GetNotBlockedPoint(use.Target);
    auto place = use.Owner.Position();
    // A Creeper appears at the target, or at the run point if there is none. The other kinds start
    // from the owner.
    if (type == EnemyBehaviorTypes::Creeper) place = target ? target->Position() : runPoint;
    // IgnoreTarget only withholds the target from the run order. The place of a Creeper above
    // still follows it.
    const auto run = [owner, runPoint, target = component.IgnoreTarget ? nullptr : target](Enemy& enemy) {
        if (auto* chaser = dynamic_cast<ChaserEnemyBase*>(&enemy))
            chaser->RunForTarget(owner, Definitions::Enums::ActorType::Player, target, runPoint);
    };
    auto& spawns = Spawns(use);
    // Spreads the enemies in time and space: a Quantity of 3 gives delays of 0, 200 and 400 ms and
    // offsets of 0, 0.5 and 1 along x. A Quantity of 0 creates none, though the earlier ones are
    // already dismissed.
    for (int i = 0; i < component.Quantity; ++i, place += Base::Vector2(0.5f, 0))
        spawns.CreateEnemyByPerk(type, EnemySettings(use), place, i * SpawnDelayBetweenUnitsMs, run);
}

void PutTrap(const PerkUse& use, const PerkComponent&, const PerkTargets&) {
    // An id of 0 stands for no trap, so it is logged and nothing is put down.
    if (use.Perk.TrapId() == 0)
        return Core::LogManager::GetLogger<PerksSystem>()->Error("Wrong trap id for perk! Passed id: {0}", 0);
    use.Owner.InteractiveObjectFacade()->Create(
        TrapDescriptor{.Position = use.Place(),
                       .TrapDefId = use.Perk.TrapId(),
                       .TriggeredByProfileId = use.Owner.PlayerNetId(),
                       .LifetimeMs = use.Perk.DurationMs()});
}

void PutEnemyTrap(const PerkUse& use, const PerkComponent& component, const PerkTargets&) {
    // The trap comes from the component and not from the perk's TrapId, which PutTrap uses. An
    // unknown id is logged and creates nothing.
    const auto trap = Definitions::BaseDataFacade::Instance().TrapDefs().Get(component.Kind);
    if (!trap)
        return Core::LogManager::GetLogger<PerksSystem>()->Error("Trap was not found. Id: {0}",
                                                                 component.Kind);
    // AoeSize is a full width, hence twice the radius: 1.5 gives 3. The first hit does the same
    // damage as the later ones.
    use.Owner.InteractiveObjectFacade()->Create(
        EnemyTrapDescriptor{.Position = use.Place(),
                            .AoeSize = 2 * use.Perk.Radius(),
                            .FirstDamage = use.Perk.SpawnedDamagePerHit(),
                            .DamagePerHit = use.Perk.SpawnedDamagePerHit(),
                            .HitDelayMs = use.Perk.SpawnedDotDamageDelayMs(),
                            .LifetimeMs = use.Perk.DurationMs(),
                            .OwnerId = use.Owner.PlayerNetId(),
                            .OwnerType = use.Owner.ActorType(),
                            .TrapId = trap->Id,
                            .IsDamagePlayers = trap->IsDamagePlayers});
}

void PutWall(const PerkUse& use, const PerkComponent&, const PerkTargets&) {
    use.Owner.InteractiveObjectFacade()->Create(WallDescriptor{.Position = use.Place(),
                                                               .Radius = use.Perk.Radius(),
                                                               .OwnerPlayerId = use.Owner.PlayerNetId(),
                                                               .LifetimeMs = use.Perk.DurationMs()});
}

void PutMagnet(const PerkUse& use, const PerkComponent&, const PerkTargets&) {
    use.Owner.InteractiveObjectFacade()->Create(MagnetDescriptor{.Position = use.Place(),
                                                                 .Owner = use.Owner,
                                                                 .Radius = use.Perk.Radius(),
                                                                 .LifetimeMs = use.Perk.DurationMs()});
}

void PutStealZone(const PerkUse& use, const PerkComponent&, const PerkTargets&) {
    // The descriptor names the owner but no position, whereas the cloud below is put at the place
    // of the perk.
    use.Owner.InteractiveObjectFacade()->Create(StealZoneDescriptor{
        .Owner = use.Owner, .PerkDefId = use.Perk.PerkDefId(), .LifetimeMs = use.Perk.DurationMs()});
}

void PutStealCloud(const PerkUse& use, const PerkComponent&, const PerkTargets&) {
    use.Owner.InteractiveObjectFacade()->Create(StealCloudDescriptor{.Position = use.Place(),
                                                                     .Owner = use.Owner,
                                                                     .PerkDefId = use.Perk.PerkDefId(),
                                                                     .LifetimeMs = use.Perk.DurationMs()});
}

// Ties a component type to the function that applies it. A new type needs one entry in the table
// below, and where it stands there decides when it acts.
struct Step {
    PerkComponentTypes Type;
    Apply Do;
};

/// In the order in which the components of a perk act, however it lists them.
constexpr Step Steps[] = {
    {PerkComponentTypes::StatusEffect, PutStatusEffect},
    {PerkComponentTypes::AttributeBooster, BoostAttributes},
    {PerkComponentTypes::Teleport, SwapPlaces},
    {PerkComponentTypes::ResetAgroOnPlayer, ShakeOffEnemies},
    {PerkComponentTypes::ReagrByBait, DrawEnemiesToBait},
    {PerkComponentTypes::ReagrToPlayersInPerkArea, DrawEnemiesToPlayers},
    {PerkComponentTypes::ReagrInPerkAreaOnly, DrawEnemiesInArea},
    {PerkComponentTypes::ObjectWall, PutWall},
    {PerkComponentTypes::ObjectMagnet, PutMagnet},
    {PerkComponentTypes::ObjectStealZone, PutStealZone},
    {PerkComponentTypes::ObjectStealCloud, PutStealCloud},
    {PerkComponentTypes::ObjectTrap, PutTrap},
    {PerkComponentTypes::ObjectEnemyTrap, PutEnemyTrap},
    {PerkComponentTypes::EnemySpawn, SpawnEnemies},
};

} // namespace

int ExecutionOrder(PerkComponentTypes type) {
    // The index in the table is the rank: StatusEffect is 0 and Teleport 2. A type that is not
    // listed gets the table's length, 14, and so sorts behind all the others.
    return static_cast<int>(std::ranges::find(Steps, type, &Step::Type) - std::begin(Steps));
}

void ApplyComponent(const PerkUse& use, const PerkComponent& component, const PerkTargets& targets) {
    const auto step = std::ranges::find(Steps, component.Type, &Step::Type);
    // A type without an entry is logged and skipped, and the caller is not told.
    if (step == std::end(Steps))
        return Core::LogManager::GetLogger<PerksSystem>()->Error(
            "There is no apply processor for perk component {0}", component.Type);
    step->Do(use, component, targets);
}

} // namespace Game::Server::Fight::PerkSystem
