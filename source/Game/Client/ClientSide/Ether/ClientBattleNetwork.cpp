/*
 * Joins two links to the server into one stream of messages. The same handler passes on what comes
 * over UDP and what the meta server's connection delivers as StateMsg or EventsMsg. The UDP
 * client's connect and disconnect events switch _useUdp, which alone decides where Send goes.
 */
#include "Game/Client/ClientSide/Ether/ClientBattleNetwork.h"

#include "Game/Common/Fight/Protocol/MatchMessages.h"

namespace Game::Client::ClientSide::Ether {

using Common::Fight::Protocol::EventsMsg;
using Common::Fight::Protocol::StateMsg;

ClientBattleNetwork::ClientBattleNetwork(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                                         Core::Maybe<GameServer::IUdpClient> udpClient)
    : _gameServerApi(std::move(gameServerApi))
    , _udpClient(std::move(udpClient)) {
    const auto pass = [this](const auto& message) { OnPlayerMessage.Invoke(message); };
    if (_udpClient) {
        _onConnected = _udpClient->OnConnected.Add([this] { _useUdp = true; });
        _onDisconnected = _udpClient->OnDisconnected.Add([this] { _useUdp = false; });
        _onUdpMessage = _udpClient->OnPlayerMessage.Add(pass);
    }
    _onState = _gameServerApi->Subscribe<StateMsg>(pass);
    _onEvents = _gameServerApi->Subscribe<EventsMsg>(pass);
}

ClientBattleNetwork::~ClientBattleNetwork() {
    Dispose();
    // Dispose has ended only the two subscriptions to the meta server. The UDP handlers hold this
    // object, so they must be removed before it is gone.
    if (!_udpClient) return;
    _udpClient->OnConnected.Remove(_onConnected);
    _udpClient->OnDisconnected.Remove(_onDisconnected);
    _udpClient->OnPlayerMessage.Remove(_onUdpMessage);
}

void ClientBattleNetwork::Send(Common::Protocol::PlayerMessage& msg) {
    // The flag is set only by a handler of the UDP client, so it is never true without one.
    if (_useUdp)
        _udpClient->Send(msg);
    else
        _gameServerApi->Send(msg);
}

void ClientBattleNetwork::Dispose() {
    _onState->Dispose();
    _onEvents->Dispose();
}

} // namespace Game::Client::ClientSide::Ether
