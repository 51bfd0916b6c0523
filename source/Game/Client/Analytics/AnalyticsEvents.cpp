#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Analytics {

FIELDS(GameEventHandleMessageError, OperationName);
FIELDS(GameEventAppException, Code, TimeMs, Error);
FIELDS(GameEventJoinedRoom, RoomTypeId, GamemodeId, LocationId);
FIELDS(GameEventEnteredRoom, RoomTypeId, GamemodeId, LocationId);

} // namespace Game::Client::Analytics
