/*
 * Plays one or two weeks of evenings and checks that each day brings something new, that rewards
 * stay in sight, and that memory and files hardly grow. Most matches are skipped: the service's
 * pay function is wrapped, so that a match ends with the next outcome of the player's habits and
 * its pay is added to the purse. Between evenings program and service are destroyed and begun anew
 * from the saved player, so the wrapper has to be put on again each time. The saved files are
 * kept, and at the end the player returns from each of them after a long absence.
 */
#include "Core/Client/UI/IUIManager.h"
#include "Core/Records/Json.h"
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/LobbyItemViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Quests/IQuestManager.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "tests/Program/Belongings.h"
#include "tests/Program/SensiblePlayer.h"
#include "tools/GameService/Matches/ModeSlots.h"
#include "tools/GameService/Players/FirstEvening.h"

#include <nlohmann/json.hpp>

namespace Code {

using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Quest::QuestClientInfo;
using Game::Common::Entities::Quest::UserQuestState;

namespace {

constexpr int MatchesADay = 5;

/// How a match ends for him.
struct Outcome {
    // The order of the columns below: {2, 50, 11, 0, 5, 2, 4} is second place with 50 murbles, 11
    // enemies, no assists, five perks, two rages and four murbles from graves.
    int Place, Murbles, Enemies, Assists, Perks, Rages, FromGraves;
};
/// Bots bring home as much in whole matches; he is a little better than they are.
constexpr Outcome Usual[] = {{2, 50, 11, 0, 5, 2, 4}, {1, 61, 14, 1, 5, 2, 4}, {3, 40, 12, 0, 5, 2, 4},
                             {2, 48, 13, 1, 5, 2, 4}, {1, 63, 15, 1, 5, 2, 4}, {4, 31, 9, 0, 5, 2, 4},
                             {1, 60, 16, 1, 5, 2, 4}, {3, 37, 12, 0, 5, 2, 4}, {2, 52, 10, 0, 5, 2, 4}};
constexpr Outcome Lost[] = {{4, 14, 6, 0, 4, 1, 1}, {4, 9, 7, 0, 5, 2, 2}, {4, 18, 5, 1, 4, 1, 1}};

// The span doesn't own its outcomes, so they must outlive the habits, as the constants above do.
// The name serves as test name and file name alike, so it keeps to letters, digits and
// underscores.
struct Habits {
    const char* Name;
    std::span<const Outcome> Matches; // in turn
    int Days, MatchesToSecondHero;
    bool SeesVideos = false;
};
/// None of them ever pays.
const Habits Players[] = {{"fortnight", Usual, 14, 10, true}, {"fortnight_loser", Lost, 7, 15}};

bool Holds(const std::string& path, const char* part) {
    return path.find(part) != path.npos;
}

} // namespace

/// Somebody plays five matches a day from his first day on. His days stand in build/, in a file of his name.
class FortnightTest : public SensiblePlayer, public testing::WithParamInterface<Habits> {
protected:
    FortnightTest() {
        Local->ChangePlayer([](Tools::GameService::Player& player) { // he has played his first two alone
            player.Profile.OnboardGameModeSlots.clear();
        });
        WatchPay();
    }

    /// Each match ends as his habits say, and what it pays is counted.
    void WatchPay() {
        // Call it once for each new service. The capture copies the present pay function before
        // the wrapper takes its place; a second call on the same service would wrap the wrapper
        // and count each payment twice.
        Local->Do([&] {
            Local->Fights.Pay = [this, pay = Local->Fights.Pay](auto& player, const auto& plan, auto records,
                                                                bool isCutOff) {
                // The records are copied because his own is rewritten before the real function
                // sees it.
                std::vector<PlayerBattleRawStatsDto> played(records.begin(), records.end());
                for (auto& record : played) Play(record);
                // Quests that were done before this match are remembered, so that only those it
                // has completed are added to the purse. The sets hold addresses of definitions,
                // which are compared as such.
                const auto before = PaidQuests();
                const auto results = pay(player, plan, played, isCutOff);
                const auto& murbles = *results.Reward->DetailedActual()->Vudovaz;
                Purse[ResourceType::Vudovaz] += murbles.Total();
                // The exchange uses the promise up, so a booster counts for one match only. With a
                // multiplier of 3 and a base of 50 murbles, the booster's share must be 2 * 50 =
                // 100.
                if (const int multiplier = std::exchange(_multiplier, 0))
                    EXPECT_EQ(murbles.FromMmBooster,
                              (multiplier - 1) * results.Reward->DetailedCollected->Vudovaz->BaseValue);
                for (const auto* quest : PaidQuests())
                    if (!before.contains(quest))
                        Purse[ResourceOf(quest->RewardStuffId)] += quest->RewardStuffCount;
                return results;
            };
        });
    }

