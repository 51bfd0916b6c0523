/*
 * Plays matches against bots through the client's room, views and sounds, and checks what a user
 * would see, hear or be told. A test joins a match, plays frames until some state is reached,
 * usually the loading screen going down, and then looks at the fight's entities, the log or the
 * messages sent to the server. Some tests step in between, by changing a definition, dropping the
 * host or handing results straight to the client. The last ones leave the room and check that
 * scenes, components, sounds and memory are given back.
 */
#include "Game/Client/Engine/Fight/MatchView/ArenaView.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Common/Definitions/Enums/DevModeGameToolCommandCode.h"
#include "tests/Game/Client/Engine/Fight/Room/PlayedMatch.h"

namespace Game::Client::Engine::Fight::Room {

class BattleRoomViewTest : public PlayedMatch {
protected:
    BattleRoomViewTest() {
        Screens->Broken = {"RequestHandlerViewModel", "MatchResultsViewModel"}; // they need the whole program
    }

    /// Of the game's events that have been published; sounds hang on them.
    bool HasHappened(std::string_view event) const {
        // Looks through everything published so far, so it tells that an event happened at some
        // time, not when or in which match.
        return std::ranges::any_of(Events->All,
                                   [&](const auto& published) { return published.Type().Name() == event; });
    }

    /// The one that players meet most.
    void Join() {
        // The result of the search is used unchecked, so the file has to contain a match of this
        // mode.
        PlayedMatch::Join(*std::ranges::find(Matches, GameModeCode::BattleForVudovaz,
                                             [](const auto& setup) { return setup.GameMode.Mode; }),
                          60);
    }
    using PlayedMatch::Join;
    // Inactive ones count too, otherwise something left behind but hidden would go unnoticed.
    static size_t Components() { return Kit::Scene::FindAll<Kit::Component>(Kit::Inactive::Include).size(); }
    // Needs a joined battle room, as the context is asked of the current one.
    Core::Ref<Client::Fight::Contexts::MatchContext> Results() const {
        return CurrentRoom().RequestContext<Client::Fight::Contexts::MatchContext>();
    }
    void TellResults() {
        // Goes straight to the client's context, past the hosted battle, so a test chooses the
        // moment itself.
        Results()->EndMatch({}, Common::Entities::MatchResult::PlayerMatchRewardDto(), {}, {}, 0);
    }

    // Not static, so every test reads the file anew.
    const Core::List<Tools::PackDefinitions::MatchSetup> Matches =
        Tools::PackDefinitions::ReadMatches("content/matches.jsonc");
};

/// A picture of each lies in build/, for who wants to look.
TEST_F(BattleRoomViewTest, EveryMatchIsSeenAndHeard) {
    for (const auto& match : Matches) {
        // Without teams there is nobody to put into a battle.
        if (match.Teams.empty()) continue;
        const auto name = fmt::format("{}-{}", match.GameMode.Mode, match.GameMode.Slot);
        SCOPED_TRACE(name);
        // Frame only ever raises this value, so without the reset one loud match would let all
        // later silent ones pass.
        Loudest = 0;
        Join(match, 60);
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; })) << Errors();
        Play(10);
        SavePicture("match-" + name + ".png");
        EXPECT_GT(Loudest, 0.05f);
        Leave();
        // Leave doesn't touch the preloader. Were it still down, the next PlayUntil would be done
        // before its first frame and the picture would be taken too early.
        Preloader->IsUp = true;
    }
    EXPECT_EQ(Errors(), "") << "a sound that isn't there would be one";
    // Checked after all matches, because no single one has to bring every event; it is enough that
    // each came up once.
    for (const auto* heard :
         {"GameViewEventBattleMusic", "GameViewEventPlayerSpawn", "GameViewEventPlayerFootsteps",
          "GameViewEventWeaponAttackLoop", "GameViewEventPlayerDamaged", "GameViewEventPlayerPickup",
          "GameViewEventEnemyVoice", "GameViewEventEnemyAttack", "GameViewEventEnemyDeath",
          "GameViewEventInteractiveObjectLoop"})
        EXPECT_TRUE(HasHappened(heard)) << heard;
}

