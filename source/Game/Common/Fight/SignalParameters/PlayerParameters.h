#pragma once

#include "Game/Common/Fight/ActiveNode/Link.h"
#include "Game/Common/Fight/SignalParameters/SignalParameters.h"

namespace Game::Common::Fight {
class BattleProfileCommon;
}
namespace Game::Common::Fight::Actors {
class PlayerCommon;
}

/// What signals tell of players. The players travel by their ids.
namespace Game::Common::Fight::SignalParameters {

/// He has delivered what he carried.
struct VudovazCollectedParameters {
    RECORD(VudovazCollectedParameters);

    Link<Actors::PlayerCommon> Player;
    int CollectorId = 0;
    int Vudovaz = 0;
};

struct PlayerDeadParameters {
    RECORD(PlayerDeadParameters);

    Link<BattleProfileCommon> Victim;
    Link<BattleProfileCommon> Killer;
    Link<Entity> Reason;
    SignalParameters::RewardType RewardType = SignalParameters::RewardType::None;
    int RewardValue = 0;
};

} // namespace Game::Common::Fight::SignalParameters
