/*
 * Fills the cards that the player shares with his own data, copied once at initialisation. The
 * invitation builds on the common part and adds his character.
 */
#include "Game/Client/UI/Models/Share/ShareModel.h"

#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UI::Models::Share {

MEMBERS(IShareDataModel);
MEMBERS(InviteShareSubModel);
MEMBERS(ShareModel);

std::string IShareDataModel::LocalizationLabelType() const {
    switch (SharePlacement) {
    case SharePlacement::TeamCode: return "INVITE_TEAM";
    case SharePlacement::FriendCode: return "INVITE_FRIEND";
    // MatchResult and ReferralBonus both come here. The result lacks the "SHARE_" with which the
    // text keys begin.
    default: return "GIFT";
    }
}

void IShareDataModel::OnInitialize() {
    const auto profile = _services->Resolve<UserProfile::UserProfileController>();
    Player = {.UserId = profile->ProfileId(),
              .UserName = profile->Name(),
              .AvatarId = profile->AvatarId(),
              .NameStyleId = profile->NameStyleId(),
              .CountryCode = profile->CountryCode()};
    SetUserBadges(CreateSubModel<Profile::UserBadgesSubModel>());
    UserBadges()->UpdateUserBadgesInfo(profile->UserBadges(), false);
}

void InviteShareSubModel::OnInitialize() {
    // The base goes first and fills in the player and his badges.
    IShareDataModel::OnInitialize();
    const auto hub = _services->Resolve<Contexts::ITitleScreenContext>();
    PlayerDescriptor = hub->PlayerDescriptor();
    PedestalId = hub->CurrentPedestalId();
    // Moves the level to a count from 1: a PlayerLevel of 0 is shown as 1.
    Level = hub->PlayerLevel() + 1;
}

} // namespace Game::Client::UI::Models::Share
