#pragma once

#include "Core/Records/Box.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Common::Fight {

/// Who takes part, and what he brings along.
class ProfileData final : public Entity {
    CLASS(ProfileData, Entity, Code<Protocol::EntityTypeCode::ProfileData>)
    PROPERTY(Id, int64_t) = 0; // of the user
    PROPERTY(Name, Core::Text) = {};
    PROPERTY(Pedestal, int) = 0;
    PROPERTY(Grave, int) = 0;
    PROPERTY(SkinId, int) = 0; // the character follows from it
    PROPERTY(MainWeaponDefId, int) = 0;
    PROPERTY(RageWeaponDefId, int) = 0;
    PROPERTY(PerkDefId, int) = 0;
    PROPERTY(Level, int) = 0; // of the character
    PROPERTY(HasInsurance, bool) = false;
    PROPERTY(UserBadges, Core::Box<Entities::Badges::UserBadgesEntry>) = {};
};

} // namespace Game::Common::Fight
