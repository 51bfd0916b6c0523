/*
 * Holds the client's entities for the state of a match, each final class tied by its Code to one
 * entity type of the protocol. They share a base that is a singleton, so the logic has a common
 * type whatever the mode. The two collector modes also share a middle class, whose rules gather
 * collector positions and best scores, and add their own state on top.
 */
#pragma once

#include "Game/Client/Fight/Actors/Player.h"
#include "Game/Common/Fight/GameModes/IGameMode.h"

/// What the server tells of how the match goes.
namespace Game::Client::Fight::GameModes::Logics {

class BaseGameModeLogic : public Entity, public ISingleton {
    CLASS(BaseGameModeLogic, Entity, ISingleton)
};

// Like the other classes here without properties, it gives its protocol code a client type and
// otherwise behaves as the base does.
class CoopHotSpotGameModeLogic final : public BaseGameModeLogic {
    CLASS(CoopHotSpotGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopHotSpotGameModeLogic, Side::Client>)
};
class CoopTrainGameModeLogic final : public BaseGameModeLogic {
    CLASS(CoopTrainGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopTrainGameModeLogic, Side::Client>)
};
class DefaultGameModeLogic final : public BaseGameModeLogic {
    CLASS(DefaultGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::DefaultGameModeLogic, Side::Client>)
};
class NewbieCollectVudovazGameModeLogic final : public BaseGameModeLogic {
    CLASS(NewbieCollectVudovazGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::NewbieCollectVudovazGameModeLogic, Side::Client>)
};
class NewbieKillAssistsGameModeLogic final : public BaseGameModeLogic {
    CLASS(NewbieKillAssistsGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::NewbieKillAssistsGameModeLogic, Side::Client>)
};
class CoopLamaGameModeLogic final : public BaseGameModeLogic {
    CLASS(CoopLamaGameModeLogic, BaseGameModeLogic,
          Code<Protocol::EntityTypeCode::CoopLamaGameModeLogic, Side::Client>)
    PROPERTY(TimeTillRespawn, int) = 0;
};

/// Of a mode in which teams fill collectors: knows where these are, and keeps each participant's best score
/// of his team.
class CollectorGameModeLogic : public BaseGameModeLogic, public IListener {
    CLASS(CollectorGameModeLogic, BaseGameModeLogic, IListener)
    PROPERTY(CollectorPositions, Core::List<Common::Base::Vector2>) = Core::New;

public:
    // Neither derived mode overrides this, so both get the same rules for collectors and scores.
    void Rules(ListenerContext& context) override;

private:
    // Rebuilds CollectorPositions. `created` is added if the domain doesn't list it yet, and must
    // be a Collector, or the cast throws; `destroyed` is skipped even if the domain still lists
    // it. Either may be null, and with both null this is a plain scan.
    void FindCollectors(const Entity* created, const Entity* destroyed);
};

class BattleForVudovazGameModeLogic final : public CollectorGameModeLogic {
    CLASS(BattleForVudovazGameModeLogic, CollectorGameModeLogic,
          Code<Protocol::EntityTypeCode::BattleForVudovazGameModeLogic, Side::Client>)
    PROPERTY(Leader, Link<Actors::Player>) = {}; // while a final timer runs
    PROPERTY(IsFinalTimerStarted, bool) = false;
    PROPERTY(IsLastFinalTimerStarted, bool) = false;
};

class FlagCaptureGameModeLogic final : public CollectorGameModeLogic {
    CLASS(FlagCaptureGameModeLogic, CollectorGameModeLogic,
          Code<Protocol::EntityTypeCode::FlagCaptureGameModeLogic, Side::Client>)
    PROPERTY(FlagOwner, Link<Actors::Player>) = {};
    PROPERTY(OwnerDebuffLevel, uint8_t) = 0;
    PROPERTY(FlagSpeedStage, uint8_t) = 0;

public:
    // Whoever has the flag counts as the leader. This gives the mode the same Leader() call as
    // BattleForVudovazGameModeLogic, where it is a property of its own.
    Link<Actors::Player> Leader() const { return FlagOwner(); }
};

} // namespace Game::Client::Fight::GameModes::Logics
