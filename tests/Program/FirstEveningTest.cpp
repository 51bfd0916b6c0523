/*
 * Plays the matches that come before the hub, with the whole program running against a local
 * service. A test winds the player's profile forward to the wanted lesson, launches the program,
 * and waits until room, HUD and room type agree that this lesson is running. From there the tests
 * join a team by its code, log in and come back, restart in the middle of a lesson, or skip ahead
 * with the developers' menu. The profile stays with the service, so a new program that connects to
 * the same address goes on where the old one stopped.
 */
#include "tools/GameService/Players/FirstEvening.h"
#include "Code/Widgets/Input/BattleInput.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Kit/Base/Time.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Common::Definitions::Enums::GameModeCode;
using Rooms::RoomTypeCode;
using enum GameModeCode;

/// All that lies before the hub. Pictures lie below build/evening/.
class FirstEveningTest : public AppStage {
protected:
    FirstEveningTest() : AppStage(600, 1, {.BeginsWithTutorial = true, .AllowsDeveloperCommands = true}) {}

    /// He ended the program in this match, and begins it again.
    bool BeginsWith(GameModeCode mode) {
        using namespace Tools::GameService;
        // The profile is changed before the launch, so the program finds it ready. Matches are
        // counted one by one until the next is the wanted one. That mode must still lie ahead of
        // the player, since nothing else ends the loop.
        Local->ChangePlayer([&](auto& player) {
            while (NextMode(player.Profile).Mode != mode)
                CountFirstMatch(player.Profile, NextMode(player.Profile));
        });
        Program->Launch();
        // The film stands only before the first lesson, and covers it until it is skipped.
        if (mode == Tutorial && !TapUntilGone("Canvas/Tutorial/VideoTutor/Skip")) return false;
        return Plays(mode);
    }
    bool Plays(GameModeCode mode) {
        return PlayUntil([&] {
            // Everything is looked up anew at each poll, since room and HUD may be missing while
            // the program loads. The four lessons share two room types, so only the mode tells
            // which of them is running.
            const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
            const auto hud = Find("Canvas/BattleMain/MainHUD");
            return room && room->GameMode() == mode && hud && hud->IsActiveInScene() &&
                   (ShowsRoom(RoomTypeCode::Tutorial) || ShowsRoom(RoomTypeCode::Battle));
        });
    }
    /// The tool of that name in the menu that the key opens.
    void Use(std::string_view tool) {
        Kit::Input::SetKey('`', true);
        Kit::Input::SetKey('`', false);
        Frames(6);
        // Two passes over two lists: the first taps the category BattleCommon, the second looks
        // for the tool itself in the list that then stands beside it.
        for (const auto* list : {"Categories", "Tools/List"}) {
            Kit::Drawing::Arrange();
            const auto items = Find(std::string("Canvas/Messages/DebugSettings/Window/") + list);
            // A failed assertion leaves only this method, so callers wrap it in
            // ASSERT_NO_FATAL_FAILURE to stop as well.
            ASSERT_TRUE(items) << "the key opens nothing";
            const auto wanted = std::string_view(list) == "Categories" ? "BattleCommon" : tool;
            bool isFound = false;
            for (int i = 0; !isFound && i < items->ChildCount(); ++i) {
                const auto label = items->Child(i)->GetBelow<Kit::Label>();
                isFound = label && label->Text() == wanted;
                if (isFound) TapOn(*items->Child(i));
            }
            ASSERT_TRUE(isFound) << wanted;
            Frames(2);
        }
    }
};

class TeamCodeTest : public FirstEveningTest, public testing::WithParamInterface<GameModeCode> {};

TEST_P(TeamCodeTest, LeadsToFriends) {
    const std::string buttons = "Canvas/BattleMain/MainHUD/Corner/NewAccountButtons/Buttons/",
                      window = "Canvas/Messages/TutorialTeamCodeInput/VisibleArea/Window/";
    ASSERT_TRUE(BeginsWith(GetParam()));
    // The button may come late, so each poll tries it again until the window with its Join button
    // exists.
    ASSERT_TRUE(PlayUntil([&] {
        TapIfSeen(buttons + "TeamCode");
        return bool(Find(window + "Join"));
    }));
    Frames(5);
    Tap(window + "Input");
    // A key and a mouse button stay down for three frames while the window is open. Neither may
    // reach the match as a move or a perk. Both are released before the code is typed.
    for (const int key : {int('d'), Kit::Key::Mouse + 1}) Kit::Input::SetKey(key, true);
    Frames(3);
    for (const auto& hands : Kit::Scene::FindAll<Widgets::PcBattleInput>())
        EXPECT_TRUE(hands->MoveAxis() == Kit::Vector2() &&
                    hands->PerkActionState() == Widgets::StickActionState::None)
            << "he plays behind the window";
    for (const int key : {int('d'), Kit::Key::Mouse + 1}) Kit::Input::SetKey(key, false);
    for (const char letter : std::string("pip11")) Kit::Input::Type(std::string(1, letter));
    Frames(2);
    SavePicture(fmt::format("evening/code-{}.png", GetParam()));
    Tap(window + "Join");
    ASSERT_TRUE(PlayUntil([&] { return !Program->ShowsMessage(); }));
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Meta); }));
    const auto teams = Program->Services().Resolve<Social::ISocialTeamService>();
    // The team may arrive after the hub does, so null counts as not yet. Three members are he and
    // two others.
    EXPECT_TRUE(PlayUntil([&] { return teams->CurrentTeam() && teams->CurrentTeam()->MembersCount() == 3; }));
    Frames(20);
    SavePicture(fmt::format("evening/friends-{}.png", GetParam()));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// He doesn't play it to its end at once.
