/*
 * Refuses definitions and matches that contradict themselves or ask for resources that no bundle
 * has. Both entry points first put the definitions into the global BaseDataFacade, since the
 * models and helpers read from there, and take them out at the end. CheckDefinitions lets the
 * Checker walk through the records by their type information, with rules that go by field names,
 * and then builds the derived models and looks at quests and matches. CheckResources compares the
 * resource ids of characters and maps with the content. The first error ends a check and names the
 * file it is due to.
 */
#include "tools/PackDefinitions/CheckDefinitions.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Finally.h"
#include "Core/Records/Json.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Derived/LocationResourceDescriptor.h"
#include "Game/Common/Definitions/Derived/ResourcesModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/InventoryItemIds.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/DefinitionsDbRawDtoAdapter.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"
#include "Game/Common/Entities/Inventory/UserCharacterDto.h"
#include "Game/Common/Helpers/UserProfileName.h"
#include "tools/ContentIds/ContentIds.h"
#include "tools/OfferConditions/OfferConditions.h"
#include "tools/QuestProgress/QuestProgress.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <numeric>
#include <set>

namespace Tools::PackDefinitions {

namespace {

using Core::TypeInfo, Core::TypeKind;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::InventoryItemIds;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Models::Attributes::AttributeType;
using Game::Common::Definitions::Models::Level::LevelDef;
using Game::Common::Definitions::Models::Level::LocationDef;
using Game::Common::Definitions::Models::SpecialOffer::SpecialOfferEntry;
using Game::Common::Entities::Inventory::UserCharacterDto;
using Game::Common::Entities::Quest::QuestClientInfo;

// Stands among the names of maps in _ids, though no field is called so. It is worded for the
// error: "there is no 7 among the things that can be given".
constexpr std::string_view Stuff = "the things that can be given";

enum Presence { Required, Optional }; // of optional ones 0 and less mean none

/// Fields that hold ids, whatever record they stand in, and the map in which these are found.
const struct {
    // Has to be the whole name of the field. In a list or map the rule holds for each number.
    std::string_view Field;
    // A name under which _ids keeps a set. One that has no set there refuses whatever id is looked
    // up in it.
    std::string_view Target;
    Presence Presence = Required;
} References[] = {
    {"AttributeModifierIds", "AttributeModifiers"},
    {"AttributeModifiers", "AttributeModifiers"},
    {"FlagOwnerBuffs", "AttributeModifiers"},
    {"CharacterId", "CharacterDefs"},
    {"CharacterIds", "CharacterDefs"},
    {"ChestIds", "ChestDefs"},
    {"NextSequenceId", "ChestSequenceDefs", Optional},
    {"PreviousSequenceId", "ChestSequenceDefs", Optional},
    {"CollectionId", "CustomizationCollectionDefs", Optional},
    {"EnemyViewDefId", "EnemyViewDefs"},
    {"PerkEnemyViewId", "EnemyViewDefs", Optional},
    {"DirectBuyGoodId", "GoodDefs", Optional},
    {"GoodId", "GoodDefs"},
    {"HardCurrencyExternalStoreGoodIds", "GoodDefs"},
    {"PremiumGoodId", "GoodDefs"},
    {"PremiumPlusTiersGoodId", "GoodDefs"},
    {"ShopGroup", "GoodDefs"},
    {"SoftCurrencyExternalStoreGoodIds", "GoodDefs"},
    {"SoftCurrencyGameStoreGoodIds", "GoodDefs"},
    {"UpgradeLevelsDefId", "ItemUpgradeLevelsDefs"},
    {"LocationId", "LocationDefs"},
    {"PickupDefId", "PickupDefs"},
    {"BigRageChargePickupTableId", "PickupTableDefs"},
    {"ConsolationPrizePickupTypeId", "PickupTableDefs"},
    {"JackpotPickupTypeId", "PickupTableDefs"},
    {"LootTableDefId", "PickupTableDefs", Optional},
    {"PickupTypeId", "PickupTableDefs"},
    {"PlayerDeathLootTableIds", "PickupTableDefs", Optional},
    {"DeathTrapId", "TrapDefs", Optional},
    {"MainWeapon", "WeaponDefs"},
    {"RageWeapon", "WeaponDefs"},
    {"Perk", "PerkDefs"},
    {"Skin", "CharacterSkinDefs"},
    {"Pedestal", "PedestalDefs"},
    {"Grave", "GraveDefs"},
    {"MainWeaponSkinDefId", "WeaponSkinDefs"},
    {"RageWeaponSkinDefId", "WeaponSkinDefs"},
    {"WeaponSkinIdOverrides", "WeaponSkinDefs"},
    {"MainPerkSkinDefId", "PerkSkinDefs"},
    {"TrailSkinDefId", "TrailSkinDefs", Optional},
    {"SeasonId", "Seasons"},
    {"CollectorId", "Collectors", Optional},
    {"SpawnZoneId", "EnemyEventSpawnZones"},
    {"RewardStuffId", Stuff},
    {"StuffId", Stuff},
};

/// Attributes whose values are ids.
const std::map<AttributeType, std::string_view> ReferringAttributes = {
    {AttributeType::WeaponTrapId, "TrapDefs"},
    {AttributeType::PerkTrapId, "TrapDefs"},
    {AttributeType::PerkBoostId, "AttributeBoosterDefs"},
    {AttributeType::WeaponReaggrSettingsId, "ReaggrSettings"},
};

// For fields without an upper limit: no number is more than this, so only the lower one can
// refuse.
constexpr double Any = std::numeric_limits<double>::max();

/// Fields, whatever record they stand in, that make no sense beyond these numbers.
const struct {
    // Both ends are allowed: a discount of 99 passes and one of 100 is refused.
    std::string_view Field;
    double Min;
    double Max = Any;
} Limits[] = {
    {"ColliderRadius", 0.01},
    {"DiscountPercents", 0, 99},
    {"DropVudovazOnDeath", 0, 1},
    {"HitDelayRatio", 0, 1},
    {"MaxEnemies", 1},
    {"MaxHealth", 1},
    {"Scale", 0.01},
    {"SkeletonScale", 0.0001},
    {"SpritePixelsPerUnit", 1},
    {"TransferPackSize", 1},
    {"TransferPackLoadTimeMs", 1},
    {"Velocity", 0.01},
    {"WalkReferenceSpeed", 0.01},
    {"WaveMultipliers", 0.01},
    {"Weight", 0},
};

/// Lists of which the game takes an item without asking.
constexpr std::string_view NeverEmpty[] = {"JackpotDropRndWeights", "LevelValues", "Path", "Points", "Speed"};

// The keys of these maps have to lie in the range of their kind, both ends included.
const std::pair<std::string_view, InventoryItemIds::Range> ItemIds[] = {
    {"PerkDefs", InventoryItemIds::Perk},           {"WeaponDefs", InventoryItemIds::Weapon},
    {"PedestalDefs", InventoryItemIds::Pedestal},   {"GraveDefs", InventoryItemIds::Grave},
    {"CharacterDefs", InventoryItemIds::Character}, {"CharacterSkinDefs", InventoryItemIds::Skin},
    {"AvatarDefs", InventoryItemIds::Avatar},       {"NameStyleDefs", InventoryItemIds::NameStyle},
};

// Knows nothing of the type, so the field has to be one of the record's own, and whoever casts the
// result has to know what it holds.
const void* At(const void* record, const Core::FieldInfo& field) {
    return static_cast<const std::byte*>(record) + field.Offset;
}

// The items lie one behind the other, so the third begins two sizes after the first. The index has
// to be below the list's Count.
const void* ItemAt(const Core::ListInfo& list, const void* value, size_t index) {
    return static_cast<const std::byte*>(list.Items(value)) + index * list.Item->Size;
}

/// The plain numbers of a field, also those in lists and maps.
void EachNumber(const TypeInfo& type, const void* value, Core::FunctionRef<void(double)> visit) {
    // An enum is stored as a number too, but it is neither an id nor an amount.
    if (type.Enum) return;
    switch (type.Kind) {
    case TypeKind::Float: return visit(*static_cast<const float*>(value));
    case TypeKind::Double: return visit(*static_cast<const double*>(value));
    case TypeKind::UInt8:
    case TypeKind::Int16:
    // A double holds each of these integers exactly, so CheckField can turn it back into an id
    // without loss.
    case TypeKind::Int32: return visit(static_cast<double>(Core::ReadInteger(type, value)));
    case TypeKind::List:
        for (size_t i = 0; i < type.List->Count(value); ++i)
            EachNumber(*type.List->Item, ItemAt(*type.List, value, i), visit);
        return;
    // Only the items count; CheckKey and the ItemIds look at keys.
    case TypeKind::Map:
        return type.Map->Each(
            value, [&](const void*, const void* item) { EachNumber(*type.Map->Item, item, visit); });
    // Boxes and records give no numbers here. The Checker goes into them itself and checks their
    // fields under their own names.
    default: return;
    }
}

// Walks through values by their type information and raises an error at the first that breaks a
// rule. The ids are collected before the walk begins, so a file may refer to one that is visited
// later. _path tells where the walk is, for the error.
class Checker {
public:
    explicit Checker(const DefinitionsDto& definitions) : _definitions(definitions) {
        CollectIds(Core::TypeOf<DefinitionsDto>, &definitions);
        // Until a location is entered, a collector or zone of any location will do.
        for (const auto& [id, location] : definitions.LocationDefs) AddIdsWithin(*location);
        // These come from the facade, not from the argument, so the definitions have to be in use
        // before a Checker is made.
        for (const auto& [id, stuff] : BaseDataFacade::Instance().StuffDefs()) _ids[Stuff].insert(id);
    }

