#pragma once

#include "Game/Common/Fight/ActiveNode/LoopProvider.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/TickPhases.h"

namespace Game::Common::Fight {

class IGameTimeProvider {
public:
    virtual ~IGameTimeProvider() = default;
    virtual Core::TimeSpan GameTime() const = 0;
    virtual int GameTick() const = 0;
    virtual Core::TimeSpan GameTickDuration() const = 0;
};

/// The clock of the game rules. It stands still while the match is paused; clients follow the server's.
class TimersService final : public Entity,
                            public ISingleton,
                            public ISteppable,
                            public IPauseable,
                            public IGameTimeProvider {
    CLASS(TimersService, Entity, ISingleton, ISteppable, IPauseable, IGameTimeProvider,
          Code<Protocol::EntityTypeCode::TimersService>)
    PROPERTY(LoopProvider, Core::Ptr<ActiveNode::LoopProvider>) = {};
    PROPERTY(GameTime, Core::TimeSpan) = {};

public:
    COMPUTED(GameTick, int) override;
    /// Announces an equal value too.
    void SetGameTick(int tick);
    Core::TimeSpan GameTickDuration() const override;

    void Step() override;
    void OnPauseChanged(bool isPaused) override;

private:
    int _gameTick = 0;
    bool _isPaused = false;
    int _pauseTickNumber = 0; // of the loop, when the present pause began
    int _pauseTicksTotal = 0; // of the pauses before
};

} // namespace Game::Common::Fight
