#pragma once

#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Server::Fight::GameModes {

/// Ends with its timer, or when a mode's own check says so; always at the beginning of the next tick.
class TimedGameMode : public GameModeBase, public ISteppable, public IListener {
    CLASS(TimedGameMode, GameModeBase, ISteppable, IListener)
public:
    void Step() override;
    void Rules(ListenerContext& context) override;

protected:
    using GameModeBase::GameModeBase;

    void OnBegin() override;
    /// In each tick of the match.
    virtual void Check() {}
    void FinishSoon() { _shouldFinish = true; }
    /// Brings the teams' scores up to date. The match finishes when one has that many.
    void CheckScores(int toFinish);

private:
    bool _shouldFinish = false;
};

} // namespace Game::Server::Fight::GameModes
