/*
 * Lists the fields of the collector records, and of the goal zones and checkpoints that belong to
 * them, so that each can be reached by name through its record. The structs hold plain data and no
 * logic. A field added to a struct must be added to its list too, or the record doesn't know it.
 */
#include "Game/Common/Definitions/Models/Level/Collectors.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(CollectorInfo, Id, Capacity, TransferPackSize, TransferPackLoadTimeMs, SpawnDelayMs,
       SpawnAfterFillCount, SpawnAfterSeconds, GraphicsName, SpawnCount);
FIELDS(HotSpotCollectorInfo, Id, Position, Capacity, TransferPackSize, TransferPackLoadTimeMs, GraphicsName);
FIELDS(PulledCollectorInfo, Id, GraphicsName, BlinkName, TransferPackSize, TransferPackLoadTimeMs,
       StartPosition, ActivationDistance, Speed, Respawn, RespawnDelayMs);
FIELDS(PulledCollectorGoalZoneInfo, Id, TeamId, Position, Radius);
FIELDS(PushedCollectorCheckpointInfo, Id, Position, Radius, TimeAdd, IsFinal);
FIELDS(PushedCollectorInfo, Id, TransferPackSize, TransferPackLoadTimeMs, GraphicsName, Path, MovePerMurble,
       MovePerMurbleBackwards, ActivationDistance, StealTimeMs, MoveBackwards, InitialCount, Checkpoints);

} // namespace Game::Common::Definitions::Models::Level
