#pragma once

#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"

namespace Game::Client::Engine::MetaTutorial {

using Common::Definitions::Enums::FeatureCodes;
using Common::Definitions::Enums::InventoryItemType;

/// What the player has reached, as far as lessons depend on it.
class Progress {
public:
    /// None while it isn't time; else the id of what it is about, or 0.
    using Test = std::optional<int> (*)(const Progress& progress);

    struct NewItem {
        int Id = 0;
        InventoryItemType Slot = InventoryItemType::None;
        int CharacterId = 0;
    };

    Progress(Core::Dep<UserProfile::UserProfileController> profile,
             Core::Dep<SeenEntities::SeenEntitiesManager> seen, Core::Dep<Rooms::IRoomController> rooms)
        : _profile(std::move(profile))
        , _seen(std::move(seen))
        , _rooms(std::move(rooms)) {}

    // Ids; none when there is no such thing.

    /// Has the cards for his next level, and the player the murbles.
    std::optional<int> CharacterToUpgrade() const;
    /// Won on the trophy road and not tried yet: the latest.
    std::optional<int> NewCharacter() const;
    /// A weapon or perk that one of his characters could take.
    std::optional<NewItem> ItemToTry() const;
    /// Whose chest waits for him: the first.
    std::optional<int> TierWithChest() const;
    bool HasFreeReward() const;
    bool WaitsOffer() const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen;
    Core::Dep<Rooms::IRoomController> _rooms;
};

} // namespace Game::Client::Engine::MetaTutorial