    // The space at the end marks the top of a file: the first field gets no dot and the error no
    // second colon. A bad field further down reads like "GoodDefs.jsonc: [12].StuffId: there is no
    // 7 among …".
    void VisitFile(const std::string& name, const TypeInfo& type, const void* value) {
        Below(name + ".jsonc: ", [&] { Visit(type, value); });
    }

private:
    /// Checks the value and all that is in it.
    void Visit(const TypeInfo& type, const void* value) {
        // Opens what wraps a value until it comes to records, whose fields are then checked one by
        // one. Plain values have no rule of their own here, as CheckField has seen them together
        // with the name of their field.
        switch (type.Kind) {
        case TypeKind::Box:
        case TypeKind::Optional:
            // An empty one passes here. Where it must not be empty, CheckKey or CheckField says
            // so.
            if (const void* item = type.Optional->Get(value)) Visit(*type.Optional->Item, item);
            return;
        case TypeKind::Poly:
            // Takes the record of the type that is really there, so the fields which a derived
            // type adds are checked as well.
            if (const void* record = type.Poly->Get(value)) VisitRecord(type.Poly->Record(record), record);
            return;
        case TypeKind::List:
            for (size_t i = 0; i < type.List->Count(value); ++i)
                Below(fmt::format("[{}]", i), [&] { Visit(*type.List->Item, ItemAt(*type.List, value, i)); });
            return;
        case TypeKind::Map:
            return type.Map->Each(value, [&](const void* key, const void* item) {
                Below(fmt::format("[{}]", Core::ToJson(*type.Map->Key, key).dump()), [&] {
                    // A record under an enum needs no Id that matches it.
                    if (!type.Map->Key->Enum) CheckKey(*type.Map->Key, key, *type.Map->Item, item);
                    Visit(*type.Map->Item, item);
                });
            });
        default:
            if (type.Record) VisitRecord(type.Record(), value);
        }
    }

