#pragma once

#include "Game/Common/Fight/ServerGameSessionBase.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Tools::GameService {

using Game::Common::Fight::RavuVeva;
using Game::Common::Protocol::PlayerMessage;

/// Fills a fight before its first tick: makes its entities, and installs what works on them.
using BattleSetup = std::function<void(RavuVeva& fight)>;

/// The least that there is in a fight: the input of each participant.
void AddInputs(RavuVeva& fight);

/// One match: the server's side of a fight, and the participants whom it keeps informed.
class Battle {
public:
    static constexpr Core::TimeSpan TickDuration = Core::TimeSpan(50 * Core::TimeSpan::TicksPerMillisecond);

    using Send = std::function<void(uint8_t participant, const PlayerMessage& message)>;

    /// Participants count from 1.
    Battle(int participants, const BattleSetup& setup, Send send);
    ~Battle();

    void Receive(uint8_t participant, const PlayerMessage& message);
    void Tick();

private:
    class Session;
    class StatsTracker;

    std::unique_ptr<RavuVeva> _fight;
    std::unique_ptr<StatsTracker> _statsTracker;
    std::unique_ptr<Session> _session;
    Send _send;
};

} // namespace Tools::GameService
