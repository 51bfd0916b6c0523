#pragma once

#include "Core/Collections/IntervalCollection.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Common::Entities::HighScores {

using Definitions::Models::Stuff::RewardList;
using Social::ShortUserInfo;

/// What a contest counts.
ENUM(HighScoresContestType, int16_t, Unknown, Kills, KillAssists, Vudovaz, VudovazCollected, SecondsAsLeader);
/// Where the player stands in a contest. A broken streak can be restored; the rewards of a completed contest
/// wait.
ENUM(UserHighScoresContestState, int16_t, None, Streak, Broken, Completed, Finished);

struct HighScoresContestInfo {
    RECORD(HighScoresContestInfo);

    int ContestId = 0;
    HighScoresContestType ContestType = HighScoresContestType::Unknown;
    Core::DateTime StartsAt;
    Core::TimeSpan Duration;
    std::optional<Core::DateTime> FinishedAt; // when it ended before its time

    /// A contest whose duration follows from its end, if that is known.
    static HighScoresContestInfo Between(int contestId, HighScoresContestType type, Core::DateTime startsAt,
                                         std::optional<Core::DateTime> finishedAt);

    /// The last moment that belongs to the contest.
    Core::DateTime EndsAt() const;
    std::string ToString() const;
};

struct HighScoresUserEntry {
    RECORD(HighScoresUserEntry);

    Core::Box<ShortUserInfo> Info;
    int Place = 0; // the first is 1
    int Counter = 0;
};

/// The ranking in three groups, of which the first has the leaders.
struct ContestBoardInfo {
    RECORD(ContestBoardInfo);

    Core::List<Core::Box<HighScoresUserEntry>> Slot0;
    Core::List<Core::Box<HighScoresUserEntry>> Slot1;
    Core::List<Core::Box<HighScoresUserEntry>> Slot2;
    int Slot1TopPlace = 0; // down to which place the second group goes
    int Slot2TopPlace = 0; // the same for the third
};

struct HighScoresClientRewardsInfo {
    RECORD(HighScoresClientRewardsInfo);

    RewardList Stuffs;
};

/// Which places get which rewards.
struct HighScoresClientDefDto {
    RECORD(HighScoresClientDefDto);

    Core::List<int> RewardPlaceIntervals; // two bounds for each item of RewardPlaceValues
    Core::List<Core::Box<HighScoresClientRewardsInfo>> RewardPlaceValues;
};

/// The same to look up.
struct HighScoresClientDef {
    explicit HighScoresClientDef(const HighScoresClientDefDto& dto);

    Core::IntervalCollection<int, Core::Box<HighScoresClientRewardsInfo>> Rewards;
};

struct HighScoresUserContestState {
    RECORD(HighScoresUserContestState);

    int ContestId = 0;
    Core::DateTime AddedAt;
    UserHighScoresContestState State = UserHighScoresContestState::None;
};

} // namespace Game::Common::Entities::HighScores
