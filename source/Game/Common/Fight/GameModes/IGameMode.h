#pragma once

#include "Game/Common/Fight/MatchState.h"
#include "Game/Common/Fight/SignalParameters/PlayerParameters.h"
#include "Game/Common/Fight/Timer.h"

/// What shared code and views know of the modes that a match can have.
namespace Game::Common::Fight::GameModes {

class IGameMode {
public:
    virtual ~IGameMode() = default;
    virtual MatchState State() const = 0;
    virtual Link<Timer> MatchTimer() const = 0;
};

class INewbieCollectVudovazGameMode : public IGameMode {};
class INewbieKillAssistsGameMode : public IGameMode {};
class ICoopHotSpotGameMode : public IGameMode {};
class ICoopTrainGameMode : public IGameMode {};
class ICoopLamaGameMode : public IGameMode {};
class IFlagCaptureGameMode : public IGameMode {};
class ITutorialGameMode : public IGameMode {};

class IDevModeGameMode : public IGameMode {
public:
    virtual Link<Actors::PlayerCommon> Leader() const = 0;
};

class IBattleForVudovazGameMode : public IGameMode {
public:
    virtual std::vector<Base::Vector2> GetCollectorPositions() const = 0;
};

/// Tells of what the participants achieve, and of their deaths.
class IActivityTracker {
public:
    virtual ~IActivityTracker() = default;
    virtual const Signal<SignalParameters::ActivityRewardParameters>& ScoreChanged() const = 0;
    virtual const Signal<SignalParameters::PlayerDeadParameters>& PlayerDead() const = 0;
};

class IPlayerTeam {
public:
    virtual ~IPlayerTeam() = default;
    virtual uint8_t Id() const = 0;
    virtual int Score() const = 0;
};

} // namespace Game::Common::Fight::GameModes
