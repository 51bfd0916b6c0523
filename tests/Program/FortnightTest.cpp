#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Stuff/StuffSlot.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/MetaTutorial/MetaTutorialViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestItemViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Kit/Ui/Label.h"
#include "Kit/Ui/ScrollView.h"
#include "tests/Program/Belongings.h"
#include "tests/Program/Stroller.h"
#include "tools/GameService/FirstEvening.h"
#include "tools/GameService/ModeSlots.h"

namespace Code {

namespace Screens = Game::Client::Engine::UI::ViewModels;
using Game::Common::Definitions::BaseDataFacade;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::MatchResult::PlayerBattleRawStatsDto;
using Game::Common::Entities::Profile::UserProfileEntry;
using Rooms::RoomTypeCode;

namespace {

constexpr int Days = 14, MatchesADay = 5;

/// How his matches end, in turn. Bots bring home as much in whole ones; he is a little better than they are.
struct Outcome {
    int Place, Murbles, Enemies, Assists;
};
constexpr Outcome Outcomes[] = {{2, 50, 11, 0}, {1, 61, 14, 1}, {3, 40, 12, 0},
                                {2, 48, 13, 1}, {1, 63, 15, 1}, {4, 31, 9, 0},
                                {1, 60, 16, 1}, {3, 37, 12, 0}, {2, 52, 10, 0}};

int Owned(const UserProfileEntry& user, ResourceType type) {
    const auto found = user.Resources.find(type);
    return found != user.Resources.end() ? found->second : 0;
}

} // namespace

/// Where the service keeps its player: it is there before the stage, and goes after it.
struct ServiceFolder {
    const Core::TempFolder Kept;
};

/// Somebody plays five matches a day for a fortnight, and does in the hub what a sensible player does: he
/// taps what is marked, follows the lessons, makes his heroes stronger and spends what he has. The days stand
/// in build/fortnight.txt.
class FortnightTest : protected ServiceFolder, public Stroller {
protected:
    FortnightTest()
        : Stroller(1, 1, {.PlayerFile = Kept.Path / "player.json", .BeginsWithTutorial = true, .Seed = 1}) {
        SeesPopups = true;
        Local->ChangePlayer([](Tools::GameService::Player& player) { // he has played his first two alone
            player.Profile.OnboardGameModeSlots.clear();
        });
        const auto pay = Local->Fights.Pay;
        Local->Do([&] {
            Local->Fights.Pay = [this, pay](uint8_t number, const auto& plan, auto records) {
                std::vector<PlayerBattleRawStatsDto> played(records.begin(), records.end());
                for (auto& record : played) Play(record);
                return pay(number, plan, played);
            };
        });
    }

    /// The match itself was over at once.
    void Play(PlayerBattleRawStatsDto& record) const {
        if (record.ProfileId != 1) return;
        const auto& outcome = Outcomes[static_cast<size_t>(_match) % std::size(Outcomes)];
        record.Place = outcome.Place;
        record.VudovazTakenAway = record.MaxVudovaz = outcome.Murbles;
        record.ZombiesKilled = outcome.Enemies;
        record.KillAssists = outcome.Assists;
        record.RageUsages = 2;
        record.PerkUsages = 5;
        record.VudovazFromGraves = 4;
    }

    // ---- What he sees

