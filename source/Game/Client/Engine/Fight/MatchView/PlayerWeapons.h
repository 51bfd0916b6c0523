#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/BubbleGunEffect.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Engine::Fight::MatchView {

using Common::Fight::WeaponSystem::BaseWeaponSyncModel;
using Common::Fight::WeaponSystem::WeaponServerStates;

/// What is seen at the muzzle of one weapon: a flash for each shot, and what goes on while it fires.
class WeaponView {
public:
    /// `gun` rides on the player's. It is mirrored with him, and the muzzle with it.
    WeaponView(Effects::RavuvevaEffectViewProvider& effects, BaseWeaponSyncModel& weapon,
               const Kit::Handle<Kit::SceneObject>& gun);
    WeaponView(const WeaponView&) = delete;
    WeaponView& operator=(const WeaponView&) = delete;
    ~WeaponView();

    void OnState(WeaponServerStates state);
    /// Once in a frame, with the player's attack axis and where he was last seen.
    void Update(Kit::Vector2 axis, Kit::Vector2 playerPosition);
    void Stop();
    /// A weapon that hits all around shows it at its player, once for each of its hits.
    void ShowHit(Kit::Vector2 player, Kit::Vector2 direction);

private:
    using Def = Common::Definitions::Models::Inventory::WeaponDef;
    using Animations = Common::Definitions::Models::Inventory::WeaponSkinAnimations;

    void Flash();
    void StartSpray();

    Effects::RavuvevaEffectViewProvider& _effects;
    BaseWeaponSyncModel& _weapon;
    const Def& _definition;
    const Animations& _animations;
    Kit::Handle<Kit::SceneObject> _muzzle;
    const std::string _flashId, _continuousId, _hitId; // of effects; empty for none
    Kit::Handle<Effects::ParticlesPoolableEffectView> _continuous;
    Kit::Handle<Effects::BubbleGunEffect> _bubbles; // on it; none for most weapons
    bool _isRotationBlocked = false;
    Kit::Vector2 _lastDirection = {1, 0};
};

} // namespace Game::Client::Engine::Fight::MatchView
