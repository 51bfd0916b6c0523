#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Contexts/DailyLoginRewardContext.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/ITopControlsController.h"

namespace Game::Client::Engine::UI::ViewModels::DailyReward {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;

/// A day, and what it brings.
class LoginDay : public Core::Rx::ReactiveObject {
    CLASS(LoginDay, Core::Rx::ReactiveObject)
    FIELD(Day, std::string);
    FIELD(RewardStates, std::string);
    FIELD(IsNextReward, bool) = false; // of tomorrow
    FIELD(IsSelected, bool) = false;
    FIELD(Reward, Core::Ref<Client::Stuff::StuffData>);
};
using LoginDays = Core::List<Core::Ref<LoginDay>>;

/// Rewards for coming every day. The cross takes what is ready before it closes.
class DailyRewardViewModel final : public ViewModelBase<ModelBase>, public App::IBackButton {
    CLASS(DailyRewardViewModel, ViewModelBase<ModelBase>, Core::Client::UI::Screen<"prefabs_screens_dailyrewardscreen">)
    COMPUTED(RewardsUpdateTime, Core::DateTime);
    COMPUTED(Groups, LoginDays); // the big rewards
    COMPUTED(Days, LoginDays);   // up to the next one of these
    COMPUTED(Main, Core::Ref<LoginDay>);
    COMPUTED(Chain, LoginDays);
    METHOD(ClaimClickHandler);
    METHOD(CloseClickHandler) override;

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    }

private:
    using Reward = Core::Box<Common::Definitions::Models::Stuff::StuffRewardDescription>;
    Core::Ref<LoginDay> MakeDay(int day, int claimed, int reached, const Reward& reward) const;
    /// Of the calendar: the first day of the group that he is in, and the last one, counted from 0.
    std::pair<int, int> Group() const;
    Core::Ref<LoginDay> MakeMainDay(int index) const;
    bool IsRewardWaiting() const;

    Core::Dep<Contexts::IDailyLoginRewardContext> _rewards = Core::Service;
    Core::Dep<Client::Stuff::StuffExtractorService> _stuff = Core::Service;
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    bool _hasAsked = false;
};

} // namespace Game::Client::Engine::UI::ViewModels::DailyReward
