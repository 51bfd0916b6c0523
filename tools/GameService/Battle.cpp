/*
 * Runs the server's side of one fight and tells its participants what happens there. The
 * constructor builds the fight from the room, lets the setup fill it and opens a session on it.
 * Receive hands a client's events to the session, which sends back a whole state once the client
 * is ready for it; Tick advances the fight and then sends the news to those who have a state.
 * Everything leaves through the one Send callback.
 */
#include "tools/GameService/Battle.h"

#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Fight/Input/InputDTO.h"

namespace Tools::GameService {

using namespace Game::Common::Fight;

// Drops whatever is reported to it. It is there so that the fight's container has a tracker to
// offer.
class Battle::StatsTracker final : public Game::Common::Fight::StatsTracker::IGameEntityStatsTracker {
public:
    void Track(Game::Common::Fight::StatsTracker::GameEntityStatType, const Entity&, Link<Entity>,
               int) override {}

private:
    void Publish() override {}
};

class Battle::Session final : public ServerGameSessionBase {
public:
    using ServerGameSessionBase::ServerGameSessionBase;

    void Receive(const Protocol::ReadyMsg& message, NetPlayer& player, const Send& send) {
        ApplyEventsFromClient(
            {message.NetControllersEventDtos.data(), message.NetControllersEventDtos.size()}, player);
        if (message.IsReadyForState) send(player.NetPlayerId, PrepareStateForNetPlayer(player));
    }

    void TellNews(NetPlayer& player, const Send& send) {
        // The list and the writer are shared by all players, so it is emptied before the next
        // player's events are collected.
        _events.clear();
        GetDtoEventsForPlayer(player, _events);
        if (_events.empty()) return;
        Protocol::EventsMsg message;
        message.EventsCount = static_cast<int>(_events.size());
        message.Events = Protocol::FormatEvents(_events, _writer);
        message.LastSyncedFrameIdx = player.LastSyncedFrameIdx;
        send(player.NetPlayerId, message);
    }

private:
    void OnUpdate(int) override {
        ProcessCoreLogic();
        ProcessCleanup();
    }

    std::vector<Protocol::NetEventDto> _events;
    Core::PlayerProto::Writer _writer;
};

void AddInputs(RavuVeva& fight, const BattleRoom& room) {
    for (const auto& player : room.Players)
        fight.Container.Create<Input::InputDTO>(
            [&](Input::InputDTO& input) { input.SetOwnerId(player->NetPlayerId); });
}

// The tracker is registered before the setup runs, so the setup can already count on it, and the
// session comes last, on a filled fight.
Battle::Battle(const BattleRoom& room, const BattleSetup& setup, Send send)
    : _statsTracker(std::make_unique<StatsTracker>())
    , _send(std::move(send)) {
    auto players = Core::Make<NetPlayerManager>();
    players->CreateNetPlayer(NetPlayerManager::ServerNetPlayerId, 0, true);
    for (const auto& player : room.Players) players->CreateNetPlayer(player->NetPlayerId, player->Id, false);
    _fight = std::make_unique<RavuVeva>(room.BattleTickDuration, players, Side::Server);
    _fight->Container.AddService<Game::Common::Fight::StatsTracker::IGameEntityStatsTracker>(*_statsTracker);
    setup(*_fight, room);
    _session = std::make_unique<Session>(*_fight);
}

// Defined here because the unique_ptrs need the complete Session and StatsTracker to delete them.
Battle::~Battle() = default;

void Battle::Receive(uint8_t participant, const PlayerMessage& message) {
    auto& player = _fight->Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(participant);
    if (const auto* ready = dynamic_cast<const Protocol::ReadyMsg*>(&message))
        _session->Receive(*ready, player, _send);
}

void Battle::Tick() {
    _fight->LoopProvider.Update();
    // Comes after the update, so the news includes this tick. Whoever has no state yet is left
    // out.
    for (const auto& player : _fight->Domain.NetPlayerManager->Players())
        if (player->HasState) _session->TellNews(*player, _send);
}

} // namespace Tools::GameService
