/*
 * Lists the fields of the contest messages: first the requests with their replies, then what the
 * server sends by itself. FinishContestC2S and RestoreContestStateC2S are bare, as they name no
 * contest.
 */
#include "Game/Common/Protocol/Service/ApiMsgHighScores.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgHighScores);
FIELDS(ApiMsgHighScores::GetContestInfoC2S, ContestId);
FIELDS(ApiMsgHighScores::GetContestInfoS2C, Result, Info, Board);
FIELDS(ApiMsgHighScores::GetContestShortInfoC2S, ContestId);
FIELDS(ApiMsgHighScores::GetContestShortInfoS2C, Result, ContestType, MyPlace);
FIELDS(ApiMsgHighScores::FinishContestC2S);
// LastContestInfo is itself a message of this family, whose fields are listed above with
// GetContestInfoS2C.
FIELDS(ApiMsgHighScores::FinishContestS2C, Result, Rewards, LastContestInfo);
FIELDS(ApiMsgHighScores::RestoreContestStateC2S);
FIELDS(ApiMsgHighScores::RestoreContestStateS2C, Result);
// In the same way, MyCounters has the fields of ContestCounterChangedS2C.
FIELDS(ApiMsgHighScores::ClientModelInitS2C, ClientDef, MyContestStates, MyCounters, CurrentContest,
       NextContest);
FIELDS(ApiMsgHighScores::CurrentContestChangedS2C, CurrentContest, NextContest);
FIELDS(ApiMsgHighScores::ContestStateChangedS2C, ContestId, State);
FIELDS(ApiMsgHighScores::ContestCounterChangedS2C, ContestType, IsStreakBroken, CounterDiff,
       CounterToNeighbor, Streak, Counter, Place, PlaceTop);

} // namespace Game::Common::Protocol::Service
