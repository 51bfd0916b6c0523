/*
 * Decides whom an enemy hunts, how it moves and when it strikes, with ScatteredUpdate as the
 * driver. An update looks along the last step, replaces a missing or dead target, moves the path
 * agent on, drops a target that has been out of bounds too long and finally tries to attack. The
 * steps share the current target, the enemy's timers and IsAggressive, which selects how long a
 * lost target is remembered. With no target the enemy wanders at half speed.
 */
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Server/Fight/Actors/Obstacle.h"

/// How an enemy decides whom to hunt, where to go and when to attack.
namespace Game::Server::Fight::Actors::Enemies {

using Definitions::Models::CommonSettings;

namespace {

constexpr float MinStep = 0.001f;
constexpr int NextPointDelayMs = 3000;

const CommonSettings::AggrSettings& AggrSettings() {
    return *Definitions::BaseDataFacade::Instance().CommonSettings()->Aggr;
}
const CommonSettings::EnemyBehaviourSettings& BehaviourSettings() {
    return *Definitions::BaseDataFacade::Instance().CommonSettings()->EnemyBehaviour;
}

} // namespace

void Enemy::ScatteredUpdate() {
    if (!IsAlive() || State() == EnemyState::Appearing) return;
    SetHasTarget(static_cast<bool>(AggrTarget())); // it may have left the match
    // Comes before the CannotAct check, so that an enemy which can't act still reacts to players
    // coming and going.
    UpdateEnabled();
    if (CannotAct()) return;
    // An enemy that can't turn doesn't look for a new target either.
    if (!IsBlocked(Capabilities::Rotation)) {
        LookAhead();
        if (!AggrTarget() || AggrTarget()->IsDead()) {
            Follow(PickTarget());
            if (!AggrTarget()) DirectToRandomPoint();
        }
    }
    // Set after the target is chosen, because the speed depends on having one.
    _pathAgent->Speed = CalculateCurrentSpeed();
    _walkVelocity = _pathAgent->Update(Position());
    HandleLoseTarget();
    // HandleLoseTarget may just have cleared the target, so it is checked again before use.
    if (!AggrTarget()) return;
    // The velocity for this round is already worked out, so the new destination counts from the
    // next one.
    _pathAgent->SetDestination(AggrTarget()->Position());
    AttackIfInReach();
}

bool Enemy::IsPlayerNear() const {
    return DefaultEnabled() || std::ranges::any_of(GetAll<Player>(*this), [this](Link<Player> player) {
               return !player->IsDead() && player->ActiveBorder().Contains(Position());
           });
}

void Enemy::UpdateEnabled() {
    if (IsPlayerNear()) {
        SetEnabled(true);
        Timers()->Reset(EnemyTimer::Disable);
    } else if (!Timers()->IsInProgress(EnemyTimer::Disable)) {
        Timers()->Start(EnemyTimer::Disable);
    }
}

void Enemy::LookAhead() {
    // _lastPosition moves on only when a step counts, so slow movement adds up: at 0.0004 per
    // update the third one passes MinStep. The limit also keeps a zero vector from being
    // normalized.
    const auto way = Position() - _lastPosition;
    if (Weapon()->IsAttackInProgress() || way.Magnitude() <= MinStep || State() == EnemyState::Throwing)
        return;
    Direction = way.Normalized();
    _lastPosition = Position();
}

Link<IAggrTarget> Enemy::PickTarget() {
    LoseTarget();
    if (IsPassive) return nullptr;
    const auto friendId = BoostedBy(0); // whose team it spares
    const auto isPrey = [&](const Player& player) {
        return !player.IsDead() && !FightMatrix()->IsTeammates(friendId, player.PlayerNetId());
    };
    auto& aggression = *EnemyAggressionController();
    // Players whose border holds this enemy come first. Only if none of them has room does the
    // search go on to those within the aggression radius.
    const auto passive = aggression.Choose(
        [&](const Player& player) {
            return isPrey(player) && player.AggrBorder().Contains(Position()) &&
                   aggression.HasRoomForPassive(player);
        },
        *Rnd());
    // Stays true even if the second search finds nobody.
    IsAggressive = !passive;
    if (passive) return passive;
    return aggression.Choose(
        [&](const Player& player) {
            return isPrey(player) && aggression.HasRoomForAggressive(player) &&
                   Base::Vector2::Distance(player.Position(), Position()) <
                       AggrSettings().PlayerAggressionRadius;
        },
        *Rnd());
}

void Enemy::Follow(Link<IAggrTarget> target) {
    // Target and flag change together here, and null clears both.
    SetAggrTarget(target);
    SetHasTarget(static_cast<bool>(target));
}

void Enemy::SetAggressiveTarget(IAggrTarget& target) {
    Timers()->Start(EnemyTimer::Reaggr);
    // A passive enemy also drops its target and starts the timer, but takes no new one. The room
    // limits of PickTarget aren't asked.
    LoseTarget();
    if (IsPassive) return;
    IsAggressive = true;
    Follow(target);
}

bool Enemy::IsAllowReagr() const {
    // Allowed if the timer isn't running, or once the delay since the last forced switch has
    // passed.
    return !Timers()->IsInProgress(EnemyTimer::Reaggr) ||
           Timers()->IsFinished(EnemyTimer::Reaggr, AggrSettings().EnemyReaggrDelayMs);
}

void Enemy::ForgetTarget() {
    if (!AggrTarget()) return;
    if (IsEnableChangeTarget()) Follow(nullptr);
    // It goes on wandering where it gave up, not around its old circle. This also happens to kinds
    // that may not change their target.
    WanderingCircle = {Position(), BehaviourSettings().RadiusNearSpawn};
}

void Enemy::HandleLoseTarget() {
    // Coming back inside the border starts the count afresh. With a limit of 5 seconds, 4 outside,
    // a moment inside and 4 more outside don't lose the target.
    if (!AggrTarget() || AggrTarget()->AggrBorder().Contains(Position()))
        return Timers()->Reset(EnemyTimer::LoseTarget);
    const int seconds =
        IsAggressive ? AggrSettings().LoseAggressiveTargetSeconds : AggrSettings().LosePassiveTargetSeconds;
    if (!Timers()->Delay(EnemyTimer::LoseTarget, seconds * 1000)) return;
    LoseTarget();
    Timers()->Reset(EnemyTimer::LoseTarget);
}

float Enemy::CalculateCurrentSpeed() const {
    if (Weapon()->IsAttackInProgress() || IsBlocked(Capabilities::Movement)) return 0;
    const float speed = CurrentValue(Definitions::Models::Attributes::AttributeType::EnemySpeed);
    // A speed of 3 becomes 1.5 while it wanders.
    return AggrTarget() ? speed : speed / 2;
}

void Enemy::DirectToRandomPoint() {
    if (Timers()->Cooldown(EnemyTimer::NextPoint, NextPointDelayMs))
        _pathAgent->SetDestination(GetNextPointToWanderTo());
}

Base::Vector2 Enemy::GetNextPointToWanderTo() {
    if (!BehaviourSettings().IsMigrationEnabled)
        WanderingCircle = {Position(), BehaviourSettings().RadiusNearSpawn};
    return WanderingCircle.GetRndPointInside(*Rnd());
}

float Enemy::DistanceToPlayer(Base::Vector2 position) const {
    // Measured to the edge of the player's body and never negative: 2 away with a radius of 0.5
    // gives 1.5, and an overlap gives 0.
    return std::max(Base::Vector2::Distance(Position(), position) - PlayerCommon::Radius, 0.0f);
}

bool Enemy::CanAttack() const {
    return !Weapon()->IsCooldownInProgress() && !IsBlocked(Capabilities::UseMainWeapon);
}

void Enemy::AttackIfInReach() {
    const auto target = AggrTarget()->Position();
    if (DistanceToPlayer(target) >= SettingsData().GetRange() || !CanAttack()) return;
    const auto between = PhysicWorldAdapter()->Raycast(Position(), target);
    // Only obstacles and walls give cover. Other actors on the line don't stop the attack.
    const bool isCovered = std::ranges::any_of(between, [](Core::Ptr<PhysicSystem::IBodyOwner> thing) {
        return Core::As<Obstacle>(thing) || Core::As<InteractiveObjects::Wall>(thing);
    });
    if (!isCovered) PerformAttack();
}

void Enemy::PerformAttack() {
    // The weapon strikes along Direction, so the enemy turns before the attack starts.
    if (AggrTarget()) Direction = (AggrTarget()->Position() - Position()).Normalized();
    if (Weapon()->TryStartAttack()) AttackPerformed().Call();
}

} // namespace Game::Server::Fight::Actors::Enemies
