#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/DailyReward/DailyRewardModel.h"

namespace Game::Client::Engine::UI::ViewModels::DailyReward {

using Client::UI::Models::DailyReward::DailyRewardGroupModel;
using Client::UI::Models::DailyReward::DailyRewardItemModel;
using Client::UI::Models::DailyReward::DailyRewardModel;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

/// A day, and what it brings. What of it is shown where is the template's.
class DailyRewardItemViewModel final : public ViewModelBase<DailyRewardItemModel> {
    CLASS(DailyRewardItemViewModel, ViewModelBase<DailyRewardItemModel>)
    COMPUTED(Day, std::string);
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Reward(); }
    COMPUTED(RewardType, std::string); // "Skin" and the like; nothing for an amount
    COMPUTED(Label, std::string);      // of a big reward
    COMPUTED(RewardStates, std::string);
    COMPUTED(IsNextReward, bool) { return Model->IsNextReward(); }
    PROPERTY(AdButton, SubViewModel<AdButton::AdButtonViewModel, &DailyRewardItemModel::AdButton>);
    /// What its video brings when that isn't the same once more: he has the thing.
    COMPUTED(OtherPrize, Core::Ref<Client::Stuff::StuffData>);
    COMPUTED(AgainLabel, std::string) { return OtherPrize() ? "" : Localize("DAILY_LOGIN_REWARD_AGAIN"); }
    METHOD(Select);

private:
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<Client::Stuff::StuffExtractorService> _stuff = Core::Service;
};

/// A group as its tab shows it. It has no days: each offers a video, whose reward would be shown twice.
class DailyRewardTabViewModel : public ViewModelBase<DailyRewardGroupModel> {
    CLASS(DailyRewardTabViewModel, ViewModelBase<DailyRewardGroupModel>)
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsCurrentGroup, bool) { return Model->IsCurrentGroup(); }
    COMPUTED(IsActive, bool) { return Model->IsActive(); }
    PROPERTY(MainReward, SubViewModel<DailyRewardItemViewModel, &DailyRewardGroupModel::MainReward>);
    METHOD(Select) { Model->Select(); }
};

class DailyRewardGroupViewModel final : public DailyRewardTabViewModel {
    CLASS(DailyRewardGroupViewModel, DailyRewardTabViewModel)
    PROPERTY(Days, ViewModelCollection<DailyRewardItemViewModel, &DailyRewardGroupModel::CommonGroupRewards>);
    /// Of a long group: 1 while he is at its begin, then 0.
    COMPUTED(ScrollPosition, int);
};

/// Rewards for coming every day. The cross takes what is ready before it closes.
class DailyRewardViewModel final : public ViewModelBase<DailyRewardModel>, public App::IBackButton {
    CLASS(DailyRewardViewModel, ViewModelBase<DailyRewardModel>,
          Core::Client::UI::Screen<"prefabs_screens_dailyrewardscreen">)
    COMPUTED(RewardsUpdateTime, Core::DateTime) { return Model->RewardsUpdateTime(); }
    COMPUTED(IsTimerActive, bool) {
        return Model->IsSystemActive() && RewardsUpdateTime() != Core::DateTime();
    }
    PROPERTY(CommonRewardGroups,
             ViewModelCollection<DailyRewardTabViewModel, &DailyRewardModel::CommonRewardGroups>);
    PROPERTY(SelectedGroup, SubViewModel<DailyRewardGroupViewModel, &DailyRewardModel::SelectedGroup>);
    PROPERTY(ChainRewardGroup, SubViewModel<DailyRewardGroupViewModel, &DailyRewardModel::ChainRewardGroup>);
    METHOD(CloseClickHandler) override;

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine ShowRewards(Client::UI::Models::DailyReward::RewardBundle bundle);

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::DailyReward
