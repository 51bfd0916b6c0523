#include "Game/Common/Definitions/BaseDataFacade.h"

#include "Core/Threading/Lazy.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/Derived/CurrencyModel.h"
#include "Game/Common/Definitions/Derived/DecorationSharedModel.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TreasuryModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

namespace Game::Common::Definitions {

class BaseDataFacade::Generation {
public:
    Generation(Core::Ref<Models::IDefinitionsDb> db, bool isServer) : Db(std::move(db)), IsServer(isServer) {}

    const Core::Ref<Models::IDefinitionsDb> Db;
    const bool IsServer;
    Core::Lazy<Derived::StuffModel> StuffModel{[this] { return std::make_unique<Derived::StuffModel>(*Db); }};
    Core::Lazy<InventorySharedModel> InventoryModel{
        [this] { return std::make_unique<InventorySharedModel>(*Db); }};
    Core::Lazy<Derived::CharacterModelCollection> CharacterModels{
        [this] { return std::make_unique<Derived::CharacterModelCollection>(*Db->Customization()); }};
    Core::Lazy<ShopSharedModel> Shop{
        [this] { return std::make_unique<ShopSharedModel>(*Db, StuffModel.Value(), IsServer); }};
    Core::Lazy<Derived::LocationModel> Location{
        [this] { return std::make_unique<Derived::LocationModel>(*Db); }};
    Core::Lazy<Derived::ResourcesModel> Resources{
        [this] { return std::make_unique<Derived::ResourcesModel>(*Db, Location.Value()); }};
    Core::Lazy<Derived::TreasuryModel> TreasuryModel{
        [this] { return std::make_unique<Derived::TreasuryModel>(*Db, StuffModel.Value()); }};
    Core::Lazy<Derived::BattleBoosterModel> BattleBoosterModel{
        [this] { return std::make_unique<Derived::BattleBoosterModel>(*Db, StuffModel.Value()); }};
    Core::Lazy<Derived::BattlePassDataModel> BattlePassDataModel{
        [this] { return std::make_unique<Derived::BattlePassDataModel>(*Db); }};
    Core::Lazy<Derived::AvatarSharedModel> AvatarModel{
        [this] { return std::make_unique<Derived::AvatarSharedModel>(Db->Customization()->AvatarDefs); }};
    Core::Lazy<Derived::NameStyleSharedModel> NameStyleModel{[this] {
        return std::make_unique<Derived::NameStyleSharedModel>(Db->Customization()->NameStyleDefs);
    }};
    Core::Lazy<Derived::CurrencyModel> CurrencyModel{[this] {
        return std::make_unique<Derived::CurrencyModel>(*Db->Common()->CurrencyDef, Db->GoodDefs());
    }};
    Core::Lazy<Derived::BadgesModel> BadgesModel{
        [this] { return std::make_unique<Derived::BadgesModel>(*Db->Common()->BadgesDef); }};
    Core::Lazy<Derived::TrophyRoadDataModel> TrophyRoadDataModel{
        [this] { return std::make_unique<Derived::TrophyRoadDataModel>(*Db->TrophyRoad()); }};
};

BaseDataFacade& BaseDataFacade::Instance() {
    static BaseDataFacade instance;
    return instance;
}

void BaseDataFacade::UseDatabase(Core::Ref<Models::IDefinitionsDb> db, bool isServer) {
    ReleaseDatabase();
    _generation = db ? Core::Make<Generation>(std::move(db), isServer) : nullptr;
}

void BaseDataFacade::ReleaseDatabase() {
    if (_generation) _generation->Db->Dispose();
}

BaseDataFacade::Generation& BaseDataFacade::Used() const {
    if (!_generation) Core::Fail(Core::ErrorKind::InvalidOperation, "No definitions are in use");
    return *_generation;
}

Models::IDefinitionsDb& BaseDataFacade::Db() const {
    return *Used().Db;
}

std::string BaseDataFacade::Hash() const {
    return Db().Version()->Hash;
}

int BaseDataFacade::Version() const {
    return Db().Version()->Value;
}

const Models::Defs<Models::Inventory::CharacterDef>& BaseDataFacade::CharacterDefs() const {
    return Db().Customization()->CharacterDefs;
}

const Models::Defs<Models::Inventory::AvatarDef>& BaseDataFacade::AvatarDefs() const {
    return Db().Customization()->AvatarDefs;
}

const Models::Defs<Models::Inventory::NameStyleDef>& BaseDataFacade::NameStyleDefs() const {
    return Db().Customization()->NameStyleDefs;
}

const Models::Defs<Models::Inventory::WeaponDef>& BaseDataFacade::WeaponDefs() const {
    return Db().Customization()->WeaponDefs;
}

const Models::Defs<Models::Inventory::PerkDef>& BaseDataFacade::PerkDefs() const {
    return Db().Customization()->PerkDefs;
}

const Models::Defs<Models::Inventory::WeaponSkinDef>& BaseDataFacade::WeaponSkinDefs() const {
    return Db().Customization()->WeaponSkinDefs;
}

const Models::Defs<Models::Inventory::TrailSkinDef>& BaseDataFacade::TrailSkinDefs() const {
    return Db().Customization()->TrailSkinDefs;
}

const Models::Defs<Models::Inventory::PerkSkinDef>& BaseDataFacade::PerkSkinDefs() const {
    return Db().Customization()->PerkSkinDefs;
}

const Models::Defs<Models::Inventory::CustomizationCollectionDef>&
BaseDataFacade::CustomizationCollectionDefs() const {
    return Db().Customization()->CustomizationCollectionDefs;
}

const Core::List<Core::Box<Models::Inventory::UpgradeRequirementsDef>>&
BaseDataFacade::CharacterUpgradeRequirementsDefs() const {
    return Db().Customization()->CharacterUpgradeDefs;
}

const Core::List<Core::Box<Models::Inventory::CharacterRankDef>>& BaseDataFacade::CharacterRankDefs() const {
    return Db().Customization()->CharacterRankDefs;
}

Core::Ptr<const Models::Inventory::CharacterPowerDef> BaseDataFacade::CharacterPowerDefs() const {
    return Db().Customization()->CharacterPowerDefs.Get();
}

const Models::Defs<Models::Inventory::ItemUpgradeLevelsDef>& BaseDataFacade::ItemUpgradeLevelsDefs() const {
    return Db().Customization()->ItemUpgradeLevelsDefs;
}

Core::Ptr<const Models::CommonSettings> BaseDataFacade::CommonSettings() const {
    return Db().Battle()->CommonSettings.Get();
}

Core::Ptr<const Models::PlayerDef> BaseDataFacade::PlayerDef() const {
    return Db().Battle()->PlayerDef.Get();
}

const Core::Map<int, Core::Map<int, int>>& BaseDataFacade::WeaponSkinIdOverrides() const {
    return Db().Battle()->WeaponSkinIdOverrides;
}

const Models::Defs<Models::Level::TrapDef>& BaseDataFacade::TrapDefs() const {
    return Db().BattleObject()->TrapDefs;
}

const Models::Defs<Models::Enemies::EnemyViewDef>& BaseDataFacade::EnemyViewDefs() const {
    return Db().BattleObject()->EnemyViewDefs;
}

const Models::Defs<Models::Loot::PickupTableDef>& BaseDataFacade::PickupTableDefs() const {
    return Db().BattleObject()->PickupTableDefs;
}

const Models::Defs<Models::Loot::PickupDef>& BaseDataFacade::PickupDefs() const {
    return Db().BattleObject()->PickupDefs;
}

const Models::Defs<Models::Level::ObstacleDef>& BaseDataFacade::ObstacleDefs() const {
    return Db().BattleObject()->ObstacleDefs;
}

const Core::SortedMap<Models::Attributes::AttributeType, Core::Box<Models::Attributes::AttributeDef>>&
BaseDataFacade::Attributes() const {
    return Db().Attribute()->Attributes;
}

const Models::Defs<Models::Attributes::AttributeModifierDef>& BaseDataFacade::AttributeModifiers() const {
    return Db().Attribute()->AttributeModifiers;
}

Core::Ptr<const Models::Attributes::AttributeValueTextRepresentationDef>
BaseDataFacade::AttributeValueTextRepresentationDef() const {
    return Db().Attribute()->AttributeValueTextRepresentationDef.Get();
}

const Models::Defs<Models::Attributes::AttributeBoosterDef>& BaseDataFacade::AttributeBoosterDefs() const {
    return Db().Attribute()->AttributeBoosterDefs;
}

Core::Ptr<const Models::BattleRewards::BattleRewardsDef> BaseDataFacade::BattleRewardsDef() const {
    return Db().Common()->BattleRewardsDef.Get();
}

Core::Ptr<const Models::Treasury::TreasuryDef> BaseDataFacade::TreasuryDef() const {
    return Db().Common()->TreasuryDef.Get();
}

Core::Ptr<const Models::Ads::AdsDef> BaseDataFacade::Ads() const {
    return Db().Common()->Ads.Get();
}

Core::Ptr<const Models::StoreShop::VipPassDef> BaseDataFacade::VipPass() const {
    return Db().Common()->VipPassDef.Get();
}

Core::Ptr<const Models::BattleBoosters::BattleBoostersDef> BaseDataFacade::BattleBoostersDef() const {
    return Db().Common()->BattleBoostersDef.Get();
}

const Models::Defs<Models::Licences::LicenceDef>& BaseDataFacade::LicenceDefs() const {
    return Db().Common()->LicenceDefs;
}

Core::Ptr<const Models::DailyReward::DailyLoginRewardDef> BaseDataFacade::DailyLoginRewardDef() const {
    return Db().Common()->DailyLoginRewardDef.Get();
}

Core::Ptr<const Models::FriendGifts::FriendGiftsDef> BaseDataFacade::FriendGiftsDef() const {
    return Db().Common()->FriendGiftsDef.Get();
}

const Models::Defs<Models::Chests::ChestDef>& BaseDataFacade::ChestDefs() const {
    return Db().Chest()->ChestDefs;
}

const Core::SortedMap<Models::Chests::ChestType, Core::Box<Models::Chests::ChestTypeDef>>&
BaseDataFacade::ChestTypeDefs() const {
    return Db().Chest()->ChestTypeDefs;
}

const Models::Defs<Models::Chests::ChestSequenceDef>& BaseDataFacade::ChestSequenceDefs() const {
    return Db().Chest()->ChestSequenceDefs;
}

const Models::Defs<Models::Loot::RandomSelectionSetDef>& BaseDataFacade::RandomSelectionSetDefs() const {
    return Db().Chest()->RandomSelectionSetDefs;
}

const Models::Defs<Entities::Quest::QuestClientInfo>& BaseDataFacade::QuestClientDefs() const {
    return Db().Quest()->Quests;
}

Core::Ptr<const Entities::Quest::QuestRollingInfo> BaseDataFacade::QuestRollingDefs() const {
    return Db().Quest()->QuestRolling.Get();
}

Core::Ptr<const Models::Tutorial::TutorialDef> BaseDataFacade::TutorialDef() const {
    return Db().Tutorial();
}

Core::Ptr<const Models::CutScenes::CutScenesDef> BaseDataFacade::CutScenesDef() const {
    return Db().CutScenes();
}

const Models::Defs<Models::Stuff::StuffSetDef>& BaseDataFacade::StuffSetDefs() const {
    return Db().StuffSet();
}

Core::Ptr<const Models::UserNameParts> BaseDataFacade::UserNameParts() const {
    return Db().UserNameParts();
}

const Derived::StuffModel& BaseDataFacade::StuffModel() const {
    return Used().StuffModel.Value();
}

const Core::Map<int, Derived::StuffDef>& BaseDataFacade::StuffDefs() const {
    return StuffModel().StuffDefs();
}

InventorySharedModel& BaseDataFacade::InventoryModel() const {
    return Used().InventoryModel.Value();
}

const Derived::CharacterModelCollection& BaseDataFacade::CharacterModels() const {
    return Used().CharacterModels.Value();
}

const ShopSharedModel& BaseDataFacade::Shop() const {
    return Used().Shop.Value();
}

const Derived::LocationModel& BaseDataFacade::Location() const {
    return Used().Location.Value();
}

const Derived::ResourcesModel& BaseDataFacade::Resources() const {
    return Used().Resources.Value();
}

const Derived::TreasuryModel& BaseDataFacade::TreasuryModel() const {
    return Used().TreasuryModel.Value();
}

const Derived::BattleBoosterModel& BaseDataFacade::BattleBoosterModel() const {
    return Used().BattleBoosterModel.Value();
}

const Derived::BattlePassDataModel& BaseDataFacade::BattlePassDataModel() const {
    return Used().BattlePassDataModel.Value();
}

const Derived::AvatarSharedModel& BaseDataFacade::AvatarModel() const {
    return Used().AvatarModel.Value();
}

const Derived::NameStyleSharedModel& BaseDataFacade::NameStyleModel() const {
    return Used().NameStyleModel.Value();
}

const Derived::CurrencyModel& BaseDataFacade::CurrencyModel() const {
    return Used().CurrencyModel.Value();
}

const Derived::BadgesModel& BaseDataFacade::BadgesModel() const {
    return Used().BadgesModel.Value();
}

const Derived::TrophyRoadDataModel& BaseDataFacade::TrophyRoadDataModel() const {
    return Used().TrophyRoadDataModel.Value();
}

} // namespace Game::Common::Definitions
