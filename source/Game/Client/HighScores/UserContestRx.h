/*
 * Lets watchers follow one contest through its properties. HighScoreService makes it with the id
 * alone and fills in the rest as messages and replies come, so Info and Board may still be empty
 * while somebody already watches.
 */
#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Entities/HighScores/HighScoresContestInfo.h"

namespace Game::Client::HighScores {

using Common::Entities::HighScores::ContestBoardInfo;
using Common::Entities::HighScores::HighScoresContestInfo;
using Common::Entities::HighScores::UserHighScoresContestState;

/// A contest, and where the player stands in it.
class UserContestRx : public Core::Rx::ReactiveObject {
    CLASS(UserContestRx, Core::Rx::ReactiveObject)
    PROPERTY(ContestId, int) = 0;
    PROPERTY(State, UserHighScoresContestState) = UserHighScoresContestState::None;
    PROPERTY(Info, Core::Box<HighScoresContestInfo>);
    PROPERTY(Board, Core::Box<ContestBoardInfo>);
    PROPERTY(AddedAt, Core::DateTime);
};

} // namespace Game::Client::HighScores
