/*
 * Simulates a player's evenings over weeks of game time against a real local service, through a
 * connected client, and fails when a reward is worthless or a stretch of time brings nothing new.
 * Each simulated evening signs in, plays matches, claims what is ready, spends, compares
 * possessions with those known before, then restarts the service from its player file. Requests go
 * over the connection, while match results are paid directly inside the service. Rewards are
 * checked by replaying them on a copy of the player taken before the request. Day and match
 * counters steer outcomes, purchases and reports, so their order of change matters.
 */
#include "Core/Io/Files.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/CharacterTirednessData.h"
#include "Game/Common/Helpers/Prizes.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/ClientTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tests/tools/GameService/Connect.h"
#include "tools/GameService/Matches/ModeSlots.h"
#include "tools/GameService/Rewards/Gifts.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using namespace Game::Common::Definitions::Enums;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Quest::QuestDescription;
using Game::Common::Entities::Quest::UserQuestState;
using Game::Common::Helpers::MissingCards;

namespace {

// One kind of player, and the parameter of one test run. Name also becomes the report's file name
// and the suffix of the test's name, so it must be unique and hold only letters, digits and
// underscores.
struct Habits {
    const char* Name;
    int Weeks, MatchesADay;
    bool SeesVideos, Pays;
    // Counted from 1, whereas the profile's LeagueCur counts from 0: 6 is met by a LeagueCur of 5.
    int League; // that he gets to, at least
};
// The first two differ only in videos, so their reports can be compared side by side. A year is
// 364 evenings and 1820 matches; the devotee has 91 evenings and 1092 matches.
constexpr Habits AllHabits[] = {{"year", 52, 5, false, false, 6},
                                {"year_with_videos", 52, 5, true, false, 6},
                                {"devotee", 13, 12, false, true, 11}};

/// How his matches end, in turn. Bots bring home as much; he is a little better than they are.
struct Outcome {
    // Murbles serve as both the amount held and the amount put into the collector when Play fills
    // in the match record.
    int Place, Murbles, Enemies;
};
// Nine entries against five matches a day, so evenings start at different places in the row: the
// second begins at index 5, the third at 10 % 9 = 1. With twelve matches the pattern repeats every
// three days.
constexpr Outcome Outcomes[] = {{2, 50, 11}, {1, 61, 14}, {3, 40, 12}, {2, 48, 13}, {1, 63, 15},
                                {4, 31, 9},  {1, 60, 16}, {3, 37, 12}, {2, 52, 10}};

// A month here is 28 days, which gives a year of 52 weeks 13 rows in the table. Thirteen weeks
// give 3 rows, and the last week is left without one.
constexpr int HalfAYear = 26, Month = 4; // weeks

} // namespace

/// Somebody plays every evening, takes all that waits for him, and spends what he has. His months stand in
/// build/, in a file of his name.
class YearTest : public Game::Client::ClientTest, public testing::WithParamInterface<Habits> {
protected:
    YearTest() : ClientTest(Wire::Tcp) {
        BindDiscovery(*this, Folder.Path);
        // The clock can only be moved by a span, so the distance from now to the wanted moment is
        // computed. The run thus begins at 18:00 on a fixed date whatever the clock showed before.
        Clock.Advance(Core::DateTime(2026, 12, 24) + Core::TimeSpan::FromHours(18) -
                      Core::PreciseDateTime::Now());
        // These settings are taken over again on every restart, except the seed, so PlayerFile
        // must stay the same path for progress to carry over.
        Local = std::make_unique<Service>(
            Settings{.Matches = PackDefinitions::ReadMatches("content/matches.jsonc"),
                     .PlayerFile = Folder.Path / "player.json",
                     .WritesAtOnce = false,
                     .BeginsWithTutorial = true,
                     .Seed = 7});
        Change([](Player& player) {
            player.Profile.OnboardGameModeSlots.clear();
        }); // he has played his first two
        EXPECT_TRUE(Connect(*this, Local->Web().Address()));
        EXPECT_EQ(GameService::SignIn(*this), 1);
        // The league's prizes arrive as a message of their own and not as an answer. They are kept
        // here until LookAtTheLeague takes them. The subscription is made once and has to serve
        // across all the reconnections.
        _listening = Api->Subscribe<ChampFinishedS2C>([this](const auto& over) { _prize = over->Rewards; });
    }
    // The handler captures this, so it is removed before the members it writes to are destroyed.
    ~YearTest() override { _listening->Dispose(); }

