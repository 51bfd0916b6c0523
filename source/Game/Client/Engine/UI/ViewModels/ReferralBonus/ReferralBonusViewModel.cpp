/*
 * Claims referral rewards, shows the invitation info at the first opening, and shares the player's
 * code. A claim is asynchronous: its answer opens the reward window or an error notice.
 */
#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::ReferralBonus {

MEMBERS(ReferralBonusRewardViewModel);
MEMBERS(ReferralBonusViewModel);

using Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification;
using Core::Client::UI::IUIManager;

/// The step itself goes when the profile tells of the claim, which may be before the answer.
void ReferralBonusRewardViewModel::ClaimClickHandler() {
    if (!IsAvailable()) return;
    // Resolved before the request and captured in place of this, because the step may be gone when
    // the answer comes.
    const auto screens = _services->Resolve<IUIManager>();
    Model->ClaimReward().Subscribe(
        [screens](const auto& answer) {
            // A refusal arrives as an ordinary answer with another status, so it needs its own
            // notice beside the one for exceptions.
            if (answer->Status != Common::Protocol::StatusCode::Ok)
                return NonCriticalErrorNotification(*screens);
            // The window may not come up, hence the test before the rewards are handed over.
            if (const auto window = screens->ShowView<Rewards::RewardSeriesViewModel>())
                window->SetRewards(answer->Rewards);
        },
        [screens](const std::exception_ptr&) { NonCriticalErrorNotification(*screens); });
}

void ReferralBonusViewModel::OnInitialize() {
    constexpr const char* WasShown = "ReferralInfoShown";
    // The flag is stored at the first opening, so later ones leave the info hidden until it is
    // asked for.
    if (_prefs->GetBool(WasShown)) return;
    SetIsInfoShown(true);
    _prefs->SetBool(WasShown, true);
}

void ReferralBonusViewModel::ShareClickHandler() {
    Share::ShareInvite(*_services->Resolve<IUIManager>(), Share::SharePlacement::ReferralBonus,
                       ReferralCode());
}

} // namespace Game::Client::Engine::UI::ViewModels::ReferralBonus
