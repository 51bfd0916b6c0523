/*
 * Lists the fields of the game mode messages for FIELDS, each line in the order of the struct's
 * declaration.
 */
#include "Game/Common/Protocol/GameModeMessages.h"

namespace Game::Common::Protocol {

FIELDS(ChangeGameModeC2S, GameMode);
FIELDS(ChangeGameModeS2C, Status);
FIELDS(RefreshGmSlotsC2S, SendProfile);
FIELDS(RefreshGmSlotsS2C, GameModeSlots, ClickReward);
FIELDS(ClaimGmSlotRewardC2S, SlotIndex);
FIELDS(ClaimGmSlotRewardS2C, Status, Rewards, UpdatedExpire);

} // namespace Game::Common::Protocol
