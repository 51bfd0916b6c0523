/*
 * Fires bullets that fly straight, are thrown over a distance, or take effect after a delay. Each
 * weapon keeps one shot description and reuses it: what stays the same is filled in at the first
 * shot, and places and directions are set anew before Launch creates the bullet and registers it.
 * Start shift and scatter draw from one repeating row of numbers, so the order in which they are
 * asked for decides which number each gets.
 */
#include "Game/Server/Fight/WeaponSystem/BulletWeapons.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Server::Fight::WeaponSystem {

using Base::Mathf;
using Base::Vector2;

MEMBERS(BulletWeapon);
MEMBERS(BallisticWeapon);
MEMBERS(DelayedEffectWeapon);

void BulletWeapon::OnInitialize() {
    const float way = ShootDistance() - BulletSpawnOffset().x;
    const auto tickMs = static_cast<float>(TickDurationMs());
    // Rounds the flight to whole ticks. A way of 10 at velocity 30 with ticks of 50 ms takes 6.67,
    // so 7 ticks, and the velocity becomes 10 / 0.35, about 28.6. At least one tick is needed, or
    // a very short way would divide by zero.
    const int ticks = std::max(Mathf::RoundToInt(way / BulletVelocity() * 1000 / tickMs), 1);
    _tickFriendlyVelocity = way / (static_cast<float>(ticks) * tickMs / 1000);
}

/// The last number is never drawn.
float BulletWeapon::NextRnd() {
    static constexpr int numbers[] = {22, 16, 84, 47, 79, 2,  15, 40, 72, 97, 6,  80, 1,  68, 81,
                                      27, 11, 29, 13, 60, 71, 71, 57, 1,  60, 46, 77, 51, 62, 14};
    // The row starts over after 29 draws. Each weapon begins at its start, so the same calls give
    // the same numbers.
    if (_currentRndIdx + 1 >= std::size(numbers)) _currentRndIdx = 0;
    return static_cast<float>(numbers[_currentRndIdx++]) / 100;
}

float BulletWeapon::NextStartShift() {
    // A range of 2 shifts by less than 1 either way: a draw of 0.22 gives -0.56. Without a range
    // no number is used up.
    return StartPositionShiftRange() > 0 ? StartPositionShiftRange() * (NextRnd() - 0.5f) : 0;
}

float BulletWeapon::NextScatterAngle() {
    const int count = BurstCount(), perFrame = BulletsPerFrame();
    if (count < 1) return 0;
    // A single bullet at a time lands at random within half the angle to either side.
    if (count < 2 || perFrame < 2) return BurstAngle() * (NextRnd() - 0.5f);
    // Spreads the bullets of a frame evenly. With an angle of 30, four bullets and four per frame,
    // the shots get -15, -5, 5 and 15. ScatterRnd takes off a random part of the 15 instead of the
    // whole. The count is at least 2 here, so the divisor isn't zero.
    const float place = static_cast<float>(ShootNumber % perFrame) / static_cast<float>(count - 1);
    return BurstAngle() * place - (ScatterRnd() ? NextRnd() : 1) * BurstAngle() / 2;
}

Vector2 BulletWeapon::Scatter(Vector2 direction) {
    const float angle = NextScatterAngle();
    return Mathf::Approximately(angle, 0) ? direction : Vector2::Rotate(direction, angle);
}

void BulletWeapon::Describe(Bullets::BaseServerBulletDescriptor& shot) const {
    // Attacks doubles as the mark of a shot that has been described before; owner and weapon are
    // then already in place.
    if (shot.Attacks) return AttackDescriptorFactory::UpdateDescriptorsForWeapon(*this, shot.Attacks);
    shot.Attacks = AttackDescriptorFactory::GetDescriptorsForWeapon(*this);
    shot.OwnerNetPlayerId = Profile()->NetId();
    shot.SourceWeaponDefId = WeaponDefId();
    shot.SourceWeaponSkinDefId = WeaponSkinDefId();
}

template <class Bullet> void BulletWeapon::Launch(Bullets::BaseServerBulletDescriptor& shot) {
    // If no bullet could be created, there is nothing to register and the shot is lost silently.
    if (const auto bullet = Node.RavuVeva->GameNodeFactory.Create<Bullet>(&shot))
        ServerBulletSystem()->RegisterBullet<Bullet>(*bullet);
}

void BulletWeapon::PerformShoot() {
    // Has to come before Describe, which sets Attacks and so would make this part be skipped for
    // good.
    if (!_shot.Attacks) {
        _shot.PhysicWorldAdapter = PhysicWorldAdapter();
        _shot.BulletSize = BulletRadius();
        _shot.DefDamageValue = Damage();
        _shot.CumulativeDamageMultiplier = CumulativeDamageMultiplier();
    }
    Describe(_shot);

    const auto offset = BulletSpawnOffset();
    const float shift = NextStartShift();
    const auto direction = Scatter(AttackVector());
    const auto weapon = Vector2(Player()->CurrentStateToView()->Position()) + Vector2(0, offset.y);
    // The same way as in OnInitialize, so that the adjusted velocity covers it in whole ticks.
    _shot.MaxDistance = ShootDistance() - offset.x;
    _shot.LaunchOffset = direction * (offset.x - BulletRadius());
    // Covers the launch offset in one tick: 0.4 in 50 ms makes a velocity of 8.
    _shot.LaunchVelocity = _shot.LaunchOffset / (static_cast<float>(TickDurationMs()) / 1000);
    // The shift moves the start forward or back along the line of fire. The offset's y is added
    // upright, whatever the direction.
    _shot.StartPosition = weapon + direction * (shift + offset.x);
    _shot.Velocity = direction * _tickFriendlyVelocity;

    switch (ProjectileType()) {
    case ProjectileTypes::CumulativeBullet: return Launch<Bullets::ServerStraightCumulativeBullet>(_shot);
    case ProjectileTypes::PenetratingBullet: return Launch<Bullets::ServerStraightFlyThrowBullet>(_shot);
    default: return Launch<Bullets::ServerStraightforwardBullet>(_shot);
    }
}

void BallisticWeapon::PerformShoot() {
    // The flight lasts equally long for each shot, as it follows from the full distance and not
    // from the scatter.
    if (!_shot.Attacks) _shot.FlyDuration = ShootDistance() / BulletVelocity();
    Describe(_shot);

    // A long burst goes on to where its second bullet went.
    if (ShootNumber < 2) _vectorToAimingPoint = AttackVector() * ShootDistance();
    const auto way = Scatter(_vectorToAimingPoint);
    // The shift changes the height alone, and by less the flatter the throw; a level one isn't
    // shifted.
    _shot.StartPosition = Vector2(Player()->CurrentStateToView()->Position()) +
                          Vector2(0, way.Normalized().y * NextStartShift());
    // Measured from the shifted start, so the shift moves both ends and leaves the length as it
    // was.
    _shot.TargetPosition = _shot.StartPosition + way;
    Launch<Bullets::ServerBallisticBullet>(_shot);
}

void DelayedEffectWeapon::PerformShoot() {
    if (!_shot.Attacks) _shot.Delay = RangeOfAction() / BulletVelocity();
    Describe(_shot);
    // The aim isn't used; the place is fixed when the shot is fired, even if the player walks on.
    _shot.TargetPosition = Player()->Position();
    Launch<Bullets::ServerDelayedEffectBullet>(_shot);
}

} // namespace Game::Server::Fight::WeaponSystem
