#pragma once

#include "Core/Base/Lifetime.h"
#include "Game/Client/ClientSide/ClientGameSessionBase.h"
#include "Game/Client/ClientSide/Ether/IClientBattleNetwork.h"
#include "Game/Common/Fight/EvenBufferBoundsBalancer.h"

#include <deque>

namespace Game::Client::ClientSide {

/// The client's side of a match against a server. In each tick it applies what has arrived, moves the own
/// player and tells the server of him. The messages wait in a short queue, so that each tick has one although
/// they come unevenly.
class ClientGameSession final : public ClientGameSessionBase {
public:
    ClientGameSession(RavuVeva& core, ::Core::Ref<Ether::IClientBattleNetwork> network);
    ~ClientGameSession() override;

    /// Asks for the first snapshot.
    void SendEmptyReadyMessage();
    ::Core::Event<> OnStateApplied;

    void Dispose() override;

private:
    using Message = ::Core::Ref<const Common::Protocol::PlayerMessage>;

    void OnUpdate(int frameId) override;
    void TellServer() override;
    void ProcessEventBuffer(int frameId);
    void ProcessMessage(const Common::Protocol::PlayerMessage& message);

    ::Core::Ref<Ether::IClientBattleNetwork> _network;
    ::Core::EventBase::Token _onMessage;
    std::deque<Message> _buffer;
    EvenBufferBoundsBalancer _balancer;
    NetPlayer& _server;
    NetPlayer& _current;
    std::vector<Protocol::NetEventDto> _events; // its memory is used again and again
    ::Core::Lifetime _lifetime;
};

} // namespace Game::Client::ClientSide
