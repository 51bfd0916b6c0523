#pragma once

#include "Game/Common/Base/Rect.h"
#include "Game/Common/Definitions/Enums/ActorType.h"
#include "Game/Common/Definitions/Enums/IdentityTag.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Fight/Actors/Actor.h"

#include <span>

/// What both sides call their things on the map. Who meets one finds out by a cast what it is.
namespace Game::Common::Fight::Actors {

class IObstacle {
public:
    virtual ~IObstacle() = default;
};

class IWall {
public:
    virtual ~IWall() = default;
};

class IPickup {
public:
    virtual ~IPickup() = default;
};

class IActivatableObject {
public:
    virtual ~IActivatableObject() = default;
};

class IEnemy {
public:
    virtual ~IEnemy() = default;
};

class IEnemyWithAim {
public:
    virtual ~IEnemyWithAim() = default;
    virtual Base::Vector2 Aim() const = 0;
};

class ITrap {
public:
    virtual ~ITrap() = default;
    /// Empty for a trap that shows nothing.
    virtual Core::Ptr<const Definitions::Models::Level::TrapDef> TrapDef() const = 0;
};

class IEnemySpawnZone {
public:
    virtual ~IEnemySpawnZone() = default;
    virtual Base::Rect Area() const = 0;
};

/// Can be spoken of by its tags.
class IIdentityActor {
public:
    virtual ~IIdentityActor() = default;
    virtual Definitions::Enums::ActorType IdentityType() const = 0;
    virtual std::span<const Definitions::Enums::IdentityTag> IdentityTags() const = 0;

    bool ContainsTag(Definitions::Enums::IdentityTag tag) const {
        return std::ranges::find(IdentityTags(), tag) != IdentityTags().end();
    }
};

} // namespace Game::Common::Fight::Actors
