#pragma once

#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"
#include "Game/Server/Fight/SharedNames.h"
#include "Game/Server/Fight/WeaponSystem/ServerWeaponAdapter.h"

namespace Game::Server::Fight::RageSystem {

/// A participant's weapons, and the energy that he gathers for the second.
class RageModel final : public Entity, public WeaponSystem::IRageModel {
    CLASS(RageModel, Entity, WeaponSystem::IRageModel,
          Code<Protocol::EntityTypeCode::RageModelEntity, Side::Server>)
    PROPERTY(CurrentEnergyCount, int) = 0;
    PROPERTY(MaxEnergyCount, int) = 0;
    PROPERTY(MainWeapon, Link<WeaponSystem::RavuvevaWeaponModel, Owns>) = {};
    PROPERTY(RageWeapon, Link<WeaponSystem::RavuvevaWeaponModel, Owns>) = {};
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};

public:
    void Init(WeaponSystem::BaseServerWeapon& simpleWeapon, WeaponSystem::BaseServerWeapon& rageWeapon);
    /// From now on his input fires them.
    void ConnectPlayer(Actors::PlayerCommon& player);
    bool IsRageWeaponBlocked() const override { return CurrentEnergyCount() < MaxEnergyCount(); }

    /// Both, as those who fire them know them.
    WeaponSystem::BaseServerWeapon& ServerMainWeapon() const { return *_mainWeapon; }
    WeaponSystem::BaseServerWeapon& ServerRageWeapon() const { return *_rageWeapon; }

private:
    Link<WeaponSystem::BaseServerWeapon> _mainWeapon;
    Link<WeaponSystem::BaseServerWeapon> _rageWeapon;
    std::optional<WeaponSystem::ServerWeaponAdapter> _adapter;
};

} // namespace Game::Server::Fight::RageSystem
