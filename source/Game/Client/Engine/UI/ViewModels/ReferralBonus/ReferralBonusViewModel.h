/*
 * Declares the referral screen and the view model of one reward step in it. The screen holds a
 * collection of steps built from the model's rewards, and each step handles its own claim. Labels
 * and states are computed from the models, so the one thing kept here is whether the info is open.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/ReferralBonus/ReferralBonusModel.h"

/// Gifts for friends who have come by the player's code.
namespace Game::Client::Engine::UI::ViewModels::ReferralBonus {

using namespace Client::UI::Models::ReferralBonus;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class ReferralBonusRewardViewModel : public ViewModelBase<ReferralBonusRewardModel> {
    CLASS(ReferralBonusRewardViewModel, ViewModelBase<ReferralBonusRewardModel>)
    COMPUTED(State, ReferralBonusRewardState) { return Model->State(); }
    // ClaimClickHandler tests this too, so a tap on a step in another state sends no request.
    COMPUTED(IsAvailable, bool) { return State() == ReferralBonusRewardState::Available; }
    // The index starts at zero and the label at one: index 0 reads "1".
    COMPUTED(NumberLabel, std::string) { return std::to_string(Model->RewardIndex() + 1); }
    METHOD(ClaimClickHandler);
};

class ReferralBonusViewModel : public ViewModelBase<ReferralBonusModel> {
    CLASS(ReferralBonusViewModel, ViewModelBase<ReferralBonusModel>,
          Screen<"prefabs_screens_referralbonusscreen">)
    PROPERTY(Rewards, ViewModelCollection<ReferralBonusRewardViewModel, &ReferralBonusModel::Rewards>);
    // Claimed first, then the total: two of five reads "2/5".
    COMPUTED(RewardsCounterLabel, std::string) {
        return fmt::format("{}/{}", Model->ClaimedRewards(), Model->TotalRewards());
    }
    COMPUTED(RewardsResetDate, Core::DateTime) { return Model->RewardsResetDate(); }
    COMPUTED(ReferralCode, std::string) { return Model->ReferralCode(); }
    PROPERTY(IsInfoShown, bool) = false; // by itself at the first time
    // Opens and closes alike. It leaves the stored flag alone, which concerns just the first
    // showing.
    METHOD(InfoClickHandler) { SetIsInfoShown(!IsInfoShown()); }
    METHOD(ShareClickHandler);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    // Takes this view model at construction, together with the state the top controls should have
    // for this screen.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
};

} // namespace Game::Client::Engine::UI::ViewModels::ReferralBonus
