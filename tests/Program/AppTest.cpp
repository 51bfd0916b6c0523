/*
 * Plays the whole program against a game service in the same process and checks starts, rooms,
 * faults, restarts and the tools of developers. The stage builds the program but doesn't launch
 * it, so a test first calls ReachesTheHub, or Launch when it expects something else than the hub.
 * From there a test taps, or changes what the service in Local answers, and lets frames pass with
 * PlayUntil, which gives up after a time. What came of it is read from the scene, the log and the
 * messages that the service has counted. Where the service goes away and returns, it must come
 * back at the same port, since the program keeps its address.
 */
#include "tests/Program/AppStage.h"

#include "Game/Client/Contexts/ITutorialContext.h"
#include "Game/Client/Contexts/Matchmaking/IMatchmakingContext.h"
#include "Game/Client/Engine/App/RestartedServices.h"
#include "Game/Client/Engine/DebugTools/DebugToolsManager.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"

namespace Core {

// Only a tag to choose the specialisation below; it needs no definition.
struct EveryService;

/// Makes what is bound, whether anybody has asked for it or not, but for what lobby and tutorial have.
template <> class BindingTo<EveryService> {
public:
    static void Make(Container& services) {
        // The size is read anew in each round and the binding is copied, so the loop stays valid
        // even if making one service adds bindings and the list moves in memory.
        for (size_t i = 0; i < services._bindings.size(); ++i) {
            const Detail::Binding binding = services._bindings[i];
            if (binding.Contract == &ClassOf<Game::Client::Contexts::IMatchmakingContext>() ||
                binding.Contract == &ClassOf<Game::Client::Contexts::ITutorialContext>())
                continue;
            EXPECT_NO_THROW(services.Get(services.Root(), binding)) << binding.Contract->Name();
        }
    }
};

} // namespace Core

namespace Code {

using namespace Game::Common::Protocol;

class AppTest : public AppStage {};

TEST_F(AppTest, LeadsThePlayerIntoAMatchAndBack) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    SavePicture("program/hub.png");
    // This is done in the hub, after a full start, and before the errors are read at the end: an
    // error logged while a service is made fails the test too.
    Core::BindingTo<Core::EveryService>::Make(Program->Services());
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); }));
    SavePicture("program/lobby.png");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
    PlayUntil([] { return false; }, 1); // the camera is on its way to the player
    SavePicture("program/match.png");
    EXPECT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsScreen/Page/Next"));
    EXPECT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsPlayerInfoScreen/Page/Exit"));
    EXPECT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Meta); }));
    SavePicture("program/after.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(AppTest, AHealthyStartGivesNoCauseForAWarning) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    EXPECT_EQ(Complaints(), std::set<std::string>());
}

TEST_F(AppTest, ANewPlayerSeesAFilmAndLearnsToPlay) {
    // The player is exchanged before the launch, so that the program meets the new one when it
    // first signs in. PlayUntil agrees to the privacy policy on the way, as SeesPrivacyPolicy is
    // false.
    Local->Do([&] { Local->Player = Tools::GameService::NewPlayer({.BeginsWithTutorial = true}); });
    Program->Launch();
    ASSERT_TRUE(TapUntilGone("Canvas/Tutorial/VideoTutor/Skip"));
    EXPECT_TRUE(PlayUntil([] { return bool(Find("Canvas/BattleMain/MainHUD")); }));
    EXPECT_TRUE(ShowsRoom(Rooms::RoomTypeCode::Tutorial));
    SavePicture("program/tutorial.png");
}

TEST_F(AppTest, AFaultInARoomLeadsBackToTheHub) {
    ASSERT_TRUE(ReachesTheHub());
    QuitRoomS2C message;
    message.Reason = QuitRoomReason::CriticalPing;
    Local->Send(message);
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    EXPECT_FALSE(Program->Services().Resolve<Rooms::IRoomController>()->Room());
    // The joins are counted while the message is still open. The number must stand still until
    // AnswerMessage, and only then may a request for the hub follow.
    const int joins = Local->Count<JoinRoomC2S>(), pings = Local->Count<PingDtoA2A>();
    ASSERT_TRUE(PlayUntil([&] { return Local->Count<PingDtoA2A>() > pings; })) << "pings go on";
    EXPECT_EQ(Local->Count<JoinRoomC2S>(), joins) << "the player has not answered yet";
    AnswerMessage();
    EXPECT_TRUE(PlayUntil([&] { return Program->IsInHub(); }));
    EXPECT_EQ(Local->Last<JoinRoomC2S>()->RequestedRoomType, RoomTypeCode::Meta);
}

