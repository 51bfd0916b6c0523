/*
 * Messages about contests between players, in a family with type codes of its own. The client asks
 * for a contest in full or in short, collects the rewards of a completed one, or repairs a streak;
 * each request names its reply as Response. By itself the server sends ClientModelInitS2C with the
 * whole picture, and three smaller messages that each renew a part of it: the contests, the state
 * of one contest, or the player's counters.
 */
#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"

namespace Game::Common::Protocol::Service {

using Definitions::Models::Stuff::RewardList;
using Entities::HighScores::ContestBoardInfo;
using Entities::HighScores::HighScoresClientDefDto;
using Entities::HighScores::HighScoresContestInfo;
using Entities::HighScores::HighScoresContestType;
using Entities::HighScores::HighScoresUserContestState;
using Entities::HighScores::UserHighScoresContestState;

// Ok is 0 here, whereas 0 in AdRewardResultCode is an error.
ENUM(HighScoresApiResponseCode, uint8_t, Ok, TryLater, Error);
// Error is 4 here but 2 in HighScoresApiResponseCode, so a number from one enum must not be read
// as the other.
ENUM(HighScoresRestoreContestResponseCode, uint8_t, Ok, TryLater, InvalidState, NotEnoughResources, Error);

/// Contests between all players, one after the other.
struct ApiMsgHighScores {
    // Requests and replies run from 1 to 8, and what the server sends by itself from 100 to 103.
    // The gap leaves room for new pairs without moving the later codes.
    MEMBER_ENUM(Type, uint8_t, Undefined, GetContestInfoC2S, GetContestInfoS2C, GetContestShortInfoC2S,
                GetContestShortInfoS2C, FinishContestC2S, FinishContestS2C, RestoreContestStateC2S,
                RestoreContestStateS2C, ClientModelInitS2C = 100, CurrentContestChangedS2C,
                ContestStateChangedS2C, ContestCounterChangedS2C);
    FAMILY(ApiMsgHighScores, Type, 36);

    // Declared ahead of their definitions, which need ApiMsgHighScores complete as their base. It
    // also lets a request name a Response that is defined after it.
    struct GetContestInfoC2S;
    struct GetContestInfoS2C;
    struct GetContestShortInfoC2S;
    struct GetContestShortInfoS2C;
    struct FinishContestC2S;
    struct FinishContestS2C;
    struct RestoreContestStateC2S;
    struct RestoreContestStateS2C;
    struct ClientModelInitS2C;
    struct CurrentContestChangedS2C;
    struct ContestStateChangedS2C;
    struct ContestCounterChangedS2C;
};

struct ApiMsgHighScores::GetContestInfoC2S : ApiMsgHighScores {
    VARIANT(GetContestInfoC2S, ApiMsgHighScores, Type::GetContestInfoC2S);
    using Response = GetContestInfoS2C;

    int ContestId = 0;
};

struct ApiMsgHighScores::GetContestInfoS2C : ApiMsgHighScores {
    VARIANT(GetContestInfoS2C, ApiMsgHighScores, Type::GetContestInfoS2C);

    // Starts as Ok, so the server must set it on a failure. Check it before using Info and Board.
    HighScoresApiResponseCode Result = HighScoresApiResponseCode::Ok;
    Core::Box<HighScoresContestInfo> Info;
    Core::Box<ContestBoardInfo> Board;
};

struct ApiMsgHighScores::GetContestShortInfoC2S : ApiMsgHighScores {
    VARIANT(GetContestShortInfoC2S, ApiMsgHighScores, Type::GetContestShortInfoC2S);
    using Response = GetContestShortInfoS2C;

    int ContestId = 0;
};

// Has just the type and the player's place; the contest itself and its board come only with
// GetContestInfoS2C.
struct ApiMsgHighScores::GetContestShortInfoS2C : ApiMsgHighScores {
    VARIANT(GetContestShortInfoS2C, ApiMsgHighScores, Type::GetContestShortInfoS2C);

