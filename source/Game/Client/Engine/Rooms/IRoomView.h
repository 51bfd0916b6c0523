#pragma once

#include "Game/Client/Rooms/BaseRoom.h"

namespace Game::Client::Engine::Rooms {

using namespace Client::Rooms; // so that `Rooms::` means both

/// What the player sees of a room, from the moment he has joined it until he leaves.
class IRoomView : public Core::IDisposable {
public:
    /// Loads what the room needs, then enters it. Once.
    virtual void Initialize() = 0;
    /// Otherwise the view does it itself, or the next room's.
    virtual bool HidePreloaderOnRoomEntered() const = 0;
};

class IRoomViewFactory {
public:
    virtual ~IRoomViewFactory() = default;
    /// An error when the room can't be shown.
    virtual Core::Ref<IRoomView> Create(const Core::Ref<BaseRoom>& room) = 0;
};

} // namespace Game::Client::Engine::Rooms
