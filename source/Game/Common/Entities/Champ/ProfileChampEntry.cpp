/*
 * Registers a player's league standing, rating and last box as fields.
 */
#include "Game/Common/Entities/Champ/ProfileChampEntry.h"

namespace Game::Common::Entities::Champ {

FIELDS(ProfileChampEntry, LeagueCur, LeagueMax, Mmr, LastBoxId);

} // namespace Game::Common::Entities::Champ