    HighScoresApiResponseCode Result = HighScoresApiResponseCode::Ok;
    HighScoresContestType ContestType = HighScoresContestType::Unknown;
    int MyPlace = 0;
};

/// Collects the rewards of the completed contest.
struct ApiMsgHighScores::FinishContestC2S : ApiMsgHighScores {
    VARIANT(FinishContestC2S, ApiMsgHighScores, Type::FinishContestC2S);
    using Response = FinishContestS2C;
};

struct ApiMsgHighScores::FinishContestS2C : ApiMsgHighScores {
    VARIANT(FinishContestS2C, ApiMsgHighScores, Type::FinishContestS2C);

    HighScoresApiResponseCode Result = HighScoresApiResponseCode::Ok;
    RewardList Rewards;
    // A whole GetContestInfoS2C, so the client can show the final board without another request.
    // It has a Result of its own, separate from the one above.
    Core::Box<GetContestInfoS2C> LastContestInfo;
};

/// Spends a restorer on a broken streak.
struct ApiMsgHighScores::RestoreContestStateC2S : ApiMsgHighScores {
    VARIANT(RestoreContestStateC2S, ApiMsgHighScores, Type::RestoreContestStateC2S);
    using Response = RestoreContestStateS2C;
};

struct ApiMsgHighScores::RestoreContestStateS2C : ApiMsgHighScores {
    VARIANT(RestoreContestStateS2C, ApiMsgHighScores, Type::RestoreContestStateS2C);

    // Uses its own enum for two refusals that the other requests don't have, InvalidState and
    // NotEnoughResources.
    HighScoresRestoreContestResponseCode Result = HighScoresRestoreContestResponseCode::Ok;
};

// The starting point for the later messages. CurrentContestChangedS2C renews the last two fields,
// ContestCounterChangedS2C renews MyCounters, and ContestStateChangedS2C brings the state of a
// single contest.
struct ApiMsgHighScores::ClientModelInitS2C : ApiMsgHighScores {
    VARIANT(ClientModelInitS2C, ApiMsgHighScores, Type::ClientModelInitS2C);

    Core::Box<HighScoresClientDefDto> ClientDef;
    Core::List<Core::Box<HighScoresUserContestState>> MyContestStates;
    // The same type as the later update, so one handler can serve both. The type is defined only
    // further down, so it can't be a direct member here.
    Core::Box<ContestCounterChangedS2C> MyCounters;
    Core::Box<HighScoresContestInfo> CurrentContest;
    Core::Box<HighScoresContestInfo> NextContest;
};

struct ApiMsgHighScores::CurrentContestChangedS2C : ApiMsgHighScores {
    VARIANT(CurrentContestChangedS2C, ApiMsgHighScores, Type::CurrentContestChangedS2C);

    // Current and next contest come as a pair, so take over both; otherwise a new contest could
    // stand beside an outdated next one.
    Core::Box<HighScoresContestInfo> CurrentContest;
    Core::Box<HighScoresContestInfo> NextContest;
};

struct ApiMsgHighScores::ContestStateChangedS2C : ApiMsgHighScores {
    VARIANT(ContestStateChangedS2C, ApiMsgHighScores, Type::ContestStateChangedS2C);

    int ContestId = 0;
    UserHighScoresContestState State = UserHighScoresContestState::None;
};

struct ApiMsgHighScores::ContestCounterChangedS2C : ApiMsgHighScores {
    VARIANT(ContestCounterChangedS2C, ApiMsgHighScores, Type::ContestCounterChangedS2C);

    HighScoresContestType ContestType = HighScoresContestType::Unknown;
    // A broken streak is what RestoreContestStateC2S can repair.
    bool IsStreakBroken = false;
    int CounterDiff = 0;       // from the last match
    int CounterToNeighbor = 0; // still needed for the next place
    int Streak = 0;
    int Counter = 0;
    int Place = 0;
    // If places 11 to 20 were one group, this would be 11 for a player whose Place is 14. For
    // places 1 to 3, Place itself is shown.
    int PlaceTop = 0; // the first place of the group, shown instead of places from 4 on
};

} // namespace Game::Common::Protocol::Service
