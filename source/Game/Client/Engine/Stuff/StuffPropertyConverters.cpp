/*
 * Registers by name the adapters with which templates turn ids, amounts and rarenesses into
 * sprites, texts and other values. The rows of SpritesAndTexts build a sprite name or text key
 * from a pattern and a naming function, and Find looks it up; the rows of OtherValues each hold a
 * conversion of their own. Registration takes place during static initialisation, but conversions
 * that need the localizer, sprites, themes or profile reach them through Services. So a
 * StuffPropertyConverters has to exist when such a conversion runs, though not when an adapter is
 * registered.
 */
#include "Game/Client/Engine/Stuff/StuffPropertyConverters.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Game/Client/Engine/Skeleton/SkeletonDescriptor.h"
#include "Game/Client/Engine/UI/ProfileIcons.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Definitions/InventoryItemIds.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Kit/Scene/BindingAdapter.h"

#include <nlohmann/json.hpp>

namespace Game::Client::Engine::Stuff {

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Enums::GameModeCode;
using Common::Definitions::Enums::RarenessCode;
using Common::Definitions::Enums::ResourceType;
using Common::Definitions::Models::Chests::ChestType;
using Core::ErrorKind;
using Core::Value;
using Atlas = ResourcesSystem::IAtlasProvider;

namespace {

// The instance made last, or null before there is one and after that one has gone. The table rows
// are plain functions without captures, so they reach the services through this.
Core::Ptr<StuffPropertyConverters> Services;

// ---- What stands in the name of a sprite or in a key

std::string Itself(const Value& value) {
    return Kit::BindingAdapter::TextOf(value);
}
std::string Lower(const Value& value) {
    return Core::ToLower(Itself(value));
}
std::string Upper(const Value& value) {
    return Core::ToUpper(Itself(value));
}
/// Numbers and enumerations.
int Number(const Value& value) {
    // Goes by the type that the value carries at run time, so integers of other widths work too;
    // the result is narrowed to int.
    return static_cast<int>(Core::ReadInteger(*value.Type(), value.Data()));
}

/// Graves and pedestals have a thousand ids each.
std::string AmongItsKind(const Value& id) {
    // No leading zeros remain: 3007 gives "7" and 3000 gives "0".
    return std::to_string(Number(id) % 1000);
}
std::string AmongAvatars(const Value& id) {
    return std::to_string(Number(id) - Common::Definitions::InventoryItemIds::Avatar.Min);
}

int SkinOf(const Value& character) {
    // Needs the id of a known character that has default items. Owner asks first whether there is
    // one; the other callers rely on the id.
    return BaseDataFacade::Instance().CharacterDefs().At(Number(character)).DefaultItems->Skin;
}
std::string DefaultSkin(const Value& character) {
    return std::to_string(SkinOf(character));
}
/// Some things belong to nobody.
std::string Owner(const Value& character) {
    // Get comes first because SkinOf goes on to read the definition. An unknown id ends as the
    // sprite "icon_meta_no_owner".
    return BaseDataFacade::Instance().CharacterDefs().Get(Number(character)) ? DefaultSkin(character)
                                                                             : "no_owner";
}

/// Heaps grow: the last one that begins below the amount.
template <size_t N> std::string Heap(int amount, const std::pair<int, const char*> (&heaps)[N]) {
    // The heaps must be in ascending order. An amount equal to a beginning still belongs to the
    // heap before, and 0 or less gets the first. The end is checked first, so heap[1] is read only
    // where there is one.
    auto heap = heaps;
    while (heap + 1 != std::end(heaps) && amount > heap[1].first) ++heap;
    return heap->second;
}
// 750 gives "0" and 751 gives "1"; 5000 passes 750, 1250 and 3250 but not 10000, so it gives "3".
std::string HeapOfMurbles(const Value& amount) {
    return Heap(Number(amount),
                {{0, "0"}, {750, "1"}, {1250, "2"}, {3250, "3"}, {10'000, "4"}, {60'000, "5"}});
}
std::string HeapOfOthers(const Value& amount) {
    return Heap(Number(amount), {{0, "small"}, {140, "medium"}, {1000, "large"}});
}

/// What has no rareness looks like what is regular.
std::string OwnRareness(const Value& rareness) {
    return rareness.Get<RarenessCode>() == RarenessCode::None ? "regular" : Lower(rareness);
}
// The sets of sprites differ only in the colour for Regular and Rare and in the one for None or an
// unlisted code, so the callers pass those two.
std::string ColorOf(RarenessCode rareness, const char* usual, const char* none) {
    switch (rareness) {
    case RarenessCode::Regular:
    case RarenessCode::Rare: return usual;
    case RarenessCode::Uncommon: return "green";
    case RarenessCode::VeryRare: return "purple";
    case RarenessCode::Legendary: return "yellow";
    default: return none;
    }
}
std::string BackgroundColor(const Value& rareness) {
    return ColorOf(rareness.Get<RarenessCode>(), "darkblue", "");
}
// Unlike BackgroundColor, which leaves the end of the name empty without a rareness, this has a
// word for it: "reward_board_gradient".
std::string BoardColor(const Value& rareness) {
    return ColorOf(rareness.Get<RarenessCode>(), "blue", "gradient");
}
std::string ChestColor(const Value& type) {
    switch (type.Get<ChestType>()) {
    case ChestType::Big: return "purple";
    case ChestType::Epic: return "yellow";
    case ChestType::Customize: return "green";
    default: return "blue";
    }
}

std::string FeatureName(const Value& id) {
    return Core::ToLower(Core::NameOf(Common::Definitions::Enums::FromEntityId(Number(id))));
}

// Modes without a case go by their number. ModeTitle puts the same word into text keys, so a new
// one needs a sprite and a text: "coop" asks for "Icons-icon_mode_coop" and "GAMEMODE_COOP_NAME".
std::string ModeName(const Value& mode) {
    switch (static_cast<GameModeCode>(Number(mode))) {
    case GameModeCode::BattleForVudovaz: return "solo";
    case GameModeCode::BattleForVudovazHardcore: return "hard";
    case GameModeCode::FlagCapture: return "flag";
    case GameModeCode::CoopHotSpot: return "coop";
    case GameModeCode::CoopLama: return "lama";
    default: return std::to_string(Number(mode));
    }
}
std::string ModeTitle(const Value& mode) {
    return Core::ToUpper(ModeName(mode));
}

// The numbers are parts of sprite names and have gaps: "Perk" gives "icon_quest_4". An unknown tag
// fails here, and Find turns that into its own error with the tag in it.
std::string QuestIcon(const Value& tag) {
    static const std::map<std::string, int> icons = {
        {"ToCollector", 1},  {"Trap", 2},         {"Zombie_Default", 3}, {"Perk", 4},      {"Rang", 8},
        {"ToWin", 9},        {"Drop_Murble", 10}, {"Drop_Battery", 11},  {"Drop_Aid", 12}, {"Rage", 13},
        {"Trap_Zombie", 14}, {"Upgrade", 15},     {"Customize", 16}};
    const auto found = icons.find(tag.Get<std::string>());
    if (found == icons.end()) Core::Fail(ErrorKind::KeyNotFound, "There is no icon for that tag.");
    return std::to_string(found->second);
}

// Both multiplier types show "icon_multiply_text_2"; other resources are an error.
std::string Factor(const Value& resource) {
    const auto type = resource.Get<ResourceType>();
    if (type != ResourceType::MurbleMultipliers && type != ResourceType::BpMultipliers)
        Core::Fail(ErrorKind::ArgumentOutOfRange, "It multiplies nothing.");
    return "2";
}

/// A sprite of an atlas; without one, a text by its key.
struct Named {
    std::string_view Adapter;
    // Null marks a text: Pattern then makes a key for the localizer, not the name of a sprite.
    const char* Atlas;
    // What Name returns goes in at {0}. A pattern without it gives the same sprite whatever the
    // value.
    std::string_view Pattern;
    std::string (*Name)(const Value& value);
};

// Adapter names must differ within the table, since a row is found again by its name and the first
// match wins. Sprites for a character id mostly go by its default skin, those for a skin id by the
// id itself.
constexpr Named SpritesAndTexts[] = {
    {"CurrencyVudovazAmountToSprite", Atlas::CommonMetaAtlas, "Resources-icon_meta_currency_murble_{0}",
     HeapOfMurbles},
    {"CurrencyZidaDurududAmountToSprite", Atlas::CommonMetaAtlas,
     "Resources-icon_meta_currency_goldmurble_{0}", HeapOfOthers},
    {"CurrencyDiverOdodaduAmountToSprite", Atlas::CommonMetaAtlas,
     "Resources-icon_meta_currency_supermurble_{0}", HeapOfOthers},
    {"UniversalCardsAmountToSprite", Atlas::RewardsAtlas, "icon_universal_cards", Itself},
    {"BoosterSprite", Atlas::RewardsAtlas, "icon_reward_booster_1", Itself},
    {"MultiplicationValueToSprite", Atlas::RewardsAtlas, "icon_multiply_text_{0}", Itself},
    {"TypeToMultiplyText", Atlas::RewardsAtlas, "icon_multiply_text_{0}", Factor},

    {"CharacterIdToCharacterSpriteCharactersAtlas", Atlas::CharactersAtlas, "{0}", DefaultSkin},
    {"CharacterIdToSkinSpriteSkinsAtlas", Atlas::SkinsAtlas, "{0}", DefaultSkin},
    {"CharacterIdToSpriteMinimapsAtlas", Atlas::MinimapAvatarsAtlas, "{0}", DefaultSkin},
    {"CharacterIdToSpriteMetaAvatars", Atlas::OwningContextAtlas, "icon_meta_{0}", Owner},
    {"CharacterIdToCharacterDescription", nullptr, "CHARACTER_{0}_DESCRIPTION", Itself},
    {"SkinIdToSkinSpriteCharactersAtlas", Atlas::CharactersAtlas, "{0}", Itself},
    {"SkinIdToSkinSpriteSkinsAtlas", Atlas::SkinsAtlas, "{0}", Itself},

    {"InventoryItemIdToName", nullptr, "CUSTOMIZE_ITEM_{0}_NAME", Itself},
    {"InventoryItemIdToDescription", nullptr, "CUSTOMIZE_ITEM_{0}_DESCRIPTION", Itself},
    {"InventoryGraveIdToSprite", Atlas::GravesAtlas, "grave_{0}", AmongItsKind},
    {"InventoryPedestalIdToSprite", Atlas::PedestalsAtlas, "pedestal_{0}", AmongItsKind},
    {"InventoryPerkIdToSprite", Atlas::PerksAtlas, "Perks-icon_perk_{0}", Itself},
    {"InventoryWeaponIdToSprite", Atlas::PerksAtlas, "Perks-icon_weapon_{0}", Itself},
    {"InventoryRageWeaponIdToSprite", Atlas::PerksAtlas, "Perks-icon_weapon_{0}", Itself},
    {"TextToPerkIcon", Atlas::PerksAtlas, "{0}", Itself},
    {"AvatarIdToName", nullptr, "PROFILE_AVATAR_{0}_NAME", AmongAvatars},
    {"AvatarIdToSprite", Atlas::UserAvatarAndFlagAtlas, "Avatars-icon_avatar_{0}", AmongAvatars},

    {"ChestTypeToName", nullptr, "CHEST_{0}_NAME", Upper},
    {"ChestTypeToDescription", nullptr, "CHEST_{0}_DESCRIPTION_LABEL", Upper},
    {"ChestTypeToInfo", nullptr, "CHEST_{0}_INFO_LABEL", Upper},
    {"ChestTypeToSprite", Atlas::CommonMetaAtlas, "Chests-icon_meta_chest_{0}", Lower},
    {"ChestTypeToCardBackSprite", Atlas::RewardsAtlas, "reward_board_{0}", ChestColor},

    {"RarenessToString", nullptr, "RARENESS_{0}_NAME", Upper},
    {"RarenessToSprite", Atlas::RewardSeriesScreenAtlas, "background_reward_{0}", BackgroundColor},
    {"RarenessToRewardBoardCardSprite", Atlas::RewardsAtlas, "reward_board_{0}", BoardColor},
    {"RarenessToBigOwningSprite", Atlas::OwningContextAtlas, "board_owning_big_{0}", OwnRareness},
    {"RarenessToBoardForCharacterCards", Atlas::CommonMetaAtlas, "Rareness-board_small_{0}", OwnRareness},
    {"RarenessToRewardPodiumSprite", Atlas::RewardSeriesScreenAtlas, "art_reward_podium_{0}", OwnRareness},

    {"FeatureIdToSprite", Atlas::RewardsAtlas, "img_trophyroad_{0}", FeatureName},
    {"GameModeIdToName", nullptr, "GAMEMODE_{0}_NAME", ModeTitle},
    {"GameModeIdToSprite", Atlas::NewCommonAtlas, "Icons-icon_mode_{0}", ModeName},
    {"TagToQuestIconSprite", Atlas::QuestsAtlas, "icon_quest_{0}", QuestIcon},
    {"LocalizedText", nullptr, "{0}", Itself},
};

struct Computed {
    std::string_view Adapter;
    Value (*Convert)(const Value& value);
};

// Expects a skin, not a character; the adapter for characters gets the default skin from SkinOf
// first.
Value SkeletonOf(int skinId) {
    using namespace Skeleton;
    return Value(
        PlayerSkeletonDescriptor::FromDescriptionUI(PlayerDescriptor::FromSkinId(skinId)).ResourceId);
}
const UI::ColorTheme& ThemeOf(const Value& rareness) {
    return Services->Themes->GetThemeForRareness(rareness.Get<RarenessCode>());
}

// For results that don't come from one pattern, such as booleans and integers. Two limits differ
// by one: an amount of 1 is positive but doesn't activate the amount info, which needs 2.
constexpr Computed OtherValues[] = {
    {"AmountToString", [](const Value& amount) { return Value(Itself(amount)); }},
    {"AmountToStringWithPlus", [](const Value& amount) { return Value("+" + Itself(amount)); }},
    {"AmountToStringWithX", [](const Value& amount) { return Value("<size=70%>x</size>" + Itself(amount)); }},
    {"AmountToIsAmountPositive", [](const Value& amount) { return Value(Number(amount) > 0); }},
    {"AmountToIsAmountInfoActive", [](const Value& amount) { return Value(Number(amount) > 1); }},
    {"BoosterMultiplicationValueToLabel",
     [](const Value& factor) {
         return Value(
             Core::Format(Services->Localizer->Localize("OFFER_MULTIPLIERS_VUDOVAZ_LABEL"), Number(factor)));
     }},
    {"CharacterIdToCharacterName",
     [](const Value& id) { // empty for nobody
         return Value(
             Number(id) ? Services->Localizer->Localize(Core::Format("CHARACTER_{0}_NAME", Number(id))) : "");
     }},
    {"CharacterIdToCharacterSkeletonDescriptor", [](const Value& id) { return SkeletonOf(SkinOf(id)); }},
    {"SkinIdToSkinSkeletonDescriptor", [](const Value& id) { return SkeletonOf(Number(id)); }},
    {"CountryCodeToSprite",
     [](const Value& code) {
         return Value(UI::GetCountryFlagSprite(code.Get<std::string>(), *Services->Resources));
     }},
    {"RarenessToRewardBoardNameColor",
     [](const Value& rareness) { return Value(ThemeOf(rareness).RewardBoardNameSprite); }},
    {"RarenessToRewardBoardColor",
     [](const Value& rareness) { return Value(ThemeOf(rareness).RewardBoardTextSprite); }},
    {"RarenessToShopPopupHeaderTextColor",
     [](const Value& rareness) { return Value(ThemeOf(rareness).ShopPopupHeaderText); }},
    {"UserName", [](const Value&) { return Value(Services->Profile->Name()); }},
    {"ValueToInt", [](const Value& value) { return Value(Number(value)); }},
    {"ValueToString", [](const Value& value) { return Value(Itself(value)); }},
};

Value Find(const Named& row, const Value& value) {
    if (!row.Atlas) return Value(Services->Localizer->Localize(Core::Format(row.Pattern, row.Name(value))));
    // The naming function runs inside as well, so its failure and that of the sprite lookup end in
    // the same InvalidData error, which names the value. Texts are handled before, and their
    // errors pass unchanged.
    try {
        return Value(Services->Resources->GetSprite(row.Atlas, Core::Format(row.Pattern, row.Name(value))));
    } catch (const std::exception& error) {
        Core::Fail(ErrorKind::InvalidData, "Unable to convert string {0} to sprite! {1}", Itself(value),
                   error.what());
    }
}

/// Whoever checks a template finds them without the services, too.
const bool AreRegistered = [] {
    using Kit::BindingAdapter;
    for (const auto& row : SpritesAndTexts)
        BindingAdapter::Register(std::string(row.Adapter), [](auto& from, auto&) -> BindingAdapter::Function {
            // The callback captures nothing and so finds its row again, by the "by" of the
            // binding. The inner function may keep the iterator, because the table lasts as long
            // as the program.
            const auto row = std::ranges::find(SpritesAndTexts, from.at("by").template get<std::string>(),
                                               &Named::Adapter);
            return [row](const Value& value) { return Find(*row, value); };
        });
    for (const auto& row : OtherValues)
        BindingAdapter::Register(std::string(row.Adapter), [](auto& from, auto&) -> BindingAdapter::Function {
            return std::ranges::find(OtherValues, from.at("by").template get<std::string>(),
                                     &Computed::Adapter)
                ->Convert;
        });
    return true;
}();

} // namespace

StuffPropertyConverters::StuffPropertyConverters() {
    // The members are initialised before the body runs, so conversions can't reach an instance
    // whose services are still being set up.
    Services = this;
}

StuffPropertyConverters::~StuffPropertyConverters() {
    // A newer instance may have taken over already. Clearing Services regardless would cut the
    // adapters off from that one.
    if (Services.Get() == this) Services = nullptr;
}

} // namespace Game::Client::Engine::Stuff