    template <class F> auto Ask(F question) {
        decltype(question(Local->Player.Profile)) answer;
        Local->Do([&] { answer = question(Local->Player.Profile); });
        return answer;
    }
    static bool IsSeen(const std::string& path) {
        const auto object = Find("Canvas/" + path);
        return object && object->IsActiveInScene();
    }
    /// What the hand of a lesson points at.
    static Kit::Handle<Kit::SceneObject> Pointed() {
        const auto lesson = Find("Canvas/Tutorial/MetaTutorial");
        if (!lesson) return {};
        const auto shown = Core::As<Screens::MetaTutorial::MetaTutorialViewModel>(
            lesson->Get<Core::Client::Engine::UI::View>()->Source());
        return shown && shown->IsFingerVisible() && shown->TargetTransform()
                   ? shown->TargetTransform()->Object()
                   : Kit::Handle<Kit::SceneObject>();
    }
    template <class T> static Core::Ref<T> SourceAbove(const Kit::SceneObject& object) {
        const auto panel = object.GetAbove<Kit::Panel>();
        return panel ? Core::As<T>(panel->Source()) : nullptr;
    }
    /// There is something behind it for him.
    static Kit::Handle<Kit::Button> Calls(const Kit::SceneObject& object) {
        const auto& name = object.Name();
        const auto button = object.Get<Kit::Button>();
        if ((name == "Claim" || name == "Accept") && button) return button;
        if (name == "Mark" || name == "New" || name == "Badge" || name == "Take" ||
            (name == "Free" && object.Parent()->Name() == "Marks"))
            return object.GetAbove<Kit::Button>();
        if (!button) return {};
        if (name == "Reward") return button; // for looking at a mode
        if (name == "Upgrade") {
            const auto upgrade = SourceAbove<Screens::Arsenal::ArsenalUpgradeViewModel>(object);
            return upgrade && upgrade->IsUpgradeAvailable() ? button : Kit::Handle<Kit::Button>();
        }
        if (const auto quest =
                name == "Card" ? SourceAbove<Screens::Quests::QuestsItemViewModel>(object) : nullptr)
            return quest->FooterGroupState() == "Yellow-State" ? button : Kit::Handle<Kit::Button>();
        return {};
    }
    /// Some things are only there to be seen.
    void LookAt(const Kit::UiRect& mark) {
        const auto list = mark.Object()->GetAbove<Kit::ScrollView>();
        if (_looks == 0 || !list || !IsInFront(*list->Object())) return;
        --_looks;
        list->Show(mark);
        Wait(2);
    }
    /// The next thing that calls him and that he hasn't tried since he came.
    Kit::Handle<Kit::Button> Next() {
        Kit::Drawing::DrawFrame();
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>())
            if (rectangle && rectangle->Object()->Name() == "New" && !Calls(*rectangle->Object()))
                LookAt(*rectangle);
        Kit::Drawing::DrawFrame();
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>()) {
            const auto button = Calls(*rectangle->Object());
            if (!button || !button->CanInteract()) continue;
            const auto& object = *button->Object();
            if (object.Path().find("/AdTv/") != std::string::npos || _tried.contains(&object)) continue;
            if (!IsInFront(object)) {
                const auto list = object.GetAbove<Kit::ScrollView>();
                if (!list || !IsInFront(*list->Object())) continue;
                list->Show(*object.Get<Kit::UiRect>());
                Kit::Drawing::DrawFrame();
                if (!IsInFront(object)) continue;
            }
            return button;
        }
        return {};
    }

    // ---- What he does

    /// What a button says that he gets, or has to pay, is what his purse has more or less afterwards.
    void Press(const Kit::SceneObject& button) {
        ResourceType type = ResourceType::Undefined;
        int change = 0;
        if (const auto upgrade = SourceAbove<Screens::Arsenal::ArsenalUpgradeViewModel>(button)) {
            type = ResourceType::Vudovaz;
            change = -upgrade->Price();
        } else if (const auto slot = button.GetBelow<Engine::Stuff::StuffSlot>();
                   slot && slot->Stuff() && button.Path().find("/Pages/BattlePass/") != std::string::npos) {
            type = slot->Stuff()->ResourceType;
            change = slot->Stuff()->Amount;
        }
        const int before = Has(type);
        const auto path = button.Path();
        TapOn(button);
        if (type == ResourceType::Undefined) return;
        Wait(4);
        EXPECT_EQ(Has(type), before + change) << path;
    }
    /// Until he stands in the hub and nothing calls him any more, or a lesson has led him into the next
    /// match.
    void LookAround() {
        // So many looks without anything new. A lesson waits until all that he has won has flown to its
        // place.
        const int Calm = Ask([](const auto& user) { return user.CompletedScenarios.size(); }) < 5 ? 8 : 2;
        _tried.clear();
        _looks = 60;
        std::vector<std::string> way;
        for (int calm = -Calm; calm < 2; ++calm) {
            if (way.size() > 250) {
                FAIL() << "he doesn't find back to the hub: "
                       << testing::PrintToString(std::vector(way.end() - 20, way.end()));
            }
            Wait(4);
            if (!ShowsRoom(RoomTypeCode::Meta)) return;
            if (const auto pointed = Pointed()) {
                way.push_back("hand: " + pointed->Path());
                Kit::Drawing::DrawFrame();
                TapOn(*pointed);
            } else if (IsSeen("Stack/RewardSeries")) {
                way.push_back("rewards");
                Tap("Canvas/Stack/RewardSeries");
            } else if (calm < 0) {
                continue;
            } else if (const auto next = Next()) {
                way.push_back(next->Object()->Path());
                _tried.insert(&*next->Object());
                Press(*next->Object());
            } else if (Front() == TitleScreen) {
                continue;
            } else {
                way.push_back("back from " + Front());
                GoBack();
            }
            calm = std::min(calm, 0);
        }
    }
    /// That are still there after he has looked behind all of them. Videos, friends and a broken streak wait
    /// for more.
    static std::string MarksInHub() {
        constexpr const char* Patient[] = {"/AdTv/", "/Shop/", "/SocialFriend/", "/Championship/"};
        std::string marks;
        for (const auto& rectangle : Kit::Scene::FindAll<Kit::UiRect>()) {
            const auto& object = *rectangle->Object();
            const auto path = object.Path();
            if ((object.Name() == "Mark" || object.Name() == "New") && path.starts_with(TitleScreen) &&
                std::ranges::none_of(Patient,
                                     [&](const auto* tile) { return path.find(tile) != std::string::npos; }))
                marks += path.substr(std::string_view(TitleScreen).size()) + " ";
        }
        return marks;
    }
    /// By his window, as if he had found it in the shop.
    void Buy(int goodId) {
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
        const int before = Has(good.Currency);
        Wait(8);
        Tap("Canvas/Stack/ShopPurchasing/Window/Buy/Buy");
        Wait(4);
        EXPECT_LE(Has(good.Currency), before - good.CurrencyAmount + 60) << "a chest may hold some";
        EXPECT_LT(Has(good.Currency), before);
        LookAround();
    }
    /// He keeps what his heroes need next.
    void Spend() {
        constexpr int Chest = 40, MurbleChest = 43;
        const auto& goods = BaseDataFacade::Instance().Shop();
        while (Has(ResourceType::ZidaDurudud) >= goods.GetGoodById(Chest).CurrencyAmount) {
            ASSERT_NO_FATAL_FAILURE(Buy(Chest));
            ++_bought;
        }
        const int nextLevel = Ask([](const UserProfileEntry& user) {
            int least = std::numeric_limits<int>::max();
            for (const auto& [id, hero] : user.Characters) {
                const auto& levels =
                    BaseDataFacade::Instance().CharacterDefs().At(id).UpgradeRequirementsDefs();
                if (const auto next = hero->Level + 1u; next < levels.size())
                    least = std::min(least, levels[next]->VudovazAmount);
            }
            return least;
        });
        while (Has(ResourceType::Vudovaz) >= goods.GetGoodById(MurbleChest).CurrencyAmount + nextLevel) {
            ASSERT_NO_FATAL_FAILURE(Buy(MurbleChest));
            ++_bought;
        }
    }
    /// Through lobby, match and results.
    void PlayMatch() {
        using namespace std::string_literals;
        ASSERT_TRUE(PlayUntil([&] {
            if (ShowsRoom(RoomTypeCode::MatchMaking) || ShowsRoom(RoomTypeCode::Battle)) return true;
            if (IsSeen("Hub/TitleScreen/Battle")) Tap("Canvas/Hub/TitleScreen/Battle");
            return false;
        }));
        ASSERT_TRUE(PlayUntil([&] {
            if (ShowsRoom(RoomTypeCode::Meta)) return true;
            for (const auto& button :
                 {"Stack/PowerLevelUpdate/Close"s, "Stack/TreasuryFirstEmptyScreen/Window/GotIt"s,
                  "Stack/TreasuryFirstEmptyScreen/Window/GoOn"s, "Stack/TreasuryEmptyScreen/Window/Close"s,
                  "Hub/MatchResultsPlayerInfoScreen/Tap"s, "Hub/MatchResultsPlayerInfoScreen/Page/Exit"s,
                  "Hub/MatchResultsScreen/Page/Next"s, "Hub/CoopMatchResultsScreen/Page/Next"s,
                  "Hub/LamaMatchResultsScreen/Page/Next"s})
                if (IsSeen(button)) {
                    Tap("Canvas/" + button);
                    break;
                }
            return false;
        }));
    }
    /// The service plays it alone, and he comes back to the hub.
    void SkipMatch() {
        if (!ShowsRoom(RoomTypeCode::Meta)) return PlayMatch(); // a lesson has led him there
        Local->Do([&] {
            const auto plan = Tools::GameService::PlanMatch(*Local)(1);
            std::vector<PlayerBattleRawStatsDto> records;
            for (const auto& player : plan.Room.Players)
                records.push_back({.ProfileId = player->Id,
                                   .GameMode = plan.Room.Descriptor->GameModeIdent.Mode,
                                   .CharacterId = player->CharacterId});
            Local->Fights.Pay(1, plan, records);
        });
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromMinutes(3));
        Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(RoomTypeCode::Meta);
        ASSERT_TRUE(PlayUntil([&] { return !ShowsRoom(RoomTypeCode::Meta); }));
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Meta); }));
    }

    void SleepUntilMorning() {
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(23));
        Clock.Step({}); // a start waits for threads
        Program->Services().Resolve<GameStates::IGameStateMachine>()->SetDisconnectState(
            GameStates::DisconnectCodes::LANGUAGE_CHANGE); // begins the game anew without a word
        ASSERT_TRUE(PlayUntil([&] { return Program->IsInHub(); }));
        Clock.Step(Core::TimeSpan::FromSeconds(0.1));
    }

    // ---- What he has

    int Has(ResourceType type) {
        return Ask([&](const UserProfileEntry& user) { return Owned(user, type); });
    }
    /// All that somebody could look forward to.
    std::set<std::string> Things() {
        std::set<std::string> things;
        Local->Do([&] {
            const auto& definitions = BaseDataFacade::Instance();
            const auto& user = Local->Player.Profile;
            for (const auto& [id, hero] : user.Characters) {
                const auto& name = definitions.CharacterDefs().At(id).Name;
                things.insert(fmt::format("{}", name));
                for (int level = 2; level <= hero->Level + 1; ++level)
                    things.insert(fmt::format("{} {}", name, level));
            }
            for (const auto& [id, item] : user.CustomizationItems)
                if (item->Level > 0)
                    things.insert(fmt::format(
                        "{} {}", definitions.InventoryModel().InventoryItems().Get(id)->ItemType(), id));
            if (!user.AvatarIds.IsNil())
                for (const int id : user.AvatarIds) things.insert(fmt::format("avatar {}", id));
            if (!user.NameStyleIds.IsNil())
                for (const int id : user.NameStyleIds) things.insert(fmt::format("name style {}", id));
            for (int id = 1; id <= ToEntityId(FeatureCodes::HighScores); ++id)
                if (const auto feature = Game::Common::Definitions::Enums::FromEntityId(id);
                    Core::HasFlags(user.AvailableFeatures, feature))
                    things.insert(Core::Format("{0}", feature));
            for (const auto& slot : Tools::GameService::SlotsOf(*Local).GameModeSlots)
                if (slot->IsAvailable) things.insert(Core::Format("mode {0}", slot->CurrentGameMode));
            for (int league = 2; league <= user.Champ->LeagueCur + 1; ++league)
                things.insert(fmt::format("league {}", league));
        });
        return things;
    }
    /// How many rewards have become his that he could see coming.
    size_t Steps() {
        size_t steps = 0;
        Local->Do([&] {
            const auto& user = Local->Player.Profile;
            steps = user.ReachedTrGoals.size() + user.BpTiers.size();
            using enum Game::Common::Entities::Quest::UserQuestState;
            for (const auto& quest : Local->Player.Quests)
                steps += quest.State == Completed || quest.State == Finished;
        });
        return steps;
    }
    /// What program and service keep, but for content, as he meets new things, and for what analytics get.
    size_t Files() const {
        size_t size = 0;
        for (const auto& folder : {Folder.Path, Kept.Path})
            for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
                if (entry.is_regular_file() && entry.path().string().find("/bundles/") == std::string::npos &&
                    entry.path().string().find("/events/") == std::string::npos)
                    size += entry.file_size();
        return size;
    }

    int _match = 0, _bought = 0, _looks = 0;
    std::set<const void*> _tried;
};

