#pragma once

#include "Core/Rx/ReactiveObject.h"

namespace Game::Client::UserProfile {

/// The code by which the player invites others, and how often it counts.
class ReferralBonusStateModel : public Core::Rx::ReactiveObject {
    CLASS(ReferralBonusStateModel, Core::Rx::ReactiveObject)
    PROPERTY(ReferralCode, std::string);
    PROPERTY(MaxActivationPerWeek, int) = 0;

public:
    void Initialize(std::string referralCode, int maxActivationPerWeek) {
        SetReferralCode(std::move(referralCode));
        SetMaxActivationPerWeek(maxActivationPerWeek);
    }
};

} // namespace Game::Client::UserProfile
