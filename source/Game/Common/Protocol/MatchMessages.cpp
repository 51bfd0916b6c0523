/*
 * Lists the fields of the match messages for FIELDS, from start to results.
 */
#include "Game/Common/Protocol/MatchMessages.h"

namespace Game::Common::Protocol {

FIELDS(StartMatchS2C, Token, UdpAddress, UdpPort);
FIELDS(SetMatchStateC2S, IsPause);
FIELDS(SetMatchStateS2C, Status);
FIELDS(MatchResultsS2C, Results, Reward, UpdatedTreasury, QuestRewards);

} // namespace Game::Common::Protocol
