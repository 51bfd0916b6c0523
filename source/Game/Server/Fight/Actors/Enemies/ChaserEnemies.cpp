/*
 * Runs an enemy at a player or a point and blasts whatever is in range when it dies. RunForTarget
 * sets the goal, ScatteredUpdate asks for a path to it, and Step begins the dying on arrival or
 * when the target is dead. Target is the player it was launched at, and Step turns the aggression
 * back to him whenever it has strayed.
 */
#include "Game/Server/Fight/Actors/Enemies/ChaserEnemies.h"

namespace Game::Server::Fight::Actors::Enemies {

using Definitions::Models::Attributes::AttributeType;
using Impacts::IUniversalImpactApi;
using Impacts::KillAssistTag;

MEMBERS(ChaserEnemyBase);
MEMBERS(BeetleEnemy);
MEMBERS(DelvoToyEnemy);
MEMBERS(CreeperEnemy);

void ChaserEnemyBase::RunForTarget(uint8_t ownerNetId, Definitions::Enums::ActorType ownerType,
                                   Link<Player> targetPlayer, Base::Vector2 targetPosition) {
    OwnerId = ownerNetId;
    OwnerType = ownerType;
    // Comes before _isLaunched is set, so OnDie leaves out the blast.
    if (targetPlayer && targetPlayer->IsDead()) return Die();
    _isLaunched = true;
    _targetPosition = targetPosition;
    if (!targetPlayer) return;
    SetTarget(targetPlayer);
    Enemy::SetAggressiveTarget(*targetPlayer);
    _targetPosition = targetPlayer->Position();
}

bool ChaserEnemyBase::HasArrived() const {
    // The square of 0.3, to match the squared distance.
    constexpr float minDistanceSqr = 0.09f;
    return (_targetPosition - Position()).SqrMagnitude() <= minDistanceSqr;
}

void ChaserEnemyBase::ScatteredUpdate() {
    if (_isLaunched && !AggrTarget() && PathAgent().IsNoNavPath() && !HasArrived())
        PathAgent().SetDestination(_targetPosition);
    Enemy::ScatteredUpdate();
    if (!_isLaunched) return;
    // Remembered, so that the enemy still has a place to run to once the target is gone.
    if (Target()) _targetPosition = Target()->Position();
    if (!CannotAct()) _isMovementStarted = true;
}

void ChaserEnemyBase::Step() {
    Enemy::Step();
    if (State() != EnemyState::Walk) return;
    if (Target() && Target()->IsDead()) return StartDieEnemy();
    if (AggrTarget().ToEntity() != Target().ToEntity()) {
        if (Target())
            Enemy::SetAggressiveTarget(*Target());
        else
            Follow(nullptr);
    }
    // _isMovementStarted keeps an enemy launched close to its goal from dying before an update in
    // which it could act.
    if (_isMovementStarted && PathAgent().IsNoNavPath() && HasArrived()) StartDieEnemy();
}

float ChaserEnemyBase::CalculateCurrentSpeed() const {
    return IsBlocked(Capabilities::Movement) ? 0 : CurrentValue(AttributeType::EnemySpeed);
}

void ChaserEnemyBase::OnDie() {
    if (_isLaunched) OnDieEffect();
    Enemy::OnDie();
}

void ChaserEnemyBase::OnDieEffect() {
    const int damage = AttributeSet().GetCurrentIntValue(AttributeType::EnemyDamage);
    Blast({SourceType(), GetKillAssistNetId(0), damage, 0, this}, [this](const IUniversalImpactApi& target) {
        const auto* enemy = dynamic_cast<const Enemy*>(&target);
        // Enemies already killed by the owner are passed over; the range is measured to the
        // target's edge.
        return target.CanReceiveDamage() && !(enemy && enemy->KilledByNetId() == OwnerId) &&
               Base::Vector2::Distance(target.Position(), Position()) - target.Radius() <
                   SettingsData().GetRange();
    });
}

void ChaserEnemyBase::OnReturningToPool() {
    Enemy::OnReturningToPool();
    SetTarget(nullptr);
    // Otherwise a reused enemy would blast on its death even before a new launch.
    _isLaunched = _isMovementStarted = false;
}

uint8_t ChaserEnemyBase::GetKillAssistNetId(uint8_t victimNetId) const {
    const auto credited = CreditTo(KilledByNetId(), victimNetId);
    // The credit that CreditTo finds comes first; the owner is the fallback.
    return credited != Nobody ? credited : OwnerId;
}

std::span<const KillAssistTag> ChaserEnemyBase::KillAssistTags() const {
    static constexpr KillAssistTag tags[] = {KillAssistTag::Enemy};
    return tags;
}

void CreeperEnemy::OnDieEffect() {
    ChaserEnemyBase::OnDieEffect();
    LeaveDeathTrap();
}

} // namespace Game::Server::Fight::Actors::Enemies
