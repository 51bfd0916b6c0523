#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDNewAccountButtonsSubModel.h"
#include "Game/Client/Fight/UI/MainHUD/MainHUDSubModels.h"
#include "Kit/Base/Vector3.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

using namespace Client::Fight::UI::MainHUD;
using Core::Client::UI::ViewModelBase;

class MainHUDTimerSubViewModel final : public ViewModelBase<MainHUDTimerSubModel> {
    CLASS(MainHUDTimerSubViewModel, ViewModelBase<MainHUDTimerSubModel>)
    COMPUTED(TimeValue, std::string) {
        return fmt::format("{:02}:{:02}", Model->Time() / 60, Model->Time() % 60);
    }
    COMPUTED(IsFinalTimer, bool) { return Model->IsFinalTimer(); } // it is larger
    /// How it looks: "Winning", "Losing", "Attention" or "Normal".
    COMPUTED(State, std::string);
    COMPUTED(HasBonus, bool) { return Model->FlagBonus() > 0; }
    COMPUTED(Bonus, std::string) { return fmt::format("{}", Model->FlagBonus()); }
    EVENT(Pulse); // in each of the last seconds

protected:
    void OnInitialize() override;

private:
    int _time = 0;
};

/// A disc near the edge of the picture, on the side of the goal. It turns there smoothly, and hides while the
/// goal is in sight.
class MainHUDMarkersSubViewModel final : public ViewModelBase<MainHUDMarkersSubModel> {
    CLASS(MainHUDMarkersSubViewModel, ViewModelBase<MainHUDMarkersSubModel>)
    PROPERTY(MarketType, MainHUDMarkersType) = MainHUDMarkersType::Leader;
    PROPERTY(IsVisible, bool) = false;
    PROPERTY(MarkerNormalizedPosition, Kit::Vector2) = {}; // up to 1 from the middle
    /// Of the screen, from 0 to 1. There it touches none of the controls.
    COMPUTED(Anchor, Kit::Vector2) {
        return Kit::Vector2{0.5f, 0.5f} + MarkerNormalizedPosition() * Kit::Vector2{0.32f, 0.27f};
    }
    /// 0 is downwards, 90 to the right.
    COMPUTED(MarkerEulerAngles, Kit::Vector3);

protected:
    void OnInitialize() override { Run(Turn()); }

private:
    Core::Coroutines::Coroutine Turn();
};

class MainHUDPlayerTargetSubViewModel final : public ViewModelBase<MainHUDPlayerTargetSubModel> {
    CLASS(MainHUDPlayerTargetSubViewModel, ViewModelBase<MainHUDPlayerTargetSubModel>)
    COMPUTED(NewPlayerTargetValue, std::string);
    COMPUTED(IsTargetShown, bool) { return !Model->PlayerTarget().empty(); }
    /// Of new players: "TutorialMurble-State", "TutorialKillAssist-State"; else "TutorialDefault-State".
    COMPUTED(TutorialPlayerTargetStates, std::string);
    COMPUTED(TutorialProgressBarFill, float);
    COMPUTED(TutorialProgressEnd, Kit::Vector2) { return {TutorialProgressBarFill(), 1}; }
    COMPUTED(TutorialProgress, std::string) {
        return fmt::format("{}/{}", Model->CurrentTargetValue(), Model->RequiredTargetValue());
    }
    /// A picture stands for each enemy to trap; those that are done are light.
    COMPUTED(IsKillAssist, bool) { return Model->GameMode() == GameModeCode::BattleNewbieKillAssist; }
    COMPUTED(KillAssistProgressBarSize, Kit::Vector2) { return Pictures(Model->RequiredTargetValue()); }
    COMPUTED(KillAssistProgressFillSize, Kit::Vector2) {
        return {Pictures(std::min(Model->CurrentTargetValue(), Model->RequiredTargetValue())).X, 0};
    }

private:
    static Kit::Vector2 Pictures(int count) { return {32.f * static_cast<float>(count), 32}; }

    const Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

class MainHUDCoopTeamScoreSubViewModel final : public ViewModelBase<MainHUDCoopTeamScoreSubModel> {
    CLASS(MainHUDCoopTeamScoreSubViewModel, ViewModelBase<MainHUDCoopTeamScoreSubModel>)
    COMPUTED(MyTeamScore, int) { return Model->MyTeamScore(); }
    COMPUTED(EnemyTeamScore, int) { return Model->EnemyTeamScore(); }
    COMPUTED(MyTeamProgress, float) { return Progress(MyTeamScore()); }
    COMPUTED(EnemyTeamProgress, float) { return Progress(EnemyTeamScore()); }
    COMPUTED(IsMyTeamCloseToWin, bool) { return MyTeamProgress() > 0.75f; }
    COMPUTED(IsEnemyTeamCloseToWin, bool) { return EnemyTeamProgress() > 0.75f; }
    // The bars grow towards the clock.
    COMPUTED(MyTeamEnd, Kit::Vector2) { return {std::min(1.f, MyTeamProgress()), 1}; }
    COMPUTED(EnemyTeamBegin, Kit::Vector2) { return {1 - std::min(1.f, EnemyTeamProgress()), 0}; }

private:
    float Progress(int score) const {
        const int target = Model->TargetScore();
        return target > 0 ? static_cast<float>(score) / static_cast<float>(target) : 0;
    }
};

class MainHUDNewAccountButtonsSubViewModel final : public ViewModelBase<MainHUDNewAccountButtonsSubModel> {
    CLASS(MainHUDNewAccountButtonsSubViewModel, ViewModelBase<MainHUDNewAccountButtonsSubModel>)
    COMPUTED(IsPlatformAccountLinked, bool) { return Model->IsPlatformAccountLinked(); }
    COMPUTED(LoginButtonLabel, std::string) {
        return Localize(IsPlatformAccountLinked() ? "TUTORIAL_ACCOUNT_LINKED_LABEL"
                                                  : "TUTORIAL_LOGIN_BUTTON");
    }
    METHOD(LoginButtonClickHandler);
    METHOD(EnterTeamCodeButtonClickHandler);

private:
    const Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    const Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

} // namespace Game::Client::Engine::Fight::UI::MainHUD
