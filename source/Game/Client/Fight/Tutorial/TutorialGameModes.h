#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioStateMachine/LinerScenarioStateMachine.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Client::Fight::Tutorial {

/// A match that follows a scenario, and ends with it.
class TutorialGameMode : public Server::Fight::GameModes::GameModeBase {
    CLASS(TutorialGameMode, Server::Fight::GameModes::GameModeBase)
public:
    void OnStart() override;
    void OnFinish() override;
    /// Of the scenario.
    int CurrentRow() const { return _scenario.CurrentRow(); }

protected:
    using Rows = std::vector<ScenarioStateMachine::ScenarioRow>;

    TutorialGameMode();
    void OnBegin() override;
    virtual Rows Script() const = 0;

private:
    ScenarioStateMachine::LinerScenarioStateMachine _scenario;
};

/// The first match of a new player: to walk, to shoot, and to fire the rage weapon.
class TutorialGameModeIntro final : public TutorialGameMode {
    CLASS(TutorialGameModeIntro, TutorialGameMode,
          Code<Protocol::EntityTypeCode::TutorialGameModeIntro, Side::Server>)
    Rows Script() const override;
};

/// The second: the perk, and what others leave when they die.
class TutorialGameModeOutro final : public TutorialGameMode {
    CLASS(TutorialGameModeOutro, TutorialGameMode,
          Code<Protocol::EntityTypeCode::TutorialGameModeOutro, Side::Server>)
    Rows Script() const override;
};

} // namespace Game::Client::Fight::Tutorial
