#pragma once

#include "Game/Common/Fight/SignalParameters/SignalParameters.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::MatchLogic {

using SignalParameters::RewardType;

/// What a participant gets for an achievement.
struct RewardDescription {
    MatchLogic::RewardType RewardType = MatchLogic::RewardType::None;
    int RewardValue = 0;
};

} // namespace Game::Server::Fight::MatchLogic
