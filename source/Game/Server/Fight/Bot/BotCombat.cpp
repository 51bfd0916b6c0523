/*
 * Turns what a bot sees into stick input. Shoot finds a target for the main weapon and sets its
 * stick; UseRageWeapon does so for the rage weapon, and the perk methods choose a target and leave
 * the last checks and the stick to PerkUse. The last target and the shooting times are kept
 * between calls, so Shoot has to run once per tick for its times to be right. Distances are
 * squares, and ranges are squared before they are compared.
 */
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/PerkSystem/Perks.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Bot/BotEntity.h"

/// Weapons are for enemies and objects; only perks are for other players.
namespace Game::Server::Fight::Bot {

using Actors::InteractiveObjects::Grave;
using Definitions::Enums::AimingType;
using Definitions::Enums::IdentityTag;
using Input::InputAxisState;

namespace {

// For these kinds ChooseTarget doesn't ask for a clear line.
bool FliesOverObstacles(const WeaponSystem::RavuvevaWeaponModel& weapon) {
    using enum WeaponSystem::RavuvevaWeaponModel::ProjectileTypes;
    return weapon.ProjectileType() == BallisticProjectile || weapon.ProjectileType() == DelayedEffect;
}

/// Worth the rage weapon, alone.
bool IsSpecial(const Enemy& enemy) {
    using enum Protocol::EntityTypeCode;
    constexpr Protocol::EntityTypeCode special[] = {BlackEnemy, FatEnemy, FatEnemyForTests, TovikZombie};
    return std::ranges::find(special, enemy.Node.Metatype->Code()->Code) != std::end(special);
}

bool IsShootable(const ActivatableObject& object) {
    return object.ContainsTag(IdentityTag::TargetForBotShooting);
}

} // namespace

// Only owners that are obstacles block the line; whatever else the ray meets is ignored.
bool BotEntity::HasClearLineTo(Vector2 position) const {
    const auto between = PhysicWorldAdapter()->Raycast(Position(), position);
    return std::ranges::none_of(
        between, [](const auto& owner) { return static_cast<bool>(Core::As<Actors::IObstacle>(owner)); });
}

Link<Actors::Actor> BotEntity::ChooseTarget(const Weapon& weapon, float range, bool withObjects) {
    _candidates.clear();
    const auto add = [&](Actors::Actor& actor, Vector2 position) {
        const float distance = GetSqrDistance(position);
        // The running number makes every rank unique, so that equal distances keep the order in
        // which they were found. Squares of 9, 4 and 4 become (9, 0), (4, 1), (4, 2), and the
        // second candidate is tried first.
        if (distance < range * range) _candidates.push_back({{distance, _candidates.size()}, actor});
    };
    ForEachActive<Enemy>(add);
    if (withObjects)
        ForEachActive<ActivatableObject>([&](ActivatableObject& object, Vector2 position) {
            if (IsShootable(object)) add(object, position);
        });
    std::ranges::sort(_candidates, {}, &Candidate::Rank);
    // Going from near to far, it casts no more rays than it takes to find the first target that
    // can be hit.
    for (const auto& [rank, target] : _candidates)
        if (FliesOverObstacles(weapon) || HasClearLineTo(target->Position())) return target;
    return nullptr;
}

// Keeps the bot on one target instead of switching whenever another comes closer. ShootAt restarts
// the timer, so the delay counts from the last time he shot. The target must still be active and
// in range, but isn't asked for a clear line again.
Link<Actors::Actor> BotEntity::LastTarget(float range) const {
    if (Timers()->IsFinished(BotTimer::ChangeShootTarget, _parameters.ChangeShootTargetDelay()))
        return nullptr;
    Link<Actors::Actor> last;
    const auto check = [&](Actors::Actor& actor, Vector2 position) {
        if (actor.Node.Id == _lastHitTarget && GetSqrDistance(position) <= range * range) last = actor;
    };
    ForEachActive<ActivatableObject>([&](ActivatableObject& object, Vector2 position) {
        if (IsShootable(object)) check(object, position);
    });
    ForEachActive<Enemy>(check);
    return last;
}

void BotEntity::TraceShooting(bool isShooting, std::string_view info) {
    // Logs only when shooting starts or stops, not in every tick.
    if (std::exchange(_isShooting, isShooting) != isShooting)
        _log->Trace("Shooting ! {0} {1}", isShooting, info);
}

void BotEntity::Shoot() {
    const auto tickMs = static_cast<float>(Node.RavuVeva->LoopProvider.TickDuration.Milliseconds());
    // Shooting comes in bursts, and WeaponShotFrequency is used as the pause between them in
    // milliseconds. With ticks of 100, a pause of 300 and a maximum of 500, he shoots for six
    // ticks, until 600 exceeds the maximum. Both times are then reset, the line at the end makes
    // the pause 100, and after two more ticks it has reached 300 and the next burst may begin.
    if (_timeSinceLastShot >= _parameters.WeaponShotFrequency) {
        const auto& weapon = *Player()->Profile()->RageModel()->MainWeapon();
        auto target = LastTarget(weapon.ShootDistance());
        if (!target) target = ChooseTarget(weapon, weapon.ShootDistance(), true);
        if (target) {
            ShootAt(*target, weapon);
            _shootingTime += tickMs;
        } else {
            // Without a target the burst is over, and the next target gets a full one.
            _shootingTime = 0;
            _sticks->SetMainWeaponAxisState(InputAxisState::None);
            TraceShooting(false, "ABSENT");
        }
        if (_shootingTime > _parameters.ShootingTimeMax) _timeSinceLastShot = _shootingTime = 0;
    }
    _timeSinceLastShot += tickMs;
}

void BotEntity::ShootAt(const Actors::Actor& target, const Weapon& weapon) {
    const auto way = target.Position() - Position();
    const auto type = weapon.AimingType();
    // For a weapon aimed at a point the length of the stick matters: a target 6 away with a shoot
    // distance of 8 gives a length of 0.75. For the others only the direction counts.
    const auto aim = type == AimingType::InPointRelease ? way / weapon.ShootDistance() : way.Normalized();
    _sticks->SetMainWeaponRawAxis(Scatter(aim));
    _sticks->SetMainWeaponAxisState(type == AimingType::InSectorHold ? InputAxisState::ManualShootHold
                                                                     : InputAxisState::ManualShoot);
    TraceShooting(true, "Manual_Shooting");
    // LastTarget needs both the timer and the id to find this target again.
    Timers()->Start(BotTimer::ChangeShootTarget);
    _lastHitTarget = target.Node.Id;
}

/// One number decides how far he misses, and to which side.
Vector2 BotEntity::Scatter(Vector2 aim) {
    if (Rnd()->Value() > _parameters.WeaponScatterChance) return aim;
    const float draw = Rnd()->Value();
    // With a minimum of 2 and a maximum of 10, a draw of 0.75 turns the aim by 8, and a draw of
    // 0.25 by -4. The upper half of the draws thus gives the larger misses, all to the same side.
    const float size = _parameters.WeaponShotScatterMin +
                       (_parameters.WeaponShotScatterMax - _parameters.WeaponShotScatterMin) * draw;
    return Vector2::Rotate(aim, draw > 0.5f ? size : -size);
}

Vector2 BotEntity::AimAt(Vector2 point, AimingType type, float distance) {
    const auto way = point - Player()->Position();
    switch (type) {
    case AimingType::InPointRelease: {
        // A perk or weapon without a distance has nothing to divide by, so the aim is random, with
        // both coordinates between -1 and 1.
        if (!Base::Mathf::Approximately(distance, 0)) return way / distance;
        const float x = (Rnd()->Value() - 0.5f) * 2;
        return {x, (Rnd()->Value() - 0.5f) * 2};
    }
    case AimingType::InSectorRelease:
    case AimingType::InSectorHold: return way.Normalized();
    default: return {1, 0};
    }
}

void BotEntity::UseRageWeapon() {
    const auto model = Player()->Profile()->RageModel();
    if (!model || !model->RageWeapon() || model->IsRageWeaponBlocked()) return;
    // A healing weapon depends on the bot's own health, not on enemies, and is aimed at his own
    // position.
    if (model->RageWeapon()->ProjectileType() ==
        WeaponSystem::RavuvevaWeaponModel::ProjectileTypes::SelfHeal) {
        if (IsHurt()) FireRage(*model->RageWeapon(), Position());
        return;
    }
    const auto nearest = Nearest<Enemy>();
    // One special enemy is enough if he is the nearest; otherwise the number of enemies in range
    // decides. Either way this only settles whether to fire: the target is chosen separately below
    // and can be a different enemy.
    const bool isSpecialNear = _parameters.ShootSkillsWithRage && nearest && IsSpecial(*nearest);
    if (!isSpecialNear && CountEnemies(_parameters.EnemiesRangeToUseRage) < _parameters.EnemiesCountToUseRage)
        return;
    const auto& weapon = *model->RageWeapon();
    const auto target = ChooseTarget(weapon, weapon.RangeOfAction(), false);
    if (!target) return;
    FireRage(weapon, target->Position());
    _log->Trace("Use RageMode - {0}", isSpecialNear ? "SKILLS ZOMBIES" : "ZOMBIES COUNT");
}

void BotEntity::FireRage(const Weapon& weapon, Vector2 target) {
    // Overwrites what Shoot may have set, so that the main weapon's stick is at rest while the
    // rage weapon is fired.
    _sticks->SetMainWeaponAxisState(InputAxisState::None);
    _sticks->SetRageWeaponRawAxis(AimAt(target, weapon.AimingType(), weapon.RangeOfAction()));
    _sticks->SetRageWeaponAxisState(InputAxisState::ManualShoot);
}

// The last step of every perk use, which may still refuse. A perk centred on its owner needs the
// target within its radius. A wall needs a squared distance of at least twice the squared radius:
// for a radius of 3 that is 18, or about 4.24 units.
void BotEntity::PerkUse(Vector2 targetPosition, const PerkSystem::BasePerk& perk) {
    const float distance = GetSqrDistance(targetPosition);
    if (distance > _parameters.PerkUsageSqrRange()) return;
    if (perk.AimingType() == AimingType::InOwnerActor && distance > perk.Radius() * perk.Radius()) return;
    // Nobody fences himself in.
    if (dynamic_cast<const PerkSystem::WallPerk*>(&perk) && distance < 2 * perk.Radius() * perk.Radius())
        return;
    const auto aim = AimAt(targetPosition, perk.AimingType(), perk.Distance());
    // This draw comes on top of the one that callers make before choosing a target. If it fails
    // the stick only aims, which still counts as a usage.
    const bool isReleased = Probable(_parameters.PerkProbability);
    _sticks->SetPerkRawAxis(aim);
    _sticks->SetPerkAxisState(isReleased ? InputAxisState::ManualShoot : InputAxisState::GoodAiming);
    ++_perkUsages;
}

template <class T> Link<T> BotEntity::FarthestForMagnet() const {
    Link<T> farthest;
    // Negative, so that something at distance 0 can be chosen too.
    float greatest = -1;
    ForEachActive<T>([&](T& each, Vector2 position) {
        const float distance = GetSqrDistance(position);
        if (distance > _parameters.PerkUsageSqrRange() || !(distance > greatest)) return;
        farthest = each;
        greatest = distance;
    });
    return farthest;
}

// The perk decides whom it is used on. Magnet and barista perks have their own targets and end
// here; the others look for an opponent first and, if there is none, a few of them turn to
// enemies.
void BotEntity::PerkUseGeneral() {
    if (!Timers()->Cooldown(BotTimer::Perk, _parameters.PerkCooldownMs)) return;
    if (!Probable(_parameters.PerkProbability)) return;
    const auto perk = Player()->Item(0);
    if (!perk) return;
    if (As<PerkSystem::MagnetPerk>(perk)) {
        // A grave goes before any pickup, even one that is further away.
        if (const auto grave = FarthestForMagnet<Grave>()) return PerkUse(grave->Position(), *perk);
        if (const auto pickup = FarthestForMagnet<Pickup>()) PerkUse(pickup->Position(), *perk);
        return;
    }
    if (As<PerkSystem::BaristaPerk>(perk)) { // rids him of those who are after him
        const auto enemy = Nearest<Enemy>();
        if (enemy && CountEnemies(_parameters.EnemyRunRange) > 1) PerkUse(enemy->Position(), *perk);
        return;
    }
    // With an enemy within the radius, bait goes on to the search for an opponent like other
    // perks.
    if (As<PerkSystem::BaitPerk>(perk) && CountEnemies(perk->ReagrRadius()) == 0) return;
    // Stealing from a player who carries nothing is pointless, so these perks pass over him.
    const bool isThief = As<PerkSystem::StealZonePerk>(perk) || As<PerkSystem::PonyPerk>(perk);
    const auto opponent = Nearest<Actors::Player>([&](const Actors::Player& player) {
        return !FightMatrix()->IsTeammates(player.PlayerNetId(), Player()->PlayerNetId()) &&
               (!isThief || player.Vudovaz() > 0);
    });
    // Ends the search even if PerkUse then refuses because of the distance; enemies are considered
    // only when no opponent was found.
    if (opponent) return PerkUse(opponent->ServerPosition(), *perk);
    // Where all play together, some are good against zombies.
    const bool isForEnemies = As<PerkSystem::FreezePerk>(perk) || As<PerkSystem::DelvoPerk>(perk) ||
                              As<PerkSystem::DelvoAltPerk>(perk);
    const auto enemy = Nearest<Enemy>();
    if (isForEnemies && enemy && CountEnemies(_parameters.EnemyRunRange) > 1)
        PerkUse(enemy->Position(), *perk);
}

void BotEntity::PerkUseAgainstLeader() {
    // Null in modes without a leader, where this does nothing.
    const auto* logic = As<GameModes::IGameModeLogicWithLeader>(GameModeLogic());
    if (!logic) return;
    if (!Timers()->Cooldown(BotTimer::ChaserPerk, _parameters.BattleForVudovazChaserPerkCooldownMs)) return;
    if (!Probable(_parameters.BattleForVudovazChaserPerkProbability)) return;
    const int count = Player()->Profile()->Perks()->Count();
    // Has to come before the draw, which needs at least one perk to pick from.
    if (count == 0) return;
    const auto perk = Player()->Item(Rnd()->GetNext(count));
    // A magnet goes for graves here and isn't used on the leader, even when there is no grave in
    // range.
    if (As<PerkSystem::MagnetPerk>(perk)) {
        if (const auto grave = FarthestForMagnet<Grave>()) PerkUse(grave->Position(), *perk);
    } else if (const auto leader = logic->Leader()) {
        PerkUse(leader->ServerPosition(), *perk);
        // Counts the cooldown from this attempt, whether or not PerkUse accepted it.
        Timers()->Start(BotTimer::ChaserPerk);
    }
}

} // namespace Game::Server::Fight::Bot
