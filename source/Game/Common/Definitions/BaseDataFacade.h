/*
 * Declares the single access point to the definitions and to the models derived from them. Callers
 * set a database once, then read through getters that return references, or pointers for single
 * objects, into the current generation. These results don't keep the generation alive; whoever
 * needs them longer holds CurrentGeneration alongside. The getters are const and can be called
 * from several threads, but nothing may read while UseDatabase replaces the generation.
 */
#pragma once

#include "Core/Records/List.h"
#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Definitions::Models {
// Declared by name only, here and below, which is enough for references and pointers. Code that
// uses a member of such a type has to include its header itself.
class IDefinitionsDb;
}
namespace Game::Common::Definitions::Derived {
class BadgesModel;
class BattleBoosterModel;
class BattlePassDataModel;
class CharacterModelCollection;
struct CurrencyModel;
// Stands for both the avatar and the name style model, which differ only in the definition type.
template <class Def> class DecorationSharedModel;
class LocationModel;
class ResourcesModel;
struct StuffDef;
class StuffModel;
class TreasuryModel;
class TrophyRoadDataModel;
} // namespace Game::Common::Definitions::Derived

namespace Game::Common::Definitions {

class InventorySharedModel;
class ShopSharedModel;

/// All content of the game. Safe from every thread, but for the change of the database. What it gives stays
/// in place as long as its generation.
class BaseDataFacade {
public:
    /// A database with all that was read and derived from it.
    class Generation;

    // The constructor is private, so the facade is reached through here.
    static BaseDataFacade& Instance();

    /// None leaves the game without definitions.
    void UseDatabase(Core::Ref<Models::IDefinitionsDb> db, bool isServer);
    /// Closes the file, so that another can take its place. What was read can be used until the next
    /// `UseDatabase`.
    void ReleaseDatabase();
    /// For those who keep definitions beyond the next `UseDatabase`.
    Core::Ref<const Generation> CurrentGeneration() const { return _generation; }

    // A copy, unlike most results below, and so still valid after the database changes.
    std::string Hash() const;
    int Version() const;

    // The reference points into the current generation. Holding it across UseDatabase without
    // holding the generation leaves it dangling.
    const Models::Defs<Models::Inventory::CharacterDef>& CharacterDefs() const;
    const Models::Defs<Models::Inventory::AvatarDef>& AvatarDefs() const;
    const Models::Defs<Models::Inventory::NameStyleDef>& NameStyleDefs() const;
    const Models::Defs<Models::Inventory::WeaponDef>& WeaponDefs() const;
    const Models::Defs<Models::Inventory::PerkDef>& PerkDefs() const;
    const Models::Defs<Models::Inventory::WeaponSkinDef>& WeaponSkinDefs() const;
    const Models::Defs<Models::Inventory::TrailSkinDef>& TrailSkinDefs() const;
    const Models::Defs<Models::Inventory::PerkSkinDef>& PerkSkinDefs() const;
    const Models::Defs<Models::Inventory::CustomizationCollectionDef>& CustomizationCollectionDefs() const;
    // A plain list, not a Defs collection like its neighbours; the same goes for the ranks below.
    const Core::List<Core::Box<Models::Inventory::UpgradeRequirementsDef>>&
    CharacterUpgradeRequirementsDefs() const;
    const Core::List<Core::Box<Models::Inventory::CharacterRankDef>>& CharacterRankDefs() const;
    // One object despite the plural name, hence a pointer instead of a collection.
    Core::Ptr<const Models::Inventory::CharacterPowerDef> CharacterPowerDefs() const;
    const Models::Defs<Models::Inventory::ItemUpgradeLevelsDef>& ItemUpgradeLevelsDefs() const;

    Core::Ptr<const Models::CommonSettings> CommonSettings() const;
    Core::Ptr<const Models::PlayerDef> PlayerDef() const;
    // A map of maps, so a lookup takes two keys, and either of them may be absent.
    const Core::Map<int, Core::Map<int, int>>& WeaponSkinIdOverrides() const;

    const Models::Defs<Models::Level::TrapDef>& TrapDefs() const;
    const Models::Defs<Models::Enemies::EnemyViewDef>& EnemyViewDefs() const;
    const Models::Defs<Models::Loot::PickupTableDef>& PickupTableDefs() const;
    const Models::Defs<Models::Loot::PickupDef>& PickupDefs() const;
    const Models::Defs<Models::Level::ObstacleDef>& ObstacleDefs() const;

