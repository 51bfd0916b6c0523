#pragma once

#include "Game/Common/Entities/Room/RoomExtendDescriptor.h"
#include "Game/Common/Fight/ServerGameSessionBase.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Tools::GameService {

using Game::Common::Fight::RavuVeva;
using Game::Common::Protocol::PlayerMessage;

/// What the players know of their match: its game mode, its place and each other.
using BattleRoom = Game::Common::Entities::Room::RoomExtendDescriptor::PVP;

/// Fills a fight before its first tick: makes its entities, and installs what works on them.
using BattleSetup = std::function<void(RavuVeva& fight, const BattleRoom& room)>;

/// The least that there is in a fight: the input of each participant.
void AddInputs(RavuVeva& fight, const BattleRoom& room);

/// One match: the server's side of a fight, and the participants whom it keeps informed.
class Battle {
public:
    static constexpr Core::TimeSpan TickDuration = Core::TimeSpan(50 * Core::TimeSpan::TicksPerMillisecond);

    using Send = std::function<void(uint8_t participant, const PlayerMessage& message)>;

    Battle(const BattleRoom& room, const BattleSetup& setup, Send send);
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
