/*
 * Answers requests for game definitions from the generation in use. A getter for raw definitions
 * goes through Db to the database, while one for a derived model goes through Used to a lazy
 * member that builds the model on first request. UseDatabase has to come first, as both paths fail
 * without a generation. Replacing the database swaps the whole generation, so models of the old
 * one never mix with the new content.
 */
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

// The factories below capture this, so a generation has to stay at one address; it is created in
// place and shared by reference. Members are destroyed in reverse order: the models go before Db,
// and a model goes before those it was built from. Keep a new model below the ones it uses.
class BaseDataFacade::Generation {
public:
    Generation(Core::Ref<Models::IDefinitionsDb> db, bool isServer) : Db(std::move(db)), IsServer(isServer) {}

    const Core::Ref<Models::IDefinitionsDb> Db;
    const bool IsServer;
    // The member has the same name as the type, so inside this class the type needs its Derived
    // qualifier.
    Core::Lazy<Derived::StuffModel> StuffModel{[this] { return std::make_unique<Derived::StuffModel>(*Db); }};
    Core::Lazy<InventorySharedModel> InventoryModel{
        [this] { return std::make_unique<InventorySharedModel>(*Db); }};
    Core::Lazy<Derived::CharacterModelCollection> CharacterModels{
        [this] { return std::make_unique<Derived::CharacterModelCollection>(*Db->Customization()); }};
    // Asking for the shop also builds the stuff model if nobody has done so yet. Such dependencies
    // must not form a circle, or a model would need itself to be built. Only the shop is told
    // whether this is a server.
    Core::Lazy<ShopSharedModel> Shop{
        [this] { return std::make_unique<ShopSharedModel>(*Db, StuffModel.Value(), IsServer); }};
    Core::Lazy<Derived::LocationModel> Location{
        [this] { return std::make_unique<Derived::LocationModel>(*Db); }};
    // Builds the location model first when it isn't there yet.
    Core::Lazy<Derived::ResourcesModel> Resources{
        [this] { return std::make_unique<Derived::ResourcesModel>(*Db, Location.Value()); }};
    Core::Lazy<Derived::TreasuryModel> TreasuryModel{
        [this] { return std::make_unique<Derived::TreasuryModel>(*Db, StuffModel.Value()); }};
    Core::Lazy<Derived::BattleBoosterModel> BattleBoosterModel{
        [this] { return std::make_unique<Derived::BattleBoosterModel>(*Db, StuffModel.Value()); }};
    Core::Lazy<Derived::BattlePassDataModel> BattlePassDataModel{
        [this] { return std::make_unique<Derived::BattlePassDataModel>(*Db); }};
    // Takes just its own table rather than the whole database, as the name styles below do.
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
    // Created on the first call; the language guarantees that threads calling at the same time get
    // one finished instance. It starts without a generation.
    static BaseDataFacade instance;
    return instance;
}

void BaseDataFacade::UseDatabase(Core::Ref<Models::IDefinitionsDb> db, bool isServer) {
    // Closes the old database before the new generation replaces the old one. The argument must
    // therefore not be the database already in use, which would be disposed before its new
    // generation starts.
    ReleaseDatabase();
    _generation = db ? Core::Make<Generation>(std::move(db), isServer) : nullptr;
}

void BaseDataFacade::ReleaseDatabase() {
    // The generation stays, so models already built remain available. One first requested after
    // this point is built from a disposed database. A later UseDatabase comes here again for the
    // same database, so Dispose has to bear a second call.
    if (_generation) _generation->Db->Dispose();
}

BaseDataFacade::Generation& BaseDataFacade::Used() const {
    // Turns a request without a database into a clear error instead of a null access. Db comes
    // through here too.
    if (!_generation) Core::Fail(Core::ErrorKind::InvalidOperation, "No definitions are in use");
    return *_generation;
}

Models::IDefinitionsDb& BaseDataFacade::Db() const {
    return *Used().Db;
}

namespace {

// Passes on a reference without copying, so a getter that returns a reference needs a value living
// in the database or the generation, not a temporary.
template <class T> const T& Given(const T& value) {
    return value;
}
// More specialized than the overload above and so chosen for a Box: callers get a pointer to const
// and the Box keeps the ownership.
template <class T> Core::Ptr<const T> Given(const Core::Box<T>& value) {
    return value.Get();
}

} // namespace

// Defines a getter with the return type declared in the header, so a type is changed only there.
// The closing static_assert takes up the semicolon after each use. Value is evaluated anew on each
// call.
#define GIVES(Getter, Value)                                                                                 \
    decltype(std::declval<const BaseDataFacade&>().Getter()) BaseDataFacade::Getter() const {                \
        return Given(Value);                                                                                 \
    }                                                                                                        \
    static_assert(true)

// Hash and Version return by value, so their results outlast the generation.
GIVES(Hash, Db().Version()->Hash);
GIVES(Version, Db().Version()->Value);

