/*
 * Sets up a participant's two weapons and ties them to him. Init must come before ConnectPlayer,
 * which uses the weapons stored there.
 */
#include "Game/Server/Fight/RageSystem/RageModel.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Server::Fight::RageSystem {

MEMBERS(RageModel);

void RageModel::Init(WeaponSystem::BaseServerWeapon& simpleWeapon,
                     WeaponSystem::BaseServerWeapon& rageWeapon) {
    _mainWeapon = simpleWeapon;
    _rageWeapon = rageWeapon;
    SetMainWeapon(simpleWeapon);
    SetRageWeapon(rageWeapon);
    // The rage weapon sets its own price: it stays blocked until the energy reaches this number.
    SetMaxEnergyCount(rageWeapon.RageEnergyForActivation());
}

void RageModel::ConnectPlayer(Actors::PlayerCommon& player) {
    _mainWeapon->ConnectPlayer(player);
    _rageWeapon->ConnectPlayer(player);
    // The callback empties the energy, which blocks the rage weapon again if its price is above 0,
    // and counts one usage for the player.
    _adapter.emplace(player, *_mainWeapon, *_rageWeapon, [this, &player] {
        SetCurrentEnergyCount(0);
        ++GameActivityCounter()->Of(player.PlayerNetId()).RageUsages;
    });
    // The adapter lives inside this model, and the player gets its address.
    player.ServerWeaponAdapter = &*_adapter;
}

} // namespace Game::Server::Fight::RageSystem