    // Lengthens the path for the time of the call and cuts it back afterwards, so neighbours don't
    // see each other's steps. An error leaves the step in the path, so a Checker is of no use
    // after one.
    void Below(const std::string& step, Core::FunctionRef<void()> visit) {
        const auto length = _path.size();
        _path += step;
        visit();
        _path.resize(length);
    }

    /// The keys of every map from ids to records.
    void CollectIds(const TypeInfo& type, const void* value) {
        // Goes down through boxes and records only. What lies in a list, or in the items of a map,
        // isn't found, which is why AddIdsWithin has to add the parts of locations.
        if (type.Kind == TypeKind::Box) {
            if (const void* record = type.Optional->Get(value)) CollectIds(*type.Optional->Item, record);
        } else if (type.Record) {
            for (const auto& field : type.Record().Fields()) {
                if (field.Kind == TypeKind::Map && field.Type->Map->Key->Kind == TypeKind::Int32)
                    field.Type->Map->Each(At(value, field), [&](const void* key, const void*) {
                        // The set is called like the field, so maps of one name in different
                        // records share it.
                        _ids[field.Name].insert(*static_cast<const int*>(key));
                    });
                else
                    CollectIds(*field.Type, At(value, field));
            }
        }
    }

    /// These count only there; in files that belong to no location, those of all do.
    void AddIdsWithin(const LocationDef& location) {
        // Both are lists of records with an Id, not maps, so the Id is read from the record.
        for (const auto& collector : location.InteractiveObjectSettings->Collectors)
            _ids["Collectors"].insert(collector->Id);
        for (const auto& zone : location.InteractiveObjectSettings->EnemyEventSpawnZones)
            _ids["EnemyEventSpawnZones"].insert(zone->Id);
    }

    // Types are told apart by the address of their RecordInfo, which is what allows the casts. The
    // rules for whole records come before the fields, and for a location that order matters: its
    // fields are checked against the ids that EnterLocation puts in place.
    void VisitRecord(const Core::RecordInfo& info, const void* record) {
        if (&info == &LocationDef::RecordOf_()) EnterLocation(*static_cast<const LocationDef*>(record));
        if (&info == &QuestClientInfo::RecordOf_()) CheckQuest(*static_cast<const QuestClientInfo*>(record));
        if (&info == &SpecialOfferEntry::RecordOf_())
            CheckConditions(*static_cast<const SpecialOfferEntry*>(record));
        for (const auto& field : info.Fields()) {
            // Leaves out the field altogether; CheckField would look for a character 0.
            if (MeansAnybody(info, record, field)) continue;
            Below((_path.ends_with(" ") ? "" : ".") + std::string(field.Name), [&] {
                // First the field by its name, then what is inside it, where further names have
                // their own rules.
                CheckField(field, At(record, field));
                Visit(*field.Type, At(record, field));
            });
        }
    }

    void CheckConditions(const SpecialOfferEntry& offer) {
        for (size_t i = 0; i < offer.Conditions.size(); ++i)
            Below(fmt::format(".Conditions[{}]", i), [&] {
                // Holds takes what it can't answer as not fulfilled, so an offer with such a
                // condition would wait for it in vain. An empty reason means that there is an
                // answer.
                const auto reason = OfferConditions::WhyUnknown(*offer.Conditions[i]);
                if (!reason.empty()) Refuse(reason);
            });
    }

