/*
 * Messages about one match: its start, a change of its state and its results. The start and the
 * results come from the server as plain messages without a RequestId, so the client must be ready
 * for them at any time. The change of state is an RPC pair, and its reply is matched by the id.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/MatchResult/PlayerMatchResultDto.h"
#include "Game/Common/Entities/Treasury/TreasuryEntry.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Models::Stuff::RewardList;
using Entities::MatchResult::PlayerMatchResultDto;
using Entities::MatchResult::PlayerMatchRewardDto;
using Entities::Treasury::TreasuryEntry;

struct StartMatchS2C : PlayerMessage {
    VARIANT(StartMatchS2C, PlayerMessage, Type::StartMatchS2C);
    static constexpr bool HoldsSecrets = true;

    Core::Text Token;       // absent when the match runs over this connection
    // An address a.b.c.d is a + 256b + 65536c + 16777216d. That can exceed a signed 32-bit number,
    // but here it stays positive.
    int64_t UdpAddress = 0; // IPv4, the address's first number in the lowest byte
    int UdpPort = 0;
};

struct SetMatchStateC2S : RpcRequestPlayerMessage<struct SetMatchStateS2C> {
    VARIANT(SetMatchStateC2S, RpcPlayerMessage, Type::SetMatchStateC2S);

    bool IsPause = false;
};

struct SetMatchStateS2C : RpcPlayerMessage {
    VARIANT(SetMatchStateS2C, RpcPlayerMessage, Type::SetMatchStateS2C);

    // Error until the sender sets it, so an unfilled reply doesn't pass for a success.
    StatusCode Status = StatusCode::Error;
};

struct MatchResultsS2C : PlayerMessage {
    VARIANT(MatchResultsS2C, PlayerMessage, Type::MatchResultsS2C);

    Core::List<Core::Box<PlayerMatchResultDto>> Results;
    Core::Box<PlayerMatchRewardDto> Reward;
    Core::Box<TreasuryEntry> UpdatedTreasury;
    RewardList QuestRewards;
};

} // namespace Game::Common::Protocol