TEST_F(BattleRoomViewTest, WithoutResultsToSeeItLeadsOn) {
    const auto match = std::ranges::find(Matches, GameModeCode::FlagCapture,
                                         [](const auto& setup) { return setup.GameMode.Mode; });
    // Two seconds are 40 ticks, after which the host sends the results and the client is expected
    // to ask for its next room unprompted.
    Join(*match, 2);
    ASSERT_TRUE(PlayUntil([&] { return Server->Count<Common::Protocol::JoinRoomC2S>() > 0; })) << Errors();
    EXPECT_EQ(Server->Last<Common::Protocol::JoinRoomC2S>()->RequestedRoomType,
              Common::Protocol::RoomTypeCode::Null);
}

TEST_F(BattleRoomViewTest, EverythingStandsReadyWhenTheLoadingScreenGoes) {
    Join();
    // The camera appears only while the room is being built, so it has to be awaited before it can
    // be looked at.
    ASSERT_TRUE(PlayUntil([&] { return !!Fight().Domain.Get<MatchView::GameCamera>(); }));
    const auto& camera = *Fight().Domain.Get<MatchView::GameCamera>();
    ASSERT_TRUE(PlayUntil([&] { return camera.IsCameraReady(); }));
    // PlayUntil stops right after the frame in which the camera became ready, so this catches the
    // moment between ready and shown. The two frames that follow are enough for the screen to go.
    EXPECT_TRUE(Preloader->IsUp) << "until it has drawn a frame";
    Play(0.1);
    EXPECT_FALSE(Preloader->IsUp);
    EXPECT_EQ(Kit::Scene::Active()->Name(), "Battle_2_BattleForVudovaz");
    EXPECT_EQ(Fight().Domain.All<MatchView::ObstacleView>().size(), 6u);
    EXPECT_EQ(Fight().Domain.All<MatchView::EnemyView>().size(), 14u) << "7, 2, 3 and 2 of a kind";
    const auto arena = Fight().Domain.All<MatchView::ArenaView>().front();
    size_t decor = 0;
    for (int i = 0; i < arena->Object()->ChildCount(); ++i)
        decor += arena->Object()->Child(i)->Name() == "Decor";
    // The expected number comes from the same level definition that the view uses, so decor added
    // to the level doesn't break the test.
    const auto& objects = dynamic_cast<const IBattleRoomView&>(*View).LevelDef().Objects;
    using enum Common::Definitions::Models::Level::LevelDef::ObjectType;
    EXPECT_EQ(decor, std::ranges::count(objects, Decor, [](const auto& object) { return object->Type; }));
}

TEST_F(BattleRoomViewTest, ResultsOpenOnceWhenTheRewardIsThere) {
    Join();
    ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
    // Results alone must not close the game view; only the reward that follows does that.
    Results()->SetResults(Core::Make<const std::vector<Client::Fight::Contexts::PlayerMatchResult>>());
    Play(0.2);
    EXPECT_TRUE(Fight().Domain.Get<MatchView::GameView>());
    TellResults();
    Play(0.2);
    EXPECT_FALSE(Fight().Domain.Get<MatchView::GameView>()) << "its screens would lie above them";
    // Told a second time on purpose: after seven more seconds, or 140 frames, there must still be
    // just one request for a room.
    TellResults();
    Play(7);
    EXPECT_EQ(Server->Count<Common::Protocol::JoinRoomC2S>(), 1);
}

TEST_F(BattleRoomViewTest, AMatchThatIsOverBeforeItBeganIsntHidden) {
    Join();
    Match.reset(); // so nobody comes to life
    // Not one frame has been played yet, so the end arrives before loading has got anywhere. With
    // Match gone, Frame hosts nothing and the client's entering stays unanswered.
    TellResults();
    EXPECT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
}

TEST_F(BattleRoomViewTest, WhoCantBeDrawnEndsTheLaunch) {
    // Has to happen before Join, which starts the launch that looks for this resource.
    Change(Common::Definitions::BaseDataFacade::Instance().InventoryModel().CharacterSkinDefs().At(6101))
        .ResourceId = "spines_characters_nobody";
    Join();
    ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
    // Written with its class because the Errors method of PlayedMatch hides the member of that
    // name. Comparing the whole list also makes sure that the failure is reported once.
    EXPECT_EQ(ClientServices::Errors->Codes,
              std::vector{Client::App::AppExceptionCode::Resources_Room_DownloadFailed});
    Play(0.5);
    EXPECT_FALSE(Fight().Domain.Get<MatchView::GameView>());
}

