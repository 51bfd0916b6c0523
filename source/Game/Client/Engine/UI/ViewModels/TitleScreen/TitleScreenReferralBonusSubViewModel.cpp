/*
 * Opens the referral window on a click and keeps the info flag in step with the local preferences.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenReferralBonusSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/ReferralBonus/ReferralBonusViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenReferralBonusSubViewModel);

void TitleScreenReferralBonusSubViewModel::OnFocusedChanged(bool isFocused) {
    // Read again on each return of focus, because the stored value may have changed meanwhile.
    if (isFocused) SetIsInfoShown(_prefs->GetBool("ReferralInfoShown"));
}

void TitleScreenReferralBonusSubViewModel::ClickHandler() {
    Open<ReferralBonus::ReferralBonusViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
