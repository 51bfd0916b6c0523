#pragma once

#include "Game/Common/Fight/ServerGameSessionBase.h"
#include "Game/Common/Fight/TimersService.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"
#include "Game/Server/Fight/Join.h"
#include "tests/World/Content.h"

namespace Game::Server::Fight {

/// A mode without rules of its own.
class PlainGameMode final : public GameModes::GameModeBase {
    CLASS(PlainGameMode, GameModeBase)
public:
    PlainGameMode()
        : GameModeBase(Core::ClassOf<GameModes::DefaultGameModeLogic>(), GameModes::Ranking::TotalVudovaz) {}

protected:
    void CreateSpawners() override {}
    void OnBegin() override {
        MatchTimer()->Start(Core::TimeSpan(Config.DurationInSeconds * Core::TimeSpan::TicksPerSecond));
    }
};

/// For a change: the location has walkers, enemies of type 1 and subtype 1. They have 100 health, run at 2,
/// reach 1 far, and hit for 10: 500 ms after they began, and again each 1,400 ms.
void WithWalkers(Definitions::Models::Dto::DefinitionsDto& definitions);

/// A match as its host runs it, ticked by hand. A tick lasts 50 ms.
class TestMatch {
public:
    static constexpr int Location = 101, Murble = 1;
    using Change = std::function<void(Definitions::Models::Dto::DefinitionsDto&)>;

    /// Participants have the net ids from 1, and each a team of his own.
    explicit TestMatch(
        std::vector<int64_t> playerIds, const Change& change = [](auto&) {},
        const Core::ClassInfo& mode = Core::ClassOf<PlainGameMode>());
    ~TestMatch();

    void Start(int durationInSeconds = 300);
    /// The next tick is that frame.
    void GoTo(int frame);

    Actors::Player& Player(uint8_t netId) { return *_players.at(netId - 1u); }
    BattleProfile& Profile(uint8_t netId) { return *Player(netId).Profile(); }
    template <class T> T& Get() { return *Fight.Domain.Get<T>(); }

private:
    class Session;

    World::Content _content;

public:
    RavuVeva Fight;
    Link<TimersService> Clock;
    Link<GameModes::GameModeBase> Match;

private:
    std::vector<Link<Actors::Player>> _players;
    std::unique_ptr<Session> _session;
};

} // namespace Game::Server::Fight