    // Reads the player inside Do, where the service's state is reached, and hands back a value
    // that stays valid afterwards. The look must return by value, since an optional cannot hold a
    // reference. The optional also spares the result type a default constructor.
    template <class F> auto See(F look) {
        std::optional<std::invoke_result_t<F&, const Player&>> seen;
        Local->Do([&] { seen = look(std::as_const(Local->Player)); });
        return std::move(*seen);
    }
    // The writing counterpart of See, for putting the player into a state without going through a
    // request.
    template <class F> void Change(F change) {
        Local->Do([&] { change(Local->Player); });
    }
    // A resource that the player has never had is missing from the map and counts as 0.
    int Has(ResourceType type) {
        return See([&](const Player& player) {
            const auto found = player.Profile.Resources.find(type);
            return found == player.Profile.Resources.end() ? 0 : found->second;
        });
    }

    // Turns the asynchronous request into a plain call: it keeps the client running until the
    // reply has come. The callback writes to a local variable, which works because the wait
    // happens before the function returns.
    template <class TRequest> Core::Ref<const typename TRequest::Response> Send(const TRequest& request) {
        Core::Ref<const typename TRequest::Response> answer;
        Api->Request(request).Send([&](const auto& reply) { answer = reply; });
        EXPECT_TRUE(RunUntil(*this, [&] { return answer; }));
        return answer;
    }
    /// The service ends, and begins anew with what lies on the disk.
    void SleepUntilEvening() {
        // A copy, because the original belongs to the service that is destroyed below.
        auto settings = Local->Settings;
        settings.Seed.reset(); // the chests go on as they began
        Services.Resolve<Game::Client::ClientSide::Ether::IConnectionAdapter>()->DisconnectFromServer();
        // The old service must be gone before the next one is built, as both use the same player
        // file.
        Local.reset();
        // Midnight of today plus 42 hours is 18:00 tomorrow. An evening that ends at 18:20 is
        // followed by a step of 23 hours 40 minutes. This holds as long as play does not run past
        // midnight; twelve matches take 48 minutes.
        Clock.Advance(Core::PreciseDateTime::Now().Date() + Core::TimeSpan::FromHours(24 + 18) -
                      Core::PreciseDateTime::Now());
        Local = std::make_unique<Service>(settings);
        // A failed ASSERT leaves only this function, so the test wraps the call to stop as well.
        ASSERT_TRUE(Connect(*this, Local->Web().Address()));
        ASSERT_EQ(GameService::SignIn(*this), 1);
    }

    /// What the answer names must become his.
    template <class TRequest> Core::Ref<const typename TRequest::Response> Ask(const TRequest& request = {}) {
        // Answers without a Rewards member have nothing to check, so the copy of the player is
        // skipped. The code below is still compiled for such requests, which is why the check has
        // its own compile-time condition.
        if constexpr (!requires(typename TRequest::Response answer) { answer.Rewards; }) return Send(request);
        // Must be taken before sending: once the answer is here the service has already given the
        // rewards, and replaying them would prove nothing.
        auto before = See([](const Player& player) { return player; });
        const auto answer = Send(request);
        if constexpr (requires { answer->Rewards; })
            Check(std::move(before), answer->Rewards, std::string(request.Record().ShortName()));
        return answer;
    }
    // The same as Ask for requests that travel inside a service wrapper. The reply is unwrapped
    // and read as the expected response type.
    template <class Wrapper, class TRequest> typename TRequest::Response AskService(const TRequest& request) {
        auto before = See([](const Player& player) { return player; });
        const auto answer = Send(Wrap<Wrapper>(request))->Msg;
        const auto known = answer.template As<typename TRequest::Response>();
        // An answer of another type carries no rewards to check, and the caller gets a default
        // response.
        if (!known) return {};
        if constexpr (requires { known->Rewards; })
            Check(std::move(before), known->Rewards, std::string(request.Record().ShortName()));
        return *known;
    }
    /// His league's prizes come without being asked for.
    void LookAtTheLeague() {
        auto before = See([](const Player& player) { return player; });
        Send(GetChampInfoC2S());
        // Taking the prize out leaves an empty list, so it is checked once and not again the next
        // evening. When none has come, Check returns at once.
        Check(std::move(before), std::exchange(_prize, {}), "championship");
    }

