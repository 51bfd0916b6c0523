/*
 * Keeps a rage meter, its limit and links to two weapons, and tells from the numbers alone whether
 * the rage weapon is blocked. At 40 of 100 it is blocked, at 100 it is free, and at the default 0
 * of 0 it is free too.
 */
#pragma once

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Fight::RageSystem {

using namespace Common::Fight;

class RageModel final : public Entity, public WeaponSystem::IRageModel {
    CLASS(RageModel, Entity, WeaponSystem::IRageModel,
          Code<Protocol::EntityTypeCode::RageModelEntity, Side::Client>)
    PROPERTY(CurrentEnergyCount, int) = 0;
    PROPERTY(MaxEnergyCount, int) = 0;
    PROPERTY(MainWeapon, Link<WeaponSystem::RavuvevaWeaponModel>) = {};
    PROPERTY(RageWeapon, Link<WeaponSystem::RavuvevaWeaponModel>) = {};

public:
    /// Only a full meter gives a rage attack.
    bool IsRageWeaponBlocked() const override { return CurrentEnergyCount() < MaxEnergyCount(); }
};

} // namespace Game::Client::Fight::RageSystem