    /// The match itself was over at once.
    void Play(PlayerBattleRawStatsDto& record) const {
        // His profile has the id 1. The records of the others stay as they came.
        if (record.ProfileId != 1) return;
        const auto& matches = GetParam().Matches;
        // The list starts again at its end: with nine outcomes, match number 9 takes entry 0 once
        // more. The number is raised only after the match, so the first one takes entry 0 too.
        const auto& outcome = matches[static_cast<size_t>(_match) % matches.size()];
        record.Place = outcome.Place;
        record.VudovazTakenAway = record.MaxVudovaz = outcome.Murbles;
        record.ZombiesKilled = outcome.Enemies;
        record.KillAssists = outcome.Assists;
        record.RageUsages = outcome.Rages;
        record.PerkUsages = outcome.Perks;
        record.VudovazFromGraves = outcome.FromGraves;
    }

    /// Those that are paid as soon as they are done, as their cards have said.
    std::set<const QuestClientInfo*> PaidQuests() const {
        std::set<const QuestClientInfo*> paid;
        // Quests without a definition are passed over, and so are those whose reward has to be
        // claimed, since the match itself doesn't pay them.
        for (const auto& quest : Local->Player.Quests)
            if (const auto info = BaseDataFacade::Instance().QuestClientDefs().Get(quest.Id);
                info && quest.State == UserQuestState::Completed &&
                !Game::Common::Entities::Quest::IsClaimed(*info))
                paid.insert(&*info);
        return paid;
    }
    // The stuff must be a currency, because its entity id is taken as the number of a
    // ResourceType.
    static ResourceType ResourceOf(int stuffId) {
        return static_cast<ResourceType>(
            BaseDataFacade::Instance().StuffModel().GetStuffDef(stuffId).EntityId);
    }

    // ---- What he does

