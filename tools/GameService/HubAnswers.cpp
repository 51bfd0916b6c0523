/*
 * Answers what a client asks between matches: upgrades, the championship, bonus codes, boosters,
 * the treasury, trophy road rewards and deleting the account. AddHubAnswers registers a handler
 * for each request, which builds a reply and returns it. Changes to the player run inside
 * ChangePlayer, where the reply is filled in by reference if it depends on them; boosters are the
 * exception and change the profile directly. The championship isn't stored: Season and League make
 * it up for each request.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Gifts.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Treasury.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Entities::Champ;

namespace {

// Eight leagues with ids from 1, the first two frozen. Thresholds climb by 50, from 50 for the
// first to 400 for the eighth.
ClientChampSeasonInfo Season() {
    ClientChampSeasonInfo season;
    for (int16_t id = 1; id <= 8; ++id) {
        ClientChampLeagueInfo league;
        league.Id = id;
        league.IsFrozen = id <= 2;
        league.Duration = Core::TimeSpan(7 * Core::TimeSpan::TicksPerDay);
        league.BinSize = 8;
        // These add up to the 8 of BinSize and match the statuses that League gives: one winner,
        // two awardees, three participants, two losers. They have to change together.
        league.Places = {std::byte(1), std::byte(2), std::byte(3), std::byte(2)};
        league.ScoreThreshold = 50 * id;
        season.Leagues.push_back(std::move(league));
    }
    return season;
}

/// The player and seven others, who have collected more or less than he.
Core::List<Core::Box<ChampBinUserEntry>>
League(const Game::Common::Entities::Profile::UserProfileEntry& player) {
    constexpr const char* Others[] = {"Old Tom", "Greta", "Pip", "Sir Roll", "Nelly", "Bo", "Marlo"};
    Core::List<Core::Box<ChampBinUserEntry>> users = Core::New;
    for (uint8_t place = 0; place < 8; ++place) {
        // Places count from 0, so the player is fifth. His score is 40 * (8 - 4) = 160, between
        // 320 at the top and 40 at the bottom.
        const bool isPlayer = place == 4;
        ChampBinUserEntry user;
        user.UserInfo = Core::New;
        user.UserInfo->UserId = isPlayer ? player.Id : 1000 + place;
        // Past the player's place the index falls back by one, so that seven names fill the places
        // around him: place 5 is Nelly.
        user.UserInfo->UserName = isPlayer ? player.Name : Core::Text(Others[place < 4 ? place : place - 1]);
        user.UserInfo->AvatarId = isPlayer ? player.AvatarId : 8000 + place % 3;
        user.Place = place;
        user.Score = 40 * (8 - place);
        user.Status = place == 0  ? UserChampResultStatus::Winner
                      : place < 3 ? UserChampResultStatus::Awardee
                      : place < 6 ? UserChampResultStatus::Participant
                                  : UserChampResultStatus::Loser;
        users.push_back(std::move(user));
    }
    return users;
}

} // namespace

/// Takes what the next level costs. Without it nothing changes.
UpdateInventoryStatus Upgrade(Game::Common::Entities::Profile::UserProfileEntry& profile, int id) {
    using Game::Common::Definitions::Enums::ResourceType;
    const auto found = profile.Characters.find(id);
    const auto def = Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs().Get(id);
    if (found == profile.Characters.end() || !def) return UpdateInventoryStatus::UnknownError;
    auto& character = *found->second;
    const auto& levels = def->UpgradeRequirementsDefs();
    // The entry at an index is the price of reaching that level: from level 3 he pays levels[4].
    // With five entries, level 4 is the highest.
    const auto next = static_cast<size_t>(character.Level) + 1;
    if (next >= levels.size()) return UpdateInventoryStatus::UnknownError;
    // Both prices are checked before either is taken, cards first, so the status names the cards
    // when both are short.
    if (character.Cards < levels[next]->CardsAmount) return UpdateInventoryStatus::NoCard;
    if (profile.Resources[ResourceType::Vudovaz] < levels[next]->VudovazAmount)
        return UpdateInventoryStatus::NoResource;
    character.Cards -= levels[next]->CardsAmount;
    profile.Resources[ResourceType::Vudovaz] -= levels[next]->VudovazAmount;
    ++character.Level;
    return UpdateInventoryStatus::Success;
}

void AddHubAnswers(GameService::Service& service) {
    service.On<UpdateCharacterC2S>([&service](Connection&, const UpdateCharacterC2S& request) {
        UpdateCharacterS2C reply;
        service.ChangePlayer(
            [&](Player& player) { reply.Status = Upgrade(player.Profile, request.CharacterId); });
        return reply;
    });
    service.On<GetChampInfoC2S>([&service](Connection&, const GetChampInfoC2S& request) {
        GetChampInfoS2C reply;
        reply.ChampUid = 1;
        reply.IsRunning = true;
        // Counted from the request, so each answer promises two more days.
        reply.TimeExpire = Core::PreciseDateTime::Now() + Core::TimeSpan(2 * Core::TimeSpan::TicksPerDay);
        reply.League = service.Player.Profile.Champ->LeagueCur;
        reply.TopLeague = 8;
        if (request.WithUsers) reply.Users = League(service.Player.Profile);
        if (request.WithDefs) reply.Def = Season();
        return reply;
    });
    service.On<ActivateBonusCodeC2S>([&service](Connection&, const ActivateBonusCodeC2S& request) {
        // Being constexpr, Amount can be used in the lambda below without a capture.
        constexpr int Murbles = 100001, Amount = 50; // among the things of the definitions
        ActivateBonusCodeS2C reply;
        // Stands unless the code matches exactly, capitals included.
        reply.Status = ActivateBonusCodeStatus::NotExists;
        if (request.Code != "MURBLE") return reply;
        service.ChangePlayer([](Player& player) {
            player.Profile.Resources[Game::Common::Definitions::Enums::ResourceType::Vudovaz] += Amount;
        });
        reply.Status = ActivateBonusCodeStatus::Success;
        reply.Rewards = Core::New;
        reply.Rewards.push_back(
            Game::Common::Definitions::Models::Stuff::StuffRewardDescription{Murbles, Amount});
        return reply;
    });
    service.On<BattleBoosterOperationC2S>([&service](Connection&, const BattleBoosterOperationC2S& request) {
        // No profile goes out: the lobby counts for itself.
        auto& active = service.Player.Profile.ActiveBattleBoosters;
        // Whatever was on from the same group goes first, so switching one on replaces it, and
        // other groups stay. Any operation but Activate ends there, with the group off.
        const auto group = std::ranges::remove_if(active, [&](auto kind) {
            return Game::Common::Definitions::Enums::IsSameBoosterGroup(kind, request.BoosterType);
        });
        active.erase(group.begin(), group.end());
        if (request.OperationCode == BattleBoosterOperationCode::Activate)
            active.push_back(request.BoosterType);
        service.Fights.TellQueues(); // others see what he has switched on
        BattleBoosterOperationS2C reply;
        reply.Status = StatusCode::Ok;
        return reply;
    });
    service.On<CheckTreasuryTimerC2S>([&service](Connection&, const auto&) {
        CheckTreasuryTimerS2C reply;
        service.ChangePlayer([&](Player& player) {
            // The refill comes first, since NextRefill reads the profile that it leaves behind.
            reply.WasUpdated = RefillTreasury(player.Profile, Core::PreciseDateTime::Now());
            reply.TimeUpdate = NextRefill(player.Profile);
        });
        return reply;
    });
    service.On<GetTrophyRoadRewardC2S>([&service](Connection&, const GetTrophyRoadRewardC2S& request) {
        GetTrophyRoadRewardS2C reply;
        reply.Rewards = Core::New;
        service.ChangePlayer([&](Player& player) {
            const auto& goals = Game::Common::Definitions::BaseDataFacade::Instance().TrophyRoadDataModel().Goals();
            for (auto& [id, isTaken] : player.Profile.ReachedTrGoals) {
                const auto goal = std::ranges::find(goals, id, &Game::Common::Definitions::Derived::TrophyRoadGoalDataModel::Id);
                // A negative GoalId asks for all goals that he has reached and not yet taken, any
                // other for that one alone. Goals missing from the definitions are passed over and
                // stay untaken.
                if (isTaken || goal == goals.end() || (request.GoalId >= 0 && request.GoalId != id)) continue;
                // This refers into the profile, so a repeated request finds the goal taken. It is
                // set even when the goal has no reward.
                isTaken = true;
                // Set once something has been taken; otherwise the reply keeps its initial status.
                reply.Status = StatusCode::Ok;
                if (goal->Reward)
                    for (const auto& gift : Give(player, goal->Reward->StuffId, goal->Reward->Amount)) reply.Rewards.push_back(gift);
            }
        });
        return reply;
    });
    service.On<AccountDeleteC2S>([&service](Connection&, const auto&) {
        // The whole player is replaced, not just his profile, by one made from the settings.
        service.ChangePlayer([&](Player& player) { player = NewPlayer(service.Settings); });
        return AccountDeleteS2C();
    });
}

} // namespace Tools::GameService
