/*
 * Takes the game back in steps of growing depth: out of the room, out of the connection, and down
 * to a hard reset that ends services and definition data. Failures to leave, join or disconnect
 * are logged and not thrown, so that recovery can go on.
 */
#include "Game/Client/Engine/App/GameReset.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::App {

void GameReset::ExitRoom() {
    // Before the check for a room, so that normal speed returns even without one.
    Kit::Time::SetScale(1);
    if (!_rooms->Room()) return;
    _coroutines->Reset();
    _services->Reset(*_log);
    try {
        _preloader->SetProgressView(false, "LOADING_GENERAL_TXT");
        _rooms->RoomExit();
    } catch (...) {
        _log->Error("Unable to exit room", std::current_exception());
    }
}

bool GameReset::GoToDefaultRoom() {
    ExitRoom();
    if (!_connection->IsConnected()) {
        _log->Error("Unable to move to default room (no connection)");
        // Tells ErrorHandler to fall back to a full restart.
        return false;
    }
    try {
        _rooms->RoomJoin(Client::Rooms::RoomTypeCode::Meta);
        return true;
    } catch (...) {
        _log->Error("Unable to move to default room", std::current_exception());
        return false;
    }
}

void GameReset::ExitRoomAndDisconnect() {
    ExitRoom();
    _coroutines->Dispose();
    try {
        // This closes the connection, whose late goodbye then is no news.
        _states->SetState(GameStates::GameState::Disconnected);
    } catch (...) {
        _log->Error("Unable to disconnect", std::current_exception());
    }
}

void GameReset::HardReset() {
    Publish<Analytics::GameViewEventRestartAfterAppException>();
    _coroutines->Reset();
    _services->Dispose(*_log);
    Common::Definitions::BaseDataFacade::Instance().ReleaseDatabase();
    // Last, because its listeners ask for the next init run, which needs the old services and
    // database gone.
    OnHardReset.Invoke();
}

} // namespace Game::Client::Engine::App