TEST_F(BattleRoomViewTest, MatesLookLikeMates) {
    Join(*std::ranges::find(Matches, GameModeCode::CoopHotSpot,
                            [](const auto& setup) { return setup.GameMode.Mode; }),
         60);
    ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
    std::map<int, std::set<std::string>> colors; // of each team, but for the own player
    for (const auto view : Fight().Domain.All<MatchView::PlayerView>())
        if (!view->IsCurrent())
            colors[view->Model()->Profile()->Team()->Id()].insert(
                fmt::format("{}", view->Informer()->TeamCircle->Color.G));
    // Makes sure that the first and last entries below are two different teams. Mates with the
    // same green leave one string in their set, and a mate who differs would make it two.
    ASSERT_EQ(colors.size(), 2u);
    EXPECT_EQ(colors.begin()->second.size(), 1u);
    EXPECT_EQ(colors.rbegin()->second.size(), 1u);
    EXPECT_NE(colors.begin()->second, colors.rbegin()->second);
}

TEST_F(BattleRoomViewTest, DevelopersSeeWhatAnyHeroCanDo) {
    using enum Common::Definitions::Enums::DevModeGameToolCommandCode;
    User->UserRole = Common::Entities::Account::UserRoleCode::Moderator;
    Join();
    ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; }));
    for (const auto command : {ApplyInkOnMe, ApplySleepOnMe, ApplyFreezeOnMe, ApplyWallOnMe, ApplyBaitOnMe,
                               ApplyNemoNetOnMe, ApplySodaCurseOnMe, ApplySodaBlessOnMe, ApplyBlurOnMe}) {
        // Number 1 is the own player. The command is given to the hosted battle directly, so what
        // the client shows comes from the battle's messages.
        Match->RunCommand(1, command);
        Play(0.2);
    }
    EXPECT_EQ(Errors(), "");
}

TEST_F(BattleRoomViewTest, WhoLeavesWhileItLoadsLeavesNothingBehind) {
    const auto main = Kit::Scene::Active();
    const auto before = Components();
    Join();
    // The room's scene becomes active before loading has ended, which makes this the moment to
    // leave in the middle of it.
    ASSERT_TRUE(PlayUntil([&] { return Kit::Scene::Active() != main; }));
    Leave();
    // Gives work that was already under way ten frames to finish; what it adds after leaving would
    // show in the count.
    Play(0.5);
    EXPECT_EQ(Kit::Scene::Active(), main);
    EXPECT_EQ(Components(), before);
}

TEST_F(BattleRoomViewTest, TwentyMatchesLeaveNothingBehind) {
    const auto main = Kit::Scene::Active();
    const auto before = Components();
    for (int i = 0; i < 20; ++i) {
        Join();
        ASSERT_TRUE(PlayUntil([&] { return !Preloader->IsUp; })) << Errors();
        Play(0.5);
        ASSERT_TRUE(Program.Audio().HasBank("sounds_match"));
        // Weak, so that watching the skeleton data doesn't keep it alive; a shared pointer here
        // would make the check for expiry fail.
        const std::weak_ptr<const Kit::SkeletonData> body = dynamic_cast<const IBattleRoomView&>(*View)
                                                                .TryGetPlayerSkeleton(User->UserId)
                                                                ->Front->Body()
                                                                .Data()
                                                                .Shared();
        const std::weak_ptr<Common::Fight::RavuVeva> fight = SharedFight();
        Leave();
        Preloader->IsUp = true;
        // Two frames for whatever is released later than in Leave itself. The checks come after
        // each round, so a leak shows in the round that causes it.
        Play(0.1);
        ASSERT_TRUE(fight.expired());
        ASSERT_EQ(Kit::Scene::Active(), main);
        ASSERT_EQ(Components(), before);
        ASSERT_TRUE(body.expired());
        ASSERT_FALSE(Program.Audio().HasBank("sounds_match"));
    }
}

} // namespace Game::Client::Engine::Fight::Room
