/*
 * Declares the context for reporting the tutorial as shown and for going on to the matchmaking
 * room.
 */
#pragma once

#include "Game/Client/App/AppException.h"
#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Client/Contexts/ITutorialContext.h"

namespace Game::Client::Contexts {

class TutorialContext final : public ContextBase, public ITutorialContext {
    CLASS(TutorialContext, ContextBase, ITutorialContext)
public:
    Core::Rx::Observable<bool> SetTutorialShown(bool skipToEndOnboarding) override;
    void MoveToMatchMaking() override { RoomController->RoomJoin(Rooms::RoomTypeCode::MatchMaking); }

private:
    // Gets failures of SetTutorialShown as RestartOnDisconnect, which ErrorHandler answers with
    // its general fatal box.
    Core::Dep<App::IErrorHandler> _errorHandler = Core::Service;
};

} // namespace Game::Client::Contexts