class InterruptedLessonTest : public FirstEveningTest, public testing::WithParamInterface<GameModeCode> {};

TEST_P(InterruptedLessonTest, GoesOnAfterALoginAndTheNextDay) {
    const std::string login = "Canvas/BattleMain/MainHUD/Corner/NewAccountButtons/Buttons/Login";
    // Gives an empty text while button or label is missing, so a comparison fails and the caller
    // polls on.
    const auto label = [&] {
        const auto button = Find(login);
        const auto text = button ? button->GetBelow<Kit::Label>() : nullptr;
        return text ? text->Text() : "";
    };
    // Opens the question by the login button, which is tapped only while no message is shown, then
    // takes the answer of that index and waits until the box has closed. Answer 0 leaves the label
    // at "Log in", answer 1 turns it to "Linked".
    const auto answer = [&](int button) {
        ASSERT_TRUE(PlayUntil([&] {
            if (!Program->ShowsMessage()) TapIfSeen(login);
            return Program->ShowsMessage();
        }));
        Tap("Canvas/Messages/MessageBox/Window/Buttons", button);
        ASSERT_TRUE(PlayUntil([&] { return !Program->ShowsMessage(); }));
    };
    ASSERT_TRUE(BeginsWith(GetParam()));
    ASSERT_NO_FATAL_FAILURE(answer(0));
    EXPECT_TRUE(PlayUntil([&] { return label() == "Log in"; }));
    ASSERT_NO_FATAL_FAILURE(answer(1));
    EXPECT_TRUE(PlayUntil([&] { return label() == "Linked"; }));
    EXPECT_TRUE(PlayUntil([&] { return Kit::Time::Scale() > 0; }))
        << "his match has stopped for the question";
    // The first round returns at once, the second a day later. Only the program is replaced; the
    // service runs on, and with it the linked account.
    for (const int days : {0, 1}) {
        Program.reset();
        Clock.GoTo(Core::PreciseDateTime::Now() + Core::TimeSpan::FromDays(days));
        ConnectTo(Local->Web().Address());
        Program->Launch();
        if (GetParam() == Tutorial) ASSERT_TRUE(TapUntilGone("Canvas/Tutorial/VideoTutor/Skip"));
        ASSERT_TRUE(Plays(GetParam())) << "after days: " << days;
        EXPECT_TRUE(PlayUntil([&] { return label() == "Linked"; }, 20)) << "he is asked once";
    }
}

/// The match stands still until he throws his perk.
TEST_F(FirstEveningTest, WhoStartsAnewWhileALessonWaitsForHisPerkPlaysOn) {
    ASSERT_TRUE(BeginsWith(BattleNewbieKillAssist));
    ASSERT_TRUE(PlayUntil([] {
        return std::ranges::any_of(Kit::Scene::FindAll<Kit::Label>(), [](const auto& label) {
            return label->Text().starts_with("Throw your perk");
        });
    }));
    // The program ends while the match still waits for the perk, so the lesson isn't counted and
    // must begin again.
    Program.reset();
    ConnectTo(Local->Web().Address());
    Program->Launch();
    EXPECT_TRUE(Plays(BattleNewbieKillAssist)) << "he has no controls";
}

TEST_F(FirstEveningTest, DevelopersSkipOneStepOrAll) {
    ASSERT_TRUE(BeginsWith(Tutorial));
    // The order matters: each skip must lead to the next lesson, and Plays waits until that one
    // runs before the menu is opened again.
    for (const auto next : {BattleNewbieCollectVudovaz, TutorialBattle, BattleNewbieKillAssist}) {
        ASSERT_NO_FATAL_FAILURE(Use("Skip Step Tutorial"));
        ASSERT_TRUE(Plays(next)) << Core::Format("{0}", next);
    }
    ASSERT_NO_FATAL_FAILURE(Use("Skip Tutorial"));
    EXPECT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Meta); }));
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

const auto Lessons =
    testing::Values(Tutorial, BattleNewbieCollectVudovaz, TutorialBattle, BattleNewbieKillAssist);
// The mode becomes the last part of the test's name, where GoogleTest accepts only letters, digits
// and underscores.
constexpr auto NameOf = [](const auto& info) { return fmt::format("{}", info.param); };
INSTANTIATE_TEST_SUITE_P(BeforeTheHub, TeamCodeTest, Lessons, NameOf);
INSTANTIATE_TEST_SUITE_P(BeforeTheHub, InterruptedLessonTest, Lessons, NameOf);

} // namespace Code
