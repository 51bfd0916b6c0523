/*
 * Shows what a weapon does at its muzzle: a flash for each Shoot state, a continuous effect that
 * lasts until the weapon is idle or canceled, and hits at the player's place. The effects' ids are
 * worked out once in the constructor, and an empty id turns its effect off. OnState starts and
 * ends the continuous effect and decides whether its direction is held; Update then places and
 * turns it in each frame.
 */
#include "Game/Client/Engine/Fight/MatchView/PlayerWeapons.h"

#include "Game/Client/Engine/Fight/Extensions.h"

namespace Game::Client::Engine::Fight::MatchView {

using Kit::Quaternion;
using Kit::Vector2;

namespace {

// WeaponView keeps the result as a reference, so a skin without animations gets a static empty set
// and not a temporary one.
const Common::Definitions::Models::Inventory::WeaponSkinAnimations&
AnimationsOf(const BaseWeaponSyncModel& weapon) {
    static const Common::Definitions::Models::Inventory::WeaponSkinAnimations none;
    const auto& animations = weapon.WeaponSkinDef().Animations;
    return animations ? *animations : none;
}

/// Empty for none.
std::string IdOf(const Core::Text& effect, const Core::Text& postfix) {
    return effect.empty() ? "" : effect.String() + postfix.String();
}

} // namespace

// The ids are built from _definition and _animations, so those two must stay declared before them
// in the class.
WeaponView::WeaponView(Effects::RavuvevaEffectViewProvider& effects, BaseWeaponSyncModel& weapon,
                       const Kit::Handle<Kit::SceneObject>& gun)
    : _effects(effects)
    , _weapon(weapon)
    , _definition(weapon.WeaponDef())
    , _animations(AnimationsOf(weapon))
    , _muzzle(Kit::SceneObject::Create("Muzzle", gun))
    , _flashId(IdOf(_animations.ShootEffectName, _definition.ShootPostfixForClient))
    , _continuousId(
          IdOf(_animations.ContinuousShootingEffectName, _definition.ContinuousShootingPostfixForClient))
    , _hitId(weapon.WeaponSkinDef().Bullet
                 ? IdOf(weapon.WeaponSkinDef().Bullet->DeathAnimation, _definition.DeathPostfixForClient)
                 : "") {
    _muzzle->Transform().SetLocalPosition(ToEngine(_animations.ShootEffectOffset));
}

WeaponView::~WeaponView() {
    Stop();
    if (_muzzle) _muzzle->Destroy();
}

void WeaponView::OnState(WeaponServerStates state) {
    using enum WeaponServerStates;
    if (state == Shoot) Flash();
    // The flash comes first, as a weapon may have one without any continuous effect.
    if (_continuousId.empty()) return;
    if (state == Idle || state == Canceled) return Stop();
    // Later states of the same attack keep the effect that runs. If none could be had, the next
    // state tries again.
    if (!_continuous) StartSpray();
    // The bullets of a burst go one way, whatever the stick does.
    _isRotationBlocked = _weapon.BurstDelayMs() > 0 && (state == Shoot || state == BurstDelay);
    if (_isRotationBlocked) _lastDirection = ToEngine(_weapon.AttackVector());
}

void WeaponView::StartSpray() {
    _continuous = _effects.GetParticleEffect(_continuousId, {}, _muzzle->Transform().Position().Flat());
    _bubbles = _continuous ? _continuous->Object()->Get<Effects::BubbleGunEffect>() : nullptr;
    if (_bubbles) _bubbles->SetReach(_weapon.ShootDistance(), _weapon.ShootAngel());
}

void WeaponView::Flash() {
    if (_flashId.empty()) return;
    const auto& from = _muzzle->Transform();
    const auto flash =
        _animations.ShootEffectDetached
            ? _effects.CreateParticleExplosionEffect(_flashId, from.Position().Flat(),
                                                     _animations.ShootEffectScale)
            : _effects.CreateParticleExplosionEffect(_flashId, {}, _animations.ShootEffectScale, _muzzle);
    if (!flash) return;
    if (_animations.ShootEffectDontRotate)
        flash->SetRotation({});
    else if (_animations.ShootEffectDetached) // where the gun points, also that of a mirrored player
        flash->SetRotation(
            Quaternion::Turn(Kit::SignedAngle({1, 0}, (from.ToWorld({1, 0}) - from.ToWorld({})).Flat())));
}

void WeaponView::Update(Vector2 axis, Vector2 playerPosition) {
    if (!_continuous) return;
    const bool followsPlayer = _animations.FollowPlayerInsteadOfWeapon;
    // A stick at rest keeps the last direction. The limit is on the squared length, so the axis
    // must be longer than about 0.03.
    if (!_isRotationBlocked && Dot(axis, axis) > 0.001f) _lastDirection = axis;
    const auto direction =
        followsPlayer && _animations.ShootEffectDontRotate ? Vector2{1, 0} : _lastDirection;
    auto& place = *_continuous->Transform();
    const auto from = followsPlayer ? playerPosition : _muzzle->Transform().Position().Flat();
    _bubbles ? _bubbles->SetDirectedPosition(from, direction) : place.SetPosition(from);
    place.SetRotation(Quaternion::Turn(Kit::SignedAngle({1, 0}, direction)));
}

void WeaponView::ShowHit(Vector2 player, Vector2 direction) {
    // An id is only built where the skin has a Bullet, so this check also covers the access to
    // Bullet below.
    if (_hitId.empty()) return;
    const auto hit = _effects.CreateParticleExplosionEffect(
        _hitId, player, _weapon.WeaponSkinDef().Bullet->DeathAnimationScale);
    if (hit) hit->SetRotation(Quaternion::Turn(Kit::SignedAngle({1, 0}, direction)));
}

// May be called again with nothing running. _bubbles is left as it is: Update doesn't reach it
// without _continuous, and StartSpray sets it anew.
void WeaponView::Stop() {
    if (_continuous) _continuous->Stop();
    _continuous = {};
}

} // namespace Game::Client::Engine::Fight::MatchView
