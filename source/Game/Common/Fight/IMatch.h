#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Collections/SlotMap.h"
#include "Core/Reflection/Event.h"
#include "Game/Common/Entities/MatchResult/PlayerBattleRawStatsDto.h"
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"
#include "Game/Common/Fight/MatchState.h"

namespace Game::Common::Fight {

/// How a server runs a match.
class IMatch : public Core::IDisposable {
public:
    virtual MatchState State() const = 0;
    virtual void Start(const Entities::Modes::GameModeEntry& config,
                       const Core::SlotMap<std::string, int>& enemyTags) = 0;
    /// False when it is in that state already.
    virtual bool SetPause(bool isPaused) = 0;
    virtual void End() = 0;
    virtual void UserReplacedByBot(uint8_t netPlayerId) = 0;

    Core::Event<std::vector<Entities::MatchResult::PlayerBattleRawStatsDto>> OnFinished;
};

} // namespace Game::Common::Fight
