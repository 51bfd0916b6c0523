#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/UI/MatchResults/FinishedMatch.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Fight::UI::MatchResults {

/// From where players share something.
ENUM(SharePlacement, int, TeamCode, FriendCode, MatchResult, ReferralBonus);

/// The card on which a player shows others how he has played. It stays as it was at first.
class MatchResultShareSubModel final : public Core::Client::UI::ModelBase {
    CLASS(MatchResultShareSubModel, Core::Client::UI::ModelBase)
    PROPERTY(UserBadges, Core::Ref<Client::UI::Models::Profile::UserBadgesSubModel>);

public:
    PlayerMatchResult Own;
    std::string PromoCode; // invites others
    std::string CountryCode;
    int AvatarId = 0;
    int NameStyleId = 0;

    // What the screen around it asks.
    static constexpr auto Placement = SharePlacement::MatchResult;
    static constexpr std::string_view LocalizationLabelType = "GIFT";
    const std::string& ExtraData() const { return PromoCode; }

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<UserProfile::ReferralBonusStateModel> _referral = Core::Service;
    Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
};

} // namespace Game::Client::Fight::UI::MatchResults
