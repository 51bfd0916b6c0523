/*
 * Feeds a client match from the network and sends the player's events back. Arriving messages are
 * posted to the loop and queued in _buffer; each tick takes some of them out, applies them as
 * snapshots or events, and then runs the base update, which calls TellServer. Reading and sending
 * share _events as scratch memory, so both clear it before they fill it.
 */
#include "Game/Client/ClientSide/ClientGameSession.h"

namespace Game::Client::ClientSide {

using Common::Protocol::PlayerMessage;

ClientGameSession::ClientGameSession(RavuVeva& core, ::Core::Ref<Ether::IClientBattleNetwork> network)
    : ClientGameSessionBase(core)
    , _network(std::move(network))
    , _onMessage(_network->OnPlayerMessage.Add([this](const Message& message) {
        // The handler only posts, so _buffer changes in the loop and not inside the network's
        // call. The guard ties the posted work to _lifetime, which is declared last and therefore
        // destroyed before _buffer.
        Core.LoopProvider.Post(_lifetime.Guard([this, message] { _buffer.push_back(message); }));
    }))
    , _server(core.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(NetPlayerManager::ServerNetPlayerId))
    , _current(*core.Domain.NetPlayerManager->CurrentNetPlayer()) {}

ClientGameSession::~ClientGameSession() {
    Dispose();
}

void ClientGameSession::Dispose() {
    _network->OnPlayerMessage.Remove(_onMessage);
    ClientGameSessionBase::Dispose();
}

void ClientGameSession::SendEmptyReadyMessage() {
    Protocol::ReadyMsg message;
    message.NetControllersEventDtos = ::Core::New;
    message.IsReadyForState = true;
    _network->Send(message);
}

void ClientGameSession::OnUpdate(int frameId) {
    if (IsStopped) return;
    ProcessEventBuffer(frameId);
    ClientGameSessionBase::OnUpdate(frameId);
}

void ClientGameSession::ProcessEventBuffer(int frameId) {
    const auto count = [this] { return static_cast<int>(_buffer.size()); };
    // Below the minimum nothing is applied, and the balancer isn't told of this tick either.
    if (count() < _balancer.MinCount()) return;
    // One message is taken if there is one, and more only while the rest exceeds the maximum. With
    // 6 waiting and a maximum of 3, three are applied and three stay. IsStopped is read again
    // before each further message, since applying one may end the match.
    for (bool goesOn = count() > 0; goesOn && !IsStopped; goesOn = count() > _balancer.MaxCount()) {
        const auto message = std::move(_buffer.front());
        _buffer.pop_front();
        ProcessMessage(*message);
    }
    _balancer.Process(count(), frameId);
}

void ClientGameSession::ProcessMessage(const PlayerMessage& message) {
    if (const auto* state = dynamic_cast<const Protocol::StateMsg*>(&message)) {
        ApplyState(*state, _server);
        OnStateApplied.Invoke();
    } else if (const auto* news = dynamic_cast<const Protocol::EventsMsg*>(&message)) {
        _events.clear();
        Protocol::ReadEvents(news->Events, news->EventsCount, _events);
        _current.LastSyncedFrameIdx = news->LastSyncedFrameIdx;
        ApplyEventsFromServer(_events, _server);
    } else {
        Log->Warn("Bad MessageCode in ProcessMessage: {0}", message.ClassType());
    }
}

void ClientGameSession::TellServer() {
    _events.clear();
    GetDtoEvents(_events);
    // A tick without events to tell sends no message at all.
    if (_events.empty()) return;
    Protocol::ReadyMsg message;
    message.NetControllersEventDtos = {_events.begin(), _events.end()};
    _network->Send(message);
}

} // namespace Game::Client::ClientSide
