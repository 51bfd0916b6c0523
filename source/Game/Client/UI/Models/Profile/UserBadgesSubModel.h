#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Client::UI::Models::Profile {

using Common::Entities::Badges::UserBadgesEntry;

/// The badges beside a player's name.
class UserBadgesSubModel : public Core::Client::UI::ModelBase {
    CLASS(UserBadgesSubModel, Core::Client::UI::ModelBase)
    PROPERTY(UserBadges, Core::Box<UserBadgesEntry>);
    PROPERTY(OnlyMainFlag, bool) = false; // there is room for one

public:
    /// Nobody has badges in the tutorial, and those shown stay as they are in the first matches.
    void UpdateUserBadgesInfo(const Core::Box<UserBadgesEntry>& entry, bool onlyMainFlag);

private:
    Core::Dep<Rooms::RoomIdentity> _room = Core::Service;
};

} // namespace Game::Client::UI::Models::Profile
