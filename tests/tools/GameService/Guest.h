/*
 * Lets users without a screen take part in a battle of the service, each with a complete fight of
 * his own. What a guest sends goes through his network as bytes into Battle::Receive; what the
 * battle sends him has to be passed to Network->Hear by whoever owns the battle. Start asks for
 * the snapshot, and applying it makes him enter. From then on Tick moves his sticks and his fight.
 */
#pragma once

#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Client/ClientSide/ClientGameSession.h"
#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"
#include "tests/World/GameView/GameView.h"
#include "tools/GameService/Matches/Battle.h"

namespace Tools::GameService {

using Game::Common::Fight::Input::InputAxisState;

/// Carries frames between a session and the service, and counts their bytes.
class CountingNetwork final : public Game::Client::ClientSide::Ether::IClientBattleNetwork {
public:
    explicit CountingNetwork(std::function<void(const PlayerMessage&)> receive)
        : _receive(std::move(receive)) {}

    // The message is turned into bytes and read again, so the battle gets only what the format
    // carries. A frame is read as a list of messages, and they are received before Send returns.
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
    // One for each end: what one writes, the other reads.
    Game::Common::Protocol::PlayerMessageProtoFormatter _formatter, _server;
};

/// A user in a battle, with his client's fight but without a screen. He walks in circles, shoots and uses his
/// perk, a little different from the others.
class Guest {
public:
    // The battle is kept by reference and must outlive the guest. Services and match parameters go
    // into the container before the installer works on it, and the session comes last, on a fight
    // that is ready.
    Guest(uint8_t number, Battle& battle)
        : Network(Core::Make<CountingNetwork>(
              [&battle, number](const PlayerMessage& message) { battle.Receive(number, message); }))
        , _number(number)
        , _coroutines(Core::Make<Core::Coroutines::CoroutineManagerBase>(
              16, 100u, Core::LogManager::GetLogger("Coroutines")))
        , _fight(_coroutines, Battle::TickDuration, Players(number), number) {
        auto& container = _fight.Core.Container;
        container.AddService<Core::Coroutines::ICoroutineManager>(*_coroutines);
        container.AddService<Game::Client::Fight::IoC::IClientStaticState>(_fight.State);
        container.Create<Game::Common::Fight::MatchStaticParameters>([&](auto& match) {
            match.SetLocationId(battle.Room().Descriptor->LocationId);
            match.Config = battle.Room().Config;
        });
        _fight.Installer.InjectIntoRavuVeva(container, Core::LogManager::GetLogger("Guest"));
        _fight.Core.LoopProvider.Init();
        container.Create<World::GameView>();
        _session.emplace(_fight.Core, Network);
        // Entering waits until a snapshot has been applied, so the battle doesn't count him as
        // present before his fight has a state.
        _session->OnStateApplied.Add([this, &battle, number] {
            ++Snapshots;
            battle.Enter(number);
        });
    }
    ~Guest() {
        // The session works on the fight, so it's ended before the fight is taken down.
        _session->Dispose();
        _fight.Installer.Dispose();
    }

    void Start() { _session->SendEmptyReadyMessage(); }

    void Tick(int tick) {
        using Game::Common::Base::Vector2;
        const auto sticks = _fight.Core.Domain.Get<Game::Common::Fight::Input::InputManagerEntity>();
        // The sticks may not exist yet, in which case the fight below is still updated. At rest
        // they are released explicitly, or the last direction and shot would stay set.
        if (sticks && IsResting) {
            sticks->SetWalkRawAxis({});
            sticks->SetMainWeaponAxisState(InputAxisState::None);
        } else if (sticks) {
            // Three degrees a tick make a circle in 120 ticks, and 36 degrees lie between
            // neighbours: guest 2 heads for 30 + 72 = 102 degrees at tick 10.
            sticks->SetWalkRawAxis(Vector2::DegreeToVector2(static_cast<float>(tick * 3 + _number * 36)));
            // He shoots for 40 ticks and pauses for 40: ticks 0 to 39 give an even quotient, 40 to
            // 79 an odd one.
            sticks->SetMainWeaponAxisState(tick / 40 % 2 == 0 ? InputAxisState::AutoShoot
                                                              : InputAxisState::None);
            if (tick % 100 == 0) sticks->SetPerkAxisState(InputAxisState::AutoShoot);
        }
        _fight.Core.Container.CurrentFrameId = tick;
        _fight.Core.LoopProvider.Update();
    }

    RavuVeva& Fight() { return _fight.Core; }

    const Core::Ref<CountingNetwork> Network;
    bool IsResting = false;
    int Snapshots = 0; // that he has taken

private:
    static Core::Ref<Game::Common::Fight::NetPlayerManager> Players(uint8_t number) {
        const auto players = Core::Make<Game::Common::Fight::NetPlayerManager>();
        // He is known under the same number as in the battle, and the server is the player with
        // the id 0.
        players->CreateNetPlayer(number, number, true);
        players->CreateNetPlayer(0, 0, false);
        return players;
    }

    const uint8_t _number;
    // Declared before the fight because the fight's constructor takes it; members are built in the
    // order of their declaration.
    const Core::Ref<Core::Coroutines::CoroutineManagerBase> _coroutines;
    Game::Client::Fight::Rooms::ClientFight _fight;
    std::optional<Game::Client::ClientSide::ClientGameSession> _session;
};

} // namespace Tools::GameService
