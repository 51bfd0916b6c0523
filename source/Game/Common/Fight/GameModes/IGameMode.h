/*
 * Declares narrow interfaces through which a caller can ask a match for its mode, its state and
 * what is particular to that mode. They share no base class, so a mode can implement several of
 * them side by side, and a caller has to ask for each one separately.
 */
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

// There is nothing to call here. The virtual destructor makes the type polymorphic, so that a
// `dynamic_cast` can tell whether a mode is of this kind; the other interfaces without further
// methods work the same way.
class INewbieCollectVudovazGameMode {
public:
    virtual ~INewbieCollectVudovazGameMode() = default;
};
class INewbieKillAssistsGameMode {
public:
    virtual ~INewbieKillAssistsGameMode() = default;
};
class ICoopHotSpotGameMode {
public:
    virtual ~ICoopHotSpotGameMode() = default;
};
class ICoopTrainGameMode {
public:
    virtual ~ICoopTrainGameMode() = default;
};
class ICoopLamaGameMode {
public:
    virtual ~ICoopLamaGameMode() = default;
};
class IFlagCaptureGameMode {
public:
    virtual ~IFlagCaptureGameMode() = default;
    virtual std::vector<Base::Vector2> GetCollectorPositions() const = 0;
};
class ITutorialGameMode {
public:
    virtual ~ITutorialGameMode() = default;
};

class IDevModeGameMode {
public:
    virtual ~IDevModeGameMode() = default;
    virtual Link<Actors::PlayerCommon> Leader() const = 0;
};

// Has the same method as IFlagCaptureGameMode but isn't related to it, so a cast to one doesn't
// find a mode that implements only the other.
class IBattleForVudovazGameMode {
public:
    virtual ~IBattleForVudovazGameMode() = default;
    virtual std::vector<Base::Vector2> GetCollectorPositions() const = 0;
};

/// Tells of what the participants achieve, and of their deaths.
class IActivityTracker {
public:
    virtual ~IActivityTracker() = default;
    virtual Signal<SignalParameters::ActivityRewardParameters> ScoreChanged() const = 0;
    virtual Signal<SignalParameters::PlayerDeadParameters> PlayerDead() const = 0;
};

class IPlayerTeam {
public:
    virtual ~IPlayerTeam() = default;
    virtual uint8_t Id() const = 0;
    virtual int Score() const = 0;
};

} // namespace Game::Common::Fight::GameModes
