#pragma once

#include "Game/Common/Fight/Protocol/NodeId.h"
#include "Game/Common/Fight/SignalParameters/SignalParameters.h"

namespace Game::Common::Fight::Protocol {

// Arguments that refer to entities travel in a form of their own: the same fields, with node ids.

struct VudovazCollectedParametersDto {
    RECORD(VudovazCollectedParametersDto);
    static constexpr std::string_view FullName = "Game.Common.Fight.Generated.VudovazCollectedParametersDto";

    NodeId PlayerId;
    int CollectorId = 0;
    int Vudovaz = 0;
};

struct PlayerDeadParametersDto {
    RECORD(PlayerDeadParametersDto);
    static constexpr std::string_view FullName = "Game.Common.Fight.Generated.PlayerDeadParametersDto";

    NodeId VictimId;
    NodeId KillerId;
    NodeId ReasonId;
    SignalParameters::RewardType RewardType = SignalParameters::RewardType::None;
    int RewardValue = 0;
};

} // namespace Game::Common::Fight::Protocol
