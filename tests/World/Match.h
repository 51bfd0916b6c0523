#pragma once

#include "Game/Client/ClientSide/ClientGameSessionBase.h"
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"
#include "Game/Common/Fight/ServerGameSessionBase.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/World/Entities.h"

#include <deque>
#include <random>

/// A server and its clients in one process, joined by nothing but bytes.
namespace World {

using namespace Game::Common::Fight;
using Bytes = std::vector<std::byte>;

class StatsTracker final : public Game::Common::Fight::StatsTracker::IGameEntityStatsTracker {
public:
    void Track(Game::Common::Fight::StatsTracker::GameEntityStatType, const Entity&, Link<Entity>,
               int) override {}

private:
    void Publish() override {}
};

constexpr int TickMs = 50;

/// What all matches of the program have logged.
Core::RecordedLog& Log();

Core::Ref<NetPlayerManager> PlayersOfServer(int clients);
Core::Ref<NetPlayerManager> PlayersOfClient(uint8_t netId);

/// Carries messages, all of them and in their order, but only some time later. One that needs longer holds up
/// those behind it, so several may arrive at once.
class Wire {
public:
    explicit Wire(int delay, int jitter = 0) : Delay(delay), Jitter(jitter) {}

    int Delay;
    int Jitter; // what a message needs at most beyond the delay

    void Send(int now, Bytes message) {
        const int onItsWay = Delay + static_cast<int>(_chance() % static_cast<unsigned>(Jitter + 1));
        _lastArrival = std::max(_lastArrival, now + onItsWay);
        _messages.emplace_back(_lastArrival, std::move(message));
    }
    template <class F> void Deliver(int now, F hear) {
        for (; !_messages.empty() && _messages.front().first <= now; _messages.pop_front())
            hear(_messages.front().second);
    }

private:
    std::deque<std::pair<int, Bytes>> _messages;
    int _lastArrival = 0;
    std::mt19937 _chance{1};
};

/// Says which mirror on the client isn't equal to its entity on the server; nothing when all are.
std::string Difference(RavuVeva& server, RavuVeva& client);

class Server {
    class Session final : public ServerGameSessionBase {
    public:
        using ServerGameSessionBase::ApplyEventsFromClient;
        using ServerGameSessionBase::GetDtoEventsForPlayer;
        using ServerGameSessionBase::PrepareStateForNetPlayer;
        using ServerGameSessionBase::ServerGameSessionBase;

    private:
        void OnUpdate(int) override {
            ProcessCoreLogic();
            ProcessCleanup();
        }
    };

public:
    /// Its clients have the ids from 1.
    explicit Server(int clients = 1);

    RavuVeva Core;
    TimersService& Clock;

    NetPlayer& Client(uint8_t netId) {
        return Core.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(netId);
    }
    void Tick() { Core.LoopProvider.Update(); }
    Bytes Snapshot(uint8_t netId);
    /// Empty when nothing is new.
    Bytes News(uint8_t netId);
    void Hear(uint8_t netId, const Bytes& message);

    PhysicSystem::TarsWorldAdapter Physics;

private:
    StatsTracker _stats;
    std::unique_ptr<Session> _session;
    std::vector<Protocol::NetEventDto> _events;
};

class Client {
    class Session final : public Game::Client::ClientSide::ClientGameSessionBase {
    public:
        using ClientGameSessionBase::ApplyEventsFromServer;
        using ClientGameSessionBase::ApplyState;
        using ClientGameSessionBase::ClientGameSessionBase;
        using ClientGameSessionBase::GetDtoEvents;
    };

public:
    explicit Client(uint8_t netId = 1);

    RavuVeva Core;

    NetPlayer& ServerPlayer() { return Core.Domain.NetPlayerManager->GetNetPlayerByNetPlayerId(0); }
    void Tick() {
        Core.Container.CurrentFrameId = Core.LoopProvider.CurrentTick() + 1;
        Core.LoopProvider.Update();
    }
    /// A snapshot or news.
    void Hear(const Bytes& message);
    Bytes News();

    /// The mirror of an entity of the server.
    template <class T> T& Mirror(const Entity& entity) {
        return dynamic_cast<T&>(Core.Domain.GetById(entity.Node.Id, ServerPlayer()));
    }

    PhysicSystem::TarsWorldAdapter Physics;

private:
    std::unique_ptr<Session> _session;
    std::vector<Protocol::NetEventDto> _events;
};

} // namespace World
