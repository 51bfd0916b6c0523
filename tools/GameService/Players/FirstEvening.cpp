/*
 * Strips a profile down to one hero and hands its features back as the count of battles grows,
 * while a table of awaited matches leads the player to the hub. The progress lives in the profile
 * itself: BattleCount decides which features open, and OnboardGameModeSlots holds the matches
 * still to be played. A slot under Undefined in that table marks that the hub is still closed.
 * BecomeNewcomer replaces the table, so AwaitFirstMatches has to come after it; CountFirstMatch
 * then takes out one match at a time.
 */
#include "tools/GameService/Players/FirstEvening.h"

#include "Core/Base/Flags.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Shop.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::GameModeConfigSlot;
using Game::Common::Definitions::Enums::GameModeIdent;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Profile::UserProfileEntry;

namespace {

using enum FeatureCodes;
using namespace Core::Flags;
struct Opening {
    int Matches;
    FeatureCodes Features;
};
// Thresholds of BattleCount, not single steps: with 4 battles the rows for 2, 3 and 4 all hold.
constexpr Opening Openings[] = {
    {2, Arsenal},
    {3, MurblePass},
    {4, Quests},
    {5, TrophyRoad},
    {6, Shop | TrainingBattle}, // new characters can be bought, so they can be tried
    {7, DailyLoginReward | AdBattleBonus},
    {8, Champs | GameModeScreen | Squads | Friends | Offers | Sharing | Boosters | HighScores}};

/// One after the other, before he comes to the hub.
constexpr GameModeIdent BeforeHub[] = {
    {GameModeCode::Tutorial, GameModeConfigSlot::Default},
    {GameModeCode::BattleNewbieCollectVudovaz, GameModeConfigSlot::Default},
    {GameModeCode::TutorialBattle, GameModeConfigSlot::Default},
    {GameModeCode::BattleNewbieKillAssist, GameModeConfigSlot::Default},
    {GameModeCode::BattleForVudovaz, GameModeConfigSlot::C1}};
/// When he plays such a mode from the hub for the first time.
constexpr GameModeIdent FromHub[] = {{GameModeCode::BattleForVudovaz, GameModeConfigSlot::C2},
                                     {GameModeCode::FlagCapture, GameModeConfigSlot::C1},
                                     {GameModeCode::CoopLama, GameModeConfigSlot::C1},
                                     {GameModeCode::CoopTrain, GameModeConfigSlot::C1}};

// A mode without an entry and one whose list has been emptied both mean that nothing is awaited.
bool Awaits(const UserProfileEntry& user, const GameModeIdent& match) {
    const auto slots = user.OnboardGameModeSlots.Get(match.Mode);
    return slots && std::ranges::find(*slots, match.Slot) != slots->end();
}

int MatchesOf(const UserProfileEntry& user) {
    const auto matches = user.Resources.find(ResourceType::BattleCount);
    return matches != user.Resources.end() ? matches->second : 0;
}

/// Behind a door that opens, something waits for him.
void Open(UserProfileEntry& user, FeatureCodes features) {
    // Taken before AddFeatures changes the flags. OpenFeatures passes rows that were reached long
    // ago again, and without this comparison each pass would count a login and renew the gifts.
    const auto before = user.AvailableFeatures;
    AddFeatures(user, features);
    const auto isNew = [&](FeatureCodes feature) {
        return Core::HasFlags(features, feature) && !Core::HasFlags(before, feature);
    };
    if (isNew(TrophyRoad)) ReachGoals(user);
    if (isNew(DailyLoginReward)) CountLogin(user);
    if (isNew(Shop)) {
        // A fresh player brings back what BecomeNewcomer emptied, with gifts dated from the day on
        // which the shop opens.
        const Player usual;
        user.DailyReward = usual.Profile.DailyReward;
        user.VipDailyReward = usual.Profile.VipDailyReward;
        user.DynamicShop = usual.Profile.DynamicShop;
    }
    if (isNew(Offers)) AwaitOffers(user, Core::PreciseDateTime::Now().Date() + Core::TimeSpan::FromDays(1));
}

} // namespace

