/*
 * Registers the public profile and the battle profile, which lists just what it adds to its base.
 */
#include "Game/Common/Entities/Profile/UserProfileBattleEntry.h"

namespace Game::Common::Entities::Profile {

FIELDS(UserProfileProtectedEntry, Id, Level, Name, CharacterId, Character, Badges, NameStyleId);
FIELDS(UserProfileBattleEntry, NetPlayerId, TeamId, Boosters, AvailableFeatures);

} // namespace Game::Common::Entities::Profile
