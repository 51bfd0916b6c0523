#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Reflection/Event.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Client::ClientSide::Ether {

/// What a match says to the fight server, and hears from it.
class IClientBattleNetwork : public Core::IDisposable {
public:
    Core::Event<Core::Ref<const Common::Protocol::PlayerMessage>> OnPlayerMessage;

    virtual void Send(Common::Protocol::PlayerMessage& msg) = 0;
    void Send(Common::Protocol::PlayerMessage&& msg) { Send(msg); }
};

} // namespace Game::Client::ClientSide::Ether