    /// By his window, as if he had found it in the shop.
    void Buy(int goodId) {
        // Opens the purchase window directly through the UI manager, with the data it needs to
        // show the good. The group is fixed to chests, so other kinds of goods don't belong here.
        const auto& good = BaseDataFacade::Instance().Shop().GetGoodById(goodId);
        auto& services = Program->Services();
        const auto window = services.Resolve<Core::Client::UI::IUIManager>()
                                ->ShowView<Screens::ShopPurchasing::ShopPurchasingViewModel>();
        ASSERT_TRUE(window);
        window->SetGood({.GoodDef = &good,
                         .StuffData = services.Resolve<Stuff::StuffExtractorService>()->GetData(good.StuffId,
                                                                                                good.Amount),
                         .GroupType = Game::Client::UI::Models::Shop::ClientStoreGroupType::Chests},
                        false);
        Frames(8);
        // The price leaves the purse in the same step as the tap, so that what he is expected to
        // have keeps up with what the service takes.
        Gain(good.Currency, -good.CurrencyAmount);
        Tap("Canvas/Stack/ShopPurchasing/Window/Buy/Buy");
        ++_bought;
        // What it shows may still be on its way; he would close the shop's window, and never see it.
        EXPECT_TRUE(PlayUntil([&] { return Front() == "Canvas/Stack/RewardSeries"; }));
        LookAround();
    }
    /// He keeps what his heroes need next.
    void Spend() {
        constexpr int Chest = 40, MurbleChest = 43;
        const auto& goods = BaseDataFacade::Instance().Shop();
        // Each purchase lowers what he has, which ends the loop. At a price of 100, somebody with
        // 250 buys twice and keeps 50.
        while (Has(ResourceType::ZidaDurudud) >= goods.GetGoodById(Chest).CurrencyAmount)
            ASSERT_NO_FATAL_FAILURE(Buy(Chest));
        // The cheapest next level among his heroes, in murbles. This sum is held back below.
        const int nextLevel = Ask([](const UserProfileEntry& user) {
            int least = std::numeric_limits<int>::max();
            for (const auto& [id, hero] : user.Characters) {
                const auto& levels =
                    BaseDataFacade::Instance().CharacterDefs().At(id).UpgradeRequirementsDefs();
                // Level counts from zero, so a hero at Level 0 looks at entry 1. A hero at the end
                // of his list has no next level and is passed over.
                if (const auto next = hero->Level + 1u; next < levels.size())
                    least = std::min(least, levels[next]->VudovazAmount);
            }
            return least;
        });
        // At a price of 30 and a next level of 20 he buys with 50 murbles, but not with 49.
        while (Has(ResourceType::Vudovaz) >= goods.GetGoodById(MurbleChest).CurrencyAmount + nextLevel)
            ASSERT_NO_FATAL_FAILURE(Buy(MurbleChest));
    }
    /// In the lobby, when he can pay for one: more murbles for this match.
    void TakeBooster() {
        using Screens::Matchmaking::MatchmakingBattleBoosterViewModel;
        // The promise stands until the pay function takes it, so the repeated calls from PlayMatch
        // don't buy a second booster.
        if (_multiplier > 0) return; // one is enough
        for (const auto& button : Kit::Scene::FindAll<Kit::Button>()) {
            // The view model above a button tells whether it belongs to a booster at all. Those
            // that insure a loss promise no multiplier and are left alone.
            const auto booster = SourceAbove<MatchmakingBattleBoosterViewModel>(*button->Object());
            if (!booster || booster->IsInsuranceBooster() || !booster->IsBoosterAvailable()) continue;
            // One that he already owns costs nothing; otherwise his gold must cover the price.
            const bool isOwned = booster->IsAvailableCountActive();
            if (!isOwned && Has(ResourceType::ZidaDurudud) < booster->PriceLabel()) continue;
            Kit::Drawing::Arrange();
            TapOn(*button->Object());
            const auto label = booster->BonusLabel(); // "x2"
            // The digits must come directly after the last '>' of the label, as stoi doesn't skip
            // letters.
            const int multiplier = std::stoi(label.substr(label.rfind('>') + 1));
            Local->Do([&] { _multiplier = multiplier; });
            if (!isOwned) Gain(ResourceType::ZidaDurudud, -booster->PriceLabel());
            ++_boosters;
            return;
        }
    }
    /// Through lobby, match and results.
    void PlayMatch() {
        // Battle counts too, since the lobby may be over before the next poll looks.
        ASSERT_TRUE(PlayUntil([&] {
            if (ShowsRoom(RoomTypeCode::MatchMaking) || ShowsRoom(RoomTypeCode::Battle)) return true;
            if (IsSeen("Hub/TitleScreen/Battle")) Tap("Canvas/Hub/TitleScreen/Battle");
            return false;
        }));
        // Polls until he is back in the hub. While he waits in the lobby each poll tries for a
        // booster; the buttons of the results are tried only when none of those in AfterMatch
        // could be tapped.
        ASSERT_TRUE(PlayUntil([&] {
            if (ShowsRoom(RoomTypeCode::Meta)) return true;
            if (ShowsRoom(RoomTypeCode::MatchMaking)) TakeBooster();
            constexpr const char* Results[] = {"Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Tap",
                                               "Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Exit",
                                               "Canvas/Hub/MatchResultsScreen/Page/Next",
                                               "Canvas/Hub/CoopMatchResultsScreen/Page/Next",
                                               "Canvas/Hub/LamaMatchResultsScreen/Page/Next"};
            if (!TapFirst(AfterMatch)) TapFirst(Results);
            return false;
        }));
    }
    /// The service plays it alone, and he comes back to the hub.
    void SkipMatch() {
        if (!ShowsRoom(RoomTypeCode::Meta)) return PlayMatch(); // a lesson has led him there
        Local->Do([&] {
            // Plans a room around his battle profile, as for a real match, and gives each player
            // in it a bare record. Pay is the wrapper from WatchPay, which fills in his record
            // before the real function pays.
            const auto plan = Tools::GameService::PlanMatch(*Local, Local->Player)(
                {Local->Player.Profile.ToBattleProfile()});
            std::vector<PlayerBattleRawStatsDto> records;
            for (const auto& player : plan.Room.Players)
                records.push_back({.ProfileId = player->Id,
                                   .GameMode = plan.Room.Descriptor->GameModeIdent.Mode,
                                   .CharacterId = player->CharacterId});
            Local->Fights.Pay(Local->Player, plan, records, false);
        });
        // The clock moves on by three minutes for each skipped match, so an evening takes time
        // although nothing is played.
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromMinutes(3));
        ASSERT_TRUE(EntersTheHub());
    }
    /// He ends game and service, and begins both anew with what lies on the disk.
    void SleepUntilEvening(int days = 1) {
        // Both must have ended before the memory is measured and the file is read: the count is
        // then the baseline for BytesAwake, and the text is the state he left. The date is taken
        // before Wake moves the clock.
        auto settings = EndAll();
        _bytesAsleep = Belongings::Count().Bytes;
        const auto today = Core::PreciseDateTime::Now().Date();
        _files.emplace_back(today, *Core::Files(Kept.Path).ReadText("player.json"));
        Wake(settings, today, days);
    }
    /// Service and program; what the service will be like.
    Tools::GameService::Settings EndAll() {
        // The settings come from the running service, so they are fetched before it is destroyed.
        // The program goes first, or it would meet a lost connection and ask about it.
        auto settings = SettingsForReturn();
        settings.Seed.reset(); // the chests go on as they began
        Program.reset();
        Local.reset();
        return settings;
    }
    void Wake(const Tools::GameService::Settings& settings, Core::DateTime day, int daysLater) {
        // The day is a date at midnight, so one day later means 24 + 18 = 42 hours on, six in the
        // evening of the next day.
        Clock.GoTo(day + Core::TimeSpan::FromHours(24 * daysLater + 18));
        Clock.Step({}); // a start waits for threads
        Local = std::make_unique<Service>(settings);
        // The new service has a pay function of its own, which must be wrapped before any match is
        // paid.
        WatchPay();
        ConnectTo(Local->Web().Address());
        ASSERT_TRUE(BeginsInTheHub());
    }

