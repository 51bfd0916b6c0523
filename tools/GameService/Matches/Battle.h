#pragma once

#include "Game/Common/Definitions/Enums/DevModeGameToolCommandCode.h"
#include "Game/Common/Fight/ProfileState.h"
#include "Game/Common/Fight/ServerGameSessionBase.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "tools/GameService/Matches/BattleRooms.h"

#include <set>

namespace Game::Server::Fight::GameModes {
class DevModeGameToolConsole;
class GameModeBase;
} // namespace Game::Server::Fight::GameModes

namespace Tools::GameService {

using Game::Common::Definitions::Enums::DevModeGameToolCommandCode;
using Game::Common::Fight::RavuVeva;
using Game::Common::Protocol::PlayerMessage;

/// For tests that want less than a match: makes the entities of a fight, and installs what works on them.
using BattleSetup = std::function<void(RavuVeva& fight, const BattleRoom& room)>;

struct BattlePlan {
    BattleRoom Room;
    int DurationInSeconds = 0;
    std::optional<int64_t> Seed; // with the same one and the same input a match goes the same way again
    BattleSetup Setup = nullptr; // in place of the match that the room tells of
    int League = 0;              // of its users, from 0 on
    bool IsRevenge = false;      // the same players once more
};

/// One match: the server's side of a fight, the participants whom it keeps informed, and the bots.
class Battle {
public:
    static constexpr Core::TimeSpan TickDuration = Core::TimeSpan(50 * Core::TimeSpan::TicksPerMillisecond);
    /// Whoever isn't there by then comes into a match that goes on. Only lessons wait for as long as it
    /// takes.
    static constexpr Core::TimeSpan LongestWait = Core::TimeSpan(15 * Core::TimeSpan::TicksPerSecond);

    using Send = std::function<void(uint8_t participant, const PlayerMessage& message)>;

    Battle(BattlePlan plan, Send send);
    ~Battle();

    void Receive(uint8_t participant, const PlayerMessage& message);
    /// He sees the match now. It starts with the last of them.
    void Enter(uint8_t participant);
    void Leave(uint8_t participant);
    /// He who had left plays on with what he has.
    void Return(uint8_t participant);
    /// All that there is, to one whose link took news along when it broke.
    void SendAnew(uint8_t participant);
    void SetInsurance(uint8_t participant, bool isInsured);
    /// True when that changed something. Only who plays alone with bots may do it.
    bool SetPause(bool isPaused);
    void RunCommand(uint8_t participant, DevModeGameToolCommandCode command);
    void Tick();
    /// His lesson stands still without the newcomer. Other matches go on with the bots.
    bool WaitsForUsers() const;
    bool HasBegun() const;

    const BattlePlan& Plan() const { return _plan; }
    const BattleRoom& Room() const { return _plan.Room; }
    /// Of everybody, once the match has ended.
    const std::optional<std::vector<PlayerBattleRawStatsDto>>& Results() const { return _results; }
    RavuVeva& Fight() { return *_fight; }

private:
    class Session;
    class StatsTracker;
    class Bot;

    void MakeMatch();
    void Join(const UserProfileBattleEntry& player);
    void AddCutScenes();
    void SetState(uint8_t participant, Game::Common::Fight::ProfileState state);
    bool IsLesson() const;
    bool IsWaiting();
    void Start();

    const BattlePlan _plan;
    const Send _send;
    std::unique_ptr<RavuVeva> _fight;
    std::unique_ptr<StatsTracker> _statsTracker; // of a fight that is no match
    Game::Common::Fight::Link<Game::Server::Fight::GameModes::GameModeBase> _match;
    std::unique_ptr<Game::Server::Fight::GameModes::DevModeGameToolConsole> _console;
    std::vector<Bot> _bots;
    std::unique_ptr<Session> _session;
    std::set<uint8_t> _awaited;
    int _ticksWaited = 0;
    std::optional<std::vector<PlayerBattleRawStatsDto>> _results;
};

} // namespace Tools::GameService
