#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"

namespace Game::Common::Entities::HighScores {

FIELDS(HighScoresContestInfo, ContestId, ContestType, StartsAt, Duration, FinishedAt);
FIELDS(HighScoresUserEntry, Info, Place, Counter);
FIELDS(ContestBoardInfo, Slot0, Slot1, Slot2, Slot1TopPlace, Slot2TopPlace);
FIELDS(HighScoresClientRewardsInfo, Stuffs);
FIELDS(HighScoresClientDefDto, RewardPlaceIntervals, RewardPlaceValues);
FIELDS(HighScoresUserContestState, ContestId, AddedAt, State);

Core::DateTime HighScoresContestInfo::EndsAt() const {
    return FinishedAt ? *FinishedAt : StartsAt + Duration - Core::TimeSpan(1);
}

} // namespace Game::Common::Entities::HighScores