TEST_F(AppTest, WhilePausedTheGameIsSilentAndPlansReminders) {
    const auto pause = [&](bool isPaused) {
        Program->Engine().Take(isPaused ? Kit::WindowEvent::Paused : Kit::WindowEvent::Resumed);
    };
    const auto pings = Program->Services().Resolve<Game::Client::Helpers::IPingHandler>();
    const auto plan = Folder.Path / "reminders.txt";
    Program->Launch();
    // Pausing and resuming during the start must not set the pings going. In the hub the same two
    // events stop and start them, and the file with the reminders exists only between the two.
    pause(true);
    pause(false);
    EXPECT_FALSE(pings->IsInitialized()) << "nobody would answer yet";
    ASSERT_TRUE(PlayUntil([&] { return Program->IsInHub() || Program->ShowsMessage(); }));
    pause(true);
    EXPECT_FALSE(pings->IsInitialized());
    EXPECT_TRUE(std::filesystem::exists(plan));
    pause(false);
    EXPECT_TRUE(pings->IsInitialized());
    EXPECT_FALSE(std::filesystem::exists(plan));
}

TEST_F(AppTest, AnotherLanguageRestartsTheGameWithoutAWord) {
    ASSERT_TRUE(ReachesTheHub());
    // Counted before the restart, as the log keeps the steps of both starts. If the first start
    // took 20 steps, the second may add 17, and the log then holds 37.
    const auto steps = StepsBegun();
    auto& services = Program->Services();
    bool hasEnded = false;
    const auto restarted = services.Resolve<Game::Client::Engine::App::RestartedServices>();
    // The first entry throws when it is disposed of. That hasEnded is true in the end shows that
    // the failure is logged and doesn't keep the next entry from its turn.
    restarted->Add(
        {.Name = "Faulty", .Order = -1, .Dispose = [] { Core::Fail(Core::ErrorKind::Plain, "too late"); }});
    restarted->Add({.Name = "Next", .Dispose = [&] { hasEnded = true; }});
    services.Resolve<GameStates::IGameStateMachine>()->SetDisconnectState(
        GameStates::DisconnectCodes::LANGUAGE_CHANGE);
    // Checked before any frame has passed. If the program still counted as in the hub here, the
    // wait below would be over at once and prove nothing about the restart.
    EXPECT_FALSE(Program->IsInHub());
    ASSERT_TRUE(PlayUntil([&] { return Program->IsInHub() || Program->ShowsMessage(); }));
    EXPECT_FALSE(Program->ShowsMessage());
    EXPECT_EQ(StepsBegun() - steps, steps - 3) << "three are done once for all";
    EXPECT_TRUE(hasEnded);
    EXPECT_TRUE(Log.Contains("Dispose of Faulty failed | too late"));
    // The container is the same one as before the restart, and the count stays at 1: a change of
    // language is no further start of the game.
    EXPECT_EQ(services.Resolve<Core::ILocalPlayerPrefs>()->GetInt("GameStartCount", 0), 1);
}

