/*
 * Turns the end of a room into an exception for the error handler, and a server error into a log
 * entry.
 */
#include "Game/Client/GameServer/GlobalMessagesListener.h"

#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"

namespace Game::Client::GameServer {

using App::AppExceptionCode;
using Common::Protocol::QuitRoomS2C;
using Common::Protocol::ServerErrorF2C;

void GlobalMessagesListener::Initialize() {
    _subscriptions.Add(_gameServerApi->Subscribe<QuitRoomS2C>([this](const auto& message) {
        // The reason is added to the family's base code, so reason 2 becomes ForceToDefaultRoom +
        // 2. The codes that follow the base must keep the order of the reasons.
        const auto family = static_cast<int>(AppExceptionCode::ForceToDefaultRoom);
        _errorHandler->Handle(
            App::AppException(static_cast<AppExceptionCode>(family + static_cast<int>(message->Reason))));
    }));
    _subscriptions.Add(_gameServerApi->Subscribe<ServerErrorF2C>(
        [this](const auto& message) { _log->Error("ErrorServer disconnect: {0}", message->Code); }));
}

} // namespace Game::Client::GameServer
