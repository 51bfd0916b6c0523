/*
 * Implements two tutorial steps: one signals which animations to play and hide, the other signals
 * the intro and starts a delay timer.
 */
#include "Game/Client/Fight/Tutorial/ScenarioSteps/AnimationSteps.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

MEMBERS(SkeletonAnimationStep);
MEMBERS(TutorialIntroScenarioStep);

void SkeletonAnimationStep::SetupAnimations(std::span<const SkeletonAnimationStepSettings> settings) {
    // Appends, so several calls while a row is prepared add up.
    for (const auto& each : settings) _animationStepSettings.push_back(each);
}

void SkeletonAnimationStep::Run() {
    if (!_animationStepSettings.empty())
        PlayAnimations().Call({.AnimationStepSettings = _animationStepSettings});
    if (!_animationToHide.empty()) HideAnimations().Call({.AnimationToHide = _animationToHide});
}

// The step is shared by all rows of its class; uncleared lists would be played again with the next
// row's.
void SkeletonAnimationStep::Reset() {
    InstantStep::Reset();
    _animationStepSettings.clear();
    _animationToHide.clear();
}

void TutorialIntroScenarioStep::Start() {
    BaseScenarioGoal::Start();
    StartSignal().Call();
    FinishDelayTimer()->Start(Core::TimeSpan::FromSeconds(0.5));
}

void TutorialIntroScenarioStep::Reset() {
    BaseScenarioGoal::Reset();
    // Keeps a timer still running from firing after the reset.
    FinishDelayTimer()->Stop();
}

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
