#pragma once

#include "Game/Client/App/IEngineGamingServiceFacade.h"

/// What a phone brings and a desktop lacks.
namespace Code::Platform {

/// Nothing that would have to be started.
class NoOnlineServices final : public Game::Client::App::IEngineGamingServiceFacade {
public:
    bool IsInitialized() const override { return true; }
};

} // namespace Code::Platform