    /// Whoever has stayed away since any of the evenings finds back: in turn after a week and after a year.
    void ExpectAWayBackFromEachEvening() {
        // One more sleep, so that the last evening has left its file as well.
        ASSERT_NO_FATAL_FAILURE(SleepUntilEvening());
        const Core::Files files(Kept.Path);
        int daysAway = 7;
        for (const auto& [day, player] : _files) {
            SCOPED_TRACE(Core::Format("{0} days after {1}", daysAway, day));
            // The service ends before its file is replaced, since a running one could write its
            // own state over it. The copy goes too, because it belongs to another evening.
            const auto settings = EndAll();
            files.Delete("player.copy.json");
            files.WriteText("player.json", player);
            ASSERT_NO_FATAL_FAILURE(Wake(settings, day, daysAway));
            EXPECT_FALSE(files.Exists("player.1.json")) << "he was taken for damaged";
            // The first file is opened after 7 days, the second after 365, the third after 7
            // again.
            daysAway = daysAway == 7 ? 365 : 7;
        }
    }

    // ---- What he has

    /// All that is new to somebody who hasn't got it yet.
    std::set<std::string> Things() {
        // Each thing becomes a text that stays the same from day to day, so that the test finds
        // what is new by comparing sets.
        std::set<std::string> things;
        Local->Do([&] {
            const auto& definitions = BaseDataFacade::Instance();
            const auto& user = Local->Player.Profile;
            for (const auto& [id, hero] : user.Characters) {
                const auto& name = definitions.CharacterDefs().At(id).Name;
                things.insert(fmt::format("{}", name));
                // Levels are named from 1 but stored from 0. A hero at Level 2 adds his name and
                // the levels 2 and 3; one at Level 0 adds only his name.
                for (int level = 2; level <= hero->Level + 1; ++level)
                    things.insert(fmt::format("{} {}", name, level));
            }
            // An item counts once it is above level 0. Its level isn't part of the text, so a
            // later upgrade is nothing new.
            for (const auto& [id, item] : user.CustomizationItems)
                if (item->Level > 0)
                    things.insert(fmt::format(
                        "{} {}", definitions.InventoryModel().InventoryItems().Get(id)->ItemType(), id));
            // These lists may be nil, and are walked through only when they aren't.
            if (!user.AvatarIds.IsNil())
                for (const int id : user.AvatarIds) things.insert(fmt::format("avatar {}", id));
            if (!user.NameStyleIds.IsNil())
                for (const int id : user.NameStyleIds) things.insert(fmt::format("name style {}", id));
            // Goes through the features by their entity ids up to that of HighScores; one with a
            // higher id wouldn't be noticed.
            for (int id = 1; id <= ToEntityId(FeatureCodes::HighScores); ++id)
                if (const auto feature = Game::Common::Definitions::Enums::FromEntityId(id);
                    Core::HasFlags(user.AvailableFeatures, feature))
                    things.insert(Core::Format("{0}", feature));
            // Only the modes now open to him are listed. One that comes round again isn't news,
            // since the test keeps what it has known.
            for (const auto& slot : Tools::GameService::SlotsOf(*Local, Local->Player).GameModeSlots)
                if (slot->IsAvailable) things.insert(Core::Format("mode {0}", slot->CurrentGameMode));
            // LeagueCur counts from zero: 0 adds nothing, 2 adds the leagues 2 and 3.
            for (int league = 2; league <= user.Champ->LeagueCur + 1; ++league)
                things.insert(fmt::format("league {}", league));
        });
        return things;
    }
    /// Rewards that have become his, and that he could see coming.
    std::set<std::string> Goals() {
        std::set<std::string> goals;
        Local->Do([&] {
            const auto& user = Local->Player.Profile;
            // Reaching a goal is enough, whether or not he has taken its reward.
            for (const auto& [id, isTaken] : user.ReachedTrGoals) goals.insert(fmt::format("goal {}", id));
            for (const auto& [id, state] : user.BpTiers) goals.insert(fmt::format("tier {}", id));
            for (const auto& quest : Local->Player.Quests)
                if (quest.State == UserQuestState::Completed || quest.State == UserQuestState::Finished)
                    goals.insert(fmt::format("quest {}", quest.Id));
        });
        return goals;
    }
    /// Of the shop's goods for the game's currencies: those that he could pay, and all.
    std::pair<int, int> Affordable() {
        int payable = 0, all = 0;
        const auto& shop = BaseDataFacade::Instance().Shop();
        for (const auto& [group, goods] : shop.StoreGroupDefs())
            for (const int id : goods) {
                const auto& good = shop.GetGoodById(id);
                // Goods for real money and free ones say nothing about his purse, so they count
                // neither as payable nor in the total.
                if (good.IsStoreProduct() || good.IsFree) continue;
                ++all;
                payable += Has(good.Currency) >= good.CurrencyAmount;
            }
        return {payable, all};
    }
    /// Of game and service; what is left when both have ended belongs to no evening.
    size_t BytesAwake() const { return Belongings::Count().Bytes - _bytesAsleep; }
    /// Of what he did in the last month, which grows no further.
    static size_t BytesOfHistory(const std::filesystem::path& file) {
        if (!file.filename().string().starts_with("player")) return 0;
        // The player is written out with and without his history, and the difference is its size,
        // comma and indentation included. This fits the file on the disk as long as that is
        // indented by two as well.
        auto player = Core::Json::parse(*Core::Files(file.parent_path()).ReadText(file.filename()));
        const auto whole = player.dump(2).size();
        player.erase("History");
        return whole - player.dump(2).size();
    }
    /// But for content, of which he sees more each day, and for histories and events, which have a limit.
    size_t BytesOfFiles() const {
        size_t size = 0;
        for (const auto& folder : {Folder.Path, Kept.Path})
            for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
                if (entry.is_regular_file() && !Holds(entry.path(), "/bundles/") &&
                    !Holds(entry.path(), "/events/"))
                    size += entry.file_size() - BytesOfHistory(entry.path());
        return size;
    }
    /// The goods of those that have begun since the last time.
    std::string NewOffers() {
        std::string offers;
        Local->Do([&] {
            // An offer counts if it began after the last call. At the first call the time is still
            // the default, so the offers on record up to then are listed.
            for (const auto& [good, begin] : Local->Player.History.Offers)
                if (begin > _offersSeen) offers += fmt::format("{} ", good);
        });
        _offersSeen = Core::PreciseDateTime::Now();
        return offers;
    }
    std::string Row(int day, const std::string& news) {
        // Fetched before Ask, because it goes to the service by itself. It also moves the mark for
        // new offers, so a second row for the same day would show none.
        const auto offers = NewOffers();
        return Ask([&](const UserProfileEntry& user) {
            const auto owned = [&](ResourceType type) {
                // A resource he has never had is missing from the map and counts as 0.
                const auto found = user.Resources.find(type);
                return found != user.Resources.end() ? found->second : 0;
            };
            std::string heroes;
            // Level and rank are stored from zero and shown from one: Level 0 and Rank 2 read as
            // 1/3.
            for (const auto& [id, hero] : user.Characters)
                heroes += fmt::format(" {} {}/{}", BaseDataFacade::Instance().CharacterDefs().At(id).Name,
                                      hero->Level + 1, hero->Rank + 1);
            return fmt::format("{:2} |{} | {} | {} | {} {} {} | {} | {} | {}| {}\n", day, heroes,
                               owned(ResourceType::BattleFirstPlaceCount),
                               owned(ResourceType::TotalReputation), owned(ResourceType::Vudovaz),
                               owned(ResourceType::ZidaDurudud), owned(ResourceType::DiverOdodadu),
                               user.BpTiers.size(), _bought, offers, news);
        });
    }

