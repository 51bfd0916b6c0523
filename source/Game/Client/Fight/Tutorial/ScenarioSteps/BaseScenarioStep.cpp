/*
 * Keeps the state of a step, signals its changes and hands the scenario on when the step is over.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

MEMBERS(BaseScenarioStep);
MEMBERS(InstantStep);
MEMBERS(BaseScenarioGoal);
MEMBERS(EventGoal);

void BaseScenarioStep::ChangeState(ScenarioStepState state) {
    _currentStep = state;
    OnStepStateChanged().Call(state);
}

void BaseScenarioStep::Finish() {
    ChangeState(ScenarioStepState::Finished);
    // Emptied before the call, because the next row starts inside it and may set `OnFinished` on
    // this same step.
    if (const auto finished = std::exchange(OnFinished, nullptr)) finished();
}

void BaseScenarioStep::Reset() {
    OnFinished = nullptr;
    ChangeState(ScenarioStepState::JustCreated);
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
