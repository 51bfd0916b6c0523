/*
 * Builds the player that everybody starts from, and judges whether one that was read can be used.
 * IsSound walks through all fields by their type descriptions, compares each record with a fresh
 * one of its own type, and then checks the numbers that serve as counts or places. FitsDefinitions
 * is a separate question, as it needs the loaded definitions to look up ids. NewCharacter and
 * WornIn deal with the same six things that a character wears.
 */
#include "tools/GameService/Players/Player.h"

#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Records/Untyped.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Social/Championship.h"

namespace Tools::GameService {

FIELDS(Championship, Id, Ends, Score, NextScore, ShownPlace, LastEnds, LastLeague, LastScore);
FIELDS(PastContest, Id, Ended, Score, IsPaid);
FIELDS(Contest, Id, Ends, Score, Gain, Streak, IsBroken, WasBroken, Past);
FIELDS(SeasonProgress, Points, TiersBought);
FIELDS(Tie, From, To, IsFriend, IsAsking, Gift);
// Every member of the record stands in this list; a new one has to be added, or the walk over the
// fields in IsWhole passes it by.
FIELDS(Player, Identity, Keys, Profile, Runtime, Quests, UnpaidQuests, QuestsRenewed, Championship, Contest,
       Ties, GiftDay, InvitationDay, Accounts, NextModeGift, WaitingCards, OtherSeasons, EndedLicences,
       History);

using Game::Common::Entities::DailyReward::DailyRewardEntry;

// Runs for every new Player, also for the pattern that IsWhole builds and for the one from which
// FirstEvening takes the shop's gifts. So a change here reaches more than the first start.
Player::Player() {
    using Game::Common::Definitions::Enums::ResourceType;
    constexpr int Character = 6001; // of the definitions in content/
    Profile.Id = 1;
    Profile.Name = "Player";
    Profile.AvatarId = 8001;
    Profile.AvatarIds = {8001};
    Profile.NameStyleId = 8200;
    Profile.LastBpSeasonId = 1;
    Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
    // The chosen hero has to be a key of Characters as well: FitsDefinitions demands it, and
    // BecomeNewcomer dereferences that entry.
    Profile.InventorySlot->Character = Character;
    Profile.Characters[Character] = Game::Common::Entities::Inventory::UserCharacterDto{.Cards = 34,
                                                                                        .Skin = 6101,
                                                                                        .MainWeapon = 2001,
                                                                                        .RageWeapon = 2002,
                                                                                        .Perk = 1001,
                                                                                        .Pedestal = 4001,
                                                                                        .Grave = 5001};
    Profile.Resources[ResourceType::Vudovaz] = 1240;
    Profile.Resources[ResourceType::ZidaDurudud] = 85;
    Profile.Resources[ResourceType::DiverOdodadu] = 12;
    using enum Game::Common::Definitions::Enums::FeatureCodes;
    using namespace Core::Flags;
    Profile.AvailableFeatures = Champs | TrophyRoad | MurblePass | Boosters | Quests | DailyLoginReward |
                                AdBattleBonus | Shop | Offers | HighScores | Arsenal | Friends | Squads |
                                Sharing | TrainingBattle;
    // His second perk, something to wear, and cards of what he may have one day.
    using Game::Common::Entities::Inventory::CustomizationItemEntry;
    for (const int item : {1007, 6103}) Profile.CustomizationItems[item] = CustomizationItemEntry{.Level = 1};
    for (const int item : {6104, 5005}) Profile.CustomizationItems[item] = CustomizationItemEntry{.Cards = 3};
    Profile.IsMetaTutorialSkipped = true; // a newcomer learns
    Profile.Treasury = Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 40};
    Runtime.UserCode = "MUR1";
    Profile.ReferralBonus->OwnCodeActivations[1007] =
        Game::Common::Entities::ReferralBonuses::ReferralBonusActivationEntry{
            .CreatedAt = Core::PreciseDateTime::Now()};
    // Cut to the date, so that both gifts below expire when the next day begins and not 24 hours
    // from now.
    const auto today = Core::PreciseDateTime::Now().Date();
    Profile.AdRewards->UpdateTime = today;
    Profile.LastShownBpSeasonId = 1;

    // Of the goods in content/: today's gifts, and what the shop has for him alone.
    const auto tomorrow = today + Core::TimeSpan::FromDays(1);
    Profile.DailyReward = DailyRewardEntry{.GoodId = 50, .IsAvailable = true, .ExpireTime = tomorrow};
    Profile.VipDailyReward = DailyRewardEntry{.GoodId = 51, .IsAvailable = true, .ExpireTime = tomorrow};
    for (const int good : PersonalGoods) Profile.DynamicShop->GoodIds.push_back(good);
}

