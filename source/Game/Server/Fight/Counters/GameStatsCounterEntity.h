#pragma once

#include "Game/Common/Fight/TimersService.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"

namespace Game::Server::Fight::Counters {

/// Counts what can be seen of the participants: their aims, shots and deaths, and how long the match lasts.
class GameStatsCounterEntity final : public Entity, public ISingleton, public IListener {
    CLASS(GameStatsCounterEntity, Entity, ISingleton, IListener)
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};
    PROPERTY(TimersService, Singleton<Fight::TimersService>) = {};

public:
    void Rules(ListenerContext& context) override;

private:
    void CountFramesAsLeader();

    std::optional<uint8_t> _leader;
    int _leaderChangeTick = 0;
};

} // namespace Game::Server::Fight::Counters
