#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Contests/IChampionshipsContext.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Client/UserProfile/UserRuntimeProfile.h"

/// Who a player is, and how far he has come.
namespace Game::Client::UI::Models::Profile {

using Common::Entities::Profile::UserProfileStatsEntry;
using Core::Client::UI::ModelBase;

struct ProfileStats {
    int Characters = 0, Battles = 0, Victories = 0, Trophies = 0, League = 0;

    friend bool operator==(const ProfileStats&, const ProfileStats&) = default;
};
/// "57.1%"; "0%" without a battle or a victory.
std::string WinRate(const ProfileStats& stats);

/// What both profiles need of the game around them.
class ProfileModelBase : public ModelBase {
    CLASS(ProfileModelBase, ModelBase)
    PROPERTY(UserBadges, Core::Ref<UserBadgesSubModel>);
    /// The player's own. Best leagues end with the highest that there is.
    COMPUTED(OwnStats, ProfileStats);
    COMPUTED(TotalCharactersCount, int); // but for hidden ones

public:
    const Core::Dep<UserProfile::UserProfileController> Profile = Core::Service;
    const Core::Dep<Contexts::IChampionshipsContext> Championships = Core::Service;

protected:
    void OnInitialize() override { SetUserBadges(CreateSubModel<UserBadgesSubModel>()); }

private:
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
};

class ProfileModel : public ProfileModelBase {
    CLASS(ProfileModel, ProfileModelBase)
    COMPUTED(UserCode, std::string) { return _runtime->UserCode(); } // by which others find him
    COMPUTED(IsNewAvatarsAvailable, bool);

protected:
    void OnInitialize() override;

private:
    Core::Dep<UserProfile::UserRuntimeProfile> _runtime = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
};

class OtherProfileModel : public ProfileModelBase {
    CLASS(OtherProfileModel, ProfileModelBase)
    PROPERTY(UserId, int64_t) = 0;
    PROPERTY(Entry, Core::Box<UserProfileStatsEntry>); // none until the server has answered
    COMPUTED(Stats, ProfileStats);
    PROPERTY(IsInviteSent, bool) = false;
    COMPUTED(IsFriend, bool) { return _friends->GetUserState(UserId()).IsFriend; }

public:
    void SetUser(int64_t userId);
    void InviteFriend();

private:
    Core::Dep<Contexts::IProfileContext> _profiles = Core::Service;
    Core::Dep<Social::ISocialServiceFriends> _friends = Core::Service;
};

} // namespace Game::Client::UI::Models::Profile