    /// Defeats may be those of any hero.
    static bool MeansAnybody(const Core::RecordInfo& info, const void* record, const Core::FieldInfo& field) {
        using Game::Common::Definitions::Models::Stuff::Conditions::LostNTimesInARowCondition;
        // Only in this record does 0 stand for no one in particular. The type is compared first,
        // so the cast to int happens just for a field that is known.
        return &info == &LostNTimesInARowCondition::RecordOf_() && field.Name == "CharacterId" &&
               *static_cast<const int*>(At(record, field)) == 0;
    }

    void CheckQuest(const QuestClientInfo& quest) const {
        if (!QuestProgress::CanAdvance(quest)) Refuse("nothing brings on a quest to {0}", quest.ClientTextId);
    }

    // The rules go by name alone and don't exclude each other: a field that stands in several
    // tables has to pass all of them.
    void CheckField(const Core::FieldInfo& field, const void* value) const {
        // A list such as CharacterIds is checked id by id, but the error names the list and the
        // id, not its place in it.
        for (const auto& [name, target, presence] : References)
            if (name == field.Name)
                EachNumber(*field.Type, value,
                           [&](double id) { CheckId(static_cast<int>(id), target, presence); });
        for (const auto& [name, min, max] : Limits)
            if (name == field.Name)
                EachNumber(*field.Type, value, [&](double number) { CheckRange(number, min, max); });
        // Here the name is that of the map itself. Its keys were collected in _ids, so they
        // needn't be read again.
        for (const auto& [name, range] : ItemIds)
            if (name == field.Name)
                for (const int id : _ids.at(name)) CheckRange(id, range.Min, range.Max);
        // The kind is asked first, since a field of the same name that isn't a list has no Count.
        if (field.Kind == TypeKind::List && std::ranges::count(NeverEmpty, field.Name) > 0 &&
            field.Type->List->Count(value) == 0)
            Refuse("it is empty");
        // Nothing asks for the kind here, so a field called Polygon has to be a box or an
        // optional.
        if (field.Name == "Polygon" && !field.Type->Optional->Get(value)) Refuse("it is empty");
        // The cast relies on the name too: whatever is called so has to be a map from
        // AttributeType to float.
        if (field.Name == "AttributeBaseValues")
            CheckAttributes(*static_cast<const Core::Map<AttributeType, float>*>(value));
    }

    // A value needs an attribute that exists, has to lie between its limits, and if it is an id,
    // has to be found in the map for it.
    void CheckAttributes(const Core::Map<AttributeType, float>& values) const {
        for (const auto& [type, value] : values) {
            const auto attribute = _definitions.Attribute->Attributes.Get(type);
            if (!attribute) Refuse("there is no attribute {0}", type);
            CheckRange(value, attribute->MinValue, attribute->MaxValue);
            // Such ids are stored as floats, so 12.0 is looked up as 12. They are required: a 0 is
            // looked up like any other number and doesn't mean none.
            const auto target = ReferringAttributes.find(type);
            if (target != ReferringAttributes.end())
                CheckId(static_cast<int>(value), target->second, Required);
        }
    }

    /// Who finds a record under a key expects it to have that id.
    void CheckKey(const TypeInfo& keyType, const void* key, const TypeInfo& itemType,
                  const void* item) const {
        // Only boxes are looked into, and what is in them has to be a record. Plain items, such as
        // numbers, have no Id to compare.
        if (itemType.Kind != TypeKind::Box) return;
        const void* record = itemType.Optional->Get(item);
        // Visit lets an empty box pass, but a key that leads to nothing is refused.
        if (!record) Refuse("it is empty");
        const auto* id = itemType.Optional->Item->Record().Find("Id");
        // Records without an Id pass. One with the Id 21 under the key 12 gives "[12]: its Id is
        // 21".
        if (id && Core::ReadInteger(*id->Type, At(record, *id)) != Core::ReadInteger(keyType, key))
            Refuse("its Id is {0}", Core::ReadInteger(*id->Type, At(record, *id)));
    }