namespace {

// Plain numbers and records are never nil, so a 0 counts as present.
bool IsNil(const Core::TypeInfo& type, const void* value) {
    return (type.Kind == Core::TypeKind::Text && Core::Untyped::As<Core::Text>(value).IsNil()) ||
           (type.Optional && !type.Optional->Get(value)) || (type.List && type.List->IsNil(value)) ||
           (type.Set && type.Set->IsNil(value)) || (type.Map && type.Map->IsNil(value));
}

/// Sums of such numbers overflow.
bool IsWild(const Core::TypeInfo& type, const void* value) {
    // Enums and numbers of other widths pass unchecked.
    if (type.Kind != Core::TypeKind::Int32 || type.Enum) return false;
    // An int ends at 2,147,483,647, so about 47 million are left for adding: 2,100,000,000 passes,
    // 2,100,000,001 doesn't.
    constexpr int Most = 2'100'000'000;
    const int number = Core::Untyped::As<int>(value);
    return number < -Most || number > Most;
}

/// Everybody has what a new record of the type has, and what a list or a table names. But a newcomer's gifts
/// come later.
bool IsWhole(const Core::TypeInfo& type, const void* value) {
    // Nil is whole in itself. Whether it may stand in this place is decided one level up, by look
    // for items and by mayLack for fields.
    if (IsNil(type, value)) return true;
    if (IsWild(type, value)) return false;
    bool isWhole = true;
    // Stricter than for fields: an item of a list or a value of a map may not be nil at all. After
    // the first failure the && keeps it from descending any further.
    const auto look = [&](const Core::TypeInfo& item, const void* part) {
        isWhole = isWhole && !IsNil(item, part) && IsWhole(item, part);
    };
    // The box is filled here, since an empty one has left as nil above.
    if (type.Optional) return IsWhole(*type.Optional->Item, type.Optional->Get(value));
    if (type.List) {
        // The items lie one behind the other, so the untyped pointer moves on by the size of one
        // item.
        const auto* item = static_cast<const std::byte*>(type.List->Items(value));
        for (size_t i = 0; i < type.List->Count(value); ++i, item += type.List->Item->Size)
            look(*type.List->Item, item);
    }
    // Only the values are looked at, not the keys.
    if (type.Map) type.Map->Each(value, [&](const void*, const void* item) { look(*type.Map->Item, item); });
    if (!type.Record) return isWhole;
    // The vector gives nothing but bytes: Default builds a record in them and Destroy has to take
    // it down again, so there must be no return between the two.
    std::vector<std::byte> fresh(type.Size);
    type.Default(fresh.data());
    // Each nested record gets a fresh one of its own type. What the constructor of Player writes
    // into Profile is therefore not demanded here, only what a new profile has by itself.
    for (const auto& field : type.Record().Fields()) {
        const void* part = Core::Untyped::At(value, field);
        // A new Player has a list of Keys, for example, so a nil one fails. The ending covers
        // DailyReward and VipDailyReward, which BecomeNewcomer empties.
        const bool mayLack =
            IsNil(*field.Type, Core::Untyped::At(fresh.data(), field)) || field.Name.ends_with("DailyReward");
        isWhole = isWhole && (mayLack || !IsNil(*field.Type, part)) && IsWhole(*field.Type, part);
    }
    type.Destroy(fresh.data());
    return isWhole;
}

} // namespace

bool IsSound(const Player& player) {
    // Has to come first: the lines below dereference boxes such as DailyLoginReward and Champ, and
    // only this check can turn a nil one away.
    if (!IsWhole(Core::TypeOf<Player>, &player)) return false;
    // Whatever is counted through, or is a place in a list.
    constexpr int Most = 100'000;
    const auto& user = player.Profile;
    const auto& days = *user.DailyLoginReward;
    std::vector<int> counts = {
        days.TotalLoginDays,        days.ConsecutiveLoginDays,         days.LastRewardTotal,
        days.LastRewardConsecutive, user.AdRewards->CurrentTvShopSlot, user.FriendGifts->NextPrize};
    for (const auto& [season, count] : user.BpFinalRewards) counts.push_back(count);
    const int league = user.Champ->LeagueCur;
    // Leagues are counted from 0, so with 10 of them 0 to 9 pass. Of the counts, 0 and 100,000
    // still pass, -1 doesn't.
    return league >= 0 && league < std::ssize(Leagues().Leagues) &&
           std::ranges::all_of(counts, [](int count) { return count >= 0 && count <= Most; });
}

UserCharacterDto NewCharacter(int id) {
    // The id has to be in the definitions and to have default items. Cards isn't set below and
    // keeps the default of its type.
    const auto& items =
        *Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs().At(id).DefaultItems;
    return {.Skin = items.Skin,
            .MainWeapon = items.MainWeapon,
            .RageWeapon = items.RageWeapon,
            .Perk = items.Perk,
            .Pedestal = items.Pedestal,
            .Grave = items.Grave};
}

// Gives a pointer to a member, so that character.*worn reads or writes the slot of whichever
// character is at hand. Test it for null before that.
int UserCharacterDto::*WornIn(InventoryItemType slot) {
    switch (slot) {
    case InventoryItemType::Skin: return &UserCharacterDto::Skin;
    case InventoryItemType::MainWeapon: return &UserCharacterDto::MainWeapon;
    case InventoryItemType::RageWeapon: return &UserCharacterDto::RageWeapon;
    case InventoryItemType::Perk: return &UserCharacterDto::Perk;
    case InventoryItemType::Pedestal: return &UserCharacterDto::Pedestal;
    case InventoryItemType::Grave: return &UserCharacterDto::Grave;
    default: return nullptr;
    }
}

bool FitsDefinitions(const Player& player) {
    const auto& items =
        Game::Common::Definitions::BaseDataFacade::Instance().InventoryModel().InventoryItems();
    const auto areKnown = [&](std::initializer_list<int> ids) {
        // 0 stands for a slot with nothing in it.
        return std::ranges::all_of(ids, [&](int id) { return id == 0 || items.Contains(id); });
    };
    const auto& profile = player.Profile;
    // He must own the hero he has chosen, whatever the definitions say.
    return profile.Characters.Contains(profile.InventorySlot->Character) &&
           std::ranges::all_of(profile.Characters, [&](const auto& owned) {
               const auto& [id, character] = owned;
               return areKnown({id, character->Skin, character->MainWeapon, character->RageWeapon,
                                character->Perk, character->Pedestal, character->Grave});
           });
}

} // namespace Tools::GameService
