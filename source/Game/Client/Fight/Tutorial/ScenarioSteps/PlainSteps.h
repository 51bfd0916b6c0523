/*
 * Steps with little state of their own. Analytics, doors and kills are instant and let the
 * scenario go on within `Start`, whereas the delay is a goal that is polled until its time is
 * over. Settings are made before the start and last until `Reset`.
 */
#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Tutorial::GameViewEventTutorialSteps;

/// Tells how far the player has come.
class AnalyticScenarioStep final : public InstantStep {
    // The protocol code is spelt with an "s" that the class name lacks.
    CLASS(AnalyticScenarioStep, InstantStep, Code<Protocol::EntityTypeCode::AnalyticsScenarioStep>)
    PROPERTY(AnalyticsSignal, Signal<GameViewEventTutorialSteps>) = {};

public:
    void RunAnalyticsEvent(GameViewEventTutorialSteps event) { _analyticEvent = event; }
    void Reset() override;

private:
    void Run() override { AnalyticsSignal().Call(_analyticEvent); }

    GameViewEventTutorialSteps _analyticEvent = GameViewEventTutorialSteps::None;
};

/// Waits by the clock, not by the ticks of the fight.
class DelayScenarioStep final : public BaseScenarioGoal {
    CLASS(DelayScenarioStep, BaseScenarioGoal, Code<Protocol::EntityTypeCode::DelayScenarioStep>)
public:
    // Adds up within a row: calls with 1.5 and 2 make it wait for 3.5 seconds.
    void SetupTargetDelay(float seconds) { _targetDuration += seconds; }
    void Start() override;
    void Reset() override;

private:
    bool Condition() override;

    float _targetDuration = 0;
    // Taken at `Start`, so time between setup and start doesn't count.
    Core::DateTime _startTime;
};

/// Opens all doors.
class DoorRemoveStep final : public InstantStep {
    CLASS(DoorRemoveStep, InstantStep, Code<Protocol::EntityTypeCode::DoorRemoveStep>)
    void Run() override;
};

// Strikes down all living, enabled enemies in the name of the player.
class KillAliveEnemiesStep final : public InstantStep {
    CLASS(KillAliveEnemiesStep, InstantStep, Code<Protocol::EntityTypeCode::KillAliveEnemiesStep>)
    void Run() override;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