    /// Each thing, given to him as he was, is that thing, and he can use it.
    void Check(Player was, const RewardList& rewards, const std::string& source) {
        using enum StuffTypeCode;
        if (rewards.IsNil()) return;
        for (const auto& reward : rewards) {
            // Chests are counted too, although they are not checked themselves.
            ++_prizes;
            const auto& stuff = BaseDataFacade::Instance().StuffModel().GetStuffDef(reward->StuffId);
            if (stuff.TypeId == Chest || stuff.TypeId == ChestSequence) continue; // its things follow
            const auto before = was;
            // Give works on the copy and changes it, so every reward is judged with the earlier
            // ones of the same list already owned. If an item comes twice, the second must still
            // change something to pass.
            const auto given = Give(was, reward->StuffId, reward->Amount);
            // Three things are required: the reward came out as itself and was not exchanged for
            // something else, the player changed, and universal cards did not exceed what all
            // heroes can still use.
            if (given == RewardList{reward} && was != before && !HasTooManyCards(was.Profile, stuff))
                continue;
            ++_empty;
            // This failure is not fatal, so one run gathers every empty reward, each with its day
            // and source.
            ADD_FAILURE() << fmt::format("day {}: {} x {} from {}", _day, reward->StuffId, reward->Amount,
                                         source);
        }
    }
    /// All levels of all heroes ask for less.
    static bool HasTooManyCards(const UserProfileEntry& user,
                                const Game::Common::Definitions::Derived::StuffDef& stuff) {
        if (stuff.TypeId != StuffTypeCode::UniversalCard) return false;
        // Goes through all defined heroes, not just the owned ones; a hero not owned yet counts as
        // a fresh one. Clamping at 0 keeps a surplus on one hero from hiding a need on another: 30
        // missing here and 10 spare there make 30, so 31 universal cards are too many.
        int missing = 0;
        for (const auto& [id, def] : BaseDataFacade::Instance().CharacterDefs()) {
            const auto hero = user.Characters.find(id);
            missing += std::max(0, MissingCards(hero != user.Characters.end()
                                                    ? *hero->second
                                                    : Game::Common::Entities::Inventory::UserCharacterDto()));
        }
        return user.UniversalCards > missing;
    }

    // ---- What he does

