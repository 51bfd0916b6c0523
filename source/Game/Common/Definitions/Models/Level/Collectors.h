#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

/// Stands still, takes murbles until it is full, and may come again.
struct CollectorInfo {
    RECORD(CollectorInfo);

    int Id = 0;
    int Capacity = 0;
    int TransferPackSize = 0; // murbles at a time
    int TransferPackLoadTimeMs = 0;
    int SpawnDelayMs = 0;
    int SpawnAfterFillCount = 0; // collectors filled in the match; 0 if that doesn't matter
    int SpawnAfterSeconds = 0;   // 0 if that doesn't matter
    Core::Text GraphicsName;
    int SpawnCount = 0; // 0 for any number
};

/// Every team fills each of them.
struct HotSpotCollectorInfo {
    RECORD(HotSpotCollectorInfo);

    int Id = 0;
    Base::Vector2 Position;
    int Capacity = 0;
    int TransferPackSize = 0;
    int TransferPackLoadTimeMs = 0;
    Core::Text GraphicsName;
};

/// Follows the players who pull it to a goal zone.
struct PulledCollectorInfo {
    RECORD(PulledCollectorInfo);

    int Id = 0;
    Core::Text GraphicsName;
    Core::Text BlinkName; // the animation that shows its reach
    int TransferPackSize = 0;
    int TransferPackLoadTimeMs = 0;
    Base::Vector2 StartPosition;
    float ActivationDistance = 0;
    Core::List<float> Speed; // by the number of players who pull
    bool Respawn = false;
    int RespawnDelayMs = 0;
};

struct PulledCollectorGoalZoneInfo {
    RECORD(PulledCollectorGoalZoneInfo);

    int Id = 0;
    int TeamId = 0;
    Base::Vector2 Position;
    float Radius = 0;
};

struct PushedCollectorCheckpointInfo {
    RECORD(PushedCollectorCheckpointInfo);

    int Id = 0;
    Base::Vector2 Position;
    float Radius = 0;
    int TimeAdd = 0; // seconds that the match gains
    bool IsFinal = false;
};

/// Moves along its path while players load it.
struct PushedCollectorInfo {
    RECORD(PushedCollectorInfo);

    int Id = 0;
    int TransferPackSize = 0;
    int TransferPackLoadTimeMs = 0;
    Core::Text GraphicsName;
    Core::List<Base::Vector2> Path;
    float MovePerMurble = 0;
    float MovePerMurbleBackwards = 0;
    float ActivationDistance = 0;
    int StealTimeMs = 0; // for each pack
    bool MoveBackwards = false;
    int InitialCount = 0; // murbles in it at the start
    Core::List<Core::Box<PushedCollectorCheckpointInfo>> Checkpoints = Core::New;
};

} // namespace Game::Common::Definitions::Models::Level
