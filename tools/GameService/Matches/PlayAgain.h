#pragma once

#include "Game/Common/Protocol/Service/ApiMsgPlayAgain.h"
#include "tools/GameService/Clock.h"
#include "tools/GameService/Matches/BattleRooms.h"

#include <chrono>

namespace Tools::GameService {

using Game::Common::Entities::PlayAgain::PlayAgainMemberStatus;
using Game::Common::Entities::PlayAgain::PlayAgainMode;
using Game::Common::Protocol::Service::ApiMsgPlayAgain;

/// Whether the players of a match want a revenge. Bots do, one after the other; when somebody refuses or the
/// time is up, everybody may play on with others; also for as long as a friend of theirs is ready in the hub.
class PlayAgain {
public:
    explicit PlayAgain(const BattleRoom& room);

    /// The time stands still. False when several users decide: nobody waits for another's windows.
    bool SetPause(bool isPaused);
    /// Both answer whether there is news.
    bool Decide(uint8_t number, PlayAgainMemberStatus status);
    bool Poll(bool hasFriends);
    bool IsAgreed() const;
    bool HasAgreed(uint8_t number) const { return _decisions[number - 1u] == PlayAgainMemberStatus::Agreed; }
    ApiMsgPlayAgain::StateS2C StateFor(uint8_t number) const;

private:
    PlayAgainMode Mode() const { return _hasFriends ? PlayAgainMode::Single : _mode; }
    Clock::duration Passed() const { return _pausedSince.value_or(Clock::now()) - _begin; }

    const BattleRoom _room;
    std::vector<PlayAgainMemberStatus> _decisions; // by the places in the room
    PlayAgainMode _mode = PlayAgainMode::Revenge;
    bool _hasFriends = false;
    Clock::time_point _begin = Clock::now();
    std::optional<Clock::time_point> _pausedSince;
};

} // namespace Tools::GameService
