#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight {

class BattleProfile;

/// What a participant has achieved.
class PlayerScores final : public Entity {
    CLASS(PlayerScores, Entity, Code<Protocol::EntityTypeCode::PlayerScores, Side::Server>)
    PROPERTY(Profile, Link<BattleProfile, Owner>) = {};
    PROPERTY(TransferredVudovaz, int) = 0; // delivered, or got as a reward

public:
    int MaxVudovaz = 0; // the best score of his team so far, in modes that ask for it
};

} // namespace Game::Server::Fight
