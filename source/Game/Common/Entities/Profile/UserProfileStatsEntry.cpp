/*
 * Names the record's fields for FIELDS, in the order in which the struct declares them.
 */
#include "Game/Common/Entities/Profile/UserProfileStatsEntry.h"

namespace Game::Common::Entities::Profile {

FIELDS(UserProfileStatsEntry, Id, UserCode, Name, AvatarId, CountryCode, MaxChampLeague, BattleCount,
       BattleWinCount, TotalReputationMax, Badges, UnlockedCharacters, NameStyleId);

} // namespace Game::Common::Entities::Profile
