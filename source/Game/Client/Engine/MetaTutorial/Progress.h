#pragma once

#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"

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

    Progress(Core::Dep<UserProfile::UserProfileController> profile, Core::Dep<Rooms::IRoomController> rooms)
        : _profile(std::move(profile))
        , _rooms(std::move(rooms)) {}

    // Ids; none when there is no such thing.

    /// Has the cards for his next level, and the player the murbles.
    std::optional<int> CharacterToUpgrade() const;
    /// Won on the trophy road and not tried yet: the latest.
    std::optional<int> NewCharacter() const;
    /// A weapon or perk that one of his characters could take.
    std::optional<NewItem> ItemToTry() const;
    /// Whose chest waits for him: the one that takes the fewest points.
    std::optional<int> TierWithChest() const;
    bool HasFreeReward() const;
    bool WaitsOffer() const;

    // What he has done already.

    /// A character above the first level.
    bool HasUpgraded() const;
    /// Of this season.
    bool HasTakenChest() const;
    /// A weapon or perk that its character didn't come with.
    bool WearsOtherItem() const;
    bool PlaysCharacterOfRoad() const;

private:
    /// The tiers of the season that are reached and give everybody a chest, with what he has taken of them.
    std::vector<std::pair<Core::Ptr<const Common::Definitions::Models::BattlePass::BattlePassTier>, bool>>
    ReachedChests() const;

    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<Rooms::IRoomController> _rooms;
};

} // namespace Game::Client::Engine::MetaTutorial
