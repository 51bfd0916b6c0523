#pragma once

#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Client/Fight/RxFacade/RxEntity.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

namespace Game::Client::Fight::RxFacade {

/// What the mode of the match wants of the players, and how far they are.
class RxGameMode : public RxEntity<GameModes::GameModeBase> {
    CLASS(RxGameMode, RxEntity<GameModes::GameModeBase>)
    PROPERTY(TargetScore, int) = 0; // 0 where nobody counts

public:
    using RxEntity::RxEntity;

    /// The facade for a mode; empty for one that it doesn't know.
    static Core::Ref<RxGameMode> For(GameModes::GameModeBase& mode);
    /// What is settled for this match; empty without a configuration, or for that of another mode.
    template <class T> Core::Ptr<const T> Config() const { return _config.As<T>(); }

    void Rules(ListenerContext& context) override;

private:
    Core::Poly<Common::Definitions::Models::GameModes::GameModeConfigBase> _config;
};

class RxNewbieCollectVudovazGameMode final : public RxGameMode {
    CLASS(RxNewbieCollectVudovazGameMode, RxGameMode)
public:
    using RxGameMode::RxGameMode;
};

class RxNewbieKillAssistsGameMode final : public RxGameMode {
    CLASS(RxNewbieKillAssistsGameMode, RxGameMode)
public:
    using RxGameMode::RxGameMode;
};

class RxCoopHotSpotGameMode final : public RxGameMode {
    CLASS(RxCoopHotSpotGameMode, RxGameMode)
public:
    using RxGameMode::RxGameMode;
};

class RxCoopTrainGameMode final : public RxGameMode {
    CLASS(RxCoopTrainGameMode, RxGameMode)
public:
    using RxGameMode::RxGameMode;
};

class RxTutorialGameMode final : public RxGameMode {
    CLASS(RxTutorialGameMode, RxGameMode)
public:
    using RxGameMode::RxGameMode;
};

class RxCoopLamaGameMode final : public RxGameMode {
    CLASS(RxCoopLamaGameMode, RxGameMode)
    PROPERTY(TimeTillRespawn, int) = 0;

public:
    using RxGameMode::RxGameMode;
    void Rules(ListenerContext& context) override;
};

/// A mode in which one is ahead. The ids of players are 255 for nobody.
class RxLeaderGameMode : public RxGameMode {
    CLASS(RxLeaderGameMode, RxGameMode)
    PROPERTY(LeaderId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;

public:
    using RxGameMode::RxGameMode;
};

class RxDevModeGameMode final : public RxLeaderGameMode {
    CLASS(RxDevModeGameMode, RxLeaderGameMode)
public:
    using RxLeaderGameMode::RxLeaderGameMode;
    void Rules(ListenerContext& context) override;
};

class RxBattleForVudovazGameMode final : public RxLeaderGameMode {
    CLASS(RxBattleForVudovazGameMode, RxLeaderGameMode)
    PROPERTY(IsFinalTimerStarted, bool) = false;
    PROPERTY(IsLastFinalTimerStarted, bool) = false;
    PROPERTY(CollectorPositions, Core::List<Common::Base::Vector2>) = Core::New;

public:
    using RxLeaderGameMode::RxLeaderGameMode;
    void Rules(ListenerContext& context) override;
};

class RxFlagCaptureGameMode final : public RxLeaderGameMode {
    CLASS(RxFlagCaptureGameMode, RxLeaderGameMode)
    PROPERTY(FlagOwnerId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;
    PROPERTY(FlagSpeedStage, uint8_t) = 0;
    PROPERTY(OwnerDebuffLevel, uint8_t) = 0;
    PROPERTY(HasFlagAppeared, bool) = false; // it stays on the map from then on

public:
    using RxLeaderGameMode::RxLeaderGameMode;
    void Rules(ListenerContext& context) override;
};

/// Whether it is the flag, and lies there to be taken.
bool IsFlag(const Actors::InteractiveObjects::Pickup& pickup);

} // namespace Game::Client::Fight::RxFacade
