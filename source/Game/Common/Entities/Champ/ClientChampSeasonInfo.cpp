/*
 * Registers the records of a championship season, from leagues down to players in a bin, and finds
 * a league's reward by number.
 */
#include "Game/Common/Entities/Champ/ClientChampSeasonInfo.h"

namespace Game::Common::Entities::Champ {

FIELDS(ChampBinUserEntry, UserInfo, Place, Score, Status);
FIELDS(ChampLeagueRewards, FirstTime, Winner, Awardee, Participant, Loser);
FIELDS(ClientChampLeagueInfo, Id, IsFrozen, IsSuper, Duration, BinSize, Places, ScoreThreshold, ScoreFastPass,
       Rewards);
FIELDS(ClientChampSeasonInfo, Leagues);

// The order runs against UserChampResultStatus, so a status is no index: Winner is 4 there but 1
// here.
const Core::Box<StuffRewardDescription>& ChampLeagueRewards::ByIndex(int index) const {
    switch (index) {
    case 0: return FirstTime;
    case 1: return Winner;
    case 2: return Awardee;
    case 3: return Participant;
    case 4: return Loser;
    default: Core::Fail(Core::ErrorKind::Index, "A league has no reward {0}", index);
    }
}

} // namespace Game::Common::Entities::Champ
