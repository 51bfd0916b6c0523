#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"

namespace Game::Client::Fight::UI::MatchResults {

MEMBERS(MatchResultShareSubModel);

void MatchResultShareSubModel::OnInitialize() {
    Own = MatchOf(*_rooms).Own;
    PromoCode = _referral->ReferralCode();
    CountryCode = _profile->CountryCode();
    AvatarId = _profile->AvatarId();
    NameStyleId = _profile->NameStyleId();
    SetUserBadges(CreateSubModel<Client::UI::Models::Profile::UserBadgesSubModel>());
    UserBadges()->UpdateUserBadgesInfo(_profile->UserBadges(), false);
}

} // namespace Game::Client::Fight::UI::MatchResults