TEST_F(AppTest, ThePlayerIsToldWhenTheServiceIsGoneAndTriesAgain) {
    // Taken while the service is alive, because SettingsForReturn asks it for its port. Later
    // Local is empty at times.
    auto settings = SettingsForReturn();
    const auto isTold = [&] { return PlayUntil([&] { return Program->ShowsMessage(); }); };
    const auto triesAgain = [&] {
        // The service has to be there before the message is answered, since the answer makes the
        // program try again.
        Local = std::make_unique<Service>(settings);
        AnswerMessage();
        return PlayUntil([&] { return Program->IsInHub(); });
    };
    ASSERT_TRUE(ReachesTheHub());
    Local.reset();
    ASSERT_TRUE(isTold());
    SavePicture("program/error.png");
    AnswerMessage();
    EXPECT_TRUE(isTold()) << "there is still none";
    EXPECT_TRUE(triesAgain());

    const std::function<bool()> places[] = {
        [&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); },
        [&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); },
        [] { return bool(Find("Canvas/Hub/MatchResultsScreen")); },
    };
    // The service is lost once in the lobby, once in the match and once at the results. Each round
    // ends in the hub, which the next one needs for its tap on Battle.
    for (const auto& isThere : places) {
        Tap("Canvas/Hub/TitleScreen/Battle");
        ASSERT_TRUE(PlayUntil(isThere));
        Local.reset();
        ASSERT_TRUE(isTold());
        EXPECT_TRUE(triesAgain());
    }
}

class LateRoomTest : public AppStage {
protected:
    // Matches of 60 seconds, so that one is still going on after the 28 seconds for which the
    // program is kept out of it.
    LateRoomTest() : AppStage(60) {}
};

TEST_F(LateRoomTest, AMatchThatHasBegunMeanwhileIsPlayed) {
    ASSERT_TRUE(ReachesTheHub());
    Tap("Canvas/Hub/TitleScreen/Battle");
    ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::MatchMaking); }));
    // From here requests to join a room are taken and left without an answer. The player loses the
    // lobby and gets no other room until AddAnswers puts the usual answers back.
    Local->On<JoinRoomC2S>([](auto&, const auto&) {});
    ASSERT_TRUE(PlayUntil([&] { return !Program->Services().Resolve<Rooms::IRoomController>()->Room(); }));
    PlayUntil([] { return false; }, 28);
    AddAnswers(*Local);
    EXPECT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); })) << "and no message comes";
}

TEST_F(LateRoomTest, WhoComesNowhereIsTold) {
    ASSERT_TRUE(ReachesTheHub());
    Local->On<JoinRoomC2S>([](auto&, const auto&) {});
    // With no answer to the join at all, the wait must end in a message within 70 seconds instead
    // of the usual 300.
    Tap("Canvas/Hub/TitleScreen/Battle");
    EXPECT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }, 70)) << "once he has been signed in anew";
}

TEST_F(AppTest, AConnectionThatIsRefusedIsTriedThreeTimes) {
    auto hosts = Get("/server");
    // Puts port 1 in place of the real one, so that the connection is refused. The 7 is the length
    // of "port": with its quotes and colon, and as many digits are replaced as the real port has:
    // five for 40123.
    hosts.replace(hosts.find("\"port\":") + 7, std::to_string(Local->Port()).size(), "1");
    Local->Web().Script("/server", {.Body = hosts});
    EXPECT_FALSE(ReachesTheHub());
    EXPECT_EQ(std::ranges::count_if(Log.Lines(Core::LogLevel::Info),
                                    [](const auto& line) { return line.ends_with("=> WaitForConnect"); }),
              3);

    AddAnswers(*Local);
    const auto errors = Program->Services().Resolve<Game::Client::App::IErrorHandler>();
    // A second error arrives while the message about the first is open. One answer must still be
    // enough to reach the hub.
    errors->Handle(
        Game::Client::App::AppException(Game::Client::App::AppExceptionCode::Network_DisconnectByPing));
    Frames(5);
    EXPECT_TRUE(Program->ShowsMessage()) << "another error changes nothing";
    AnswerMessage();
    EXPECT_TRUE(PlayUntil([&] { return Program->IsInHub(); }));
}

