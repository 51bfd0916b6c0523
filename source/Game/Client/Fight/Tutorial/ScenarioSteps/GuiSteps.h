#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/BaseScenarioStep.h"

/// Steps that show something in front of the match. Hints are keys of translated texts.
namespace Game::Client::Fight::Tutorial::ScenarioSteps {

using Common::Fight::Tutorial::FingersTooltips;
using Common::Fight::Tutorial::HintShowContainer;
using Common::Fight::Tutorial::TutorialHints;

/// Fills the slots for hints. What a row has shown stays until another hides it.
class HintScenarioStep final : public InstantStep, public ISingleton {
    CLASS(HintScenarioStep, InstantStep, ISingleton, Code<Protocol::EntityTypeCode::HintScenarioStep>)
    PROPERTY(UpdateHintModel, Signal<HintShowContainer>) = {};

public:
    void SetUpHint(std::string_view hintText, TutorialHints slot);
    void SetUpToHide(TutorialHints slot);
    /// The murbles that the player still needs are counted down from here on.
    void SetUpGoalCount(int goalCount);
    void SetUpIsGoalVisible(bool isVisible) { _hints.IsTutorialGoalVisible = isVisible; }
    void SetUpIsTutorialGoalReadyForComplete(bool isComplete) {
        _hints.IsTutorialGoalReadyForComplete = isComplete;
    }
    /// Of the character beside the upper hint.
    void SetUpUpperHintSkin(const Core::Text& skinName) { _hints.UpperHintSkinName = skinName; }
    void SetUpUpperHintSide(bool isOnRight) { _hints.IsUpperHintOnRight = isOnRight; }
    /// At once, whichever step runs.
    void ForceSetHint(std::string_view hintText, TutorialHints slot);

    void Rules(ListenerContext& context) override;

private:
    void Run() override { UpdateHintModel().Call(_hints); }

    HintShowContainer _hints;
    int _tutorialGoalCount = 0;
};

/// Shows how a control is used, or nothing.
class FingerTooltipScenarioStep final : public InstantStep, public ISingleton {
    CLASS(FingerTooltipScenarioStep, InstantStep, ISingleton,
          Code<Protocol::EntityTypeCode::FingerTooltipScenarioStep>)
    PROPERTY(SetupFingerTooltip, Signal<FingersTooltips>) = {};

public:
    void ShowTooltip(FingersTooltips tooltipToShow) { _tooltipToShow = tooltipToShow; }
    void Reset() override;

private:
    void Run() override { SetupFingerTooltip().Call(_tooltipToShow); }

    FingersTooltips _tooltipToShow = FingersTooltips::None;
};

/// Pays for a kill assist as a match would.
class KillAssistRewardStep final : public InstantStep {
    CLASS(KillAssistRewardStep, InstantStep, Code<Protocol::EntityTypeCode::KillAssistRewardStep>)
public:
    void ShowKillAssistReward(int rewardedVudovaz) { _rewardedVudovaz = rewardedVudovaz; }

private:
    void Run() override;

    int _rewardedVudovaz = 0;
};

} // namespace Game::Client::Fight::Tutorial::ScenarioSteps
