#pragma once

#include "Core/Rx/Observable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Entities/MatchResult/PlayerMatchResultDto.h"
#include "Game/Common/Protocol/MatchMessages.h"
#include "Game/Common/Protocol/Service/ApiMsgPlayAgain.h"

namespace Game::Client::Fight::Contexts {

using Common::Definitions::Enums::GameModeIdent;
using Common::Entities::MatchResult::PlayerMatchRewardDto;
using Common::Protocol::TreasuryEntry;

/// One participant's row of the results.
struct PlayerMatchResult {
    int64_t UserId = 0;
    uint8_t TeamId = 0;
    std::string Name;
    Client::PlayerDescriptor PlayerDescriptor;
    int PedestalId = 0;
    int Level = 0;
    bool IsCurrent = false; // the user's own
    Core::Box<Common::Entities::MatchResult::UserBadgesEntry> UserBadges;
    int NameStyleId = 0;
    int Place = 0;
    int Score = 0;
    int TransferredVudovaz = 0;
    int ZombiesKilled = 0;
    int KillAssists = 0;
    int Rank = 0;
    int Reputation = 0;
    int ReputationDiff = 0;
    bool IsTired = false;
    int BattleCount = 0;
};

/// For the room: hands over how its match has ended.
class IMatchContextInternal {
public:
    virtual ~IMatchContextInternal() = default;
    virtual void EndMatch(std::vector<PlayerMatchResult> results, Core::Box<PlayerMatchRewardDto> reward,
                          Core::Box<TreasuryEntry> updatedTreasury, GameModeIdent gameModeIdent,
                          int64_t squadId) = 0;
};

} // namespace Game::Client::Fight::Contexts
