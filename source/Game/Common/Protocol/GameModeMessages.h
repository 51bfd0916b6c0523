/*
 * Declares three pairs of request and reply: changing the game mode, refreshing the slots and
 * claiming the reward of a slot. A refresh brings the list of slots, and a claim then names one of
 * them by its index. The claim's reply carries the new time for that slot.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Enums::GameModeCode;
using Definitions::Models::Stuff::RewardList;
using Definitions::Models::Stuff::StuffRewardDescription;
using Entities::Modes::GameModeSlotDto;

struct ChangeGameModeC2S : RpcRequestPlayerMessage<struct ChangeGameModeS2C> {
    VARIANT(ChangeGameModeC2S, RpcPlayerMessage, Type::ChangeGameModeC2S);

    GameModeCode GameMode = GameModeCode::Undefined;
};

struct ChangeGameModeS2C : RpcPlayerMessage {
    VARIANT(ChangeGameModeS2C, RpcPlayerMessage, Type::ChangeGameModeS2C);

    // Starts as Error, so success has to be set explicitly; ClaimGmSlotRewardS2C does likewise.
    StatusCode Status = StatusCode::Error;
};

struct RefreshGmSlotsC2S : RpcRequestPlayerMessage<struct RefreshGmSlotsS2C> {
    VARIANT(RefreshGmSlotsC2S, RpcPlayerMessage, Type::RefreshGmSlotsC2S);

    // On by default, so a caller who doesn't want the profile has to clear it.
    bool SendProfile = true;
};

struct RefreshGmSlotsS2C : RpcPlayerMessage {
    VARIANT(RefreshGmSlotsS2C, RpcPlayerMessage, Type::RefreshGmSlotsS2C);

    // This reply has no status, unlike the other two here.
    Core::List<Core::Box<GameModeSlotDto>> GameModeSlots;
    Core::Box<StuffRewardDescription> ClickReward; // what a slot's reward gives
};

struct ClaimGmSlotRewardC2S : RpcRequestPlayerMessage<struct ClaimGmSlotRewardS2C> {
    VARIANT(ClaimGmSlotRewardC2S, RpcPlayerMessage, Type::ClaimGmSlotRewardC2S);

    int SlotIndex = 0;
};

struct ClaimGmSlotRewardS2C : RpcPlayerMessage {
    VARIANT(ClaimGmSlotRewardS2C, RpcPlayerMessage, Type::ClaimGmSlotRewardS2C);

    StatusCode Status = StatusCode::Error;
    RewardList Rewards;
    Core::DateTime UpdatedExpire; // from then on the slot holds the next reward
};

} // namespace Game::Common::Protocol
