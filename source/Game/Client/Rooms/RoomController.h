#pragma once

#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Rooms/BaseRoom.h"
#include "Game/Client/Rooms/RoomIdentity.h"

namespace Game::Client::Rooms {

/// Makes the room class that stands for the descriptor's type; an error when there is none.
class IRoomFactory {
public:
    virtual ~IRoomFactory() = default;
    virtual Core::Ref<BaseRoom> Create(const RoomDescriptorRef& descriptor, const JoinContext& context) = 0;
};

/// Brings the player from room to room. The server decides which one it is, and may change it at any time.
class RoomController : public Core::IDisposable {
public:
    RoomController(Core::Dep<Messaging::GameServerApi> gameServerApi, Core::Dep<IRoomFactory> roomFactory,
                   Core::Dep<GameStates::GameStateMachine> stateMachine, Core::Dep<RoomIdentity> roomIdentity,
                   Core::Dep<Core::Client::GameEventSystem::IGameEventBus> eventBus,
                   Core::Dep<Core::ILogger> log);
    ~RoomController() override { Dispose(); }

    /// Empty between rooms.
    const Core::Ref<BaseRoom>& Room() const { return _room; }
    RoomTypeCode PreviousRoomType() const { return _previousRoomType; }

    /// Leaves the room and asks for another one, which is there once the server has answered. Rooms that are
    /// joined from then on get the context.
    void RoomJoin(RoomTypeCode code, const Core::Text& descriptor = {}, JoinContext context = {});
    void RoomEnter() { _room->RoomEnter(); }
    void RoomExit();
    void Dispose() override { _subscriptions.Clear(); }

private:
    void OnRoomJoined(const Core::Ref<const Common::Protocol::JoinRoomS2C>& message);
    void OnRoomEntered();
    template <class TEvent> void Publish();

    Core::Dep<Messaging::GameServerApi> _gameServerApi;
    Core::Dep<IRoomFactory> _roomFactory;
    Core::Dep<GameStates::GameStateMachine> _stateMachine;
    Core::Dep<RoomIdentity> _roomIdentity;
    Core::Dep<Core::Client::GameEventSystem::IGameEventBus> _eventBus;
    Core::Dep<Core::ILogger> _log;
    JoinContext _lastJoinRoomContext;
    Core::Ref<BaseRoom> _room;
    RoomTypeCode _previousRoomType = RoomTypeCode::Null;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Rooms
