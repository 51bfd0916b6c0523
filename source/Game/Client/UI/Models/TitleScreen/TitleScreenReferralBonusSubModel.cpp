/*
 * Looks through the activations of the player's own code for one that hasn't been received.
 */
#include "Game/Client/UI/Models/TitleScreen/TitleScreenReferralBonusSubModel.h"

namespace Game::Client::UI::Models::TitleScreen {

MEMBERS(TitleScreenReferralBonusSubModel);

bool TitleScreenReferralBonusSubModel::HaveUnclaimedRewards() const {
    const auto& bonus = _profile->ReferralBonus();
    // Without bonus data the answer is false.
    return bonus && std::ranges::any_of(bonus->OwnCodeActivations,
                                        [](const auto& one) { return !one.second->IsReceived; });
}

} // namespace Game::Client::UI::Models::TitleScreen