GIVES(CharacterDefs, Db().Customization()->CharacterDefs);
GIVES(AvatarDefs, Db().Customization()->AvatarDefs);
GIVES(NameStyleDefs, Db().Customization()->NameStyleDefs);
GIVES(WeaponDefs, Db().Customization()->WeaponDefs);
GIVES(PerkDefs, Db().Customization()->PerkDefs);
GIVES(WeaponSkinDefs, Db().Customization()->WeaponSkinDefs);
GIVES(TrailSkinDefs, Db().Customization()->TrailSkinDefs);
GIVES(PerkSkinDefs, Db().Customization()->PerkSkinDefs);
GIVES(CustomizationCollectionDefs, Db().Customization()->CustomizationCollectionDefs);
// The getter and the field have different names here; the same goes for VipPass and the two quest
// getters.
GIVES(CharacterUpgradeRequirementsDefs, Db().Customization()->CharacterUpgradeDefs);
GIVES(CharacterRankDefs, Db().Customization()->CharacterRankDefs);
GIVES(CharacterPowerDefs, Db().Customization()->CharacterPowerDefs);
GIVES(ItemUpgradeLevelsDefs, Db().Customization()->ItemUpgradeLevelsDefs);

GIVES(CommonSettings, Db().Battle()->CommonSettings);
GIVES(PlayerDef, Db().Battle()->PlayerDef);
GIVES(WeaponSkinIdOverrides, Db().Battle()->WeaponSkinIdOverrides);

GIVES(TrapDefs, Db().BattleObject()->TrapDefs);
GIVES(EnemyViewDefs, Db().BattleObject()->EnemyViewDefs);
GIVES(PickupTableDefs, Db().BattleObject()->PickupTableDefs);
GIVES(PickupDefs, Db().BattleObject()->PickupDefs);
GIVES(ObstacleDefs, Db().BattleObject()->ObstacleDefs);

GIVES(Attributes, Db().Attribute()->Attributes);
GIVES(AttributeModifiers, Db().Attribute()->AttributeModifiers);
GIVES(AttributeValueTextRepresentationDef, Db().Attribute()->AttributeValueTextRepresentationDef);
GIVES(AttributeBoosterDefs, Db().Attribute()->AttributeBoosterDefs);

GIVES(BattleRewardsDef, Db().Common()->BattleRewardsDef);
GIVES(TreasuryDef, Db().Common()->TreasuryDef);
GIVES(Ads, Db().Common()->Ads);
GIVES(VipPass, Db().Common()->VipPassDef);
GIVES(BattleBoostersDef, Db().Common()->BattleBoostersDef);
GIVES(LicenceDefs, Db().Common()->LicenceDefs);
GIVES(DailyLoginRewardDef, Db().Common()->DailyLoginRewardDef);
GIVES(FriendGiftsDef, Db().Common()->FriendGiftsDef);

GIVES(ChestDefs, Db().Chest()->ChestDefs);
GIVES(ChestTypeDefs, Db().Chest()->ChestTypeDefs);
GIVES(ChestSequenceDefs, Db().Chest()->ChestSequenceDefs);
GIVES(RandomSelectionSetDefs, Db().Chest()->RandomSelectionSetDefs);

GIVES(QuestClientDefs, Db().Quest()->Quests);
GIVES(QuestRollingDefs, Db().Quest()->QuestRolling);

// These four take a whole part of the database rather than a field of one.
GIVES(TutorialDef, Db().Tutorial());
GIVES(CutScenesDef, Db().CutScenes());
GIVES(StuffSetDefs, Db().StuffSet());
GIVES(UserNameParts, Db().UserNameParts());

GIVES(StuffModel, Used().StuffModel.Value());
// Goes through the getter above, so asking for the definitions alone builds the stuff model too.
GIVES(StuffDefs, StuffModel().StuffDefs());

// Written out because Given adds const, and this model is handed out for changing.
InventorySharedModel& BaseDataFacade::InventoryModel() const {
    return Used().InventoryModel.Value();
}

// Each of these builds its model on the first call and returns the same object afterwards, until
// the generation changes.
GIVES(CharacterModels, Used().CharacterModels.Value());
GIVES(Shop, Used().Shop.Value());
GIVES(Location, Used().Location.Value());
GIVES(Resources, Used().Resources.Value());
GIVES(TreasuryModel, Used().TreasuryModel.Value());
GIVES(BattleBoosterModel, Used().BattleBoosterModel.Value());
GIVES(BattlePassDataModel, Used().BattlePassDataModel.Value());
GIVES(AvatarModel, Used().AvatarModel.Value());
GIVES(NameStyleModel, Used().NameStyleModel.Value());
GIVES(CurrencyModel, Used().CurrencyModel.Value());
GIVES(BadgesModel, Used().BadgesModel.Value());
GIVES(TrophyRoadDataModel, Used().TrophyRoadDataModel.Value());

#undef GIVES

} // namespace Game::Common::Definitions
