#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

/// Lets the players vanish from the screen.
class PlayerDisabledScenarioStep final : public InstantStep, public ISingleton {
    CLASS(PlayerDisabledScenarioStep, InstantStep, ISingleton,
          Code<Protocol::EntityTypeCode::PlayerDisabledScenarioStep>)
    PROPERTY(IsDead, Signal<int>) = {}; // the net id of whoever is to vanish
    PROPERTY(IsAlive, Signal<int>) = {};

public:
    void SetUpDisableSettings(bool disableBots, bool disablePlayers);
    void Reset() override;

private:
    void Run() override;

    bool _disableBots = true;
    bool _disablePlayers = true; // bots as well
};

/// Stops all players where they stand, and hides the controls.
class PlayerInterruptInputScenarioStep final : public InstantStep {
    CLASS(PlayerInterruptInputScenarioStep, InstantStep,
          Code<Protocol::EntityTypeCode::PlayerInterruptInputScenarioStep>)
    void Run() override;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
