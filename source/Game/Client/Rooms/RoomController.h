/*
 * Declares the controller that holds the current room and the factory interface through which it
 * gets new ones. The controller knows only BaseRoom, so the choice of the class lies with the
 * factory. Requests go out through RoomJoin and RoomEnter, while the changes themselves happen
 * when the server's messages arrive.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/GameStates/IGameStateMachine.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/Rooms/RoomIdentity.h"

namespace Game::Client::Rooms {

/// Makes the room class that stands for the descriptor's type; an error when there is none.
class IRoomFactory {
public:
    virtual ~IRoomFactory() = default;
    virtual Core::Ref<BaseRoom> Create(const RoomDescriptorRef& descriptor, const JoinContext& context) = 0;
    /// The server has kept the player waiting for too long.
    virtual void ReportMissing(RoomTypeCode code) = 0;
};

// RoomJoin comes first; RoomEnter makes sense once the new room has been announced as joined.
class RoomController : public IRoomController {
public:
    RoomController();
    // The wait and the subscriptions use this object, so both must end before it does.
    ~RoomController() override { Dispose(); }

    const Core::Ref<BaseRoom>& Room() const override { return _room; }
    RoomTypeCode PreviousRoomType() const override { return _previousRoomType; }

    void RoomJoin(RoomTypeCode code, const Core::Text& descriptor = {}, JoinContext context = {}) override;
    // Needs a current room, so it mustn't be called between rooms.
    void RoomEnter() override { _room->RoomEnter(); }
    void RoomExit() override;
    void Dispose() override {
        _waiting.Kill();
        _subscriptions.Clear();
    }

private:
    Core::Coroutines::Coroutine AwaitRoom(RoomTypeCode code);
    // Disposes of the current room without telling the state machine; the callers do that
    // beforehand where it is needed.
    void EndRoom();
    void OnRoomJoined(const Core::Ref<const Common::Protocol::JoinRoomS2C>& message);
    void OnRoomEntered();
    // Publishes the event for the current room, then changes the state. Its body is in the source
    // file, which has all its uses.
    template <class TEvent> void Announce(GameStates::GameState state);

    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<IRoomFactory> _roomFactory = Core::Service;
    Core::Dep<GameStates::IGameStateMachine> _stateMachine = Core::Service;
    Core::Dep<RoomIdentity> _roomIdentity = Core::Service;
    Core::Dep<Core::Client::GameEventSystem::IGameEventBus> _eventBus = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutineManager = Core::Service;
    // Must stay below _coroutineManager, since members are initialized in the order of their
    // declaration.
    Core::Coroutines::CoroutineOwner _waiting{_coroutineManager};
    JoinContext _lastJoinRoomContext;
    Core::Ref<BaseRoom> _room;
    // Null until RoomExit has left a room for the first time.
    RoomTypeCode _previousRoomType = RoomTypeCode::Null;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::Rooms
