/*
 * Plays a match in each listed mode and judges by the scene, not by the score list alone, whether
 * each player is seen to walk and to fall. ExpectBodies waits for the battle, takes the names from
 * the match and then steers with WalkAbout while Look writes what the views show into one Sight
 * per name. One test does so with a single program. The other starts a second process of the same
 * binary and teams up with it through the first one's service; both then run Play once per mode,
 * with cheat commands as signals between them.
 */
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Engine/Fight/MatchView/PlayerView.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Fight/Rooms/BattleRoom.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "tests/Program/AppStage.h"

namespace Code {

using Game::Client::Engine::Fight::MatchView::PlayerView;
using Game::Common::Definitions::Enums::DevModeGameToolCommandCode;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Protocol::CheatDevModeCommandC2S;
using Rooms::RoomTypeCode;

/// Whoever is on the score list of a match is on its map: drawn, on his feet, and hit when somebody hits him.
class BodiesTest : public AppStage {
protected:
    // With is static, so it can prepare the settings before the base class is built from them.
    explicit BodiesTest(Tools::GameService::Settings settings = {})
        : AppStage(600, 1, With(settings), 4, false) {}
    // WalkAbout leaves one key down when a wait ends, and this input state is shared, so it would
    // reach into the next test.
    ~BodiesTest() override { Kit::Input::Reset(); }

    static constexpr GameModeCode Modes[] = {GameModeCode::BattleNewbieCollectVudovaz,
                                             GameModeCode::BattleNewbieKillAssist,
                                             GameModeCode::BattleForVudovaz,
                                             GameModeCode::BattleForVudovazHardcore,
                                             GameModeCode::FlagCapture,
                                             GameModeCode::CoopHotSpot,
                                             GameModeCode::CoopLama,
                                             GameModeCode::CoopTrain};

    /// Nobody wins before all have been seen.
    static Tools::GameService::Settings With(Tools::GameService::Settings settings) {
        using namespace Game::Common::Definitions::Models::GameModes;
        constexpr int Never = 100'000;
        settings.AllowsDeveloperCommands = true;
        settings.OpensEveryDoor = true;
        settings.Matches = Tools::PackDefinitions::ReadMatches("content/matches.jsonc");
        for (auto& match : settings.Matches) {
            auto& config = match.Config;
            if (const auto battle = config.As<BattleForMurbleConfig>()) battle->VudovazToCollect = Never;
            if (const auto flag = config.As<FlagCaptureConfig>()) flag->VudovazToCollect = Never;
            if (const auto first = config.As<NewbieCollectVudovazConfig>()) first->VudovazToCollect = Never;
            if (const auto assists = config.As<NewbieKillAssistsConfig>()) assists->KillAssistsCount = Never;
            if (const auto spots = config.As<CoopHotSpotConfig>()) spots->TargetScore = Never;
            if (const auto lama = config.As<CoopLamaConfig>()) lama->CollectorsToFinish = 0;
        }
        return settings;
    }
    /// The other program may be slow.
    template <class F> bool PlayUntil(F condition) { return AppStage::PlayUntil(condition, 1200); }
    void Join(RoomTypeCode room) { Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(room); }
    void Choose(GameModeCode mode) {
        Local->ChangePlayer([&](auto& player) { player.Profile.CurrentGameMode = mode; });
    }
    void Command(DevModeGameToolCommandCode code) {
        CheatDevModeCommandC2S message;
        message.Command = code;
        Program->Services().Resolve<Game::Client::Messaging::IGameServerApi>()->Send(message);
    }

