/*
 * Drives a button that plays a rewarded video. The view reads AdButtonState, a click starts the
 * video through the model, and the model's AdvertisingVideoWatched event brings the result back. A
 * success leads to the offer and then to HandReward, a failure to a notice if its code has one.
 * Derived buttons change what happens to the reward by overriding HandReward.
 */
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryAdRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassOfferViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::AdButton {

using Rewards::RewardSeriesViewModel;

MEMBERS(AdButtonViewModel);
MEMBERS(AdTreasuryButtonViewModel);
MEMBERS(AdBattlePassButtonViewModel);

using Advertising::ClientAdvertisingCode;

namespace {

/// Null for what the player has done himself, and for what the provider has told him.
const char* NoticeOf(ClientAdvertisingCode status) {
    switch (status) {
    case ClientAdvertisingCode::UnknownError: return "ADVERTISING_UNKNOWN_ERROR";
    case ClientAdvertisingCode::LimitExceeded: return "ADVERTISING_LIMIT_EXCEEDED";
    case ClientAdvertisingCode::VideoServiceError: return "ADVERTISING_VIDEO_SERVICE_ERROR";
    case ClientAdvertisingCode::ServiceNotInitialized: return "ADVERTISING_SERVICE_NOT_INITIALIZED";
    case ClientAdvertisingCode::ServiceError: return "ADVERTISING_SERVICE_ERROR";
    case ClientAdvertisingCode::VideoLoadingTimeout: return "ADVERTISING_VIDEO_LOADING_TIMEOUT";
    // A code without a case above stays silent, so a new one needs a case here to be noticed by
    // the player.
    default: return nullptr;
    }
}

} // namespace

// The first match wins, so the order ranks the states: with all rewards received, the button says
// so even if the VIP pass is active or no video is available. A video in progress shows as
// Loading, too.
AdButtonStates AdButtonViewModel::AdButtonState() const {
    if (Model->AllRewardsReceived()) return AdButtonStates::AllRewardsReceived;
    if (Model->IsVipPassActive()) return AdButtonStates::Vip;
    if (Model->VideoUnavailable()) return AdButtonStates::VideoUnavailable;
    if (!Model->IsRewardedVideoLoaded() || Model->IsAdInProgress()) return AdButtonStates::Loading;
    return AdButtonStates::Default;
}

void AdButtonViewModel::OnInitialize() {
    const auto listener = Model->AdvertisingVideoWatched.Add(
        [this](const Advertising::AdsWatchResult& result) { OnAdvertisingVideoWatched(result); });
    // The listener captures this, so it has to leave the model's event together with this view
    // model.
    CompositeDisposable()->Add([this, listener] { Model->AdvertisingVideoWatched.Remove(listener); });
}

void AdButtonViewModel::OnAdvertisingVideoWatched(const Advertising::AdsWatchResult& result) {
    if (result.Status == ClientAdvertisingCode::Success) {
        CheckShowVipPassOffer(); // the reward lies above it: a page that it leads to would end that
        HandReward(result.Rewards);
    } else if (const auto* notice = NoticeOf(result.Status)) {
        Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                          notice);
    }
}

// Virtual, so that a derived button can pass another screen to Offer, which opens it only if the
// model says it is time.
void AdButtonViewModel::CheckShowVipPassOffer() {
    Offer<Vip::VipPassOfferViewModel>();
}

void AdButtonViewModel::HandReward(const RewardList& rewards) {
    if (rewards.empty()) return;
    // Nothing opens for an empty list, and a window that didn't open gets no rewards.
    if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(rewards);
}

// The rewards aren't passed on: the window opens without them.
void AdTreasuryButtonViewModel::HandReward(const RewardList& /*rewards*/) {
    Open<Treasury::TreasuryAdRewardViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::AdButton
