#pragma once

#include "Game/Client/App/AppException.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/ITutorialContext.h"

namespace Game::Client::Contexts {

class TutorialContext final : public ContextBase, public ITutorialContext {
    CLASS(TutorialContext, ContextBase, ITutorialContext)
public:
    TutorialContext(Core::Dep<App::IErrorHandler> errorHandler,
                    Core::Dep<Messaging::IGameServerApi> gameServerApi,
                    Core::Dep<Rooms::IRoomController> roomController, Core::Dep<Core::ILogger> log)
        : ContextBase(std::move(gameServerApi), std::move(roomController), std::move(log))
        , _errorHandler(std::move(errorHandler)) {}

    Core::Rx::Observable<bool> SetTutorialShown(bool skipToEndOnboarding) override;
    void MoveToMatchMaking() override { RoomController->RoomJoin(Rooms::RoomTypeCode::MatchMaking); }

private:
    Core::Dep<App::IErrorHandler> _errorHandler;
};

} // namespace Game::Client::Contexts