    /// Checks what refers to other parts of the same location.
    void EnterLocation(const LocationDef& location) {
        // Replaces the ids of the location before, or those of all, by its own. Without clearing,
        // a reference to a collector of another map would pass.
        _ids["Collectors"].clear();
        _ids["EnemyEventSpawnZones"].clear();
        AddIdsWithin(location);
        // Pairs, because a subtype is looked up together with its type: 2 of type 1 says nothing
        // about 2 of type 3.
        std::set<std::pair<int, int>> enemies;
        for (const auto& type : location.EnemySettings->EnemyTypes)
            for (const auto& subType : type->SubTypes) enemies.emplace(type->Id, subType->Id);
        // Runs before the walk goes into the fields, so the error names the location's file and
        // the enemy, but not the zone.
        const auto checkEnemy = [&](int type, int subType) {
            if (!enemies.contains({type, subType}))
                Refuse("there is no enemy {0} of type {1} here", subType, type);
        };
        const auto& objects = *location.InteractiveObjectSettings;
        // A zone may do without a special zombie, and then there is nothing to check.
        for (const auto& zone : objects.EnemySpawnZones)
            if (const auto& enemy = zone->SpecialZombie)
                checkEnemy(enemy->EnemyTypeId, enemy->EnemySubTypeId);
        for (const auto& zone : objects.EnemyEventSpawnZones)
            for (const int subType : zone->EnemySubTypesId) checkEnemy(zone->EnemyTypeId, subType);
        // Only for obstacles is DefId looked up in ObstacleDefs. It depends on the object's type,
        // so it can't be a rule by name.
        for (const auto& object : location.Level->Objects)
            if (object->Type == LevelDef::ObjectType::Obstacle)
                CheckId(object->DefId, "ObstacleDefs", Required);
    }

    // An optional 0 or -1 passes at once, while a required 0 has to be in the set like any other
    // id.
    void CheckId(int id, std::string_view target, Presence presence) const {
        if (presence == Optional && id <= 0) return;
        const auto ids = _ids.find(target);
        if (ids == _ids.end() || !ids->second.contains(id)) Refuse("there is no {0} among {1}", id, target);
    }

    // The limits themselves are allowed.
    void CheckRange(double number, double min, double max) const {
        if (number < min) Refuse("{0} is less than {1}", number, min);
        if (number > max) Refuse("{0} is more than {1}", number, max);
    }

    // Doesn't return, so callers go on with a pointer they have tested without an else. The reason
    // is formatted by itself, with its own {0}, before the path is put in front.
    template <class... Args> [[noreturn]] void Refuse(std::string_view reason, const Args&... args) const {
        Core::Fail(Core::ErrorKind::InvalidData, _path.ends_with(" ") ? "{0}{1}" : "{0}: {1}", _path,
                   Core::Format(reason, args...));
    }

    // Not a copy, so the definitions have to outlive the Checker.
    const DefinitionsDto& _definitions;
    // Ids by the name of their map, together with the three sets that the constructor adds: Stuff,
    // Collectors and EnemyEventSpawnZones.
    std::map<std::string_view, std::set<int>> _ids;
    std::string _path;
};

/// What is derived from the definitions, and the file to blame when that fails.
const std::pair<std::string_view, void (*)(const BaseDataFacade& definitions)> Models[] = {
    {"Customization", [](auto& definitions) { definitions.InventoryModel(); }},
    {"Customization", [](auto& definitions) { definitions.CharacterModels(); }},
    {"Customization", [](auto& definitions) { definitions.Resources(); }},
    {"GoodDefs", [](auto& definitions) { definitions.Shop(); }},
    {"GoodDefs", [](auto& definitions) { definitions.TreasuryModel(); }},
    {"GoodDefs", [](auto& definitions) { definitions.BattleBoosterModel(); }},
    {"BattlePass", [](auto& definitions) { definitions.BattlePassDataModel(); }},
    {"Common", [](auto& definitions) { definitions.CurrencyModel(); }},
    {"Common", [](auto& definitions) { definitions.BadgesModel(); }},
    {"TrophyRoad", [](auto& definitions) { definitions.TrophyRoadDataModel(); }},
};

/// Raises the error of a call with the file to which it is due.
template <class Call> void Blame(std::string_view file, Call call) {
    // The error keeps its kind and gets only the file in front. Exceptions of other types pass
    // through without a file.
    try {
        call();
    } catch (const Core::Error& error) {
        Core::Fail(error.Kind(), "{0}.jsonc: {1}", file, error.Message());
    }
}

/// The game has these definitions as long as the result.
auto Use(const DefinitionsDto& definitions) {
    // The facade is one for the whole program, so whatever reads from it sees these definitions.
    // The result has to be kept in a variable: thrown away at once, it would take them out again
    // before anything is checked.
    auto& facade = BaseDataFacade::Instance();
    facade.UseDatabase(Core::Make<Game::Common::Definitions::Models::DefinitionsDbRawDtoAdapter>(definitions),
                       true);
    // Also runs when an error leaves the caller, so a failed check doesn't leave the definitions
    // in use.
    return Core::Finally([&facade] { facade.UseDatabase(nullptr, false); });
}

/// Of each look that a character can have, with what he has at first, and then with each other thing in its
/// place. Before each stands the row that is new with him.
std::vector<std::pair<std::string, UserCharacterDto>> Everybody(const BaseDataFacade& definitions) {
    // One thing is changed at a time instead of trying all combinations. A skin whose character
    // has two main weapons, two rage weapons and three perks gives 1 + 2 + 2 + 3 = 8 entries, not
    // 12.
    std::vector<std::pair<std::string, UserCharacterDto>> all;
    for (const auto& [id, skin] : definitions.InventoryModel().CharacterSkinDefs()) {
        const auto& items = *skin->CharacterDef().DefaultItems;
        const UserCharacterDto usual{
            .Skin = id, .MainWeapon = items.MainWeapon, .RageWeapon = items.RageWeapon, .Perk = items.Perk};
        all.emplace_back(fmt::format("CharacterSkinDefs[{}]", id), usual);
        // Adds a copy of the usual look for each thing and overwrites the one place that the
        // member pointer names, so the other places keep what he has at first.
        const auto add = [&](std::string_view rows, const auto& things, int UserCharacterDto::*place) {
            for (const auto& [thing, def] : things)
                all.emplace_back(fmt::format("{}[{}]", rows, thing), usual).second.*place = thing;
        };
        // What can be carried goes by the character, so all his skins get the same things.
        const auto& his = definitions.CharacterModels()[skin->CharacterId];
        add("WeaponDefs", his.MainWeapons, &UserCharacterDto::MainWeapon);
        add("WeaponDefs", his.RageWeapons, &UserCharacterDto::RageWeapon);
        add("PerkDefs", his.Perks, &UserCharacterDto::Perk);
    }
    return all;
}

/// What stands on the map of a location.
class MapResources {
public:
    // Collects everything at once; afterwards only Ids is read.
    explicit MapResources(const LocationDef& location) {
        // Without graphics of its own a map uses those of its hundred: 1203 / 100 is 12, which
        // gives "textures_scenes_12_base_minimap".
        const int graphics = location.Level->GraphicLocationId.value_or(location.Id / 100);
        const auto scene = fmt::format("scenes_{}_", graphics);
        Ids = {"textures_" + scene + "base_hugeback", "textures_" + scene + "base_minimap"};
        // Decor carries its name itself, while an obstacle has only the id of a definition, from
        // which the name is taken.
        for (const auto& object : location.Level->Objects)
            if (object->Type == LevelDef::ObjectType::Decor)
                Ids.push_back("atlases_" + scene + "obstacles_" + object->DefName.String());
            else if (object->Type == LevelDef::ObjectType::Obstacle)
                AddObstacle(scene, BaseDataFacade::Instance().ObstacleDefs().At(object->DefId).Name.String());
        for (const auto& object : location.InteractiveObjectSettings->ActivatableObjects)
            if (object->View) AddView(*object->View);
        const auto& objects = *location.InteractiveObjectSettings;
        // Collectors without a name for blinking blink under their usual one; only the pulled ones
        // bring their own.
        for (const auto& collector : objects.Collectors) AddCollector(collector->GraphicsName, {});
        for (const auto& collector : objects.HotSpotCollectors) AddCollector(collector->GraphicsName, {});
        for (const auto& collector : objects.PushedCollectors) AddCollector(collector->GraphicsName, {});
        for (const auto& collector : objects.PulledCollectors)
            AddCollector(collector->GraphicsName, collector->BlinkName);
    }

