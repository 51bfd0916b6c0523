/*
 * Carries the vote to play on together: a client agrees with one request, and the reply says only
 * whether that worked. How the vote stands comes by StateS2C, and GoToMatchmakingS2C hands over
 * the descriptor for the next room.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Entities/PlayAgain/PlayAgainMemberDto.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol::Service {

using Entities::PlayAgain::PlayAgainMemberDto;
using Entities::PlayAgain::PlayAgainMode;

/// Players of a match who want to play on together.
struct ApiMsgPlayAgain {
    // Replies follow their requests and pushes start at 100, so GoToMatchmakingS2C is 101.
    MEMBER_ENUM(Type, uint8_t, Undefined, AgreeC2S, AgreeS2C, StateS2C = 100, GoToMatchmakingS2C);
    FAMILY(ApiMsgPlayAgain, Type, 35);

    struct AgreeC2S;
    struct AgreeS2C;
    struct StateS2C;
    struct GoToMatchmakingS2C;
};

struct ApiMsgPlayAgain::AgreeC2S : ApiMsgPlayAgain {
    VARIANT(AgreeC2S, ApiMsgPlayAgain, Type::AgreeC2S);
    using Response = AgreeS2C;
};

struct ApiMsgPlayAgain::AgreeS2C : ApiMsgPlayAgain {
    VARIANT(AgreeS2C, ApiMsgPlayAgain, Type::AgreeS2C);

    // Starts as Error, so a reply that nobody filled in reads as a failure.
    StatusCode Result = StatusCode::Error;
};

struct ApiMsgPlayAgain::StateS2C : ApiMsgPlayAgain {
    VARIANT(StateS2C, ApiMsgPlayAgain, Type::StateS2C);

    PlayAgainMode Mode = PlayAgainMode::Disabled;
    Core::TimeSpan UntilTimerFinish; // time left to agree
    Core::List<Core::Box<PlayAgainMemberDto>> Members;
};

struct ApiMsgPlayAgain::GoToMatchmakingS2C : ApiMsgPlayAgain {
    VARIANT(GoToMatchmakingS2C, ApiMsgPlayAgain, Type::GoToMatchmakingS2C);

    Core::Text Descriptor; // goes back in JoinRoomC2S
};

} // namespace Game::Common::Protocol::Service