TEST_F(FortnightTest, EachDayBringsSomething) {
    ASSERT_TRUE(BeginsInTheHub());
    std::string table =
        "day | heroes: level/rank | trophies | murbles gold super | tiers | chests bought | new\n";
    auto known = Things();
    size_t steps = Steps(), memory = 0, files = 0;
    int without = 0, quietDays = 0;
    for (int day = 1; day <= Days; ++day) {
        SCOPED_TRACE(fmt::format("day {}", day));
        _bought = 0;
        ASSERT_NO_FATAL_FAILURE(LookAround());
        for (int match = 1; match <= MatchesADay; ++match) {
            SCOPED_TRACE(fmt::format("match {}", match));
            if (match == 1 && day % 4 == 1)
                ASSERT_NO_FATAL_FAILURE(PlayMatch());
            else
                ASSERT_NO_FATAL_FAILURE(SkipMatch());
            ++_match;
            ASSERT_NO_FATAL_FAILURE(LookAround());
            const auto now = Steps();
            without = now == steps ? without + 1 : 0;
            steps = now;
            EXPECT_LE(without, 4) << "matches without a reward, though he sees no videos";
            for (const auto& [type, amount] : Ask([](const auto& user) { return user.Resources; }))
                EXPECT_GE(amount, 0) << Core::Format("{0}", type);
        }
        ASSERT_NO_FATAL_FAILURE(Spend());
        EXPECT_EQ(MarksInHub(), "") << "there was nothing new behind it";
        std::string news;
        const auto things = Things();
        for (const auto& thing : things)
            if (!known.contains(thing)) news += (news.empty() ? "" : ", ") + thing;
        known.insert(things.begin(), things.end());
        quietDays += news.empty();
        table += Ask([&](const UserProfileEntry& user) {
            std::string heroes;
            for (const auto& [id, hero] : user.Characters)
                heroes += fmt::format(" {} {}/{}", BaseDataFacade::Instance().CharacterDefs().At(id).Name,
                                      hero->Level + 1, hero->Rank + 1);
            return fmt::format("{:2} |{} | {} | {} {} {} | {} | {} | {}\n", day, heroes,
                               Owned(user, ResourceType::TotalReputation), Owned(user, ResourceType::Vudovaz),
                               Owned(user, ResourceType::ZidaDurudud),
                               Owned(user, ResourceType::DiverOdodadu), user.BpTiers.size(), _bought, news);
        });
        Core::Files("build").Write("fortnight.txt", std::as_bytes(std::span(table)));
        if (day == 2) {
            memory = Belongings::Count().Bytes;
            files = Files();
        }
        if (day == 10) {
            EXPECT_LE(Belongings::Count().Bytes, memory + memory / 2)
                << "it keeps more than the pictures of his new things";
            EXPECT_LE(Files(), files + 100'000);
        }
        if (day < Days) ASSERT_NO_FATAL_FAILURE(SleepUntilMorning());
    }
    EXPECT_LE(quietDays, 2) << "only where a chest was faster than the calendar";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
