#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Engine::Fight::MatchView {

using Common::Fight::WeaponSystem::BaseWeaponSyncModel;
using Common::Fight::WeaponSystem::WeaponServerStates;

/// What is seen at the muzzle of one weapon: a flash for each shot, and what goes on while it fires.
class WeaponView {
public:
    /// `muzzle` rides on the player's gun; it is turned with him.
    WeaponView(Effects::RavuvevaEffectViewProvider& effects, BaseWeaponSyncModel& weapon,
               const Kit::Handle<Kit::SceneObject>& muzzle);
    WeaponView(const WeaponView&) = delete;
    WeaponView& operator=(const WeaponView&) = delete;
    ~WeaponView() { Stop(); }

    void OnState(WeaponServerStates state);
    /// Once in a frame, with the player's attack axis and where he was last seen.
    void Update(Kit::Vector2 axis, Kit::Vector2 playerPosition);
    /// An offset above the gun stays above it when the player faces left.
    void SetAlignedToRight(bool isRight);
    void Stop();
    /// A weapon that hits all around shows it at its player, once for each of its hits.
    void ShowHit(Kit::Vector2 player, Kit::Vector2 direction);

    const Kit::Handle<Kit::SceneObject>& Muzzle() const { return _muzzle; }

private:
    using Def = Common::Definitions::Models::Inventory::WeaponDef;
    using Animations = Common::Definitions::Models::Inventory::WeaponSkinAnimations;

    void Flash();

    Effects::RavuvevaEffectViewProvider& _effects;
    BaseWeaponSyncModel& _weapon;
    const Def& _definition;
    const Animations& _animations;
    Kit::Handle<Kit::SceneObject> _muzzle;
    Kit::Handle<Effects::ParticlesPoolableEffectView> _continuous;
    bool _isRotationBlocked = false;
    Kit::Vector2 _lastDirection = {1, 0};
};

} // namespace Game::Client::Engine::Fight::MatchView
