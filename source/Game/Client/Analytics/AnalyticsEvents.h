#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"

#include <string>

namespace Game::Client::Analytics {

/// A callback of the connection raised an error.
struct GameEventHandleMessageError : Core::Client::GameEventSystem::IGameEvent {
    explicit GameEventHandleMessageError(std::string operationName)
        : OperationName(std::move(operationName)) {}

    std::string OperationName;
};

struct RoomEvent : Core::Client::GameEventSystem::IGameEvent {
    RoomEvent(int roomTypeId, int gameModeId, int locationId)
        : RoomTypeId(roomTypeId)
        , GameModeId(gameModeId)
        , LocationId(locationId) {}

    int RoomTypeId;
    int GameModeId;
    int LocationId;
};

struct GameEventJoinedRoom : RoomEvent {
    using RoomEvent::RoomEvent;
};

struct GameEventEnteredRoom : RoomEvent {
    using RoomEvent::RoomEvent;
};

} // namespace Game::Client::Analytics
