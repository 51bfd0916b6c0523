/*
 * Carries out an enemy's strikes with timers: TryStartAttack begins the wind-up, Step moves the
 * attack on, and Attack finds the players in reach and takes their health. Position and direction
 * come from Holder when the strike lands, not when it begins, so Holder has to be set by then.
 */
#include "Game/Server/Fight/Actors/Enemies/EnemyWeapon.h"

#include "Game/Common/Base/Circle.h"
#include "Game/Common/Fight/Selection.h"
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

namespace Game::Server::Fight::Actors::Enemies {

MEMBERS(EnemyWeapon);

bool EnemyWeapon::IsCooldownInProgress() const {
    return Timers()->IsInProgress(EnemyWeaponTimer::AttackDelay) ||
           Timers()->IsInProgress(EnemyWeaponTimer::Cooldown);
}

bool EnemyWeapon::IsAttackInProgress() const {
    return Timers()->IsInProgress(EnemyWeaponTimer::AttackDelay) ||
           Timers()->IsInProgress(EnemyWeaponTimer::AttackAnimation);
}

bool EnemyWeapon::TryStartAttack() {
    // Both are asked, since the animation may be set to outlast the cooldown.
    if (IsCooldownInProgress() || IsAttackInProgress()) return false;
    Timers()->Start(EnemyWeaponTimer::AttackDelay);
    return true;
}

void EnemyWeapon::Step() {
    auto& timers = *Timers();
    // With a wind-up of 300, a damage delay of 200, an animation of 500 and a cooldown of 1000,
    // the hit lands at about 500 ms, the animation ends at 800 and the next attack can start at
    // 1300.
    if (timers.TakeFinished(EnemyWeaponTimer::AttackDelay, AttackDelayMs)) {
        timers.Start(EnemyWeaponTimer::Cooldown);
        timers.Start(EnemyWeaponTimer::AttackAnimation);
        timers.Start(EnemyWeaponTimer::InflictDamage);
    }
    // The enemy's credit for the hit lasts as long as the animation.
    if (timers.TakeFinished(EnemyWeaponTimer::InflictDamage, InflictDamageDelayMs)) Attack();
    // Taken after Attack(), so that the attack still counts as in progress if both end in the same
    // step.
    timers.TakeFinished(EnemyWeaponTimer::AttackAnimation, AnimationDurationMs);
    timers.TakeFinished(EnemyWeaponTimer::Cooldown, AttackCooldownMs);
}

void EnemyWeapon::Attack() {
    using enum Definitions::Enums::EnemyAttackType;
    const auto origin = Holder->Position();
    const auto direction = Holder->Direction;
    const float body = Holder->Radius();
    // It starts behind the body, so that whoever stands close by is hit.
    const Base::Circle reach{origin - direction.Normalized() * body, body + Range};
    const auto isHit = [&](const Player& player) -> bool {
        if (AttackType == AoE)
            return Range > Base::Vector2::Distance(origin, player.Position()) - PlayerCommon::Radius;
        return Base::Circle{player.Position(), PlayerCommon::Radius}.IntersectsSector(reach, direction,
                                                                                      SectorAngle);
    };
    const auto hit = [&](Player& player) { player.ImpactHealth(-Damage, Holder.Get()); };
    switch (AttackType) {
    case None: return;
    case Sector: {
        const auto nearest = WithMin(
            GetAll<Player>(*this),
            [&](Link<Player> player) { return (player->Position() - origin).SqrMagnitude(); },
            [&](Link<Player> player) { return isHit(*player); });
        if (nearest) hit(*nearest);
        return;
    }
    case AoE:
    case SectorAoE:
        // Both types share this loop, and isHit tells the full circle from the sector.
        return Node.RavuVeva->Domain.ForEachAlive<Player>([&](Player& player) {
            if (isHit(player)) hit(player);
        });
    }
}

} // namespace Game::Server::Fight::Actors::Enemies