    /// Five matches, and the hub after each of them. Then he goes shopping.
    void PlayEvening(int day) {
        const auto& habits = GetParam();
        _bought = 0;
        LookAround();
        for (int match = 1; match <= MatchesADay || !ShowsRoom(RoomTypeCode::Meta); ++match) {
            SCOPED_TRACE(fmt::format("match {}", match)); // a sixth one when a lesson has led him there
            // On days 4 and 10, from the fifth match on, he has time for up to 100 videos.
            // Otherwise it is one, or none if he doesn't care for them.
            const bool hasTime = match >= MatchesADay && day % 6 == 4;
            Videos = !habits.SeesVideos ? 0 : hasTime ? 100 : 1;
            // The first match of days 1, 5, 9 and 13 goes through lobby and battle; the others are
            // paid without being played.
            if (match == 1 && day % 4 == 1)
                ASSERT_NO_FATAL_FAILURE(PlayMatch());
            else
                ASSERT_NO_FATAL_FAILURE(SkipMatch());
            // Raised only now, since the outcome of the match just paid was chosen by the old
            // number.
            ++_match;
            ASSERT_NO_FATAL_FAILURE(LookAround());
            const auto goals = Goals();
            // Both sets are sorted, as includes requires. If the old goals contain all present
            // ones, nothing was gained and the count rises, even when a quest has left the list. A
            // single new goal sets it back to 0.
            _unrewarded = std::ranges::includes(_goals, goals) ? _unrewarded + 1 : 0;
            _goals = goals;
            // Three matches in a row may bring nothing; the fourth fails.
            EXPECT_LE(_unrewarded, 3) << "matches without a reward that he could see coming";
            // Looked at once, right after that match: the tenth or the fifteenth, counted over all
            // days.
            if (_match == habits.MatchesToSecondHero)
                EXPECT_GT(Ask([](const auto& user) { return user.Characters.size(); }), 1u);
        }
        if (day > 1) { // there is a shop
            // This comes before Spend, which would leave him little to pay with. He must be able
            // to afford something, but not everything.
            const auto [payable, all] = Affordable();
            EXPECT_GT(payable, 0) << "he can't afford anything";
            EXPECT_LT(payable, all) << "he has nothing to save for";
        }
        ASSERT_NO_FATAL_FAILURE(Spend());
        const auto isVideo = [](const auto& mark) { return Holds(mark, "/AdTv/") || Holds(mark, "/Shop/"); };
        auto marks = MarksInHub();
        // With a small allowance, marks for videos and in the shop may rightly remain. When he had
        // time for all of them, those must be gone too.
        if (Videos < 10) std::erase_if(marks, isVideo); // some are left
        EXPECT_EQ(marks, std::vector<std::string>()) << "there was nothing new behind it";
    }

