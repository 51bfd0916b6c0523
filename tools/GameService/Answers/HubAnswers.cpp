/*
 * Answers what the player asks between matches: levels and cards of characters, the championship,
 * season rewards, boosters, the treasury and the trophy road. Each answer that changes the profile
 * does so inside ChangePlayer and fills its reply there, so the reply shows the state after the
 * change. Rewards are first taken from where they wait and then passed through Give, whose result
 * goes to the client. Where a reply has a status, an empty list of rewards or a failed check
 * usually decides it.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Helpers/Prizes.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Rewards/Treasury.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Championship.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Entities::Champ;

namespace {

/// Takes what the next level costs. Without it nothing changes.
UpdateInventoryStatus Upgrade(Game::Common::Entities::Profile::UserProfileEntry& profile, int id) {
    using Game::Common::Definitions::Enums::ResourceType;
    const auto found = profile.Characters.find(id);
    const auto def = Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs().Get(id);
    if (found == profile.Characters.end() || !def) return UpdateInventoryStatus::UnknownError;
    auto& character = *found->second;
    const auto& levels = def->UpgradeRequirementsDefs();
    // Row n of the requirements holds the price of reaching level n. With 5 rows, a character at
    // level 3 pays row 4 and gets there; at level 4 the next would be 5, which has no row, and he
    // is refused.
    const auto next = static_cast<size_t>(character.Level) + 1;
    if (next >= levels.size()) return UpdateInventoryStatus::UnknownError;
    if (character.Cards < levels[next]->CardsAmount) return UpdateInventoryStatus::NoCard;
    if (profile.Resources[ResourceType::Vudovaz] < levels[next]->VudovazAmount)
        return UpdateInventoryStatus::NoResource;
    // Both prices have been checked by now, so cards and resource are taken together or not at
    // all.
    character.Cards -= levels[next]->CardsAmount;
    profile.Resources[ResourceType::Vudovaz] -= levels[next]->VudovazAmount;
    ++character.Level;
    return UpdateInventoryStatus::Success;
}

/// They become his, as many as all his levels to come still ask for.
RewardList ConvertUniversalCards(Player& player, int id) {
    const auto found = player.Profile.Characters.find(id);
    const auto& definitions = Game::Common::Definitions::BaseDataFacade::Instance();
    if (found == player.Profile.Characters.end()) return Core::New;
    // Never more than he lacks or than he has: with 30 missing and 12 universal cards, 12 are
    // turned and none are left; with 5 missing, 7 stay universal.
    const int cards =
        std::min(Game::Common::Helpers::MissingCards(*found->second), player.Profile.UniversalCards);
    if (cards <= 0) return Core::New;
    player.Profile.UniversalCards -= cards;
    using namespace Game::Common::Definitions::Enums;
    // The cards are given as stuff of the InventoryCard slot, not of the character itself, so the
    // character's id has to be turned into the id of that stuff first.
    return Give(
        player,
        definitions.StuffModel().GetStuffDef(StuffTypeCode::Character, SlotCode::InventoryCard, id).Id,
        cards);
}

} // namespace

void AddHubAnswers(GameService::Service& service) {
    AddShopAnswers(service);
    service.On<UpdateCharacterC2S>([&service](Connection& client, const UpdateCharacterC2S& request) {
        UpdateCharacterS2C reply;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            const int id = request.CharacterId;
            reply.Status = Upgrade(player.Profile, id);
            // A refused upgrade counts neither for quests nor for offers. The level remembered
            // below is the new one, since Upgrade has already raised it.
            if (reply.Status != UpdateInventoryStatus::Success) return;
            CountDeed(service, player, QuestDescription::Upgrade_Characters);
            RememberForOffers(player, OfferConditions::EventKind::Upgraded, id,
                              player.Profile.Characters.At(id).Level);
        });
        return reply;
    });
    service.On<ConvertUniversalCardsC2S>(
        [&service](Connection& client, const ConvertUniversalCardsC2S& request) {
            ConvertUniversalCardsS2C reply;
            service.ChangePlayer(*client.Player, [&](Player& player) {
                reply.Rewards = ConvertUniversalCards(player, request.CharacterId);
            });
            // An unknown character, no missing cards and no universal cards all come back as an
            // empty list, and so as the same error.
            reply.Status = reply.Rewards.empty() ? StatusCode::Error : StatusCode::Ok;
            return reply;
        });
    service.On<GetChampInfoC2S>([&service](Connection& client, const GetChampInfoC2S& request) {
        // Comes before the reply is filled, so that whatever it changes in the player's
        // championship is already in the fields read below.
        TellOfChampionship(service, *client.Player);
        GetChampInfoS2C reply;
        reply.ChampUid = client.Player->Championship.Id;
        reply.IsRunning = IsChampionshipOpen(*client.Player);
        reply.TimeExpire = client.Player->Championship.Ends;
        reply.League = client.Player->Profile.Champ->LeagueCur;
        reply.TopLeague = 10;
        // The table of players and the league definitions are put in only when asked for.
        if (request.WithUsers) reply.Users = TableOf(*client.Player, &service.Players);
        if (request.WithDefs) reply.Def = Leagues();
        return reply;
    });
    service.On<GetBattlePassRewardC2S>([&service](Connection& client, const GetBattlePassRewardC2S& request) {
        GetBattlePassRewardS2C reply;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            reply.Rewards =
                Give(player, TakeSeasonReward(player.Profile, request.TierId, request.RewardType));
        });
        if (!reply.Rewards.empty()) reply.Result = StatusCode::Ok;
        return reply;
    });
    service.On<UpdateShownBattlePassSeasonC2S>([&service](Connection& client, const auto&) {
        UpdateShownBattlePassSeasonS2C reply;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            reply.Rewards = Give(player, LeaveOldSeasons(player.Profile));
        });
        return reply;
    });
    service.On<BattleBoosterOperationC2S>(
        [&service](Connection& client, const BattleBoosterOperationC2S& request) {
            service.ChangePlayer(*client.Player, [&](Player& player) {
                // Every operation other than Activate switches the booster off.
                SwitchBooster(player.Profile, request.BoosterType,
                              request.OperationCode == BattleBoosterOperationCode::Activate);
            });
            // Runs after the booster has been switched, and on either operation, so the fights
            // meet the profile as it now stands.
            service.Fights.TakeInsurance(client);
            BattleBoosterOperationS2C reply;
            reply.Status = StatusCode::Ok;
            return reply;
        });
    service.On<CheckTreasuryTimerC2S>([&service](Connection& client, const auto&) {
        CheckTreasuryTimerS2C reply;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            // The refill has to come before the next time is read, or the reply could name a time
            // that has just passed.
            reply.WasUpdated = RefillTreasury(player.Profile, Core::PreciseDateTime::Now());
            reply.TimeUpdate = NextRefill(player.Profile);
        });
        return reply;
    });
    service.On<GetTrophyRoadRewardC2S>([&service](Connection& client, const GetTrophyRoadRewardC2S& request) {
        GetTrophyRoadRewardS2C reply;
        reply.Rewards = Core::New;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            const auto& goals =
                Game::Common::Definitions::BaseDataFacade::Instance().TrophyRoadDataModel().Goals();
            // Bound by reference, so setting isTaken marks the goal in the profile. Only goals he
            // has reached are in this map; asking for another one brings nothing.
            for (auto& [id, isTaken] : player.Profile.ReachedTrGoals) {
                const auto goal = std::ranges::find(
                    goals, id, &Game::Common::Definitions::Derived::TrophyRoadGoalDataModel::Id);
                // A negative GoalId asks for all goals at once: -1 collects each one still
                // waiting, while 7 collects goal 7 alone. Goals that the definitions no longer
                // know are passed over and stay untaken.
                if (isTaken || goal == goals.end() || (request.GoalId >= 0 && request.GoalId != id)) continue;
                isTaken = true;
                reply.Status = StatusCode::Ok;
                // A goal without a reward is still marked and still makes the answer Ok, only with
                // nothing added.
                if (goal->Reward) reply.Rewards.push_back(*goal->Reward);
            }
            // Given once for the whole collection, and the list is replaced by what Give returns.
            reply.Rewards = Give(player, reply.Rewards);
        });
        return reply;
    });
}

} // namespace Tools::GameService
