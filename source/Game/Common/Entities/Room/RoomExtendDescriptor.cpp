/*
 * Names the fields of the room variants for FIELDS. Descriptor is listed once, with the base; the
 * empty lists belong to variants that add nothing.
 */
#include "Game/Common/Entities/Room/RoomExtendDescriptor.h"

namespace Game::Common::Entities::Room {

FIELDS(RoomExtendDescriptor, Descriptor);
FIELDS(RoomExtendDescriptor::Registration);
FIELDS(RoomExtendDescriptor::Wait);
FIELDS(RoomExtendDescriptor::Meta);
FIELDS(RoomExtendDescriptor::MatchMaking, MatchmakingDelay);
FIELDS(RoomExtendDescriptor::PVP, BattleTickDuration, Players, SquadId, IsReplay, Config);
FIELDS(RoomExtendDescriptor::Tutorial, BattleTickDuration, Player);

} // namespace Game::Common::Entities::Room
