#pragma once

#include "Core/Base/IDisposable.h"

namespace Game::Client::GameServer {

/// Hears what the server may push at any time: the end of the player's room, and errors.
class IGlobalMessagesListener : public Core::IDisposable {
public:
    virtual void Initialize() = 0;
};

} // namespace Game::Client::GameServer
