/*
 * Messages that take a player into a room and out again, with the queue, stickers and boosters
 * around it. JoinRoomC2S asks for a room, JoinRoomS2C describes it, and EnterRoomC2S and
 * EnterRoomS2C are the two sides of entering. QuitRoomS2C ends the stay with a reason. These steps
 * have no RequestId, so they are told apart by type and order; only the booster operation is an
 * RPC pair.
 */
#pragma once

#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Definitions/Enums/MatchmakingStickerCode.h"
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"
#include "Game/Common/Entities/Room/RoomExtendDescriptor.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Enums::BattleBoosterType;
using Definitions::Enums::MatchmakingStickerCode;
using Entities::Profile::UserProfileBattleEntry;
using Entities::Room::RoomExtendDescriptor;
using Entities::Room::RoomTypeCode;

// Runs from 1 for PvPLogicError to 6 for UserNotAllowed, which leaves 0 without a name.
ENUM(QuitRoomReason, int, PvPLogicError = 1, EnteringTimeoutExceeded, CriticalPing, RoomInitializationFailed,
     ServerUnavailable, UserNotAllowed);
ENUM(BattleBoosterOperationCode, int, Activate, Deactivate);

struct JoinRoomC2S : PlayerMessage {
    VARIANT(JoinRoomC2S, PlayerMessage, Type::JoinRoomC2S);

    RoomTypeCode RequestedRoomType = RoomTypeCode::Null; // Null for where the server wants the player
    Core::Text Descriptor;                               // of a certain room, as the server gave it
};

struct JoinRoomS2C : PlayerMessage {
    VARIANT(JoinRoomS2C, PlayerMessage, Type::JoinRoomS2C);

    Core::Poly<RoomExtendDescriptor> Descriptor;
};

/// The joined room is ready on this side.
struct EnterRoomC2S : PlayerMessage {
    VARIANT(EnterRoomC2S, PlayerMessage, Type::EnterRoomC2S);
};

struct EnterRoomS2C : PlayerMessage {
    VARIANT(EnterRoomS2C, PlayerMessage, Type::EnterRoomS2C);
};

struct QuitRoomS2C : PlayerMessage {
    VARIANT(QuitRoomS2C, PlayerMessage, Type::QuitRoomS2C);

    // The braces give 0, so a reason that nobody set differs from every named one.
    QuitRoomReason Reason{};
};

struct MatchMakingQueueChangedS2C : PlayerMessage {
    VARIANT(MatchMakingQueueChangedS2C, PlayerMessage, Type::MatchMakingQueueChangedS2C);

    // The whole queue each time, so it replaces the list from the message before.
    Core::List<Core::Box<UserProfileBattleEntry>> Players; // everyone who waits for the same match
    int League = 0;
};

struct ShowStickerC2S : PlayerMessage {
    // The code has a longer name than the struct; search for both when you change either.
    VARIANT(ShowStickerC2S, PlayerMessage, Type::MatchMakingShowStickerC2S);

    MatchmakingStickerCode StickerId{};
};

// Adds a UserId to what ShowStickerC2S has, since the receiver must know whose sticker it is.
struct ShowStickerS2C : PlayerMessage {
    VARIANT(ShowStickerS2C, PlayerMessage, Type::MatchMakingShowStickerS2C);

    int64_t UserId = 0;
    MatchmakingStickerCode StickerId{};
};

struct BattleBoosterOperationC2S : RpcRequestPlayerMessage<struct BattleBoosterOperationS2C> {
    VARIANT(BattleBoosterOperationC2S, RpcPlayerMessage, Type::BattleBoosterOperationC2S);

    BattleBoosterType BoosterType = BattleBoosterType::Undefined;
    // Activate is the default, so a request to deactivate has to set this.
    BattleBoosterOperationCode OperationCode = BattleBoosterOperationCode::Activate;
};

struct BattleBoosterOperationS2C : RpcPlayerMessage {
    VARIANT(BattleBoosterOperationS2C, RpcPlayerMessage, Type::BattleBoosterOperationS2C);

    StatusCode Status = StatusCode::Error;
};

} // namespace Game::Common::Protocol