    // Set by SleepUntilEvening; until the first sleep BytesAwake has no baseline, and the test
    // asks for it only from day 3 on.
    size_t _bytesAsleep = 0;                                    // between two evenings
    std::vector<std::pair<Core::DateTime, std::string>> _files; // that they have left
    // The number of the match runs on over all days and picks the outcome. The chests are counted
    // for one evening, the boosters for the whole test.
    int _match = 0, _bought = 0, _boosters = 0;
    int _multiplier = 0; // that the lobby has promised for the next match
    // As they stood after the last match, to tell whether the next one adds any.
    std::set<std::string> _goals;
    Core::DateTime _offersSeen;
    int _unrewarded = 0; // matches
};

TEST_P(FortnightTest, EachDayBringsSomething) {
    ASSERT_TRUE(BeginsInTheHub());
    // Puts what he starts with into the purse, so that it agrees with the service before the first
    // match is paid.
    Gain(ResourceType::Vudovaz, Has(ResourceType::Vudovaz));
    std::string table = "day | heroes: level/rank | won | trophies | murbles gold super | tiers | chests "
                        "bought | offers | new\n";
    // Taken before the first evening, so that what he begins with isn't news on day 1.
    auto known = Things();
    size_t memory = 0, files = 0;
    const int days = GetParam().Days;
    for (int day = 1; day <= days; ++day) {
        SCOPED_TRACE(fmt::format("day {}", day));
        if (day > 1) ASSERT_NO_FATAL_FAILURE(SleepUntilEvening());
        // The yardstick is taken on the third day, just after waking and before he plays, and is
        // compared at the same point of day 11. Somebody who plays only seven days never gets that
        // far.
        if (day == 3) {
            memory = BytesAwake();
            files = BytesOfFiles();
        }
        if (day == 11) { // he has more, of which there are pictures
            // Memory may grow by a tenth and files by a fiftieth: 200 MB awake may become 220, and
            // 50 MB on the disk 51.
            EXPECT_LE(BytesAwake(), memory + memory / 10);
            EXPECT_LE(BytesOfFiles(), files + files / 50);
        }
        ASSERT_NO_FATAL_FAILURE(PlayEvening(day));
        std::string news;
        const auto things = Things();
        for (const auto& thing : things)
            if (!known.contains(thing)) news += (news.empty() ? "" : ", ") + thing;
        EXPECT_NE(news, "");
        known.insert(things.begin(), things.end());
        table += Row(day, news);
        // The whole table is written again each day, so the rows so far can be read even if a
        // later day fails.
        Core::Files("build").WriteText(std::string(GetParam().Name) + ".txt", table);
    }
    int points = 0;
    for (const auto& tier : BaseDataFacade::Instance().BattlePassDataModel().GetCurrentSeason()->Tiers)
        points += tier->BattlePoints;
    // His points are projected to 28 days, multiplied before the division so that little is
    // rounded away. After 14 days they count double, after seven fourfold, and must reach the sum
    // of all tiers.
    EXPECT_GE(Has(ResourceType::BattlePointsSeasonTotal) * 28 / days, points)
        << "the pass takes more than four weeks";
    if (GetParam().SeesVideos) EXPECT_GT(_boosters, 0) << "he never had gold for one";
    // This comes last, because it puts old states of the player in place of the present one and
    // moves the clock about.
    ASSERT_NO_FATAL_FAILURE(ExpectAWayBackFromEachEvening());
    EXPECT_EQ(Errors(), std::vector<std::string>());
}
INSTANTIATE_TEST_SUITE_P(All, FortnightTest, testing::ValuesIn(Players),
                         [](const auto& player) { return std::string(player.param.Name); });

} // namespace Code
