#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"
#include "Game/Client/UI/Models/AdButton/AdButtonModel.h"

namespace Game::Client::Engine::UI::ViewModels::AdButton {

using Client::UI::Models::AdButton::AdButtonModel;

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
    virtual void CheckShowVipPassOffer() { Offer<VipPassOfferViewModel>(); }
    /// Opens that screen for somebody who has seen many videos.
    template <class TScreen> void Offer() {
        if (Model->IsReadyToShowVipPassOffer()) Open<TScreen>();
    }

private:
    void OnAdvertisingVideoWatched(const Advertising::AdsWatchResult& result);
};

} // namespace Game::Client::Engine::UI::ViewModels::AdButton