void BecomeNewcomer(Player& player) {
    auto& user = player.Profile;
    const int hero = user.InventorySlot->Character;
    // A copy, because the map is cleared below. The chosen hero has to be one he owns.
    auto first = *user.Characters[hero];
    first.Cards = 10;
    user.Characters.clear();
    user.Characters[hero] = first;
    user.CustomizationItems.clear();
    // BattleCount goes too, so the openings start from 0 matches.
    user.Resources.clear();
    user.Resources[ResourceType::Vudovaz] = 100;
    user.AvailableFeatures = FeatureCodes::None;
    user.OnboardGameModeSlots = Core::New;
    for (const auto& match : FromHub) user.OnboardGameModeSlots[match.Mode].push_back(match.Slot);
    user.IsMetaTutorialSkipped = false;
    user.DailyReward = {};
    user.VipDailyReward = {};
    user.DynamicShop->GoodIds.clear();
    user.Treasury->Vudovaz = 600; // more than it holds later: his first evening pays all that he brings home
    user.Treasury->Bp = 300;
}

void AddFeatures(UserProfileEntry& user, FeatureCodes features) {
    user.AvailableFeatures = user.AvailableFeatures | features;
}

void OpenEveryDoor(UserProfileEntry& user) {
    // Sets the flags without Open, so no goals, login, gifts or offers are prepared here.
    user.AvailableFeatures = static_cast<FeatureCodes>(0xFFFF);
}

void AwaitFirstMatches(UserProfileEntry& user) {
    // Assigned, while the slots below are appended: call this once, as CountFirstMatch takes out
    // only one of two equal slots.
    user.OnboardGameModeSlots[GameModeCode::Undefined] = {GameModeConfigSlot::Default}; // no hub yet
    for (const auto& match : BeforeHub) user.OnboardGameModeSlots[match.Mode].push_back(match.Slot);
}

GameModeIdent NextMode(const UserProfileEntry& user) {
    if (!user.IsMetaRoomAllowed()) {
        // The order of BeforeHub decides, not that of the profile's lists; if none waits, he gets
        // the tutorial.
        const auto next =
            std::ranges::find_if(BeforeHub, [&](const auto& match) { return Awaits(user, match); });
        return next != std::end(BeforeHub) ? *next : BeforeHub[0];
    }
    const auto mode = user.CurrentGameMode;
    const auto slots = user.OnboardGameModeSlots.Get(mode);
    // With BattleForVudovaz chosen and only C2 listed he gets C2; once that is counted, the list
    // is empty and he gets Default.
    return {mode, slots && !slots->empty() ? std::ranges::min(*slots) : GameModeConfigSlot::Default};
}

void CountFirstMatch(UserProfileEntry& user, const GameModeIdent& played) {
    // A match that isn't awaited, such as a repeated one, changes no list; erase needs a slot that
    // was found.
    if (Awaits(user, played)) {
        auto& slots = user.OnboardGameModeSlots[played.Mode];
        slots.erase(std::ranges::find(slots, played.Slot));
    }
    // Slots of FromHub don't count here, so they may still wait when the hub opens.
    if (std::ranges::none_of(BeforeHub, [&](const auto& match) { return Awaits(user, match); }))
        user.OnboardGameModeSlots[GameModeCode::Undefined] = Core::New;
}

void SkipFirstMatches(UserProfileEntry& user) {
    for (const auto& match : BeforeHub)
        if (IsTutorialOrNewbieMode(match)) CountFirstMatch(user, match);
    // The loop may leave some of BeforeHub waiting, and then CountFirstMatch keeps the mark under
    // Undefined.
    user.OnboardGameModeSlots[GameModeCode::Undefined] = Core::New; // the first real one begins there
}

void OpenFeatures(UserProfileEntry& user) {
    for (const auto& opening : Openings)
        if (MatchesOf(user) >= opening.Matches) Open(user, opening.Features);
}

void SkipLessons(UserProfileEntry& user) {
    user.IsMetaTutorialSkipped = true;
    SkipFirstMatches(user); // the stories of the others are still told
}

} // namespace Tools::GameService
