/*
 * Builds the list of all stuff from the definitions and finds entries in it by id. The table Kinds
 * says which types there are, how to list the entities of each and whether they also come as
 * cards. The constructor turns each entity into one StuffDef, or two with cards, under an id
 * computed from type, slot and entity id. Lookups compute the same id again, so StuffId has to
 * stay the same for both.
 */
#include "Game/Common/Definitions/Derived/StuffModel.h"

#include "Core/Extensions/StringExtensions.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionsDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions::Derived {

using Enums::StuffTypeCode, Enums::SlotCode;
using Models::IDefinitionsDb;

namespace {

// Something to be listed under a type. Id is unique only there, and an empty Name leaves the end
// of the definition text empty.
struct Entity {
    int Id = 0;
    std::string Name;
};
using Entities = std::vector<Entity>;

// List is a plain function pointer, so the lambdas in Kinds can't capture anything and get the db
// as an argument.
struct Kind {
    StuffTypeCode Type;
    bool HasCards; // of these a player collects cards to get or upgrade the thing
    Entities (*List)(IDefinitionsDb& db);
};

// For types with just one thing, which gets the entity id 0 and no name.
Entities One(IDefinitionsDb&) {
    return Entities(1);
}

template <class T> Entities IdsOf(const Models::Defs<T>& defs) {
    Entities entities;
    for (const auto& [id, def] : defs) entities.push_back({def->Id});
    return entities;
}

// The prefix tells weapons from perks in the definition text, as both have the type Inventory.
template <class T> Entities NamesOf(const Models::Defs<T>& defs, std::string_view prefix) {
    Entities entities;
    for (const auto& [id, def] : defs)
        entities.push_back({def->Id, std::string(prefix) + def->Name.String()});
    return entities;
}

/// What a player can be given by itself, without a pass or an offer.
template <class T> Entities DirectOf(const Models::Defs<T>& defs) {
    using Class = decltype(T::Class);
    // Class is tested as flags: a def with Direct among other flags is listed too.
    Entities entities;
    for (const auto& [id, def] : defs)
        if (Core::HasAny(def->Class, Class::Direct)) entities.push_back({def->Id});
    return entities;
}

/// All members but 0.
template <class E> Entities MembersOf(IDefinitionsDb&) {
    Entities entities;
    for (const auto& member : Core::EnumOf<E>().Members())
        if (member.Value != 0) entities.push_back({static_cast<int>(member.Value), std::string(member.Name)});
    return entities;
}

// The enum's own values are not the entity ids here. They are replaced by those of ToEntityId,
// while the names stay.
Entities Features(IDefinitionsDb& db) {
    auto features = MembersOf<Enums::FeatureCodes>(db);
    for (auto& feature : features)
        feature.Id = Enums::ToEntityId(static_cast<Enums::FeatureCodes>(feature.Id));
    return features;
}

// Licences are named by what they give: their flags joined by commas, a dash and the duration.
Entities Licences(IDefinitionsDb& db) {
    Entities licences;
    for (const auto& [id, licence] : db.Common()->LicenceDefs)
        licences.push_back(
            {licence->Id, fmt::format("{}-{}", Core::Join(licence->Flags, ","), licence->Duration)});
    return licences;
}

// The level serves as entity id, and TreasuryModel looks boosters up by it.
Entities TreasuryBoosters(IDefinitionsDb& db) {
    Entities boosters;
    for (const auto& booster : db.Common()->TreasuryDef->MultiLevelBoosters)
        boosters.push_back({booster->Level, fmt::format("Treasury Booster #{}", booster->Level)});
    return boosters;
}

Entities Seasons(IDefinitionsDb& db) {
    Entities seasons;
    for (const auto& [id, season] : db.BattlePass()->Seasons)
        seasons.push_back({id, fmt::format("Season {}", id)});
    return seasons;
}

// The order of the rows is the order of StuffDefs. Rows may share a type, as the five for
// Inventory do, but then their entity ids must not overlap: the stuff id doesn't tell the rows
// apart.
const Kind Kinds[] = {
    {StuffTypeCode::Resources, false, MembersOf<Enums::ResourceType>},
    {StuffTypeCode::Inventory, true,
     [](auto& db) { return NamesOf(db.Customization()->WeaponDefs, "Weapon_"); }},
    {StuffTypeCode::Inventory, true, [](auto& db) { return NamesOf(db.Customization()->PerkDefs, "Perk_"); }},
    {StuffTypeCode::Inventory, true, [](auto& db) { return IdsOf(db.Customization()->PedestalDefs); }},
    {StuffTypeCode::Inventory, true, [](auto& db) { return IdsOf(db.Customization()->GraveDefs); }},
    {StuffTypeCode::Inventory, true, [](auto& db) { return IdsOf(db.Customization()->CharacterSkinDefs); }},
    {StuffTypeCode::Character, true, [](auto& db) { return IdsOf(db.Customization()->CharacterDefs); }},
    {StuffTypeCode::Avatar, false, [](auto& db) { return DirectOf(db.Customization()->AvatarDefs); }},
    {StuffTypeCode::NameStyle, false, [](auto& db) { return DirectOf(db.Customization()->NameStyleDefs); }},
    {StuffTypeCode::GameMode, false, MembersOf<Enums::GameModeCode>},
    {StuffTypeCode::Feature, false, Features},
    {StuffTypeCode::Licence, false, Licences},
    {StuffTypeCode::Treasury, false, One},
    {StuffTypeCode::TreasuryBooster, false, TreasuryBoosters},
    {StuffTypeCode::UniversalCard, false, One},
    {StuffTypeCode::StuffSet, false, [](auto& db) { return IdsOf(db.StuffSet()); }},
    {StuffTypeCode::Chest, false, [](auto& db) { return IdsOf(db.Chest()->ChestDefs); }},
    {StuffTypeCode::ChestSequence, false, [](auto& db) { return IdsOf(db.Chest()->ChestSequenceDefs); }},
    {StuffTypeCode::RandomSelectionSet, false,
     [](auto& db) { return IdsOf(db.Chest()->RandomSelectionSetDefs); }},
    {StuffTypeCode::BattlePassPremium, false, Seasons},
    {StuffTypeCode::BattlePassTier, false, One},
    {StuffTypeCode::ChangeName, false, One},
};

// Decimal places keep the parts apart: type 3, slot 1 and entity 42 give 310042. This holds for
// entity ids up to 9999; type 3, slot 0 and entity 10042 would give 310042 as well. The sum is
// made in 64 bits, so a large type can't overflow before the cast.
int StuffId(StuffTypeCode type, SlotCode slot, int entityId) {
    // An id from outside may be too large; it then names nothing.
    return static_cast<int>(static_cast<int>(type) * 100'000ll + static_cast<int>(slot) * 10'000 + entityId);
}

} // namespace

