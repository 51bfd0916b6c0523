/*
 * Opens the features of the game step by step as a newcomer plays matches. BecomeNewcomer strips a
 * player down to one character and no features. OpenFeatures then compares his battle count with
 * the table and adds what he has reached, unless SkipLessons has added it all and set the flag
 * that makes OpenFeatures return at once.
 */
#include "tools/GameService/FirstEvening.h"

#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "tools/GameService/Shop.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileEntry;

namespace {

constexpr FeatureCodes operator|(FeatureCodes a, FeatureCodes b) {
    return static_cast<FeatureCodes>(static_cast<uint64_t>(a) | static_cast<uint64_t>(b));
}

using enum FeatureCodes;
struct Opening {
    int Matches;
    FeatureCodes Features;
};
// The counts are thresholds, and the rows add up: after 4 matches Arsenal, MurblePass and Quests
// are there.
constexpr Opening Openings[] = {
    {2, Arsenal},
    {3, MurblePass},
    {4, Quests},
    {5, TrophyRoad},
    {6, Shop},
    {7, DailyLoginReward | AdBattleBonus},
    {8, Champs | GameModeScreen | Squads | Friends | Offers | Sharing | Boosters | HighScores}};

} // namespace

void BecomeNewcomer(Player& player) {
    auto& user = player.Profile;
    const int hero = user.InventorySlot->Character;
    // A copy, since clearing the characters would take the original away. The new entry keeps the
    // look alone and starts with 10 cards.
    const auto look = *user.Characters[hero];
    user.Characters.clear();
    user.Characters[hero] = Game::Common::Entities::Inventory::UserCharacterDto{.Cards = 10,
                                                                                .Skin = look.Skin,
                                                                                .MainWeapon = look.MainWeapon,
                                                                                .RageWeapon = look.RageWeapon,
                                                                                .Perk = look.Perk,
                                                                                .Pedestal = look.Pedestal,
                                                                                .Grave = look.Grave};
    user.CustomizationItems.clear();
    user.Resources.clear();
    user.Resources[ResourceType::Vudovaz] = 100;
    user.AvailableFeatures = None;
    user.IsMetaTutorialSkipped = false;
    user.DailyReward = {};
    user.VipDailyReward = {};
    user.DynamicShop->GoodIds.clear();
}

void AddFeatures(UserProfileEntry& user, FeatureCodes features) {
    user.AvailableFeatures = user.AvailableFeatures | features;
}

void OpenFeatures(UserProfileEntry& user) {
    if (user.IsMetaTutorialSkipped) return;
    // No entry counts as no match played, and nothing opens.
    const auto matches = user.Resources.find(ResourceType::BattleCount);
    // Noted before the loop, so that the first offer is given when Offers turns on, at 8 matches,
    // and not again on later calls.
    const bool hadOffers = Core::HasFlags(user.AvailableFeatures, Offers);
    for (const auto& opening : Openings)
        if (matches != user.Resources.end() && matches->second >= opening.Matches)
            AddFeatures(user, opening.Features);
    if (!hadOffers && Core::HasFlags(user.AvailableFeatures, Offers)) GiveOffer(user, FirstOffer);
}

void SkipLessons(UserProfileEntry& user) {
    user.IsMetaTutorialSkipped = true;
    for (const auto& opening : Openings) AddFeatures(user, opening.Features);
}

} // namespace Tools::GameService
