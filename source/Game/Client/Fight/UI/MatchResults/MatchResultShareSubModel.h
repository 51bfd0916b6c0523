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
    MatchResultShareSubModel(Core::Dep<UserProfile::UserProfileController> profile,
                             Core::Dep<UserProfile::ReferralBonusStateModel> referral,
                             Core::Dep<Client::Rooms::IRoomController> rooms)
        : _profile(std::move(profile))
        , _referral(std::move(referral))
        , _rooms(std::move(rooms)) {}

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
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<UserProfile::ReferralBonusStateModel> _referral;
    Core::Dep<Client::Rooms::IRoomController> _rooms;
};

} // namespace Game::Client::Fight::UI::MatchResults
