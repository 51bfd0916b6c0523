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
    SetMaxEnergyCount(rageWeapon.RageEnergyForActivation());
}

} // namespace Game::Server::Fight::RageSystem
