#pragma once

#include "Game/Server/Fight/Actors/Player.h"

#include <functional>

namespace Game::Server::Fight {

struct ParticipantInfo {
    uint8_t NetId = 0;
    uint8_t TeamId = 0;
    bool IsEmbeddedBot = false;
    std::function<void(ProfileData&)> Describe; // who he is, and what he brings along
};

/// Makes team, input, profile, results and player, in the order in which they need each other. The match must
/// be there, and must not have started.
Actors::Player& Join(RavuVeva& fight, const ParticipantInfo& info);

} // namespace Game::Server::Fight
