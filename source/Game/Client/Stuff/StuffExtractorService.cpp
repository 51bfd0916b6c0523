/*
 * Turns the id of a thing into the data needed to show it: kind, rareness, text keys and how much
 * the player has. GetData finds the definition, fills in the common fields and lets the extractor
 * registered for the definition's type code do the rest. Extractors read definitions and the
 * profile through a Source and write into the StuffData they are given. The extractor for sets
 * calls GetData again for every part. Failures are logged and come back as null, which the list
 * helpers turn into an empty list.
 */
#include "Game/Client/Stuff/StuffExtractorService.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TreasuryModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/InventoryItemIds.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"
#include "Game/Common/Definitions/Models/Stuff/StuffSetDef.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Helpers/Prizes.h"

#include <cmath>

namespace Game::Client::Stuff {

MEMBERS(StuffData);

using Common::Definitions::BaseDataFacade;
using Common::Definitions::InventoryItemIds;
using Common::Definitions::Derived::StuffDef;
using Common::Definitions::Enums::InventoryItemType;
using Common::Definitions::Enums::ResourceType;
using Common::Definitions::Enums::SlotCode;
using Common::Definitions::Enums::StuffTypeCode;
using UserProfile::UserProfileController;
using enum ClientStuffType;

namespace {

/// What an extractor may ask.
struct Source {
    // Only references are held here. GetData builds a Source for a single call, so an extractor
    // must not keep it.
    const StuffDef& Def;
    const UserProfileController& Profile;
    const StuffExtractorService& Service;
    // Has a default, so GetData names just the first three members when it builds a Source.
    const BaseDataFacade& Definitions = BaseDataFacade::Instance();
};

// Appends the two endings to the stem: "VIP_PASS" gives "VIP_PASS_NAME" and
// "VIP_PASS_DESCRIPTION". Both keys are overwritten, so the last call wins.
void Name(StuffData& data, std::string_view stem) {
    data.LabelLocalizationKey = Core::Format("{0}_NAME", stem);
    data.DescriptionLocalizationKey = Core::Format("{0}_DESCRIPTION", stem);
}

// LabelKey is a complete key, not a stem for Name. Multiplies is 0 for what multiplies nothing.
struct ResourceRow {
    ResourceType Resource;
    ClientStuffType Type;
    int Multiplies;
    std::string_view LabelKey;
};

// Resources with a type and label of their own. One without a row keeps the general type Resources
// and a label made from its enum name.
constexpr ResourceRow ResourceRows[] = {
    {ResourceType::Vudovaz, Resources_Vudovaz, 0, "CURRENCY_VUDOVAZ_NAME"},
    {ResourceType::ZidaDurudud, Resources_ZidaDurudud, 0, "CURRENCY_ZIDADURUDUD_NAME"},
    {ResourceType::DiverOdodadu, Resources_DiverOdodadu, 0, "CURRENCY_DIVERODODADU_NAME"},
    {ResourceType::BattlePoints, Resources_BattlePoints, 0, "BATTLE_POINTS_LABEL"},
    {ResourceType::MurbleMultipliers, Resources_MurbleMultipliers, 2, "MURBLE_MULTIPLIERS_NAME"},
    {ResourceType::BpMultipliers, Resources_BpMultipliers, 2, "BP_MULTIPLIERS_NAME"},
    {ResourceType::HighScoresRestorer, Resources_HighScoresRestorer, 0, "HIGHSCORES_RESTORER_NAME"},
};

void ExtractResources(const Source& source, StuffData& data) {
    using namespace Common::Definitions::Enums;
    // For this type of stuff the entity id is the number of the resource.
    data.ResourceType = static_cast<ResourceType>(source.Def.EntityId);
    data.CurrentAmount = source.Profile.GetResourceValue(data.ResourceType);
    // Boosters are done here and skip the table. All insurances share one text and all other
    // boosters another; what sets them apart is MultiplicationValue.
    if (IsBattleBooster(data.ResourceType)) {
        const auto booster = ConvertToBattleBoosterType(data.ResourceType);
        data.Type = IsInsurance(booster) ? Resources_Booster_Insurance : Resources_Booster_Murble;
        data.MultiplicationValue = ConvertToMultiplierValue(booster);
        return Name(data, IsInsurance(booster) ? "BOOSTER_INSURANCE" : "BOOSTER_MURBLE");
    }
    data.Type = Resources;
    // General values come first so that a row can replace them. The row changes only the label:
    // Vudovaz ends with "CURRENCY_VUDOVAZ_NAME" but keeps "RESOURCE_VUDOVAZ_DESCRIPTION".
    Name(data, Core::Format("RESOURCE_{0}", Core::ToUpper(Core::NameOf(data.ResourceType))));
    for (const auto& row : ResourceRows) {
        if (row.Resource != data.ResourceType) continue;
        data.Type = row.Type;
        data.MultiplicationValue = row.Multiplies;
        data.LabelLocalizationKey = row.LabelKey;
    }
}

/// An item as such, and its cards.
std::pair<ClientStuffType, ClientStuffType> TypesOf(InventoryItemType type) {
    // Perks and both kinds of weapon share InventoryCards, so their cards cannot be told apart by
    // type alone. Kinds not listed fall back to the general pair.
    switch (type) {
    case InventoryItemType::Pedestal: return {InventoryPedestal, InventoryPedestalCards};
    case InventoryItemType::Grave: return {InventoryGrave, InventoryGraveCards};
    case InventoryItemType::Skin: return {InventorySkin, InventorySkinCards};
    case InventoryItemType::Perk: return {InventoryPerk, InventoryCards};
    case InventoryItemType::MainWeapon: return {InventoryWeapon, InventoryCards};
    case InventoryItemType::RageWeapon: return {InventoryRageWeapon, InventoryCards};
    case InventoryItemType::Character: return {Character, CharactersCard};
    default: return {Inventory, InventoryCards};
    }
}

void ExtractInventory(const Source& source, StuffData& data) {
    const auto& item = source.Definitions.InventoryModel().InventoryItems().At(data.Id);
    const auto [itself, cards] = TypesOf(item.ItemType());
    // The slot decides between the two types: a skin in the InventoryCard slot becomes
    // InventorySkinCards, in another slot InventorySkin.
    data.Type = source.Def.SlotId == SlotCode::InventoryCard ? cards : itself;
    data.Rareness = item.Rareness;
    // Not every item need have this interface; the cast gives null for one that lacks it.
    const auto* slot = dynamic_cast<const Common::Definitions::Models::Inventory::ISlotInventory*>(&item);
    // An item belongs to a character only if it fits exactly one: {7} gives 7, while {7, 9} leaves
    // 0.
    if (slot && slot->ValidCharacters().size() == 1) data.CharacterId = slot->ValidCharacters()[0];
    // Cards are counted, but the item itself is either owned or not. An entry with 12 cards at
    // level 0 gives 12 for the cards and 0 for the item; without an entry the amount stays 0.
    if (const auto own = source.Profile.CustomizationItems().Get(data.Id))
        data.CurrentAmount = data.Type == cards ? own->Cards : own->Level > 0;
    Name(data, Core::Format("CUSTOMIZE_ITEM_{0}", data.Id));
}

void ExtractCharacter(const Source& source, StuffData& data) {
    // Settles type and rareness, so a character's id must also be found among the inventory items.
    // It has to run first, because the lines below replace its character id, amount and texts.
    ExtractInventory(source, data);
    data.CharacterId = data.Id;
    // An entry in Characters is enough to count as owned; its level is not asked, unlike with
    // items.
    if (const auto own = source.Profile.Characters().Get(data.Id))
        data.CurrentAmount = data.Type == CharactersCard ? own->Cards : 1;
    Name(data, Core::Format("CHARACTER_{0}", data.Id));
}

void ExtractAvatar(const Source& source, StuffData& data) {
    data.Type = Avatar;
    data.Rareness = source.Definitions.AvatarDefs().At(data.Id).Rareness;
    // Keys count from the start of the id range: if Min were 500, id 503 would give
    // "PROFILE_AVATAR_3". Name styles do the same with their own range.
    Name(data, Core::Format("PROFILE_AVATAR_{0}", data.Id - InventoryItemIds::Avatar.Min));
}

void ExtractNameStyle(const Source& source, StuffData& data) {
    data.Type = NameStyle;
    data.Rareness = source.Definitions.NameStyleDefs().At(data.Id).Rareness;
    Name(data, Core::Format("PROFILE_NAMESTYLE_{0}", data.Id - InventoryItemIds::NameStyle.Min));
}

void ExtractGameMode(const Source&, StuffData& data) {
    using enum Common::Definitions::Enums::GameModeCode;
    data.Type = GameMode;
    // The entity id is the number of the mode. Listed modes have fixed stems that differ from
    // their enum names; the others build the stem from the name.
    switch (const auto mode = static_cast<Common::Definitions::Enums::GameModeCode>(data.Id)) {
    case BattleForVudovaz: return Name(data, "GAMEMODE_SOLO");
    case BattleForVudovazHardcore: return Name(data, "GAMEMODE_HARD");
    case FlagCapture: return Name(data, "GAMEMODE_FLAG");
    case CoopHotSpot: return Name(data, "GAMEMODE_COOP");
    case CoopLama: return Name(data, "GAMEMODE_LAMA");
    default: return Name(data, Core::Format("GAMEMODE_{0}", Core::ToUpper(Core::NameOf(mode))));
    }
}

void ExtractTreasury(const Source&, StuffData& data) {
    data.Type = TreasuryLevel;
    Name(data, "TREASURY_LEVEL");
}

void ExtractTreasuryBooster(const Source& source, StuffData& data) {
    // For boosters the entity id is the treasury level.
    const auto& booster = source.Definitions.TreasuryModel().GetBoosterByLevel(data.Id);
    data.Type = TreasuryMultipliers;
    // Turns a factor into the percentage it adds: 1.15 gives 15. Rounding matters, since 1.15 - 1
    // comes out slightly below 0.15 and plain truncation would give 14.
    data.MultiplicationValue = static_cast<int>(std::lround(100 * (booster.VudovazRefillMultiplier - 1)));
    Name(data, "TREASURY_MULTIPLIERS");
}

void ExtractUniversalCard(const Source& source, StuffData& data) {
    data.Type = UniversalCard;
    data.CurrentAmount = source.Profile.UniversalCards();
    Name(data, "UNIVERSAL_CARD");
}

void ExtractStuffSet(const Source& source, StuffData& data) {
    data.Type = StuffSet;
    Name(data, Core::Format("STUFF_SET_{0}", data.Id));
    // Each part takes the full way through GetData. A part that cannot be shown comes back null
    // and is left out, so the set may be shorter than its definition but still appears.
    for (const auto& stuff : source.Definitions.StuffSetDefs().At(data.Id).Stuffs)
        if (const auto part = source.Service.GetData(stuff.Get())) data.SetData.push_back(part);
}

// A template because chests and chest sequences have different definition types; it needs only
// their ChestType and Rareness.
template <class Def> void ShowChest(const Source& source, const Def& chest, StuffData& data) {
    using Common::Definitions::Models::Chests::ChestType;
    data.Type = chest.ChestType == ChestType::Customize ? ChestCustomize : Chest;
    data.Rareness = chest.Rareness;
    data.ChestType = chest.ChestType;
    // A chest type without a definition leaves the skin name empty.
    if (const auto type = source.Definitions.ChestTypeDefs().Get(chest.ChestType))
        data.ChestSkinName = type->ChestSkinName;
    // Name does not fit here, because descriptions of chests end differently: Regular gives
    // "CHEST_REGULAR_NAME" and "CHEST_REGULAR_DESCRIPTION_LABEL".
    const auto stem = Core::Format("CHEST_{0}", Core::ToUpper(Core::NameOf(chest.ChestType)));
    data.LabelLocalizationKey = stem + "_NAME";
    data.DescriptionLocalizationKey = stem + "_DESCRIPTION_LABEL";
}

void ExtractChest(const Source& source, StuffData& data) {
    ShowChest(source, source.Definitions.ChestDefs().At(data.Id), data);
}

void ExtractChestSequence(const Source& source, StuffData& data) {
    ShowChest(source, source.Definitions.ChestSequenceDefs().At(data.Id), data);
}

void ExtractMurblePass(const Source&, StuffData& data) {
    data.Type = MurblePass;
    Name(data, "MURBLEPASS");
}

void ExtractFeature(const Source&, StuffData& data) {
    data.Type = Feature;
    const auto feature = Common::Definitions::Enums::FromEntityId(data.Id);
    Name(data, Core::Format("FEATURE_{0}", Core::ToUpper(Core::NameOf(feature))));
}

void ExtractLicence(const Source&, StuffData& data) {
    data.Type = VipPass;
    Name(data, "VIP_PASS");
}

// Pairs a type code with a plain function pointer, which lets the whole table be constexpr.
struct Extractor {
    StuffTypeCode Type;
    void (*Extract)(const Source& source, StuffData& data);
};

// Searched by type code, so the order of rows is free as long as no code appears twice. A new type
// code needs a row here, or GetData logs an error and returns null for it.
constexpr Extractor Extractors[] = {
    {StuffTypeCode::Resources, ExtractResources},
    {StuffTypeCode::Avatar, ExtractAvatar},
    {StuffTypeCode::NameStyle, ExtractNameStyle},
    {StuffTypeCode::Inventory, ExtractInventory},
    {StuffTypeCode::Character, ExtractCharacter},
    {StuffTypeCode::GameMode, ExtractGameMode},
    {StuffTypeCode::Treasury, ExtractTreasury},
    {StuffTypeCode::TreasuryBooster, ExtractTreasuryBooster},
    {StuffTypeCode::UniversalCard, ExtractUniversalCard},
    {StuffTypeCode::StuffSet, ExtractStuffSet},
    {StuffTypeCode::Chest, ExtractChest},
    {StuffTypeCode::ChestSequence, ExtractChestSequence},
    {StuffTypeCode::BattlePassPremium, ExtractMurblePass},
    {StuffTypeCode::Feature, ExtractFeature},
    {StuffTypeCode::Licence, ExtractLicence},
};

} // namespace

// Null is the caller's only sign of failure, whether the id is unknown, no extractor fits or the
// extractor throws; the details go to the log.
Core::Ref<StuffData> StuffExtractorService::GetData(int stuffId, int amount) const {
    const auto stuff = BaseDataFacade::Instance().StuffDefs().Get(stuffId);
    if (!stuff) {
        _log->Error("Stuff with id \"{0}\" was not found!", stuffId);
        return nullptr;
    }
    const auto extractor = std::ranges::find(Extractors, stuff->TypeId, &Extractor::Type);
    // Stays empty when no extractor fits, so both remaining failures can share the log line at the
    // end, with an exception attached only if one was thrown.
    std::exception_ptr error;
    if (extractor != std::end(Extractors)) {
        const auto data = Core::Make<StuffData>();
        data->StuffId = stuffId;
        // Set before the extractor runs, since most of them look up their definition by data.Id.
        data->Id = stuff->EntityId;
        data->Amount = amount;
        // Whatever an extractor throws stops here, and the half-filled data is dropped. Parts of a
        // set are caught in their own call, so one bad part does not cost the whole set.
        try {
            extractor->Extract({*stuff, *_profile, *this}, *data);
            return data;
        } catch (...) {
            error = std::current_exception();
        }
    }
    _log->Error(Core::Format("GetData for stuff with id \"{0}\" was not found!", stuffId), error);
    return nullptr;
}

Core::Ref<StuffData>
StuffExtractorService::GetData(Core::Ptr<const StuffRewardDescription> description) const {
    // An empty description is an ordinary case and gives null without a log entry, unlike an
    // unknown id.
    return IsNullOrEmpty(description) ? nullptr : GetData(description->StuffId, description->Amount);
}

Core::Ref<StuffData>
StuffExtractorService::GetPrize(Core::Ptr<const StuffRewardDescription> description) const {
    if (IsNullOrEmpty(description)) return nullptr;
    // Both id and amount come from the answer of PrizeFor, which also looks at the player's
    // profile, so a prize may differ from what GetData shows for the same description.
    const auto prize = Common::Helpers::PrizeFor(*_profile->Profile(), *description);
    return GetData(prize.StuffId, prize.Amount);
}

std::vector<Core::Ref<StuffData>> ItemsOf(const Core::Ref<StuffData>& data) {
    if (!data) return {};
    // A thing that is no set has no SetData and stands for itself; so does a set of which no part
    // could be shown.
    return data->SetData.empty() ? std::vector{data} : data->SetData;
}

std::vector<Core::Ref<StuffData>>
StuffExtractorService::RewardItems(Core::Ptr<const StuffRewardDescription> description) const {
    // A failed lookup gives an empty list, because ItemsOf accepts null.
    return ItemsOf(GetData(std::move(description)));
}

} // namespace Game::Client::Stuff
