#include "Game/Client/Rooms/RoomController.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Rooms {

using namespace Common::Protocol;
using GameStates::GameState;

RoomController::RoomController(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                               Core::Dep<IRoomFactory> roomFactory,
                               Core::Dep<GameStates::IGameStateMachine> stateMachine,
                               Core::Dep<RoomIdentity> roomIdentity,
                               Core::Dep<Core::Client::GameEventSystem::IGameEventBus> eventBus,
                               Core::Dep<Core::ILogger> log)
    : _gameServerApi(std::move(gameServerApi))
    , _roomFactory(std::move(roomFactory))
    , _stateMachine(std::move(stateMachine))
    , _roomIdentity(std::move(roomIdentity))
    , _eventBus(std::move(eventBus))
    , _log(std::move(log)) {
    _subscriptions.Add(
        _gameServerApi->Subscribe<JoinRoomS2C>([this](const auto& message) { OnRoomJoined(message); }));
    _subscriptions.Add(_gameServerApi->Subscribe<EnterRoomS2C>([this](const auto&) { OnRoomEntered(); }));
}

void RoomController::RoomJoin(RoomTypeCode code, const Core::Text& descriptor, JoinContext context) {
    _lastJoinRoomContext = std::move(context);
    RoomExit();
    JoinRoomC2S message;
    message.RequestedRoomType = code;
    message.Descriptor = descriptor;
    _gameServerApi->Send(message);
}

void RoomController::RoomExit() {
    if (!_room) return;
    _stateMachine->SetState(GameState::RoomExited);
    _previousRoomType = _room->Type();
    std::exchange(_room, nullptr)->Dispose();
    _roomIdentity->Reset();
}

void RoomController::OnRoomJoined(const Core::Ref<const JoinRoomS2C>& message) {
    // Nobody has left the room when the server sends the player on by itself.
    if (_room) std::exchange(_room, nullptr)->Dispose();
    _room = _roomFactory->Create({message, &*message->Descriptor}, _lastJoinRoomContext);
    _log->Info("Room created : {0}", _room->Type());
    _roomIdentity->Set(_room->LocationId(), _room->Type(), _room->GameModeIdent());
    _room->Initialize();
    Publish<Analytics::GameEventJoinedRoom>();
    _stateMachine->SetState(GameState::RoomJoined);
}

void RoomController::OnRoomEntered() {
    if (_stateMachine->State() != GameState::RoomJoined) {
        _log->Error("Invalid usage of Room entered! Current state: {0}", _stateMachine->State());
        return;
    }
    _room->OnEntered();
    Publish<Analytics::GameEventEnteredRoom>();
    _stateMachine->SetState(GameState::RoomEntered);
}

template <class TEvent> void RoomController::Publish() {
    _eventBus->Publish(
        TEvent(static_cast<int>(_room->Type()), static_cast<int>(_room->GameMode()), _room->LocationId()));
}

} // namespace Game::Client::Rooms
