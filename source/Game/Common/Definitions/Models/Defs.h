/*
 * Gives definitions their common container, a map from id to boxed definition, and declares the
 * definition types by name alone. A header that only passes pointers or references to them can
 * include this one, while code that reads their members, creates them or needs their size has to
 * include the full header as well. Each declaration has to stand in the very namespace of its
 * definition, or it silently declares another type that is never completed.
 */
#pragma once

#include "Core/Records/Associative.h"

namespace Game::Common::Definitions::Models {

/// The definitions of one kind by id. `Get` gives one or nothing, `At` raises when there is none.
template <class T> using Defs = Core::SortedMap<int, Core::Box<T>>;

} // namespace Game::Common::Definitions::Models

// For headers that only mention definitions: all of them together take seconds to compile.
namespace Game::Common::Definitions::Models {
// Nested groups such as AggrSettings can't be declared ahead from outside; code that names them
// needs the full header of CommonSettings.
struct CommonSettings;
struct PlayerDef;
struct UserNameParts;
struct VersionDto;
} // namespace Game::Common::Definitions::Models
namespace Game::Common::Definitions::Models::Ads {
struct AdsDef;
}
namespace Game::Common::Definitions::Models::Attributes {
// An enum can be declared ahead only with its underlying type, which has to be the same in the
// definition. It can then be held by value, but its members stay unknown until the full header is
// included.
enum class AttributeType : int;
struct AttributeBoosterDef;
struct AttributeDef;
struct AttributeModifierDef;
struct AttributeValueTextRepresentationDef;
} // namespace Game::Common::Definitions::Models::Attributes
namespace Game::Common::Definitions::Models::BattleBoosters {
struct BattleBoostersDef;
}
namespace Game::Common::Definitions::Models::BattlePass {
// Covers only the outermost record; seasons and tiers come with its full header.
struct BattlePassDto;
}
namespace Game::Common::Definitions::Models::BattleRewards {
struct BattleRewardsDef;
}
namespace Game::Common::Definitions::Models::Chests {
// The int here has to agree with the one given to ENUM in ChestDef.h, otherwise files that include
// both don't compile.
enum class ChestType : int;
struct ChestDef;
struct ChestSequenceDef;
struct ChestTypeDef;
} // namespace Game::Common::Definitions::Models::Chests
namespace Game::Common::Definitions::Models::CutScenes {
struct CutScenesDef;
}
namespace Game::Common::Definitions::Models::DailyReward {
struct DailyLoginRewardDef;
}
namespace Game::Common::Definitions::Models::Dto {
struct DefinitionAttributeDto;
struct DefinitionBattleDto;
struct DefinitionBattleObjectDto;
struct DefinitionChestDto;
struct DefinitionCommonDto;
struct DefinitionCustomizationDto;
struct DefinitionQuestDto;
// The whole that both databases take their sections from; the records above it are some of those
// sections.
struct DefinitionsDto;
} // namespace Game::Common::Definitions::Models::Dto
namespace Game::Common::Definitions::Models::Enemies {
struct EnemySettings;
struct EnemySubType;
struct EnemyViewDef;
} // namespace Game::Common::Definitions::Models::Enemies
namespace Game::Common::Definitions::Models::FriendGifts {
struct FriendGiftsDef;
}
namespace Game::Common::Definitions::Models::Inventory {
struct AvatarDef;
struct BaseInventoryItemDef;
struct BaseUpgradableItemDef;
struct CharacterDef;
struct CharacterPowerDef;
struct CharacterRankDef;
struct CharacterSkinDef;
struct CustomizationCollectionDef;
struct GraveDef;
struct ItemUpgradeLevelsDef;
struct NameStyleDef;
struct PedestalDef;
struct PerkDef;
struct PerkSkinDef;
struct TrailSkinDef;
struct UpgradeRequirementsDef;
struct WeaponDef;
struct WeaponSkinDef;
} // namespace Game::Common::Definitions::Models::Inventory
namespace Game::Common::Definitions::Models::Level {
struct InteractiveObjectSettings;
struct LevelDef;
struct LocationDef;
struct MapAnimationsDef;
struct ObstacleDef;
struct TrapDef;
} // namespace Game::Common::Definitions::Models::Level
namespace Game::Common::Definitions::Models::Licences {
struct LicenceDef;
}
namespace Game::Common::Definitions::Models::Loot {
struct PickupDef;
struct PickupTableDef;
struct RandomSelectionSetDef;
} // namespace Game::Common::Definitions::Models::Loot
namespace Game::Common::Definitions::Models::SpecialOffer {
struct SpecialOfferEntry;
}
namespace Game::Common::Definitions::Models::StoreShop {
struct CurrencyDef;
// BattlePassDto.h declares this one again for itself, which is allowed as long as both
// declarations name the same type.
struct GoodDef;
struct VipPassDef;
} // namespace Game::Common::Definitions::Models::StoreShop
namespace Game::Common::Definitions::Models::Stuff {
struct StuffSetDef;
}
namespace Game::Common::Definitions::Models::Treasury {
struct TreasuryBoosterLevel;
struct TreasuryDef;
} // namespace Game::Common::Definitions::Models::Treasury
namespace Game::Common::Definitions::Models::TrophyRoad {
struct TrophyRoadDef;
}
namespace Game::Common::Definitions::Models::Tutorial {
struct TutorialDef;
}
namespace Game::Common::Entities::Quest {
// These two live under Entities and not under Definitions, so they need a namespace block of their
// own.
struct QuestClientInfo;
struct QuestRollingInfo;
} // namespace Game::Common::Entities::Quest