    // Keyed by the attribute type and iterated in the order of that key.
    const Core::SortedMap<Models::Attributes::AttributeType, Core::Box<Models::Attributes::AttributeDef>>&
    Attributes() const;
    const Models::Defs<Models::Attributes::AttributeModifierDef>& AttributeModifiers() const;
    Core::Ptr<const Models::Attributes::AttributeValueTextRepresentationDef>
    AttributeValueTextRepresentationDef() const;
    const Models::Defs<Models::Attributes::AttributeBoosterDef>& AttributeBoosterDefs() const;

    Core::Ptr<const Models::BattleRewards::BattleRewardsDef> BattleRewardsDef() const;
    Core::Ptr<const Models::Treasury::TreasuryDef> TreasuryDef() const;
    Core::Ptr<const Models::Ads::AdsDef> Ads() const;
    Core::Ptr<const Models::StoreShop::VipPassDef> VipPass() const;
    Core::Ptr<const Models::BattleBoosters::BattleBoostersDef> BattleBoostersDef() const;
    const Models::Defs<Models::Licences::LicenceDef>& LicenceDefs() const;
    Core::Ptr<const Models::DailyReward::DailyLoginRewardDef> DailyLoginRewardDef() const;
    Core::Ptr<const Models::FriendGifts::FriendGiftsDef> FriendGiftsDef() const;

    const Models::Defs<Models::Chests::ChestDef>& ChestDefs() const;
    // Keyed by the chest type, not by the id of a chest.
    const Core::SortedMap<Models::Chests::ChestType, Core::Box<Models::Chests::ChestTypeDef>>&
    ChestTypeDefs() const;
    const Models::Defs<Models::Chests::ChestSequenceDef>& ChestSequenceDefs() const;
    const Models::Defs<Models::Loot::RandomSelectionSetDef>& RandomSelectionSetDefs() const;

    const Models::Defs<Entities::Quest::QuestClientInfo>& QuestClientDefs() const;
    // A single object as well, while QuestClientDefs is a collection.
    Core::Ptr<const Entities::Quest::QuestRollingInfo> QuestRollingDefs() const;

    Core::Ptr<const Models::Tutorial::TutorialDef> TutorialDef() const;
    Core::Ptr<const Models::CutScenes::CutScenesDef> CutScenesDef() const;
    const Models::Defs<Models::Stuff::StuffSetDef>& StuffSetDefs() const;
    Core::Ptr<const Models::UserNameParts> UserNameParts() const;

    // What is derived from the definitions: built when somebody first asks for it. If that fails, it fails
    // for everybody.
    const Derived::StuffModel& StuffModel() const;
    // Belongs to the stuff model, so the first call has to build that model.
    const Core::Map<int, Derived::StuffDef>& StuffDefs() const;
    // The one model given out without const, even though the getter is const. All callers share
    // the same object, so a change made through it is seen by everyone until the generation is
    // replaced.
    InventorySharedModel& InventoryModel() const;
    const Derived::CharacterModelCollection& CharacterModels() const;
    const ShopSharedModel& Shop() const;
    const Derived::LocationModel& Location() const;
    const Derived::ResourcesModel& Resources() const;
    const Derived::TreasuryModel& TreasuryModel() const;
    const Derived::BattleBoosterModel& BattleBoosterModel() const;
    const Derived::BattlePassDataModel& BattlePassDataModel() const;
    // Returned as the template, so this header needs no definition of the named model types that
    // the implementation builds.
    const Derived::DecorationSharedModel<Models::Inventory::AvatarDef>& AvatarModel() const;
    const Derived::DecorationSharedModel<Models::Inventory::NameStyleDef>& NameStyleModel() const;
    const Derived::CurrencyModel& CurrencyModel() const;
    const Derived::BadgesModel& BadgesModel() const;
    const Derived::TrophyRoadDataModel& TrophyRoadDataModel() const;

private:
    BaseDataFacade() = default;
    // Fails when no database is in use, so the getters need no check of their own. The result is
    // not const because the lazy models are filled in on request.
    Generation& Used() const;
    // Goes through Used and fails in the same way. The reference is valid only as long as the
    // generation that owns the database.
    Models::IDefinitionsDb& Db() const;

    // Null until UseDatabase receives a database, and again after it receives none.
    // ReleaseDatabase leaves it set. Replacing it drops only the facade's own share: a generation
    // held through CurrentGeneration lives on with its models, though its database is already
    // disposed.
    Core::Ref<Generation> _generation;
};

} // namespace Game::Common::Definitions