StuffModel::StuffModel(IDefinitionsDb& db) {
    for (const auto& kind : Kinds) {
        // Listed once and used for both slots, so within a kind all things themselves come before
        // all their cards.
        const auto entities = kind.List(db);
        const auto add = [&](SlotCode slot, std::string_view slotName) {
            for (const auto& [id, name] : entities) {
                const int stuffId = StuffId(kind.Type, slot, id);
                _stuffDefs.Add(stuffId, {.Id = stuffId,
                                         .Definition = fmt::format("{}:{}:{}", kind.Type, slotName, name),
                                         .TypeId = kind.Type,
                                         .SlotId = slot,
                                         .EntityId = id});
            }
        };
        // Without cards the middle of the definition is empty, as in "Feature::" followed by the
        // name.
        add(SlotCode::InventorySelf, kind.HasCards ? "Handing" : "");
        if (kind.HasCards) add(SlotCode::InventoryCard, "Cards");
    }
}

// Fails for a combination that isn't listed. Comparing the entity id catches the case where 10042
// in slot 0 finds entity 42 of slot 1.
const StuffDef& StuffModel::GetStuffDef(StuffTypeCode typeId, SlotCode slotId, int entityId) const {
    const auto def = _stuffDefs.Get(StuffId(typeId, slotId, entityId));
    // An entity id that is too large would lead into another slot.
    if (!def || def->EntityId != entityId)
        Core::Fail(Core::ErrorKind::Argument, "No stuff def ({0}, {1}, {2})", typeId, slotId, entityId);
    return *def;
}

// The id is the key itself, so finding it is enough and no parts have to be compared.
const StuffDef& StuffModel::GetStuffDef(int stuffId) const {
    const auto def = _stuffDefs.Get(stuffId);
    if (!def) Core::Fail(Core::ErrorKind::Argument, "No stuff def Id: {0}", stuffId);
    return *def;
}

// The id is checked first, so an unknown id is reported as such even when the amount is wrong too.
// The smallest valid amount is 1.
void StuffModel::ValidateStuffId(int stuffId, int amount) const {
    if (!_stuffDefs.Contains(stuffId)) Core::Fail(Core::ErrorKind::Argument, "Unknown StuffId #{0}", stuffId);
    if (amount <= 0) Core::Fail(Core::ErrorKind::Argument, "Invalid Amount {0} for #{1}", amount, stuffId);
}

} // namespace Game::Common::Definitions::Derived
