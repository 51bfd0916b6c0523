/*
 * Moves the player between rooms by the server's answers. RoomJoin leaves the old room, sends the
 * request and starts a wait; the answer makes the new room, initializes it and announces it as
 * joined, and a later answer announces it as entered. Listeners may change the room during any of
 * these steps, so the code keeps the room it began with and goes on only if that is still the
 * current one.
 */
#include "Game/Client/Rooms/RoomController.h"

#include "Core/Base/Finally.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Rooms {

using namespace Common::Protocol;
using GameStates::GameState;

RoomController::RoomController() {
    _subscriptions.Add(
        _gameServerApi->Subscribe<JoinRoomS2C>([this](const auto& message) { OnRoomJoined(message); }));
    _subscriptions.Add(_gameServerApi->Subscribe<EnterRoomS2C>([this](const auto&) { OnRoomEntered(); }));
}

void RoomController::RoomJoin(RoomTypeCode code, const Core::Text& descriptor, JoinContext context) {
    _lastJoinRoomContext = std::move(context);
    // Must come before the new wait starts, because it kills the one that is running.
    RoomExit();
    JoinRoomC2S message;
    message.RequestedRoomType = code;
    message.Descriptor = descriptor;
    _gameServerApi->Send(message);
    _waiting.Run(AwaitRoom(code));
}

Core::Coroutines::Coroutine RoomController::AwaitRoom(RoomTypeCode code) {
    constexpr float Patience = 30; // seconds
    // If no room has come after 30 seconds, the factory reports it. An answer or an exit kills the
    // wait before that.
    co_yield Patience;
    _roomFactory->ReportMissing(code);
}

void RoomController::RoomExit() {
    _waiting.Kill();
    const auto room = _room;
    if (!room) return;
    // Set while the room is still there, so listeners can ask for it a last time.
    _stateMachine->SetState(GameState::RoomExited);
    if (room != _room) return; // whoever heard of it has left the room already
    _previousRoomType = room->Type();
    EndRoom();
    _roomIdentity->Reset();
}

/// What belongs to the room may ask for it while it ends.
void RoomController::EndRoom() {
    const auto room = _room;
    // Runs even if Dispose throws. The comparison spares a room that has taken the place of this
    // one meanwhile.
    const Core::Finally leave([&] {
        if (room == _room) _room.Reset();
    });
    room->Dispose();
}

void RoomController::OnRoomJoined(const Core::Ref<const JoinRoomS2C>& message) {
    _waiting.Kill();
    // Nobody has left the room when the server sends the player on by itself.
    if (_room) {
        // Else nobody would hear that there is another one.
        if (_stateMachine->State() == GameState::RoomJoined) _stateMachine->SetState(GameState::RoomExited);
        EndRoom();
    }
    // The descriptor is part of the message, so the reference is made from both and keeps the
    // message alive.
    const auto descriptor = message->Descriptor ? RoomDescriptorRef(message, &*message->Descriptor) : nullptr;
    const auto room = _roomFactory->Create(descriptor, _lastJoinRoomContext);
    // Set before Initialize, so that what starts there finds the new room.
    _room = room;
    _log->Info("Room created : {0}", room->Type());
    _roomIdentity->Set(room->LocationId(), room->Type(), room->GameModeIdent());
    room->Initialize(); // which may lead on to another room
    if (room == _room) Announce<Analytics::GameEventJoinedRoom>(GameState::RoomJoined);
}

void RoomController::OnRoomEntered() {
    // An answer that arrives in any other state, such as after the room was left, is logged and
    // dropped.
    if (_stateMachine->State() != GameState::RoomJoined) {
        _log->Error("Invalid usage of Room entered! Current state: {0}", _stateMachine->State());
        return;
    }
    const auto room = _room;
    room->OnEntered();
    if (room == _room) Announce<Analytics::GameEventEnteredRoom>(GameState::RoomEntered);
}

template <class TEvent> void RoomController::Announce(GameState state) {
    _eventBus->Publish(TEvent{.RoomTypeId = static_cast<int>(_room->Type()),
                              .GamemodeId = static_cast<int>(_room->GameMode()),
                              .LocationId = _room->LocationId()});
    // Comes after the event, because a listener may replace _room and the event would then
    // describe another room.
    _stateMachine->SetState(state);
}

} // namespace Game::Client::Rooms
