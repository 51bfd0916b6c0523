/*
 * Sets up the player with whom a newcomer begins, and carries a player to and from a JSON file.
 * The functions don't call each other; the caller puts them in order. ReadPlayer tells whether the
 * file can be read, FitsDefinitions whether its content can still be used. SetAside frees the path
 * without losing the old file, and so belongs before WritePlayer wherever that file should be
 * kept.
 */
#include "tools/GameService/Player.h"

#include "Core/Base/Flags.h"
#include "Core/Base/Guard.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Io/Files.h"
#include "Core/Records/Json.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"

#include <nlohmann/json.hpp>

namespace Tools::GameService {

FIELDS(Championship, Id, Ends, Score, ShownPlace);
FIELDS(PastContest, Id, Ended, Score, IsPaid);
FIELDS(Contest, Id, Ends, Score, Gain, Streak, IsBroken, WasBroken, Past);
FIELDS(Tie, From, To, IsFriend, IsAsking, Gift);
FIELDS(Player, Profile, Runtime, Quests, UnpaidQuests, QuestsRenewed, Championship, Contest, Ties, GiftDay,
       Accounts, NextModeGift);

using Game::Common::Entities::DailyReward::DailyRewardEntry;

Player::Player() {
    using Game::Common::Definitions::Enums::ResourceType;
    constexpr int Character = 6001; // of the definitions in content/
    Profile.Id = 1;
    Profile.Name = "Player";
    Profile.AvatarId = 8001;
    Profile.AvatarIds = {8001};
    Profile.NameStyleId = 8200;
    Profile.LastBpSeasonId = 1;
    Profile.PrivacyPolicyVersion = 1;
    Profile.CurrentGameMode = Game::Common::Definitions::Enums::GameModeCode::BattleForVudovaz;
    // Has to be a key of Characters, which the next statement sees to, or FitsDefinitions refuses
    // the player.
    Profile.InventorySlot->Character = Character;
    // The ids worn here are looked up among the inventory items by FitsDefinitions, so they have
    // to change together with the definitions.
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
    // Friends and Squads are among them, for which Neighbours::Live waits before anything happens
    // around a user.
    Profile.AvailableFeatures = Champs | TrophyRoad | MurblePass | Boosters | Quests | DailyLoginReward |
                                AdBattleBonus | Shop | Offers | HighScores | Arsenal | Friends | Squads |
                                Sharing;
    // His second perk, something to wear, and cards of what he may have one day.
    using Game::Common::Entities::Inventory::CustomizationItemEntry;
    for (const int item : {1007, 6103}) Profile.CustomizationItems[item] = CustomizationItemEntry{.Level = 1};
    for (const int item : {6104, 5005}) Profile.CustomizationItems[item] = CustomizationItemEntry{.Cards = 3};
    Profile.IsMetaTutorialSkipped = true; // a newcomer learns
    Profile.Treasury = Game::Common::Entities::Treasury::TreasuryEntry{.Vudovaz = 120, .Bp = 40};
    // The same form that Neighbours gives to user 1: "MUR" and his id.
    Runtime.UserCode = "MUR1";
    Profile.ReferralBonus->OwnCodeActivations[1007] =
        Game::Common::Entities::ReferralBonuses::ReferralBonusActivationEntry{
            .CreatedAt = Core::PreciseDateTime::Now()};
    Profile.AdRewards->UpdateTime = Core::PreciseDateTime::Now();
    Profile.LastShownBpSeasonId = 1;

    // Of the goods in content/: today's gifts, and what the shop has for him alone.
    const auto tomorrow = Core::PreciseDateTime::Now() + Core::TimeSpan(Core::TimeSpan::TicksPerDay);
    Profile.DailyReward = DailyRewardEntry{.GoodId = 50, .IsAvailable = true, .ExpireTime = tomorrow};
    Profile.VipDailyReward = DailyRewardEntry{.GoodId = 51, .IsAvailable = true, .ExpireTime = tomorrow};
    Profile.DynamicShop->GoodIds = {33, 34};
}

std::optional<Player> ReadPlayer(const std::filesystem::path& file) {
    const auto stored = Core::Files(file.parent_path()).Read(file.filename());
    std::optional<Player> player;
    if (stored)
        Core::Guarded(file.string(), [&] {
            const auto* text = reinterpret_cast<const char*>(stored->data());
            // The assignment comes after parsing and conversion, so if either throws, player is
            // still empty and no half-read one gets out.
            player = Core::FromJson<Player>(Core::Json::parse(text, text + stored->size()));
        });
    return player;
}

void SetAside(const std::filesystem::path& file) {
    auto other = file;
    // The first round tests the file itself, then "player.1.json", "player.2.json" and so on until
    // a name is free. Stem and extension come from file and not from other, or the numbers would
    // pile up in the name. The file has to exist: without it the loop ends at once and rename
    // throws.
    for (int number = 1; std::filesystem::exists(other); ++number)
        other.replace_filename(
            fmt::format("{}.{}{}", file.stem().string(), number, file.extension().string()));
    std::filesystem::rename(file, other);
}

bool FitsDefinitions(const Player& player) {
    // The definitions have to be loaded before this is called.
    const auto& items = Game::Common::Definitions::BaseDataFacade::Instance().InventoryModel().InventoryItems();
    const auto areKnown = [&](std::initializer_list<int> ids) {
        // 0 stands for an empty place and passes without a lookup.
        return std::ranges::all_of(ids, [&](int id) { return id == 0 || items.Contains(id); });
    };
    const auto& profile = player.Profile;
    // The chosen character must be one that he owns, and each owned one must be known with all
    // that it wears. One unknown skin is enough to refuse the whole player.
    return profile.Characters.Contains(profile.InventorySlot->Character) &&
           std::ranges::all_of(profile.Characters, [&](const auto& owned) {
               const auto& [id, character] = owned;
               return areKnown({id, character->Skin, character->MainWeapon, character->RageWeapon, character->Perk,
                                character->Pedestal, character->Grave});
           });
}

void WritePlayer(const std::filesystem::path& file, const Player& player) {
    const auto text = Core::ToJson(player).dump(2, ' ', false, Core::Json::error_handler_t::replace);
    Core::Files(file.parent_path()).Write(file.filename(), std::as_bytes(std::span(text)));
}

} // namespace Tools::GameService
