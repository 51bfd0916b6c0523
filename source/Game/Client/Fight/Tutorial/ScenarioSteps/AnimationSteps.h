/*
 * Steps that serve the views while a scenario runs. A row fills the lists of the skeleton step
 * before it starts, since an instant step runs and finishes within one call to `Start`. The intro
 * step is a goal instead: it is polled and holds the scenario up until its timer has run out.
 */
#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"
#include "Game/Common/Fight/Timer.h"

namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Tutorial::SeveralAnimationToHide;
using Common::Fight::Tutorial::SeveralSettingsContainer;
using Common::Fight::Tutorial::SkeletonAnimationStepSettings;

/// Plays and hides skeletons that stand on the map. The scenario goes on meanwhile.
class SkeletonAnimationStep final : public InstantStep {
    CLASS(SkeletonAnimationStep, InstantStep, Code<Protocol::EntityTypeCode::SkeletonAnimationStep>)
    PROPERTY(PlayAnimations, Signal<SeveralSettingsContainer>) = {};
    PROPERTY(HideAnimations, Signal<SeveralAnimationToHide>) = {};

public:
    void SetupAnimations(std::span<const SkeletonAnimationStepSettings> settings);
    // Adds to the list and replaces nothing, so one row may name several animations.
    void SetupToHideAnimations(const Core::Text& name) { _animationToHide.push_back(name); }
    void Reset() override;

private:
    void Run() override;

    Core::List<SkeletonAnimationStepSettings> _animationStepSettings = Core::New;
    Core::List<Core::Text> _animationToHide = Core::New;
};

/// Lets the camera begin its first way.
class TutorialIntroScenarioStep final : public BaseScenarioGoal {
    CLASS(TutorialIntroScenarioStep, BaseScenarioGoal,
          Code<Protocol::EntityTypeCode::TutorialIntroScenarioStep>)
    PROPERTY(StartSignal, Signal<>) = {};
    PROPERTY(FinishDelayTimer, Sub<Timer>) = {};

public:
    void Start() override;
    void Reset() override;

private:
    // Asked by `BaseScenarioGoal::Step` and only while in progress, so a timer that ran out
    // earlier doesn't end the step before its start.
    bool Condition() override { return FinishDelayTimer()->IsFinished(); }
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
