#include "Core/Logging/LoggerProvider.h"
#include "Game/Client/ClientSide/ClientGameSession.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"
#include "tools/GameService/Battle.h"

#include <benchmark/benchmark.h>

namespace Tools::GameService {

using namespace Game::Common::Fight;
using Game::Common::Base::Vector2;
using Game::Common::Protocol::PlayerMessageProtoFormatter;
using Clock = std::chrono::steady_clock;

constexpr int Guests = 10;
constexpr int TicksOfAMinute =
    static_cast<int>(Core::TimeSpan::TicksPerMinute / Battle::TickDuration.Ticks());

/// Carries frames between a session and the service, and counts their bytes.
class CountingNetwork final : public Game::Client::ClientSide::Ether::IClientBattleNetwork {
public:
    explicit CountingNetwork(std::function<void(const PlayerMessage&)> receive)
        : _receive(std::move(receive)) {}

    void Send(PlayerMessage& message) override {
        const auto frame = _formatter.Format(message);
        Up += frame.size();
        for (const auto& received : _server.ReadMessages(frame)) _receive(*received.Message);
    }
    void Hear(const PlayerMessage& message) {
        const auto frame = _server.Format(message);
        Down += frame.size();
        for (const auto& received : _formatter.ReadMessages(frame)) OnPlayerMessage.Invoke(received.Message);
    }
    void Dispose() override {}

    size_t Up = 0, Down = 0;

private:
    std::function<void(const PlayerMessage&)> _receive;
    PlayerMessageProtoFormatter _formatter, _server;
};

/// A client that walks in circles and shoots, a little different from the others.
class Guest {
public:
    Guest(int number, Battle& battle)
        : _number(number)
        , _players(Core::Make<NetPlayerManager>())
        , _server((_players->CreateNetPlayer(static_cast<uint8_t>(number), number, true),
                   _players->CreateNetPlayer(0, 0, false)))
        , _fight(Battle::TickDuration, _players, Side::Client)
        , _physics(nullptr, Battle::TickDuration)
        , Network(Core::Make<CountingNetwork>([&battle, number](const PlayerMessage& message) {
            battle.Receive(static_cast<uint8_t>(number), message);
        }))
        , _session(_fight, Network) {
        _fight.Container.AddService<PhysicSystem::IPhysicWorldAdapter>(_physics);
    }

    void Start() { _session.SendEmptyReadyMessage(); }

    void Tick(int tick) {
        _fight.Container.CurrentFrameId = tick;
        for (const auto input : _fight.Domain.All<Input::InputDTO>()) {
            if (input->OwnerId() != _number) continue;
            input->SetWalkAxis(Vector2::DegreeToVector2(static_cast<float>(tick * 3 + _number * 36)));
            input->SetAttackAxis(Vector2::DegreeToVector2(static_cast<float>(tick)));
            input->SetAttackAxisState(tick / 40 % 2 == 0 ? Input::InputAxisState::AutoShoot
                                                         : Input::InputAxisState::None);
        }
        _fight.LoopProvider.Update();
    }

private:
    int _number;
    Core::Ref<NetPlayerManager> _players;
    NetPlayer& _server;
    RavuVeva _fight;
    PhysicSystem::TarsWorldAdapter _physics;

public:
    const Core::Ref<CountingNetwork> Network;

private:
    Game::Client::ClientSide::ClientGameSession _session;
};

/// A minute of game time with ten clients, as fast as it goes.
void MinuteOfTen(benchmark::State& state) {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Fatal));
    const World::Content content;
    Clock::duration service{}, clients{};
    size_t up = 0, down = 0;
    for (auto _ : state) {
        PhysicSystem::TarsWorldAdapter physics(nullptr, Battle::TickDuration);
        std::vector<World::Participant> participants;
        std::vector<std::unique_ptr<Guest>> guests;
        BattleRoom room;
        room.BattleTickDuration = Battle::TickDuration;
        room.Players = Core::New;
        for (int number = 1; number <= Guests; ++number) {
            Game::Common::Entities::Profile::UserProfileBattleEntry player;
            player.Id = player.NetPlayerId = static_cast<uint8_t>(number);
            room.Players.push_back(std::move(player));
        }
        Battle battle(
            room,
            [&](RavuVeva& fight, const BattleRoom&) {
                fight.Container.AddService<PhysicSystem::IPhysicWorldAdapter>(physics);
                fight.Container.Create<TimersService>();
                for (int number = 1; number <= Guests; ++number)
                    participants.push_back(
                        World::Join(fight, static_cast<uint8_t>(number), {number * 3.0f, number * 2.0f}));
            },
            [&](uint8_t number, const PlayerMessage& message) {
                guests[number - 1]->Network->Hear(message);
            });
        guests.resize(Guests);
        for (int number = 1; number <= Guests; ++number)
            guests[number - 1] = std::make_unique<Guest>(number, battle);
        for (const auto& guest : guests) guest->Start();

        for (int tick = 1; tick <= TicksOfAMinute; ++tick) {
            const auto start = Clock::now();
            battle.Tick();
            const auto middle = Clock::now();
            for (const auto& guest : guests) guest->Tick(tick);
            service += middle - start;
            clients += Clock::now() - middle;
        }
        for (const auto& guest : guests) {
            up += guest->Network->Up;
            down += guest->Network->Down;
        }
    }
    const auto perRun = [&](double value) { return value / static_cast<double>(state.iterations()); };
    const auto milliseconds = [](Clock::duration time) {
        return std::chrono::duration<double, std::milli>(time).count();
    };
    state.counters["service_ms"] = perRun(milliseconds(service));
    state.counters["client_ms"] = perRun(milliseconds(clients)) / Guests;
    state.counters["client_up_bytes"] = perRun(static_cast<double>(up)) / Guests;
    state.counters["client_down_bytes"] = perRun(static_cast<double>(down)) / Guests;
}
BENCHMARK(MinuteOfTen)->Unit(benchmark::kMillisecond);

} // namespace Tools::GameService
