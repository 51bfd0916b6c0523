/*
 * Extends the common profile with links to team and results, and with the weapons and perk that
 * the server creates for the participant.
 */
#pragma once

#include "Game/Common/Fight/BattleProfileCommon.h"
#include "Game/Server/Fight/PlayerScores.h"
#include "Game/Server/Fight/PlayerTeam.h"
#include "Game/Server/Fight/RageSystem/RageModel.h"

namespace Game::Server::Fight {

/// A participant with his team, his results and his arms.
class BattleProfile final : public BattleProfileCommon {
    CLASS(BattleProfile, BattleProfileCommon, Code<Protocol::EntityTypeCode::BattleProfile, Side::Server>)
    PROPERTY(Team, Link<PlayerTeam>) = {};
    PROPERTY(Results, Link<PlayerScores>) = {};
    // Marked as owning, unlike the links to team and results.
    PROPERTY(RageModel, Link<RageSystem::RageModel, Owns>) = {};

public:
    void CooldownPerks();

protected:
    void CreateInventory() override;

private:
    WeaponSystem::BaseServerWeapon&
    CreateWeapon(const Definitions::Models::Inventory::WeaponDef& weaponDef,
                 const Definitions::Models::Inventory::WeaponSkinDef& skinDef);
    // Adds at most one perk, and none if the ability has no entity.
    void CreatePerk();
};

} // namespace Game::Server::Fight
