#pragma once

#include "Game/Client/Fight/PlayerScores.h"
#include "Game/Client/Fight/PlayerTeam.h"
#include "Game/Client/Fight/RageSystem/RageModel.h"
#include "Game/Common/Fight/BattleProfileCommon.h"

namespace Game::Client::Fight {

class BattleProfile final : public BattleProfileCommon {
    CLASS(BattleProfile, BattleProfileCommon, Code<Protocol::EntityTypeCode::BattleProfile, Side::Client>)
    PROPERTY(Team, Link<PlayerTeam>) = {};
    PROPERTY(Results, Link<PlayerScores>) = {};
    PROPERTY(RageModel, Link<RageSystem::RageModel>) = {};
};

} // namespace Game::Client::Fight