    /// True when it brought more than murbles, which come in place of what he has.
    bool Buy(int goodId) {
        ApiMsgPurchase::MakeInternalC2S wish;
        wish.GoodId = goodId;
        const auto answer = AskService<ApiPurchaseC2S>(wish);
        // A refusal is no failure, so callers may try goods without first asking whether they are
        // available.
        if (answer.Result != StatusCode::Ok) return false;
        ++_purchases;
        if (answer.Rewards.empty()) {
            ++_empty;
            ADD_FAILURE() << fmt::format("day {}: good {} brought nothing", _day, goodId);
        }
        // The loops in Spend go on only while this is true. A chest's own entry does not count,
        // because its contents are in the same list; a chest with nothing but resources therefore
        // ends the buying.
        return std::ranges::any_of(answer.Rewards, [](const auto& reward) {
            const auto type = BaseDataFacade::Instance().StuffModel().GetStuffDef(reward->StuffId).TypeId;
            return type != StuffTypeCode::Resources && type != StuffTypeCode::Chest;
        });
    }
    // Hides the free function of the same name, which is why the other places call it as
    // GameService::SignIn.
    void SignIn() {
        Ask<InitialStateC2S>();
        Ask<QuestGetAllC2S>();
        Ask<ClaimDailyLoginRewardC2S>();
        LookAtTheLeague();
        // Sent only when a season has begun that he has not been shown.
        if (See([](const Player& player) {
                return player.Profile.LastShownBpSeasonId != player.Profile.LastBpSeasonId;
            }))
            Ask<UpdateShownBattlePassSeasonC2S>();
        ApiServiceConfigC2S contests;
        contests.ServiceType = ApiService::Type::HighScores;
        contests.ServiceMode = ApiService::Mode::Enabled;
        // Contests open with a feature of the profile. Until then they are not asked for, and no
        // place is recorded.
        if (See([](const Player& player) {
                return Core::HasFlags(player.Profile.AvailableFeatures, FeatureCodes::HighScores);
            })) {
            Ask(contests);
            const auto paid = AskService<ApiHighScoresC2S>(ApiMsgHighScores::FinishContestC2S());
            // The information is there only when a contest has ended, so the list gets one place
            // per reported contest and not one per evening.
            if (paid.LastContestInfo) _contestPlaces.push_back(OwnPlace(*paid.LastContestInfo));
        }
        for (const int gift : {50, 51}) Buy(gift);
    }
    // Looks through the three parts of the board for user 1, the id that signing in is expected to
    // return. Gives 0 when he is in none of them.
    static int OwnPlace(const ApiMsgHighScores::GetContestInfoS2C& info) {
        for (const auto* part : {&info.Board->Slot0, &info.Board->Slot1, &info.Board->Slot2})
            for (const auto& entry : *part)
                if (entry->Info->UserId == 1) return entry->Place;
        return 0;
    }
    /// The least tired hero, and of those the weakest.
    void ChooseHero() {
        const int hero = See([](const Player& player) {
            // Pairs compare by their first part, and by the second only on a tie. Of (0, 5), (0,
            // 3) and (2, 1) the choice is (0, 3). Tiredness is worked out for the present moment,
            // so the clock has to be moved before choosing.
            const auto state = [&](const auto& one) {
                return std::pair(Game::Common::Helpers::CharacterTirednessData::At(
                                     Core::PreciseDateTime::Now(), one.first, *one.second)
                                     .Tiredness,
                                 one.second->Level);
            };
            return std::ranges::min_element(player.Profile.Characters, {}, state)->first;
        });
        if (hero == See([](const Player& player) { return player.Profile.InventorySlot->Character; })) return;
        SelectInventoryC2S choice;
        choice.TargetCharacterId = hero;
        choice.SelectedItems = Core::New;
        choice.SelectedItems[InventoryItemType::Character] = hero;
        Ask(choice);
    }
    // No match is fought: it is planned for the current profile, a made-up record is filled in and
    // the service pays for it. All of this happens in one Do, so the plan and the payment see the
    // same player.
    void Play() {
        Clock.Advance(Core::TimeSpan::FromMinutes(4));
        ChooseHero();
        // The counter goes up here, so the uses of _match below already see the new number: 1 in
        // the first match.
        const auto& outcome = Outcomes[static_cast<size_t>(_match++) % std::size(Outcomes)];
        Local->Do([&] {
            const auto plan = PlanMatch(*Local, Local->Player)({Local->Player.Profile.ToBattleProfile()});
            const PlayerBattleRawStatsDto record{.ProfileId = plan.Room.Players[0]->Id,
                                                 .GameMode = plan.Room.Descriptor->GameModeIdent.Mode,
                                                 .CharacterId = plan.Room.Players[0]->CharacterId,
                                                 .Place = outcome.Place};
            std::vector<PlayerBattleRawStatsDto> records{record};
            // A reference into the vector, valid because nothing is added to it afterwards.
            auto& own = records[0];
            own.VudovazTakenAway = own.MaxVudovaz = outcome.Murbles;
            own.ZombiesKilled = outcome.Enemies;
            own.PerkUsages = 5;
            own.RageUsages = 2;
            own.VudovazFromGraves = 4;
            own.SecondsAsLeader = outcome.Place == 1 ? 60 : 10;
            own.KillAssists = _match % 5;
            // The remainder is taken first, then halved: in match 4 there are 4 assists and 2 of
            // them carry this tag; in match 5 both are 0.
            own.KillAssistsByTags[KillAssistTag::Enemy] = _match % 5 / 2;
            own.VudovazPutIntoCollector = outcome.Murbles;
            own.VudovazByPerk = 10;
            own.CollectedResources[ArenaResourceType::RageEnergy] = 8;
            own.DamageToZombies = 90 * outcome.Enemies;
            // Each kind gets half of the enemies, rounded down, and half of the damage. With 11
            // enemies that is 5 and 495 of 990. The kinds overlap, so their sum may exceed the
            // total.
            for (const int kind : {1, 2, 7}) {
                own.ZombiesKilledByTags[kind] = outcome.Enemies / 2;
                own.DamageToZombiesByTags[kind] = 45 * outcome.Enemies;
            }
            own.IsFirstLeader = outcome.Place == 1;
            Local->Fights.Pay(Local->Player, plan, records, false);
        });
        if (GetParam().SeesVideos) AskService<ApiAdsC2S>(ApiMsgAds::ClaimBattleBonusC2S());
    }
    // A point is listed as many times as it is tried in one evening. Refused videos are passed
    // over, while rewards that do come are checked.
    void SeeVideos() {
        using enum AdRewardPointCode;
        for (const auto point :
             {TvShop, TvShop, TvShop, TvShop, TvShop, TvShop, BattlePass, BattlePass, BattlePass,
              ChampBooster, ExtraDailyQuest, AdQuest, DailyLoginReward, TreasuryRefill}) {
            ApiMsgAds::ConsumeAdRewardC2S video;
            video.Point = point;
            AskService<ApiAdsC2S>(video);
        }
    }
    void TakeAll() {
        // A copy, because every claim below changes the player while the lists are being walked.
        // What a claim itself completes waits for the next call.
        const auto state = See([](const Player& player) { return player; });
        for (const auto& quest : state.Quests) {
            // Looking up the entry creates it as not done, and that alone marks the quest as met.
            // Quests with the same text share one entry, and once done it stays done.
            auto& isDone = _quests[BaseDataFacade::Instance().QuestClientDefs().At(quest.Id).ClientTextId];
            isDone |= quest.State != UserQuestState::Running;
            if (quest.State != UserQuestState::Completed) continue;
            QuestFinishC2S request;
            request.QuestId = quest.Id;
            Ask(request);
        }
        for (const auto& [id, isTaken] : state.Profile.ReachedTrGoals) {
            if (isTaken) continue;
            GetTrophyRoadRewardC2S request;
            request.GoalId = id;
            Ask(request);
        }
        const auto take = [&](int id, BattlePassRewardType type) {
            GetBattlePassRewardC2S request;
            request.TierId = id;
            request.RewardType = type;
            return Ask(request)->Result == StatusCode::Ok;
        };
        const bool hasPass = std::ranges::find(state.Profile.BpPremiums, state.Profile.LastBpSeasonId) !=
                             state.Profile.BpPremiums.end();
        for (const auto& [id, tier] : state.Profile.BpTiers) {
            // Tiers of earlier seasons can still be in the profile; only those of the current one
            // are claimed.
            if (BaseDataFacade::Instance().BattlePassDataModel().SeasonsByTierIds().Get(id)->Id !=
                state.Profile.LastBpSeasonId)
                continue;
            if (!tier->IsFreeRewardReceived) take(id, BattlePassRewardType::FreeReward);
            if (hasPass && !tier->IsPaidRewardReceived) take(id, BattlePassRewardType::PaidReward);
        }
        if (const auto rewards = state.Profile.BpFinalRewards.find(state.Profile.LastBpSeasonId);
            rewards != state.Profile.BpFinalRewards.end())
            for (int i = 0; i < rewards->second; ++i) take(rewards->first, BattlePassRewardType::FinalReward);
    }
    void Upgrade() {
        // Each round offers every hero one level, which spreads the murbles instead of pouring
        // them into one hero. It ends after a round in which nobody rose.
        for (bool isHigher = true; isHigher;) {
            isHigher = false;
            for (const auto& [id, hero] :
                 See([](const Player& player) { return player.Profile.Characters; })) {
                const auto& levels =
                    BaseDataFacade::Instance().CharacterDefs().At(id).UpgradeRequirementsDefs();
                const auto next = hero->Level + 1u;
                // Level is an index into the requirements, so with 4 entries a hero at 3 has
                // reached the top. The size is tested first, as the price is read from that same
                // entry.
                if (next >= levels.size() || Has(ResourceType::Vudovaz) < levels[next]->VudovazAmount)
                    continue;
                if (hero->Cards < levels[next]->CardsAmount) {
                    if (See([](const Player& player) { return player.Profile.UniversalCards; }) == 0)
                        continue;
                    ConvertUniversalCardsC2S cards;
                    cards.CharacterId = id;
                    Ask(cards);
                }
                UpdateCharacterC2S level;
                level.CharacterId = id;
                // After converting, the cards may still be too few. The answer decides, and one
                // success anywhere earns another round.
                isHigher |= Ask(level)->Status == UpdateInventoryStatus::Success;
            }
        }
    }
    /// Murbles for the next level stay his.
    int Reserve() {
        return See([](const Player& player) {
            int dearest = 0;
            for (const auto& [id, hero] : player.Profile.Characters) {
                const auto& levels =
                    BaseDataFacade::Instance().CharacterDefs().At(id).UpgradeRequirementsDefs();
                if (const auto next = hero->Level + 1u; next < levels.size())
                    dearest = std::max(dearest, levels[next]->VudovazAmount);
            }
            return dearest;
        });
    }
    // Levels come first, then goods bought once, then chests. The second Upgrade uses the cards
    // and heroes the chests have brought.
    void Spend() {
        constexpr int Chest = 40, Wardrobe = 41, EpicChest = 42, MurbleChest = 43, SuperChest = 37;
        const auto& shop = BaseDataFacade::Instance().Shop();
        // The rest is what must remain after paying: a price of 100 with a rest of 500 needs 600.
        const auto canPay = [&](int id, int rest = 0) {
            const auto& good = shop.GetGoodById(id);
            return Has(good.Currency) >= good.CurrencyAmount + rest;
        };
        Upgrade();
        for (const int once : {38, 35, 33, 34, 31, 32, 221})
            if (canPay(once)) Buy(once);
        // Takes turns by day: day 3 gives 40, day 4 gives 41, day 5 gives 42.
        const int chest = std::array{Chest, Wardrobe, EpicChest}[static_cast<size_t>(_day % 3)];
        // Stops when the money runs out or a purchase brings nothing beyond resources.
        while (canPay(chest) && Buy(chest)) {
        }
        // The reserve is computed anew before each purchase, since a chest may bring another hero.
        while (canPay(MurbleChest, Reserve()) && Buy(MurbleChest)) {
        }
        while (canPay(SuperChest) && Buy(SuperChest)) {
        }
        Upgrade();
    }
    /// What the store sells, once a month.
    void Pay() {
        const auto user = See([](const Player& player) { return player.Profile; });
        const auto season =
            BaseDataFacade::Instance().BattlePassDataModel().BattlePass().Seasons.Get(user.LastBpSeasonId);
        Buy(season->PremiumGoodId);
        Buy(80);
        if (user.SpecialOffer)
            for (const auto& offer : user.SpecialOffer->Slots) Buy(offer->GoodId);
    }

