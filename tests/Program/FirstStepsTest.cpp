#include "tests/Program/AppStage.h"
#include "tests/Program/Belongings.h"
#include "tests/Program/LessonHand.h"
#include "tools/GameService/Matches/Pay.h"

namespace Code {

using Game::Common::Definitions::Enums::ResourceType;

/// A newcomer who has seen the film and the tutorial. He taps whatever a lesson points at, closes what opens
/// by itself, and plays on. Pictures lie below build/steps/.
class FirstStepsTest : public AppStage {
protected:
    FirstStepsTest() : AppStage(1, 60, {.PlayerFile = NewFile(), .BeginsWithTutorial = true}) {
        SeesPopups = true;
        Local->ChangePlayer([](auto& player) {
            player.Profile.OnboardGameModeSlots.clear();
            player.Profile.Resources[ResourceType::BattleCount] = 1;
        });
    }

    /// What the hand of a lesson points at.
    static Kit::Handle<Kit::SceneObject> Pointed() {
        Kit::Drawing::Arrange(); // the lesson looks at what lies on top
        return PointedBy(Find("Canvas/Tutorial/MetaTutorial"));
    }
    void Follow(const Kit::Handle<Kit::SceneObject>& target) {
        Frames(12);
        SavePicture(fmt::format("steps/{:02}.png", ++_steps));
        if (!target || Pointed() != target) return; // it was on its way
        TapOn(*target);
        Frames(2);
    }
    /// The first of them that can be seen.
    bool TapOneOf(std::initializer_list<const char*> ways) {
        for (const auto* way : ways)
            if (const auto path = std::string("Canvas/") + way; IsSeen(path)) {
                Opened += std::string(way).substr(0, std::string(way).rfind('/')) + " ";
                Frames(8);
                SavePicture(fmt::format("steps/{:02}.png", ++_steps));
                if (IsSeen(path)) Tap(path);
                Frames(2);
                return true;
            }
        return false;
    }
    bool ClosesWindows() {
        return TapOneOf({"Stack/RewardSeries/Next", "Stack/PowerLevelUpdate/Close",
                         "Stack/NewSeason/Window/Close", "Stack/SeasonCompleted/Window/Take",
                         "Stack/PlaceChanged/Close", "Pages/DailyReward/Close", "Pages/TrophyRoad/Back",
                         "Pages/BattlePass/Back", "Pages/Shop/Back"});
    }
    /// Until he waits for a match, by a lesson or by himself.
    bool VisitsTheHub() {
        constexpr double Patience = 8; // in which nothing happens
        Opened.clear();
        auto since = Core::PreciseDateTime::Now();
        return PlayUntil(
            [&] {
                if (ShowsRoom(Rooms::RoomTypeCode::MatchMaking)) return true;
                if (!ShowsRoom(Rooms::RoomTypeCode::Meta)) return false;
                const double waited = (Core::PreciseDateTime::Now() - since).TotalSeconds();
                if (const auto target = Pointed()) {
                    Follow(target);
                } else if (waited < 3) {
                    return false; // a lesson may go on
                } else if (!ClosesWindows()) {
                    if (waited < Patience || !Find(TitleScreen)) return false;
                    SavePicture(fmt::format("steps/{:02}_hub.png", ++_steps));
                    Tap("Canvas/Hub/TitleScreen/Battle");
                }
                since = Core::PreciseDateTime::Now();
                return false;
            },
            120);
    }
    /// He has won it, and is back.
    bool EndsTheMatch() {
        Local->ChangePlayer([](auto& player) {
            Tools::GameService::PayMatch(player.Profile, {.Place = 1, .VudovazTakenAway = 5}, false);
        });
        return EntersTheHub();
    }
    /// After his second match, the hand points at something.
    bool MeetsHisFirstLesson() {
        return ReachesTheHub() && EndsTheMatch() && PlayUntil([] { return bool(Pointed()); });
    }
    /// Does what the hand says so many times, and waits until it points at the next thing.
    bool FollowsHand(int times) {
        return PlayUntil([&] {
            const auto target = Pointed();
            if (!target || times == 0) return target && times == 0;
            Follow(target);
            if (Pointed() != target) --times;
            return false;
        });
    }
    /// Nothing is in his way any more.
    bool CanGoAnywhere() {
        Frames(12);
        Tap("Canvas/Hub/TitleScreen/TilesLeft/Arsenal/Body");
        if (!PlayUntil([] { return IsSeen("Canvas/Pages/Arsenal"); })) return false;
        Frames(8);
        Kit::Input::SetKey(Kit::Key::Escape, true);
        Kit::Input::SetKey(Kit::Key::Escape, false);
        return PlayUntil([] { return !IsSeen("Canvas/Pages/Arsenal"); });
    }
    /// In the order in which he has learnt them.
    std::string Learnt() {
        std::string lessons;
        Local->Do([&] {
            for (const int lesson : Local->Player.Profile.CompletedScenarios)
                lessons += std::to_string(lesson);
        });
        return lessons;
    }

