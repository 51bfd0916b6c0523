#include "tests/Program/AppStage.h"

#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Kit/Ui/Label.h"
#include "tools/GameService/FirstEvening.h"

namespace Code {

using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::ResourceType;

/// Eight players in each match.
class ModesTest : public AppStage {
protected:
    static constexpr int Duration = 40;
    ModesTest() : AppStage(Duration, 1, {.Matches = ForEight()}, 4, false) {}

    static Core::List<Tools::PackDefinitions::MatchSetup> ForEight() {
        auto matches = Tools::PackDefinitions::ReadMatches("content/matches.json");
        for (auto& match : matches) {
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
        return std::ranges::count_if(Log.Lines(),
                                     [](const auto& line) { return line.find(": player ") != line.npos; });
    }
    void Play(GameModeCode mode) {
        const auto picture = [&](std::string_view name) {
            SavePicture(fmt::format("hud/match-{}-{}.png", mode, name));
        };
        Local->ChangePlayer([&](auto& player) { player.Profile.CurrentGameMode = mode; });
        Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
        EXPECT_TRUE(PlayUntil([] {
            const auto hud = Find("Canvas/BattleMain/MainHUD");
            return hud && hud->IsActiveInScene();
        }));
        PlayUntil([] { return false; }, 1); // the camera is on its way to the player
        picture("begin");
        EXPECT_TRUE(Find("Canvas/BattleMain/MainHUD/Target/Plate")->IsActiveInScene()) << "what he has to do";
        if (mode == GameModeCode::BattleNewbieKillAssist) return; // it stands until he throws his perk
        const auto before = Results();
        EXPECT_TRUE(PlayUntil([&] { return Results() == before + 8; }, Duration * 2));
        PlayUntil([] { return false; }, 8);
        picture("end");
    }
};

/// Pictures of their HUD and their end lie below build/hud/.
TEST_F(ModesTest, AWholeMatchOfEachGivesNoCauseForAWarning) {
    using enum GameModeCode;
    ASSERT_TRUE(ReachesTheHub());
    Clock.Step(Core::TimeSpan::FromSeconds(0.05));
    for (const auto mode : {BattleNewbieCollectVudovaz, BattleNewbieKillAssist, BattleForVudovaz,
                            BattleForVudovazHardcore, FlagCapture, CoopHotSpot, CoopLama, CoopTrain}) {
        SCOPED_TRACE(fmt::format("{}", mode));
        ASSERT_NO_FATAL_FAILURE(Play(mode));
    }
    auto complaints = Complaints(); // the lobby has no music yet
    std::erase_if(complaints,
                  [](const auto& line) { return line.find("sounds_music_matchmaking") != line.npos; });
    EXPECT_EQ(complaints, std::set<std::string>());
}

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
    static std::string Read(const Kit::Handle<Kit::SceneObject>& label) {
        return label ? label->Get<Kit::Label>()->Text() : "nothing";
    }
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

} // namespace Code