    // ---- What he has

    /// All that is new to somebody who hasn't got it yet: no murbles, and no cards.
    std::set<std::string> Things() {
        std::set<std::string> things;
        Local->Do([&] {
            const auto& definitions = BaseDataFacade::Instance();
            const auto& user = Local->Player.Profile;
            for (const auto& [id, hero] : user.Characters) {
                const auto& name = definitions.CharacterDefs().At(id).Name;
                // Levels are stored from 0 and named from 1. All lower ones are listed too, so a
                // jump of two levels in an evening shows both.
                for (int level = 1; level <= hero->Level + 1; ++level)
                    things.insert(fmt::format("{} {}", name, level));
                for (int rank = 1; rank <= hero->Rank; ++rank)
                    things.insert(fmt::format("{} rank {}", name, rank));
            }
            for (const auto& [id, item] : user.CustomizationItems)
                if (item->Level > 0) things.insert(fmt::format("item {}", id));
            for (const auto* ids : {&user.AvatarIds, &user.NameStyleIds})
                if (!ids->IsNil())
                    for (const int id : *ids) things.insert(fmt::format("item {}", id));
            for (const auto& slot : SlotsOf(*Local, Local->Player).GameModeSlots)
                if (slot->IsAvailable) things.insert(Core::Format("mode {0}", slot->CurrentGameMode));
            // The first league is where everybody starts and is left out. A LeagueCur of 2 gives
            // leagues 2 and 3.
            for (int league = 2; league <= user.Champ->LeagueCur + 1; ++league)
                things.insert(fmt::format("league {}", league));
            for (const auto& city : definitions.TrophyRoadDataModel().Cities())
                for (const auto& house : city.Buildings)
                    if (user.ReachedTrGoals.Contains(house.Goals.back().Id))
                        things.insert(fmt::format("house {}", house.Id));
            things.insert(fmt::format("season {}", user.LastBpSeasonId));
        });
        return things;
    }