    /// Up and down, and from side to side.
    void WalkAbout() {
        // Each key is held for 40 calls: 0 to 39 give d, then come s, a and w, and call 160 begins
        // with d again. Call 130 gives 130 / 40 % 4 = 3, hence w. The count goes on from one wait
        // to the next.
        const char key = "dsaw"[_frame++ / 40 % 4];
        for (const char each : {'w', 'a', 's', 'd'}) Kit::Input::SetKey(each, each == key);
    }
    /// Until everybody has been seen to walk. Then all of them are hit.
    void ExpectBodies() {
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
        Program->Services().Resolve<Game::Client::App::IPlatformInfo>()->SetInputScheme(
            Game::Client::App::InputScheme::MouseAndKeyboard, false);
        const auto match = Program->Services().Resolve<Fight::RxFacade::IRxRavuvevaFacade>();
        // Names are taken once, so all four must be there first. Somebody who came later could be
        // missing from the map, and haveAll would be content without him.
        ASSERT_TRUE(PlayUntil([&] { return match->GetAllPlayersIds().size() == 4; }));
        std::map<std::string, Sight> sights;
        for (const auto id : match->GetAllPlayersIds()) sights[match->GetProfile(id)->Name()];
        const auto haveAll = [&](bool Sight::*deed) {
            return std::ranges::all_of(sights, [&](const auto& sight) { return sight.second.*deed; });
        };
        // The results of both waits aren't looked at: when time runs out, the list of names below
        // tells who failed and in what. The order matters, since Look counts a fall only after a
        // walk.
        for (const auto deed : {&Sight::HasWalked, &Sight::HasFallen})
            PlayUntil([&, frame = 0]() mutable {
                WalkAbout();
                if (deed == &Sight::HasFallen && frame++ % 400 == 0) // who was on his way back wasn't hit
                    Command(DevModeGameToolCommandCode::KillAllPlayers);
                Look(sights);
                return haveAll(deed);
            });
        std::string missing;
        for (const auto& [name, sight] : sights)
            if (!sight.HasWalked || !sight.HasFallen)
                missing +=
                    fmt::format("{}{}{}{} ", name, sight.IsDrawn ? "" : " isn't drawn",
                                sight.HasWalked ? "" : " stands", sight.HasFallen ? "" : " can't be hit");
        ASSERT_EQ(missing, "");
    }

private:
    struct Sight {
        bool IsDrawn = false, HasWalked = false, HasFallen = false;
        float Way = 0;
        Kit::Vector2 Place;
    };
    void Look(std::map<std::string, Sight>& sights) {
        const auto room =
            Core::As<Fight::Rooms::BattleRoom>(Program->Services().Resolve<Rooms::IRoomController>()->Room());
        if (!room || !room->Core()) return;
        for (const auto view : room->Core()->Domain.All<PlayerView>()) {
            if (!view->Model()) continue;
            auto& sight = sights[view->Model()->Profile()->Info()->Name().String()];
            const bool isThere = view->IsEnabled() && view->Object()->IsActiveInScene();
            if (!isThere) {
                // A fall is a view that has gone while its model is dead. The earlier walk is
                // asked for, so one who was never seen doesn't count as fallen.
                sight.HasFallen |= sight.HasWalked && view->Model()->IsDead();
                // Place keeps the spot where he vanished, so his return is measured from there.
                continue;
            }
            std::vector<Kit::DrawItem> items;
            for (const auto& body : view->Object()->GetAllBelow<Kit::SkeletonRenderer>()) body->Draw(items);
            sight.IsDrawn = !items.empty();
            const auto place = view->Object()->Transform().Position().Flat();
            // The new place is stored even if the step is too long to count, so the next step
            // starts from there. Steps of 0.3 add up to 0.9 after three and 1.2 after four, which
            // is when he has walked; a jump of 5 adds nothing.
            const float step = Length(place - std::exchange(sight.Place, place));
            if (sight.IsDrawn && step < 1) sight.Way += step; // else he has come back elsewhere
            sight.HasWalked |= sight.Way > 1;
        }
    }
    int _frame = 0;
};

TEST_F(BodiesTest, AreThereInEachMode) {
    ASSERT_TRUE(ReachesTheHub());
    Clock.Step(Core::TimeSpan::FromSeconds(0.05));
    for (const auto mode : Modes) {
        SCOPED_TRACE(fmt::format("{}", mode));
        // The mode has to be in the profile before a match is looked for.
        Choose(mode);
        Join(RoomTypeCode::MatchMaking);
        ASSERT_NO_FATAL_FAILURE(ExpectBodies());
        if (HasFailure()) SavePicture(fmt::format("bodies/{}.png", mode));
    }
}

/// Two programs in one team, with a friend who lives on the service. Each looks for itself.
class BodiesOfFriendsTest : public BodiesTest {
protected:
    static constexpr int OldTom = 1000;

