#pragma once

#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Client::ClientSide::Ether {

/// Hears of a connection, on its thread.
class IConnectionListener {
public:
    virtual ~IConnectionListener() = default;
    virtual void OnConnect() = 0;
    virtual void OnMessage(Core::Ref<const Common::Protocol::PlayerMessage> message) = 0;
    virtual void OnError(const std::string& reason) = 0;
    /// The last call, whether the connection broke or never came about.
    virtual void OnDisconnect() = 0;
};

} // namespace Game::Client::ClientSide::Ether