TEST_F(AppTest, DefinitionsThatTheServiceRefusesAreDownloadedAnew) {
    Local->On<ClientIdentityC2F>([](auto&, const auto&) {
        ClientIdentityF2C refusal;
        refusal.Status = IdentityStatusCode::DefinitionNotValid;
        return refusal;
    });
    EXPECT_FALSE(ReachesTheHub());
    EXPECT_TRUE(Log.Contains("Init step failed: InitStepVerifyClientIdentity"));
    // Counts the steps begun up to the refusal, so a step added before that point changes the
    // number.
    EXPECT_EQ(StepsBegun(), 23);
    AddAnswers(*Local);
    AnswerMessage();
    EXPECT_TRUE(PlayUntil([&] { return Program->IsInHub(); }));
    // The definitions are fetched once for each of the two starts, but the resources only once:
    // the refusal concerns the definitions alone.
    EXPECT_EQ(Local->Web().Count("/content/dir/defs/data.raw"), 2);
    EXPECT_EQ(Local->Web().Count("/content/dir/resources/data.zip"), 1);
}

TEST_F(AppTest, DevelopersSeeFiguresOfTheProgram) {
    ASSERT_TRUE(ReachesTheHub()) << testing::PrintToString(Errors());
    auto& services = Program->Services();
    services.Resolve<Helpers::PrivateUserProfileData>()->UserRole =
        Game::Common::Entities::Account::UserRoleCode::Admin;
    auto& shown = services.Resolve<Game::Client::DebugTools::DevToolSettings>()->DebugInfo;
    const auto screens = [] {
        return Kit::Scene::FindAll<Game::Client::Engine::DebugTools::Movable>().size();
    };
    const auto size = [] {
        return Kit::Scene::FindAll<Game::Client::Engine::DebugTools::Movable>().at(0)->Rectangle()->Size();
    };
    shown.SetShowFPS(true);
    Frames(2);
    // Has to be fatal, because size() reads the first of the screens and would throw if there were
    // none.
    ASSERT_EQ(screens(), 1);
    EXPECT_LT(size().Y, 80) << "two lines";
    shown.SetShowMemory(true);
    shown.SetShowPing(true);
    shown.SetShowBuildInfo(true);
    shown.SetShowGameServerAPI(true);
    Frames(2);
    SavePicture("tools/figures.png");
    EXPECT_GT(size().X, 800) << "a second column";
    EXPECT_LE(size().Y, 614) << "it ends on the screen";
    // With two groups switched off again the screen must become narrower, and with the last three
    // gone it must disappear, not stay empty.
    shown.SetShowBuildInfo(false);
    shown.SetShowGameServerAPI(false);
    Frames(2);
    EXPECT_LT(size().X, 500);
    shown.SetShowFPS(false);
    shown.SetShowMemory(false);
    shown.SetShowPing(false);
    Frames(2);
    EXPECT_EQ(screens(), 0);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(AppTest, FiveFingersOpenTheMenuOfDevelopers) {
    using Game::Common::Entities::Account::UserRoleCode;
    ASSERT_TRUE(ReachesTheHub()) << testing::PrintToString(Errors());
    Kit::Input::SetMultiTouch(true); // as in a match; the hub takes one finger
    const auto user = Program->Services().Resolve<Helpers::PrivateUserProfileData>();
    const auto isOpen = [] { return static_cast<bool>(Find("Canvas/Messages/DebugSettings")); };
    const auto lay = [&](int fingers) {
        // All fingers go down in one frame and up in a later one, so they lie on the screen
        // together. They are 100 apart, from x = 100 to 500 for five.
        const auto each = [&](Kit::PointerPhase phase) {
            for (int i = 0; i < fingers; ++i)
                Kit::Input::Touch(i, {100 + 100.0f * static_cast<float>(i), 10}, phase);
            Frames(1);
        };
        each(Kit::PointerPhase::Began);
        each(Kit::PointerPhase::Ended);
        Frames(3);
    };
    // The cases build on each other. The third opens the menu, and the last touches nothing: the
    // menu has to close only because the user is no longer an admin.
    const struct {
        UserRoleCode Role;
        int Fingers;
        bool IsOpen;
    } cases[] = {{UserRoleCode::User, 5, false},
                 {UserRoleCode::Admin, 4, false},
                 {UserRoleCode::Admin, 5, true},
                 {UserRoleCode::User, 0, false}};
    for (const auto& [role, fingers, expected] : cases) {
        user->UserRole = role;
        lay(fingers);
        EXPECT_EQ(isOpen(), expected) << fingers;
    }
}

} // namespace Code