    bool ComesToTheTeam() {
        if (!ReachesTheHub()) return false;
        Teams = Program->Services().Resolve<Social::ISocialTeamService>();
        return true;
    }
    /// Both are ready for one match, and leave it together.
    void Play(bool isHost) {
        // From the second mode on this also waits until the last match is left behind: the player
        // is back in the Meta room and his status is NotReady again.
        ASSERT_TRUE(PlayUntil([&] {
            return Teams->CurrentTeam() && Teams->CurrentTeam()->MembersCount() == 3 &&
                   Teams->CurrentTeam()->CurrentMemberStatus() == Social::TeamMemberStatus::NotReady &&
                   !Program->ShowsMessage() && ShowsRoom(RoomTypeCode::Meta);
        }));
        Teams->SetCurrentPlayerStatus(true);
        ASSERT_NO_FATAL_FAILURE(ExpectBodies());
        if (isHost) {
            // The host's service gets the commands of both programs. GodMode as the last one means
            // that the other has finished ExpectBodies; one from the previous match doesn't count
            // any more, as the host has sent KillAllPlayers since.
            EXPECT_TRUE(PlayUntil([&] {
                WalkAbout();
                return Local->Last<CheatDevModeCommandC2S>()->Command == DevModeGameToolCommandCode::GodMode;
            })) << "the other one has seen everybody, too";
            Command(DevModeGameToolCommandCode::FinishBattle);
        }
        // Kept from before the wait, so that the results are read from this battle's room.
        const auto room = Program->Services().Resolve<Rooms::IRoomController>()->Room();
        ASSERT_TRUE(PlayUntil([&, frame = 0]() mutable {
            WalkAbout();
            // Sent again and again, since a KillAllPlayers of the host may come after it and be
            // the last command instead.
            if (!isHost && frame++ % 50 == 0) Command(DevModeGameToolCommandCode::GodMode); // he is done
            const auto match = room->RequestContext<Fight::Contexts::MatchContext>();
            return match && match->Results();
        }));
        Join(RoomTypeCode::Meta);
    }
    Core::Ref<Social::ISocialTeamService> Teams;
};

/// The other program, which the test below starts.
TEST_F(BodiesOfFriendsTest, DISABLED_AreSeenByTheOther) {
    ConnectTo(std::getenv("MURBLE_FRIEND"));
    ASSERT_TRUE(ComesToTheTeam());
    ASSERT_TRUE(TapUntilGone("Canvas/Messages/TeamInvitation/Window/Join"));
    for (const auto mode : Modes) {
        SCOPED_TRACE(fmt::format("{}", mode));
        ASSERT_NO_FATAL_FAILURE(Play(false));
    }
}

TEST_F(BodiesOfFriendsTest, AreSeenByEachOfThem) {
    ASSERT_TRUE(ComesToTheTeam());
    // Shard settings are taken away, else the child might leave out the one test it is started
    // for. After 900 seconds timeout ends it, and kills it 5 seconds later if it still runs. All
    // output goes to the log, so nobody has to read the pipe.
    const auto call =
        fmt::format("env -u GTEST_TOTAL_SHARDS -u GTEST_SHARD_INDEX MURBLE_FRIEND={} timeout -k 5 900 '{}' "
                    "--gtest_also_run_disabled_tests --gtest_filter='*AreSeenByTheOther' "
                    "> build/other-bodies.log 2>&1",
                    Local->Web().Address(), std::filesystem::read_symlink("/proc/self/exe").string());
    auto* other = popen(call.c_str(), "r");
    ASSERT_TRUE(other);
    Teams->CreateTeam();
    ASSERT_TRUE(PlayUntil([&] { return static_cast<bool>(Teams->CurrentTeam()); }));
    const auto friends = Program->Services().Resolve<Social::ISocialServiceFriends>();
    // User 2 is the other program's player, invited only once the service lists him as being in
    // the hub.
    ASSERT_TRUE(PlayUntil([&] {
        return std::ranges::any_of(friends->Friends(), [](const auto& user) {
            return user->UserId() == 2 && user->Status() == Social::UserRuntimeStatus::InMeta;
        });
    }));
    for (const int id : {2, OldTom}) Teams->InviteMemberToTeam(id);
    for (const auto mode : Modes) {
        SCOPED_TRACE(fmt::format("{}", mode));
        Choose(mode);
        ASSERT_NO_FATAL_FAILURE(Play(true));
    }
    // Waits for the other program to end; zero means that its test passed, too.
    EXPECT_EQ(pclose(other), 0) << "see build/other-bodies.log";
}

} // namespace Code
