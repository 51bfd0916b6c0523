/*
 * Names, for each comic event, the members that make up its FIELDS, so a member added to a struct
 * belongs here too.
 */
#include "Game/Client/Analytics/ComicEvents.h"

namespace Game::Client::Analytics {

FIELDS(GameEventComicStart, RoomTypeId, GamemodeId, LocationId, State);
FIELDS(GameEventComicPageStep, RoomTypeId, GamemodeId, LocationId, State, Step);
FIELDS(GameEventComicPageSkip, RoomTypeId, GamemodeId, LocationId, State, Step);
FIELDS(GameEventComicFinish, RoomTypeId, GamemodeId, LocationId, State);

} // namespace Game::Client::Analytics