    std::string Opened; // by itself, at this visit

private:
    static std::filesystem::path NewFile() {
        const auto* test = testing::UnitTest::GetInstance()->current_test_info();
        const auto file = std::filesystem::absolute(fmt::format("build/steps/{}.json", test->name()));
        std::filesystem::create_directories(file.parent_path());
        std::filesystem::remove(file);
        return file;
    }

    int _steps = 0;
};

TEST_F(FirstStepsTest, EachMatchOpensSomethingAndAllIsLearnt) {
    struct Visit {
        const char *Opened, *Learnt; // the first page or window that he has to close, and what he knows then
    };
    ASSERT_TRUE(ReachesTheHub());
    for (const auto& [opened, learnt] :
         {Visit{"", ""}, Visit{"", "2"}, Visit{"Pages/BattlePass", "21"}, Visit{"", "216"},
          Visit{"Pages/TrophyRoad", "2164"}, Visit{"Stack/RewardSeries", "21645"}}) {
        ASSERT_TRUE(VisitsTheHub());
        EXPECT_EQ(Opened.substr(0, Opened.find(' ')), opened);
        EXPECT_EQ(Learnt(), learnt);
        ASSERT_TRUE(EndsTheMatch());
    }
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(FirstStepsTest, ALessonOutlivesABreakAndHeTheService) {
    const auto answerACall = [&] { // for ten seconds no frame is drawn
        Program->Engine().Take(Kit::WindowEvent::Paused);
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(10));
        Program->Engine().Take(Kit::WindowEvent::Resumed);
        Program->Engine().Frame(10);
    };
    ASSERT_TRUE(MeetsHisFirstLesson());
    const auto first = Pointed();
    answerACall();
    EXPECT_TRUE(PlayUntil([&] { return Pointed() == first; }));
    Follow(first);
    answerACall();
    ASSERT_TRUE(FollowsHand(2)) << "he makes his hero stronger";

    const auto settings = SettingsForReturn();
    Local.reset();
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    Local = std::make_unique<Service>(settings);
    AnswerMessage();
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta) && Find(TitleScreen); }));
    EXPECT_TRUE(CanGoAnywhere());
    EXPECT_EQ(Learnt(), "2") << "he has done it";
}

TEST_F(FirstStepsTest, WhoSkipsStillMeetsOneThingAfterTheOther) {
    ASSERT_TRUE(MeetsHisFirstLesson());
    Frames(12);
    Tap("Canvas/Tutorial/MetaTutorial/Skip");
    ASSERT_TRUE(PlayUntil([&] { return !Find("Canvas/Tutorial/MetaTutorial"); }));
    const auto tiles = [] {
        int seen = 0;
        for (const auto* column : {"TilesLeft", "TilesRight"})
            for (int i = 0; i < Find(std::string(TitleScreen) + "/" + column)->ChildCount(); ++i)
                seen += Find(std::string(TitleScreen) + "/" + column)->Child(i)->IsActiveInScene();
        return seen;
    };
    EXPECT_EQ(tiles(), 1);
    EXPECT_TRUE(CanGoAnywhere());
    SavePicture("steps/skipped.png");
    ASSERT_TRUE(EndsTheMatch());
    EXPECT_FALSE(PlayUntil([&] { return Pointed() || (ClosesWindows(), false); }, 20)) << "no lesson, ever";
    ASSERT_TRUE(EndsTheMatch());
    EXPECT_EQ(tiles(), 2) << "with the quests";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// Each time he is new again.
TEST_F(FirstStepsTest, ManyLessonsLeaveNothingBehind) {
    constexpr int Rounds = 6;
    const auto files = [&](const std::string& folder) {
        return std::distance(std::filesystem::recursive_directory_iterator(Folder.Path / folder), {});
    };
    const auto bundles = [&] { return files("bundles"); };
    const auto others = [&] { return files("") - bundles(); };
    const auto newcomer = Local->Player;
    ASSERT_TRUE(MeetsHisFirstLesson());
    Belongings early;
    ptrdiff_t earlyBundles = 0, earlyOthers = 0;
    for (int round = 0; round < Rounds; ++round) {
        ASSERT_TRUE(VisitsTheHub()) << round;
        ASSERT_EQ(Learnt(), "2") << round;
        Local->ChangePlayer([&](auto& player) { player = newcomer; });
        ASSERT_TRUE(EndsTheMatch()) << round;
        Frames(20);
        if (round == 1) earlyOthers = others();
        // A hero whom he meets for the first time brings a bundle; what it holds stays.
        if (round > 1 && bundles() == earlyBundles) continue;
        early = Belongings::Count();
        earlyBundles = bundles();
    }
    const auto late = Belongings::Count();
    EXPECT_LE(late.Objects, early.Objects);
    EXPECT_LE(late.Bytes, early.Bytes + Belongings::Spare);
    EXPECT_EQ(others(), earlyOthers);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
