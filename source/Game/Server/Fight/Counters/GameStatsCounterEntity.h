#pragma once

#include "Game/Common/Fight/TimersService.h"
#include "Game/Server/Fight/Counters/GameActivityCounter.h"

namespace Game::Server::Fight::Counters {

/// Counts what can be seen of the participants: their aims, shots and deaths, and how long the match lasts.
class GameStatsCounterEntity final : public Entity, public ISingleton, public IListener {
    CLASS(GameStatsCounterEntity, Entity, ISingleton, IListener)
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};

public:
    void Rules(ListenerContext& context) override;
};

} // namespace Game::Server::Fight::Counters