    // Declared before Local, so that the folder and the definitions are there before the service
    // is built and outlive it.
    Core::TempFolder Folder;
    const Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    std::unique_ptr<Service> Local;
    // The month's row resets purchases and prizes, while the number of empty ones adds up over the
    // whole run.
    int _day = 0, _match = 0, _prizes = 0, _purchases = 0, _empty = 0;
    std::vector<int> _contestPlaces;
    std::map<QuestDescription, bool> _quests; // that he has met, and whether he has done one

private:
    RewardList _prize; // that has come unasked
    Core::Ref<Core::IDisposable> _listening;
};

// Each week of the first half-year and each full month must bring something new, the league and
// the contest places must be good enough, and every kind of quest must have been met.
TEST_P(YearTest, EachMonthBringsSomethingAndNothingIsEmpty) {
    const auto& habits = GetParam();
    std::string table = "month | trophies | league | season: tiers | murbles gold super | purchases | prizes "
                        "| empty | offers | new\n";
    // What he starts with is known already and does not count as new in the first week.
    auto known = Things();
    std::string week, month, offers;
    // The counter is a member because the checks, the purchases and the turns of the chests read
    // it.
    for (_day = 1; _day <= 7 * habits.Weeks; ++_day) {
        SignIn();
        for (int match = 0; match < habits.MatchesADay; ++match) {
            Play();
            TakeAll();
        }
        if (habits.SeesVideos) SeeVideos();
        // Falls on days 3, 31, 59 and 87 of the devotee's 91.
        if (habits.Pays && _day % 28 == 3) Pay();
        TakeAll();
        if (_day > 1) Spend();
        // Offers are kept in the history, so only those that began today are noted; each thus
        // appears once.
        for (const auto& [good, begin] : See([](const Player& player) { return player.History.Offers; }))
            if (begin.Date() == Core::PreciseDateTime::Now().Date())
                offers += fmt::format("{}: {}, ", _day, good);
        for (const auto& thing : Things())
            if (known.insert(thing).second) week += thing + ", ";
        if (_day % 7 == 0) {
            if (_day / 7 <= HalfAYear) EXPECT_NE(week, "") << "in week " << _day / 7;
            // A separator is added even for a week without news. Four such weeks leave a month
            // that is not empty but has no comma, which is why the month is tested for a comma.
            month += std::exchange(week, "") + "/ ";
        }
        if (_day % (7 * Month) == 0) {
            EXPECT_TRUE(month.find(',') != month.npos) << "nothing new until day " << _day;
            const auto user = See([](const Player& player) { return player.Profile; });
            table +=
                fmt::format("{:2} | {} | {} | {}: {} | {} {} {} | {} | {} | {} | {}| {}\n", _day / 7 / Month,
                            Has(ResourceType::TotalReputationMax), user.Champ->LeagueCur + 1,
                            user.LastBpSeasonId, user.BpTiers.size(), Has(ResourceType::Vudovaz),
                            Has(ResourceType::ZidaDurudud), Has(ResourceType::DiverOdodadu), _purchases,
                            _prizes, _empty, std::exchange(offers, ""), std::exchange(month, ""));
            _purchases = _prizes = 0;
            // The whole table is written anew each month, so a run that breaks off still leaves
            // its rows so far.
            Core::Files("build").WriteText(std::string(habits.Name) + ".txt", table);
        }
        ASSERT_NO_FATAL_FAILURE(SleepUntilEvening());
    }
    EXPECT_GE(See([](const Player& player) { return player.Profile.Champ->LeagueCur + 1; }), habits.League);
    std::ranges::sort(_contestPlaces);
    ASSERT_FALSE(_contestPlaces.empty());
    // The middle place of the sorted list: the third of five, the fourth of six.
    EXPECT_LE(_contestPlaces[_contestPlaces.size() / 2], 67) << "of 200, in an average contest";

    std::string missing, undone;
    // Walks all the members of the enum, so a newly added description fails the test until he
    // meets such a quest. Those met but not done are only reported.
    for (const auto& [name, value] : Core::EnumOf<QuestDescription>().Members()) {
        const auto quest = _quests.find(static_cast<QuestDescription>(value));
        if (quest == _quests.end())
            missing += std::string(name) + " ";
        else if (!quest->second)
            undone += std::string(name) + " ";
    }
    Core::Files("build").WriteText(std::string(habits.Name) + ".txt",
                                   table + "quests never met: " + missing + "\nnever done: " + undone + "\n");
    EXPECT_EQ(missing, "");
}
INSTANTIATE_TEST_SUITE_P(All, YearTest, testing::ValuesIn(AllHabits),
                         [](const auto& player) { return std::string(player.param.Name); });

} // namespace Tools::GameService
