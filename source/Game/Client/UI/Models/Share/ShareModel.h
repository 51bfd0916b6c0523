#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/PlayerDescriptor.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

/// Cards that the player sends to others.
namespace Game::Client::UI::Models::Share {

using Core::Client::UI::ModelBase;

/// From where players share something.
ENUM(SharePlacement, int, TeamCode, FriendCode, MatchResult, ReferralBonus);

/// Who is on the card, and the code by which he invites others. It stays as it was at first.
class IShareDataModel : public ModelBase {
    CLASS(IShareDataModel, ModelBase)
    PROPERTY(UserBadges, Core::Ref<Profile::UserBadgesSubModel>);

public:
    Models::Share::SharePlacement SharePlacement{};
    std::string ExtraData; // the code
    Common::Entities::Social::ShortUserInfo Player;
    Client::PlayerDescriptor PlayerDescriptor;
    int PedestalId = 0; // 0 for none
    int Level = 0;      // of the character, from 1 on

    /// "SHARE_INVITE_TEAM" and the like begin the keys of the texts that go with it.
    std::string LocalizationLabelType() const;

protected:
    void OnInitialize() override;
};

/// Invites friends, or others to the player's team.
class InviteShareSubModel : public IShareDataModel {
    CLASS(InviteShareSubModel, IShareDataModel)
protected:
    void OnInitialize() override;
};

class ShareModel : public ModelBase {
    CLASS(ShareModel, ModelBase)
    PROPERTY(ShareDataModel, Core::Ref<IShareDataModel>);
};

} // namespace Game::Client::UI::Models::Share
