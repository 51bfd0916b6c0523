/*
 * Drives the running program through scene paths and taps, while Local stands for the game service
 * whose profile the tests change and read. The parameterised test puts a mode into the profile,
 * joins matchmaking and polls the scene and the log until eight results are in. The choice test
 * enters the hub twice and walks over the mode cards; the stories test plays four modes twice on
 * one profile, so the second round rests on what the first left there. PlayUntil polls a condition
 * while the program runs, and some conditions also press keys or tap.
 */
#include "tests/Program/AppStage.h"

#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Kit/Ui/Label.h"
#include "tools/GameService/Players/FirstEvening.h"

namespace Code {

using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::ResourceType;

/// Eight players in a match. Pictures of its HUD and its end lie below build/hud/.
class ModesTest : public AppStage, public testing::WithParamInterface<GameModeCode> {
protected:
    static constexpr int Duration = 40; // and what a train gains at its checkpoints
    ModesTest() : AppStage(Duration, 1, {.Matches = ForEight()}, 4, false) {}
    // The last look of ThrowPerk may leave its key down, and input belongs to Kit and not to this
    // fixture, so it is cleared before the next test.
    ~ModesTest() override { Kit::Input::Reset(); }

    // Doubles the players of each match, so a total of four becomes eight. Four teams double in
    // number: {1, 1, 1, 1} grows to eight ones. Otherwise each team doubles in size: {2, 2}
    // becomes {4, 4}.
    static Core::List<Tools::PackDefinitions::MatchSetup> ForEight() {
        auto matches = Tools::PackDefinitions::ReadMatches("content/matches.jsonc");
        for (auto& match : matches) {
            // A copy, because the size decides the branch: after the first push_back the match's
            // own list has five teams, and the next turn would double a team instead.
            const auto teams = match.Teams;
            for (size_t i = 0; i < teams.size(); ++i)
                if (teams.size() == 4)
                    match.Teams.push_back(teams[i]);
                else
                    match.Teams[i] *= 2;
        }
        return matches;
    }
    ptrdiff_t Results() const {
        return std::ranges::count_if(Log.Lines(Core::LogLevel::Info),
                                     [](const auto& line) { return line.find(": player ") != line.npos; });
    }
    void TakePicture(std::string_view name) {
        SavePicture(fmt::format("hud/match-{}-{}.png", GetParam(), name));
    }
    /// A lesson holds the match until he has thrown it, and tells how.
    void ThrowPerk() {
        // Called once per poll of the match. Layer or label may be missing, which counts as not
        // being asked.
        const auto layer = Kit::Scene::FindTagged("BattleCutSceneUIRoot");
        const auto hint = layer ? layer->GetBelow<Kit::Label>() : nullptr;
        const bool isAsked = hint && hint->Text().find("right mouse button") != std::string::npos;
        // The exchange is reached only while he is asked, so _isTold stays false until the hint
        // has been seen, and the picture is taken once.
        if (isAsked && !std::exchange(_isTold, true)) TakePicture("perk");
        // Looks count only while the hint asks: on looks 1 to 19 the key is up, on the 20th down,
        // on the 21st up again. Once the hint is gone the key is released.
        Kit::Input::SetKey(Kit::Key::Mouse + 1, isAsked && ++_looks % 20 == 0);
    }
    bool _isTold = false;

private:
    int _looks = 0;
};

TEST_P(ModesTest, AWholeMatchGivesNoCauseForAWarning) {
    ASSERT_TRUE(ReachesTheHub());
    Clock.Step(Core::TimeSpan::FromSeconds(0.05));
    Program->Services().Resolve<Game::Client::App::IPlatformInfo>()->SetInputScheme(
        Game::Client::App::InputScheme::MouseAndKeyboard, false);
    // RoomJoin names only the kind of room, so the mode must be in the profile before it is
    // called.
    Local->ChangePlayer([](auto& player) { player.Profile.CurrentGameMode = GetParam(); });
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    EXPECT_TRUE(PlayUntil([] {
        const auto hud = Find("Canvas/BattleMain/MainHUD");
        return hud && hud->IsActiveInScene();
    }));
    // A condition that never holds makes this a plain wait, bounded by the second argument.
    PlayUntil([] { return false; }, 1); // the camera is on its way to the player
    TakePicture("begin");
    EXPECT_TRUE(Find("Canvas/BattleMain/MainHUD/Target/Plate")->IsActiveInScene()) << "what he has to do";
    EXPECT_TRUE(PlayUntil([&] {
        if (GetParam() == GameModeCode::BattleNewbieKillAssist) ThrowPerk();
        return Results() == 8;
    }));
    // ThrowPerk runs in one mode only; there the flag proves that the hint was shown, elsewhere it
    // stays false.
    EXPECT_EQ(_isTold, GetParam() == GameModeCode::BattleNewbieKillAssist);
    PlayUntil([] { return false; }, 8);
    TakePicture("end");
    EXPECT_EQ(Complaints(), std::set<std::string>());
}

using enum GameModeCode;
// GoogleTest needs unique names without spaces or punctuation, so the mode's own name serves as
// the suffix.
INSTANTIATE_TEST_SUITE_P(Content, ModesTest,
                         testing::Values(BattleNewbieCollectVudovaz, BattleNewbieKillAssist, BattleForVudovaz,
                                         BattleForVudovazHardcore, FlagCapture, CoopHotSpot, CoopLama,
                                         CoopTrain),
                         [](const auto& info) { return fmt::format("{}", info.param); });

/// Somebody with 70 trophies: three modes are open, one of them with a gift for looking in.
class ChoiceOfModesTest : public AppStage {
protected:
    ChoiceOfModesTest() : AppStage(5, 60, {.BeginsWithTutorial = true}) {
        Local->ChangePlayer([](auto& player) { player.Profile.OnboardGameModeSlots.clear(); });
    }
    bool ComesBackWithTrophies() {
        if (!ReachesTheHub()) return false;
        Local->ChangePlayer([](auto& player) {
            player.Profile.Resources[ResourceType::TotalReputationMax] = 70;
            Tools::GameService::SkipLessons(player.Profile);
        });
        return EntersTheHub();
    }
    static Kit::Handle<Kit::SceneObject> Card(int index, std::string_view part = "") {
        const auto card = Find("Canvas/Pages/AntiModeSelect/Modes/Strip/Cards")->Child(index);
        return part.empty() ? card : card->Find(part);
    }
    // A missing label gives a text that fails the comparison readably, where a null handle would
    // be dereferenced.
    static std::string Read(const Kit::Handle<Kit::SceneObject>& label) {
        return label ? label->Get<Kit::Label>()->Text() : "nothing";
    }
    // ASSERT_TRUE leaves only this helper, not the calling test. The layout is arranged first, so
    // that the tap goes by current positions.
    void Press(const Kit::Handle<Kit::SceneObject>& object) {
        ASSERT_TRUE(object);
        Kit::Drawing::Arrange();
        TapOn(*object);
    }
    int Murbles() {
        int owned = 0;
        Local->Do([&] { owned = Local->Player.Profile.Resources[ResourceType::Vudovaz]; });
        return owned;
    }
};

TEST_F(ChoiceOfModesTest, EachSaysWhatItIsAndTheNextMatchIsOfThatMode) {
    // The values 0 to 3 are the places of the cards among the strip's children, as Card expects
    // them.
    enum { Battle, Flag, HotSpot, Hardcore };
    const std::string mode = "Canvas/Hub/TitleScreen/GameMode/Body", page = "Canvas/Stack/AntiModeInfo";
    ASSERT_TRUE(ComesBackWithTrophies());
    Frames(10);
    const int before = Murbles();
    Tap(mode);
    Frames(15);
    SavePicture("modes/walk1.png");
    EXPECT_GT(PlaceOf(*Card(Battle)).X, 100) << "the chosen one is in sight";
    Press(Card(Hardcore));
    Frames(3);
    SavePicture("modes/walk2_closed.png");
    EXPECT_EQ(Read(Find("Canvas/Info/InfoMessage/Message")), "This match isn't open yet.");

    Press(Card(Flag, "Foot/Reward"));
    // The card has to show the gift as opened before the murbles in the service's profile are
    // compared.
    ASSERT_TRUE(PlayUntil([&] { return Card(Flag, "Foot/Open")->IsActiveInScene(); }));
    SavePicture("modes/walk3_gift.png");
    EXPECT_EQ(Murbles(), before + 15);

    Press(Card(Flag, "Info"));
    Frames(10);
    SavePicture("modes/walk4_page.png");
    EXPECT_EQ(Read(Find(page + "/Window/Head/Caption")), "Flag run");
    Tap(page + "/Window/Close");
    Frames(10);

    Press(Card(HotSpot));
    ASSERT_TRUE(PlayUntil([] { return !Find("Canvas/Pages/AntiModeSelect"); }));
    Frames(10);
    EXPECT_EQ(Read(Find(mode + "/Caption")), "Hot spots");
    Tap("Canvas/Hub/TitleScreen/Battle");
    EXPECT_TRUE(PlayUntil([] { return bool(Find("Canvas/Hub/CoopMatchmakingScreen")); }));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// A newcomer in the hub. Pictures of all pages lie below build/modes/.
class StoriesTest : public AppStage {
protected:
    StoriesTest() : AppStage(10) {}
};

TEST_F(StoriesTest, TheFirstMatchOfAKindBeginsWithAStoryTheSecondDoesNot) {
    const std::string next = "Canvas/BattleStory/Comic/Next";
    Local->ChangePlayer([](auto& player) { Tools::GameService::BecomeNewcomer(player); });
    ASSERT_TRUE(ReachesTheHub());
    // The first element is spelled as a pair so that the type of the braced ones follows from it.
    // True must come before false, since the first match uses up the story.
    for (const auto& [mode, pages] :
         {std::pair(BattleForVudovaz, 3), {FlagCapture, 1}, {CoopLama, 2}, {CoopTrain, 1}})
        for (const bool isFirst : {true, false}) {
            Local->ChangePlayer([&](auto& player) { player.Profile.CurrentGameMode = mode; });
            Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
            int seen = 0;
            ASSERT_TRUE(PlayUntil([&] {
                const auto button = Find(next);
                // Each poll that finds the button taps it once, so seen counts the pages: three
                // for BattleForVudovaz, none in its second match.
                if (button && button->IsActiveInScene()) {
                    SavePicture(fmt::format("modes/story-{}-{}.png", mode, ++seen));
                    Tap(next);
                }
                return std::ranges::any_of(
                    std::array{"MatchResultsScreen", "LamaMatchResultsScreen", "CoopMatchResultsScreen"},
                    [](const auto* name) {
                        const auto end = Find(std::string("Canvas/Hub/") + name);
                        return end && end->IsActiveInScene();
                    });
            }));
            EXPECT_EQ(seen, isFirst ? pages : 0) << Core::Format("{0}", mode);
            ASSERT_TRUE(EntersTheHub());
        }
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
