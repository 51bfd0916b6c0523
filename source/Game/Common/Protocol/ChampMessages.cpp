/*
 * Lists the fields of the champ messages for FIELDS, in the order of their declaration;
 * ChampUnlockedS2C has none, its type says it all.
 */
#include "Game/Common/Protocol/ChampMessages.h"

namespace Game::Common::Protocol {

FIELDS(GetChampInfoC2S, WithUsers, WithDefs);
FIELDS(GetChampInfoS2C, IsLocked, ChampUid, IsRunning, TimeExpire, League, Users, Def, TopLeague);
FIELDS(ChampPlaceChangedS2C, ChampUid, PlaceOld, PlaceNew, League, Users, ClientDef);
FIELDS(ChampFinishedS2C, ChampUid, IsFastPassed, League, Users, Def, Rewards);
FIELDS(ChampUnlockedS2C);

} // namespace Game::Common::Protocol
