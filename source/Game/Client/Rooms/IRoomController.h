#pragma once

#include "Game/Client/Rooms/BaseRoom.h"

namespace Game::Client::Rooms {

/// Brings the player from room to room. The server decides which one it is, and may change it at any time.
class IRoomController : public Core::IDisposable {
public:
    /// Empty between rooms.
    virtual const Core::Ref<BaseRoom>& Room() const = 0;
    virtual RoomTypeCode PreviousRoomType() const = 0;

    /// Leaves the room and asks for another one, which is there once the server has answered. Rooms that are
    /// joined from then on get the context.
    virtual void RoomJoin(RoomTypeCode code, const Core::Text& descriptor = {}, JoinContext context = {}) = 0;
    virtual void RoomEnter() = 0;
    virtual void RoomExit() = 0;
};

} // namespace Game::Client::Rooms
