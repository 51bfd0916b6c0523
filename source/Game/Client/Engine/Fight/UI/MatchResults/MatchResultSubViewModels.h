#pragma once

#include "Game/Client/Engine/Tween/TweenManager.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/MatchResultQuestItemViewModel.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultSubModels.h"
#include "Game/Client/Social/ISocialTeamService.h"

/// The panels of the page with what a match has brought.
namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace Client::Fight::UI::MatchResults;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;
using Engine::UI::ViewModels::Quests::MatchResultQuestItemViewModel;

/// Quests that have moved, two at a time.
class MatchResultQuestsSubViewModel final : public ViewModelBase<MatchResultQuestsSubModel> {
    CLASS(MatchResultQuestsSubViewModel, ViewModelBase<MatchResultQuestsSubModel>)
    PROPERTY(CurrentPageIndex, int) = 0;

public:
    std::vector<Core::Ref<MatchResultQuestItemModel>> QuestsOfPage() const;

    PROPERTY(Quests, ViewModelCollection<MatchResultQuestItemViewModel, &Self_::QuestsOfPage>);
    COMPUTED(PagesTotal, int);
    COMPUTED(PagesLabel, std::string) { return fmt::format("{}/{}", CurrentPageIndex() + 1, PagesTotal()); }
    COMPUTED(NextPageButtonEnabled, bool) { return CurrentPageIndex() < PagesTotal() - 1; }
    COMPUTED(PreviousPageButtonEnabled, bool) { return CurrentPageIndex() > 0; }
    PROPERTY(PagesAnimatedEnabled, bool) = false; // there are more pages, and the first one has been shown
    METHOD(SelectNextPage) { SelectPage(CurrentPageIndex() + 1); }
    METHOD(SelectPreviousPage) { SelectPage(CurrentPageIndex() - 1); }

public:
    Core::Ref<Tween::Tween> BuildTweenChain(const Tween::TweenManager& tweens);

private:
    /// Beyond the last one comes the first.
    void SelectPage(int page);
};

/// How the user's streak in a contest goes on.
class HighscoreStreakSubViewModel final : public ViewModelBase<HighscoreStreakSubModel> {
    CLASS(HighscoreStreakSubViewModel, ViewModelBase<HighscoreStreakSubModel>)
    COMPUTED(IsVisible, bool);
    COMPUTED(IsStreakActive, bool) { return Model->IsStreakActive(); }
    COMPUTED(StreakHeaderLabel, std::string);
    COMPUTED(ContestIconType, HighScores::HighScoresContestType) { return Counter().ContestType; }
    COMPUTED(CurrentScoreLabel, int) { return Counter().Counter; }
    COMPUTED(StreakDeltaLabel, std::string) { return fmt::format("+{}", Counter().CounterDiff); }
    COMPUTED(PlaceLabel, std::string);
    COMPUTED(PlaceInfoLabel, std::string);
    COMPUTED(CounterToNeighbor, int) { return Counter().CounterToNeighbor; }
    COMPUTED(CanSaveStreak, bool);
    METHOD(SaveStreakButtonClickHandler);

private:
    /// Zeros while there is none.
    HighScores::ContestCounters Counter() const;

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
};

/// The button in the group below.
class AdBattleRewardButtonViewModel final : public Engine::UI::ViewModels::AdButton::AdButtonViewModel {
    CLASS(AdBattleRewardButtonViewModel, Engine::UI::ViewModels::AdButton::AdButtonViewModel)
    COMPUTED(AdLabel, std::string);
    PROPERTY(IsGrayedOut, bool) = false;

private:
    void OnInitialize() override {
        AdButtonViewModel::OnInitialize();
        SetIsGrayedOut(!Model->IsInteractable()); // the next matches pay more already
    }
    void CheckShowVipPassOffer() override;
};

/// A video for more in the next matches. It pulses while its first share is counted.
class AdButtonSubViewModel final : public ViewModelBase<AdButtonSubModel> {
    CLASS(AdButtonSubViewModel, ViewModelBase<AdButtonSubModel>)
    PROPERTY(AdButton, SubViewModel<AdBattleRewardButtonViewModel, &AdButtonSubModel::AdButton>);
    PROPERTY(Scale, Kit::Vector3) = {1, 1, 1};
    COMPUTED(AdsGroupStates, std::string); // "AdButton-State", "VipOffer-State" or nothing
    METHOD(OnVipPassButtonClick) { Model->GoToStore(); }

public:
    Core::Ref<Tween::Tween> BuildScaleUpTween(const Tween::TweenManager& tweens);
    Core::Ref<Tween::Tween> BuildScaleDownTween(const Tween::TweenManager& tweens);
};

} // namespace Game::Client::Engine::Fight::UI::MatchResults
