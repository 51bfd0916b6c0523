/*
 * Lists the fields of the room, queue, sticker and booster messages. The sticker entries use the
 * names of the structs, which are shorter than their codes in PlayerMessage::Type.
 */
#include "Game/Common/Protocol/RoomMessages.h"

namespace Game::Common::Protocol {

FIELDS(JoinRoomC2S, RequestedRoomType, Descriptor);
FIELDS(JoinRoomS2C, Descriptor);
FIELDS(EnterRoomC2S);
FIELDS(EnterRoomS2C);
FIELDS(QuitRoomS2C, Reason);
FIELDS(MatchMakingQueueChangedS2C, Players, League);
FIELDS(ShowStickerC2S, StickerId);
FIELDS(ShowStickerS2C, UserId, StickerId);
FIELDS(BattleBoosterOperationC2S, BoosterType, OperationCode);
FIELDS(BattleBoosterOperationS2C, Status);

} // namespace Game::Common::Protocol