    // An id stands here as often as it occurs on the map, in the spelling of the definitions.
    // CheckResources turns it into lower case.
    std::vector<std::string> Ids;

private:
    void AddObstacle(const std::string& scene, const std::string& name) {
        // Names with "_gb", in whatever case, ask for no picture, so "Wall_GB" isn't missed in the
        // bundles.
        const bool isInvisible = Core::ToLower(name).find("_gb") != std::string::npos;
        if (!isInvisible) Ids.push_back("atlases_" + scene + "obstacles_" + name);
    }
    void
    AddView(const Game::Common::Definitions::Models::Level::Activatable::ActivatableObjectViewConfig& view) {
        // These are whole ids already, unlike the names from which the others are put together.
        for (const auto& skeleton : view.Skeletons) Ids.push_back(skeleton->ResourceId.String());
        for (const auto& state : view.States)
            for (const auto& part : state->SubViews) Ids.push_back(part->ResourceId.String());
    }
    void AddCollector(const Core::Text& name, const Core::Text& blink) {
        // "pump" gives "spines_collectors_pump_idle" and, when there is no other name for
        // blinking, "spines_collectors_pump_blink".
        Ids.push_back("spines_collectors_" + name.String() + "_idle");
        Ids.push_back("spines_collectors_" + (blink.IsNil() ? name : blink).String() + "_blink");
    }
};

/// The game puts any two of them together.
void CheckNames(const Game::Common::Definitions::Models::UserNameParts& parts) {
    using Game::Common::Helpers::UserProfileName;
    // Tries every pair, so ten first and ten last names make a hundred checks, and one bad part is
    // refused with its first partner.
    for (const auto& first : parts.FirstNames)
        for (const auto& last : parts.LastNames) {
            const auto name = Core::Format("{0} {1}", first, last);
            if (UserProfileName::TryFixAndValidate(name).Status !=
                Game::Common::Helpers::ChangeProfileNameResultCode::Success)
                Core::Fail(Core::ErrorKind::InvalidData, "UserNameParts.jsonc: nobody may be called {0}",
                           name);
        }
}

// Matches for which an exit may end everything and whose zombies don't help a quest.
bool IsPlayedAlone(const MatchSetup& match) {
    return IsTutorial(match.GameMode.Mode) || match.GameMode.Mode == GameModeCode::DevMode ||
           match.GameMode.Slot == Game::Common::Definitions::Enums::GameModeConfigSlot::Demo;
}

/// Whoever is behind the end of such a list gets nothing, or loses everything.
void CheckPlaces(const MatchSetup& match) {
    // Without a config of its own the match has no such lists to check.
    if (!match.Config) return;
    // Teams holds the number of players in each: {3, 3} makes 6.
    const auto players = static_cast<size_t>(std::accumulate(match.Teams.begin(), match.Teams.end(), 0));
    const auto check = [&](std::string_view name, const auto& places) {
        // An empty list is allowed, and so are entries to spare. For 6 players a list of 5 is
        // refused, since the last would find no entry.
        if (!places.empty() && places.size() < players)
            Core::Fail(Core::ErrorKind::InvalidData, "{0}: {1} has {2} entries for {3} players",
                       match.GameMode.Mode, name, places.size(), players);
    };
    check("KillAssistMurbleRewards", match.Config->KillAssistMurbleRewards);
    check("DropVudovazOnDeath", match.Config->DropVudovazOnDeath);
    check("PlayerDeathLootTableIds", match.Config->PlayerDeathLootTableIds);
}

/// Whoever steps through an exit ends the match for all.
void CheckExits(const LocationDef& location) {
    using Game::Common::Definitions::Models::Level::Activatable::Logic::LogicConfigEndMatch;
    // One state with this logic is enough, even if the object doesn't begin in it.
    // CheckDefinitions asks only for matches that aren't played alone.
    for (const auto& object : location.InteractiveObjectSettings->ActivatableObjects)
        for (const auto& state : object->States)
            if (state->Logic.As<LogicConfigEndMatch>())
                Core::Fail(Core::ErrorKind::InvalidData,
                           "ActivatableObjects: {0} is an exit, and several play here", object->Id);
}

/// Whoever and whatever a quest is for is there.
void CheckRelations(const QuestClientInfo& quest, const Core::List<MatchSetup>& matches) {
    using Game::Common::Entities::Quest::QuestRelation;
    const auto& definitions = BaseDataFacade::Instance();
    // A game mode has to be played in one of the matches; that the enum knows it isn't enough.
    // Kinds that aren't named here count as there.
    const auto isThere = [&](QuestRelation kind, int id) {
        if (kind == QuestRelation::Character) return definitions.CharacterDefs().Contains(id);
        if (kind == QuestRelation::CustomizationItem)
            return definitions.InventoryModel().InventoryItems().Contains(id);
        return kind != QuestRelation::GameMode || std::ranges::any_of(matches, [&](const auto& match) {
                   return static_cast<int>(match.GameMode.Mode) == id;
               });
    };
    for (const auto& [kind, id] : quest.Relations)
        if (!isThere(kind, id))
            Core::Fail(Core::ErrorKind::InvalidData, "Quests[{0}]: there is no {1} {2}", quest.Id, kind, id);
}

/// Who is sent after a kind of zombie can meet it.
void CheckZombies(const QuestClientInfo& quest, const Core::List<MatchSetup>& matches) {
    using Game::Common::Entities::Quest::QuestRelation,
        Game::Common::Entities::Quest::QuestZombieLocalizationKeys;
    // Quests that name no zombie pass.
    const auto wanted = quest.Relations.find(QuestRelation::Zombie);
    if (wanted == quest.Relations.end()) return;
    // A quest may also name a mode, and then only matches of that mode count.
    const auto mode = quest.Relations.find(QuestRelation::GameMode);
    // The quest has the zombie as a number, but enemies carry tags. The name of the enum value is
    // what both have in common, so it has to be spelt exactly like the tag.
    const auto name = Core::NameOf(static_cast<QuestZombieLocalizationKeys>(wanted->second));
    const bool isThere = std::ranges::any_of(matches, [&](const auto& match) {
        if (IsPlayedAlone(match) || IsOnboardMode(match.GameMode)) return false; // they count for nothing
        if (mode != quest.Relations.end() && static_cast<int>(match.GameMode.Mode) != mode->second)
            return false;
        // The enemies belong to the location, so the match decides where to look. One view with
        // the tag in one match will do.
        const auto& enemies = BaseDataFacade::Instance().Location().GetEnemySettings(match.LocationId);
        return std::ranges::any_of(enemies.EnemyViewDefs(), [&](const auto& view) {
            return std::ranges::count(view->Tags, name, &Core::Text::String) > 0;
        });
    });
    if (!isThere) Core::Fail(Core::ErrorKind::InvalidData, "Quests[{0}]: no match has a {1}", quest.Id, name);
}

} // namespace

// Goes from the single field to the whole: first the walk through the records, then names, models,
// quests and matches. A broken reference is thus reported with its exact place before a model
// stumbles over it and can name only the file.
void CheckDefinitions(const DefinitionsDto& definitions, const Core::List<MatchSetup>& matches) {
    // Has to come first and stay until the end: the Checker's constructor, the models and the
    // checks of quests read from the facade.
    const auto using_ = Use(definitions);
    const auto& facade = BaseDataFacade::Instance();
    Checker checker(definitions);
    // Each field of the definitions is a file and goes straight to Visit, so the rules by name
    // begin with the fields inside it. Locations have a file each and follow below.
    for (const auto& field : DefinitionsDto::RecordOf_().Fields())
        if (field.Name != "LocationDefs")
            checker.VisitFile(std::string(field.Name), *field.Type, At(&definitions, field));
    for (const auto& [id, location] : definitions.LocationDefs)
        checker.VisitFile(fmt::format("LocationDefs/{}", id), Core::TypeOf<LocationDef>,
                          location.Get().Get());
    // The matches aren't part of the definitions, but the same rules by name hold for them, such
    // as that for LocationId.
    checker.VisitFile("matches", Core::TypeOf<Core::List<MatchSetup>>, &matches);

    CheckNames(*definitions.UserNameParts);

    // The models are built only for the errors that this raises.
    for (const auto& [file, build] : Models) Blame(file, [&] { build(facade); });
    for (const auto& [id, quest] : definitions.Quest->Quests)
        Blame("Quest", [&] {
            // Comes first, so a mode that nobody plays is reported as such and not as a missing
            // zombie.
            CheckRelations(*quest, matches);
            CheckZombies(*quest, matches);
        });
    for (const auto& match : matches) {
        Blame("matches", [&] { CheckPlaces(match); });
        // Again only the error matters: the list of resources itself is thrown away.
        Blame(fmt::format("LocationDefs/{}", match.LocationId),
              [&] { facade.Resources().GetLocationResources(match.LocationId, match.GameMode, {}); });
        if (!IsPlayedAlone(match))
            Blame(fmt::format("LocationDefs/{}", match.LocationId),
                  [&] { CheckExits(definitions.LocationDefs.At(match.LocationId)); });
        if (!IsTutorial(match.GameMode.Mode)) continue;
        Blame("Tutorial", [&] {
            // The waves of the tutorial are named in another file than the enemies of its map.
            // Asking for the subtype raises the error when the map doesn't have it.
            const auto& enemies = facade.Location().GetEnemySettings(match.LocationId);
            const auto& tutorial = *definitions.Tutorial;
            // The first wave is asked for only in this mode, the second in every mode that
            // IsTutorial accepts.
            if (match.GameMode.Mode == GameModeCode::Tutorial)
                enemies.GetEnemySubType(tutorial.EnemyFirstWaveType, tutorial.EnemyFirstWaveSubType);
            enemies.GetEnemySubType(tutorial.EnemySecondWaveType, tutorial.EnemySecondWaveSubType);
        });
    }
}

// Unlike the other checks this one gathers all that a character or map lacks before it fails, so
// one run shows the whole gap of that place.
void CheckResources(const DefinitionsDto& definitions, const Core::List<MatchSetup>& matches,
                    const std::filesystem::path& bundles) {
    const auto using_ = Use(definitions);
    const auto& facade = BaseDataFacade::Instance();
    const auto content = ContentIds(bundles);
    std::string missing;
    // Ids are compared in lower case, and empty ones ask for nothing. Each missing id brings the
    // space before it, so the message below has none after "lack".
    const auto look = [&](const std::string& id) {
        if (!id.empty() && !content.contains(Core::ToLower(id))) missing += " " + id;
    };
    // Has to follow the lookups of each place. The list needs no clearing: if anything is in it,
    // the error ends the check.
    const auto blame = [&](const std::string& place) {
        if (!missing.empty())
            Core::Fail(Core::ErrorKind::KeyNotFound, "{0}: the bundles lack{1}", place, missing);
    };
    // The order of Everybody makes the blame right: the usual look has passed before one thing is
    // changed, so what is missing then is due to the row that is named.
    for (const auto& [row, character] : Everybody(facade)) {
        // A new one for each character, so that it holds nothing of those before.
        Game::Common::Definitions::Derived::LocationResourceDescriptor resources;
        resources.AddCharacterResources(character);
        for (const auto& resource : resources.Resources()) look(resource.ResourceId);
        blame("Customization.jsonc: " + row);
    }
    for (const auto& match : matches) {
        // First what the game itself asks for in this match, then what the objects on the map
        // need.
        for (const auto& resource :
             facade.Resources().GetLocationResources(match.LocationId, match.GameMode, {}))
            look(resource.ResourceId);
        // Ids is a member of the temporary, so the loop keeps it alive. A function that returned a
        // reference to it wouldn't have that effect in older C++.
        for (const auto& id : MapResources(definitions.LocationDefs.At(match.LocationId)).Ids) look(id);
        blame(fmt::format("LocationDefs/{}.jsonc", match.LocationId));
    }
}

} // namespace Tools::PackDefinitions
