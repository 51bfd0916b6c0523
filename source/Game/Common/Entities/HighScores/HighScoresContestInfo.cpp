/*
 * Registers the records of the high-score contests and works out when a contest ends. It also
 * turns the reward table from its flat form, two parallel lists, into intervals in which a place
 * can be looked up.
 */
#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"

namespace Game::Common::Entities::HighScores {

FIELDS(HighScoresContestInfo, ContestId, ContestType, StartsAt, Duration, FinishedAt);
FIELDS(HighScoresUserEntry, Info, Place, Counter);
FIELDS(ContestBoardInfo, Slot0, Slot1, Slot2, Slot1TopPlace, Slot2TopPlace);
FIELDS(HighScoresClientRewardsInfo, Stuffs);
FIELDS(HighScoresClientDefDto, RewardPlaceIntervals, RewardPlaceValues);
FIELDS(HighScoresUserContestState, ContestId, AddedAt, State);

HighScoresContestInfo HighScoresContestInfo::Between(int contestId, HighScoresContestType type,
                                                     Core::DateTime startsAt,
                                                     std::optional<Core::DateTime> finishedAt) {
    // Without an end the duration stays zero. With one, a start at 10:00 and an end at 12:00 give
    // two hours.
    return {.ContestId = contestId,
            .ContestType = type,
            .StartsAt = startsAt,
            .Duration = finishedAt ? *finishedAt - startsAt : Core::TimeSpan(),
            .FinishedAt = finishedAt};
}

Core::DateTime HighScoresContestInfo::EndsAt() const {
    // An early end counts as it stands. The planned end is exclusive, so one unit is taken off to
    // stay inside the contest.
    return FinishedAt ? *FinishedAt : StartsAt + Duration - Core::TimeSpan(1);
}

std::string HighScoresContestInfo::ToString() const {
    const auto text = Core::Format("#{0} {1} from {2} ({3})", ContestId, ContestType, StartsAt, Duration);
    return FinishedAt ? text + Core::Format(" to {0}", *FinishedAt) : text;
}

// Both lists are required, and their lengths must fit: three rewards need six bounds.
HighScoresClientDef::HighScoresClientDef(const HighScoresClientDefDto& dto)
    : Rewards(decltype(Rewards)::Unpack(dto.RewardPlaceIntervals.Required(), dto.RewardPlaceValues.Required(),
                                        true)) {}

} // namespace Game::Common::Entities::HighScores
