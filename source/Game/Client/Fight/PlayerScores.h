#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Client::Fight {

using namespace Common::Fight;

class BattleProfile;

class PlayerScores final : public Entity {
    CLASS(PlayerScores, Entity, Code<Protocol::EntityTypeCode::PlayerScores, Side::Client>)
    PROPERTY(Profile, Link<BattleProfile>) = {};
    PROPERTY(TransferredVudovaz, int) = 0;
    PROPERTY(MaxVudovaz, int) = 0; // the best score of his team, which the logics of some modes keep
};

} // namespace Game::Client::Fight
