/*
 * Follows the game's state machine. On RoomJoined it replaces the old view with one for the
 * current room, on RoomEntered it starts to show friends' messages and may hide the preloader, and
 * on RoomExited it brings the preloader back and tears the view down.
 */
#include "Game/Client/Engine/App/GameViewController.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Rooms/RoomFactory.h"

namespace Game::Client::Engine::App {

using GameStates::GameState;

GameViewController::GameViewController(Core::Container& services)
    : _services(services)
    , _listener(_states->OnStateChanged.Add([this](GameState state) { OnStateChanged(state); })) {}

void GameViewController::Dispose() {
    _states->OnStateChanged.Remove(_listener);
    _roomSubscriptions.Clear();
    EndView();
}

void GameViewController::OnStateChanged(GameState state) {
    switch (state) {
    case GameState::RoomJoined: return ShowRoom();
    case GameState::RoomEntered:
        _roomSubscriptions.Clear();
        _roomSubscriptions.Add(_friends->Info().Subscribe([this](const auto& message) {
            Core::Client::Engine::UI::Extensions::InfoMessage(*_uiManager, message->ToString());
        }));
        if (_view && _view->HidePreloaderOnRoomEntered()) _preloader->Disable();
        return;
    case GameState::RoomExited:
        _roomSubscriptions.Clear();
        _preloader->Enable();
        return ResetGraphics();
    default: return;
    }
}

void GameViewController::ShowRoom() {
    ResetGraphics();
    const auto view = _views->Create(_rooms->Room());
    // Stored before Initialize, so that a state change raised inside that call finds this view and
    // can end it. The local reference keeps the view alive until the call returns.
    _view = view; // which may lead on to another room at once
    Client::Rooms::MakeOrReport(_services, [&] { view->Initialize(); });
}

void GameViewController::EndView() {
    // Emptying _view first makes a repeated or nested call do nothing.
    if (const auto view = std::exchange(_view, nullptr))
        Core::Guarded("The end of a room's view", [&] { view->Dispose(); });
}

void GameViewController::ResetGraphics() {
    EndView();
    _uiManager->ResetLayers();
}

} // namespace Game::Client::Engine::App
