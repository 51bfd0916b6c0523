/*
 * Declares the client's view of the match's mode: a common base with timer, phase and flags, and
 * one final class for each mode. Each final class has its own entity type code, implements the
 * shared interface of its mode and links to a logic entity that carries the details. Code that
 * needs only the phase or the timer can work with the base; the logic is reached through the
 * concrete class, since the base declares no such link. Two modes also pass on the collector
 * positions held by their logic.
 */
#pragma once

#include "Game/Client/Fight/GameModes/Logics/GameModeLogics.h"

namespace Game::Client::Fight::GameModes {

using Common::Fight::GameModes::IGameMode;

/// The mode of the match, of which the server decides everything.
class GameModeBase : public Entity, public ISingleton, public IGameMode {
    CLASS(GameModeBase, Entity, ISingleton, IGameMode)
    PROPERTY(MatchTimer, Sub<Timer>) = {};
    // Kept apart from IsFinished, so a mode can be neither active nor finished, as it is by
    // default.
    PROPERTY(IsActive, bool) = false;
    PROPERTY(IsFinished, bool) = false;
    PROPERTY(FinalTimerIndex, int) = -1; // -1 while none runs
    // Waiting is the value before any other has been set.
    PROPERTY(State, MatchState) = MatchState::Waiting;
};

// The mode whose logic knows where the collectors stand; it offers their places through the shared
// interface.
class BattleForVudovazGameMode final : public GameModeBase,
                                       public Common::Fight::GameModes::IBattleForVudovazGameMode {
    CLASS(BattleForVudovazGameMode, GameModeBase, Common::Fight::GameModes::IBattleForVudovazGameMode,
          Code<Protocol::EntityTypeCode::BattleForVudovazGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::BattleForVudovazGameModeLogic>) = {};

public:
    std::vector<Common::Base::Vector2> GetCollectorPositions() const override {
        // Goes through the link directly, so the logic must be present when this is called.
        const auto& positions = GameModeLogic()->CollectorPositions();
        // Builds a new vector, so the caller holds a snapshot that does not follow later changes
        // of the logic.
        return {positions.begin(), positions.end()};
    }
};
// Adds only the link to its own logic, as the next two co-op modes do; everything else comes from
// the base.
class CoopHotSpotGameMode final : public GameModeBase, public Common::Fight::GameModes::ICoopHotSpotGameMode {
    CLASS(CoopHotSpotGameMode, GameModeBase, Common::Fight::GameModes::ICoopHotSpotGameMode,
          Code<Protocol::EntityTypeCode::CoopHotSpotGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::CoopHotSpotGameModeLogic>) = {};
};
class CoopLamaGameMode final : public GameModeBase, public Common::Fight::GameModes::ICoopLamaGameMode {
    CLASS(CoopLamaGameMode, GameModeBase, Common::Fight::GameModes::ICoopLamaGameMode,
          Code<Protocol::EntityTypeCode::CoopLamaGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::CoopLamaGameModeLogic>) = {};
};
class CoopTrainGameMode final : public GameModeBase, public Common::Fight::GameModes::ICoopTrainGameMode {
    CLASS(CoopTrainGameMode, GameModeBase, Common::Fight::GameModes::ICoopTrainGameMode,
          Code<Protocol::EntityTypeCode::CoopTrainGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::CoopTrainGameModeLogic>) = {};
};
// Has no logic class of its own and uses the default one, like the tutorial modes.
class DevModeGameMode final : public GameModeBase, public Common::Fight::GameModes::IDevModeGameMode {
    CLASS(DevModeGameMode, GameModeBase, Common::Fight::GameModes::IDevModeGameMode,
          Code<Protocol::EntityTypeCode::DevModeGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::DefaultGameModeLogic>) = {};
    // Kept on the mode itself, since the default logic is shared with modes that have no such
    // property; empty until a player is linked.
    PROPERTY(Leader, Link<Common::Fight::Actors::PlayerCommon>) = {};
};
// Offers collector positions in the same way as BattleForVudovazGameMode, but from its own logic
// class.
class FlagCaptureGameMode final : public GameModeBase, public Common::Fight::GameModes::IFlagCaptureGameMode {
    CLASS(FlagCaptureGameMode, GameModeBase, Common::Fight::GameModes::IFlagCaptureGameMode,
          Code<Protocol::EntityTypeCode::FlagCaptureGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::FlagCaptureGameModeLogic>) = {};

public:
    std::vector<Common::Base::Vector2> GetCollectorPositions() const override {
        // The same condition holds here: the logic has to be linked before the call.
        const auto& positions = GameModeLogic()->CollectorPositions();
        return {positions.begin(), positions.end()};
    }
};
// Intro and outro share interface and logic and differ in their entity type code, so code that
// asks for ITutorialGameMode treats both alike.
class TutorialGameModeIntro final : public GameModeBase, public Common::Fight::GameModes::ITutorialGameMode {
    CLASS(TutorialGameModeIntro, GameModeBase, Common::Fight::GameModes::ITutorialGameMode,
          Code<Protocol::EntityTypeCode::TutorialGameModeIntro, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::DefaultGameModeLogic>) = {};
};
class TutorialGameModeOutro final : public GameModeBase, public Common::Fight::GameModes::ITutorialGameMode {
    CLASS(TutorialGameModeOutro, GameModeBase, Common::Fight::GameModes::ITutorialGameMode,
          Code<Protocol::EntityTypeCode::TutorialGameModeOutro, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::DefaultGameModeLogic>) = {};
};
// Has an interface and a logic of its own and is not derived from BattleForVudovazGameMode, so a
// test for that class does not match it.
class NewbieCollectVudovazGameMode final : public GameModeBase,
                                           public Common::Fight::GameModes::INewbieCollectVudovazGameMode {
    CLASS(NewbieCollectVudovazGameMode, GameModeBase, Common::Fight::GameModes::INewbieCollectVudovazGameMode,
          Code<Protocol::EntityTypeCode::NewbieCollectVudovazGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::NewbieCollectVudovazGameModeLogic>) = {};
};
// Built like the other newbie mode, with a separate logic class; the two have only the base in
// common.
class NewbieKillAssistsGameMode final : public GameModeBase,
                                        public Common::Fight::GameModes::INewbieKillAssistsGameMode {
    CLASS(NewbieKillAssistsGameMode, GameModeBase, Common::Fight::GameModes::INewbieKillAssistsGameMode,
          Code<Protocol::EntityTypeCode::NewbieKillAssistsGameMode, Side::Client>)
    PROPERTY(GameModeLogic, Link<Logics::NewbieKillAssistsGameModeLogic>) = {};
};

} // namespace Game::Client::Fight::GameModes
