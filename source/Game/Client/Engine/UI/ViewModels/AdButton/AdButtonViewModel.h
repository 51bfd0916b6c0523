#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

namespace Game::Client::Engine::UI::ViewModels::AdButton {

using Client::UI::Models::AdButton::AdButtonModel;
using Core::Client::UI::ViewModelBase;

ENUM(AdButtonStates, int, Default, Vip, Loading, VideoLoading, AdInProgress, VideoUnavailable,
     AllRewardsReceived);

/// A button for a video that pays something. Whoever shows one says what becomes of the reward.
class AdButtonViewModel : public ViewModelBase<AdButtonModel> {
    CLASS(AdButtonViewModel, ViewModelBase<AdButtonModel>)
    COMPUTED(AdButtonState, AdButtonStates);
    COMPUTED(AdCounter, std::string) {
        return fmt::format("{}/{}", Model->CurrentRewardIndex(), Model->RewardAmount());
    }
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime(); }
    COMPUTED(DebugInfoLabel, std::string) { return Model->DebugInfo(); }
    COMPUTED(IsDebugInfoVisible, bool) { return Model->IsDebugInfoVisible(); }
    METHOD(ButtonClickHandler) { Model->ShowAdvertisingVideo(); }

protected:
    using RewardList = Common::Definitions::Models::Stuff::RewardList;

    void OnInitialize() override;
    virtual void HandReward(const RewardList& rewards);
    virtual void CheckShowVipPassOffer();
    /// Opens that screen for somebody who has seen many videos.
    template <class TScreen> void Offer() {
        if (Model->IsReadyToShowVipPassOffer()) Open<TScreen>();
    }

private:
    void OnAdvertisingVideoWatched(const Advertising::AdsWatchResult& result);
};

/// Its video fills up the treasury: a window shows how much is in it then.
class AdTreasuryButtonViewModel : public AdButtonViewModel {
    CLASS(AdTreasuryButtonViewModel, AdButtonViewModel)
    COMPUTED(TreasuryAdDescription, std::string) {
        return Core::Format(Localize("TREASURY_AD_DESCRIPTION"), Model->CurrentRewardIndex(),
                            Model->RewardAmount());
    }

public:
    using AdButtonViewModel::AdButtonViewModel;

protected:
    void HandReward(const RewardList& rewards) override;
};

/// Says how many battle points its video brings.
class AdBattlePassButtonViewModel : public AdButtonViewModel {
    CLASS(AdBattlePassButtonViewModel, AdButtonViewModel)
    COMPUTED(AdButtonLabel, std::string) {
        return fmt::format("+{} {}", Client::UI::Extensions::IconText("BattlePoints", "130%"),
                           Model->AdBattlePointsReward());
    }

public:
    using AdButtonViewModel::AdButtonViewModel;
};

} // namespace Game::Client::Engine::UI::ViewModels::AdButton
