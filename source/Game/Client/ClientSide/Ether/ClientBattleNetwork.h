#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/ClientSide/Ether/IClientBattleNetwork.h"
#include "Game/Client/GameServer/IUdpClient.h"
#include "Game/Client/Messaging/IGameServerApi.h"

namespace Game::Client::ClientSide::Ether {

/// Sends over the UDP link while that is connected, and over the connection to the meta server otherwise. It
/// hears both all the time: a server may use either, and the one besides the other.
class ClientBattleNetwork : public IClientBattleNetwork {
public:
    ClientBattleNetwork(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                        Core::Maybe<GameServer::IUdpClient> udpClient);
    ~ClientBattleNetwork() override;

    using IClientBattleNetwork::Send;
    void Send(Common::Protocol::PlayerMessage& msg) override;
    /// Stops hearing the meta server. The UDP client is its owner's to end.
    void Dispose() override;

private:
    Core::Dep<Messaging::IGameServerApi> _gameServerApi;
    Core::Maybe<GameServer::IUdpClient> _udpClient;
    Core::EventBase::Token _onConnected = 0;
    Core::EventBase::Token _onDisconnected = 0;
    Core::EventBase::Token _onUdpMessage = 0;
    Core::Ref<Core::IDisposable> _onState;
    Core::Ref<Core::IDisposable> _onEvents;
    bool _useUdp = false;
};

} // namespace Game::Client::ClientSide::Ether
