/*
 * Drives a match through its states, deaths, leaders and rewards, and checks which screens open
 * and which messages are raised. The fixture starts a game mode, and its helpers change the model
 * or raise an event, then run a tick so that the views can react. What comes of it is read back
 * from the list of screens, from the visibility of the HUD and from the recorded events. The
 * events pile up until TakeNews empties them, so a test first calls it to drop what adding the
 * players has raised.
 */
#include "Game/Client/Engine/Fight/MatchView/GameView.h"

#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Fight/ActivityTracker.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Kit/Base/Time.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

#include <gmock/gmock.h>

namespace Game::Client::Engine::Fight::MatchView {

using enum Common::Fight::MatchState;
using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using testing::ElementsAre;

/// Which screens of a match are open, and when.
class GameViewTest : public UI::HudStage {
protected:
    GameViewTest() {
        Screens->CanOpen = true;
        Mode = &Begin<Client::Fight::GameModes::BattleForVudovazGameMode>(
            UI::GameModeCode::BattleForVudovaz,
            Common::Definitions::Models::GameModes::BattleForMurbleConfig{});
        PassGameTime(0.1);
    }
    // The time scale is shared by the whole process, and a test that ended in a pause would leave
    // it at 0 for those after it.
    ~GameViewTest() override { Kit::Time::SetScale(1); }

    void Set(Common::Fight::MatchState state) {
        Mode->SetState(state);
        Tick();
    }
    // The death is first raised as an event, which opens the screen about the killer, and then set
    // on the player; one tick follows both. No reason is given here.
    void Kill(Player& player) {
        Domain().Get<Client::Fight::ActivityTracker>()->PlayerDead().Call({.Victim = *player.Profile()});
        player.SetIsDead(true);
        Tick();
    }
    // Looks for a part of the joined names, so a name contained in a longer one would match too.
    bool IsOpen(std::string_view screen) const { return Screens->Names().find(screen) != std::string::npos; }
    // There may be no HUD yet, as before the first player comes; that counts as not seen.
    bool IsHudSeen() {
        const auto& hud = Domain().Get<GameView>()->Hud();
        return hud && hud->IsVisible();
    }

    /// The messages since the last call, and what the crown sounds like.
    std::vector<std::string> TakeNews() {
        std::vector<std::string> news;
        for (const auto& event : Events->All) {
            if (const auto* message = event.As<GameEventMainHUDMessage>()) news.push_back(TextOf(*message));
            if (event.As<GameViewEvents::GameViewEventGetCrown>()) news.push_back("crown");
            if (event.As<GameViewEvents::GameViewEventLoseCrown>()) news.push_back("no crown");
        }
        Events->All.clear();
        return news;
    }
    // Joins the name with whichever labels are there. Expected messages go through the same
    // function, so the tests compare them without writing out any text.
    static std::string TextOf(const GameEventMainHUDMessage& message) {
        return message.Name + (message.Title ? message.Title->Label : "") +
               (message.Body ? message.Body->Label : "");
    }

    Client::Fight::GameModes::BattleForVudovazGameMode* Mode;
};

TEST_F(GameViewTest, APauseStopsTheTimeAndHidesTheHud) {
    EXPECT_FALSE(IsHudSeen());
    auto& own = AddPlayer(1, 1, 6101, {});
    EXPECT_TRUE(IsHudSeen()) << "he came after the start";
    Set(IsPaused);
    EXPECT_EQ(Kit::Time::Scale(), 0);
    EXPECT_FALSE(IsHudSeen());
    Set(InProgress);
    EXPECT_EQ(Kit::Time::Scale(), 1);
    EXPECT_TRUE(IsHudSeen());
    Set(InProgress);
    EXPECT_TRUE(IsOpen("MainHUDVignetteViewModel"));

    Kill(own);
    // The pause ends while he is still dead, and resuming must not bring the HUD back over the
    // screen of his death.
    Set(IsPaused);
    Set(InProgress);
    EXPECT_FALSE(IsHudSeen()) << "it would cover his killer";
    EXPECT_TRUE(IsOpen("MainHUDHatredViewModel"));
    own.SetIsDead(false);
    Tick();
    EXPECT_TRUE(IsHudSeen());
    EXPECT_TRUE(IsOpen("MainHUDVignetteViewModel"));
    EXPECT_FALSE(IsOpen("MainHUDHatredViewModel"));
}

TEST_F(GameViewTest, WhoeverHasKnockedOneOutIsSeen) {
    using Client::Fight::Actors::Enemies::Enemy;
    using enum SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
    auto& own = AddPlayer(1, 1, 6101, {});
    auto& enemy = Entities().Create<Enemy>([](auto& made) { made.SetEnemyDescriptor({Wave, 1, 1, 0}); });
    auto& puddle = Entities().Create<Client::Fight::Actors::InteractiveObjects::Trap>(
        [](auto& made) { made.SetTrapDefId(1); });
    Tick();
    // Raises a death with its reason and returns the model of the screen it opens, or an empty
    // reference if there is none. The player is not marked as dead, so it can be called again at
    // once.
    const auto dieBy = [&](Entity& reason) {
        Domain().Get<Client::Fight::ActivityTracker>()->PlayerDead().Call(
            {.Victim = *own.Profile(), .Reason = reason});
        Tick();
        for (const auto& screen : Screens->All)
            if (const auto page = Core::As<UI::MainHUD::MainHUDHatredModel>(screen->GetModel())) return page;
        return Core::Ref<UI::MainHUD::MainHUDHatredModel>();
    };
    const auto& body = Domain().All<EnemyView>().front();
    auto page = dieBy(enemy);
    ASSERT_TRUE(page);
    EXPECT_EQ(page->EnemyBody(), body->BodyName());
    EXPECT_EQ(page->EnemySkin(), body->Skin());
    EXPECT_FALSE(page->IsByTrap());
    // The second death must leave nothing of the enemy on the page: the body is empty and the trap
    // is named as the reason.
    page = dieBy(puddle);
    EXPECT_EQ(page->EnemyBody(), "");
    EXPECT_TRUE(page->IsByTrap());
}

TEST_F(GameViewTest, WhoIsAboutToWinIsAnnouncedOnce) {
    auto& own = AddPlayer(1, 1, 6101, {});
    auto& other = AddPlayer(2, 2, 6111, {3, 0});
    auto& logic = *Mode->GameModeLogic();
    // Sets both timers and the leader before the one tick, so the views see them together.
    const auto follow = [&](Player& leader, bool isLast) {
        logic.SetIsFinalTimerStarted(true);
        logic.SetIsLastFinalTimerStarted(isLast);
        logic.SetLeader(leader);
        Tick();
        return TakeNews();
    };
    TakeNews();
    // Four steps: he takes the lead and gets crown and banner; the other takes it and the crown is
    // lost; the last timer starts with the same leader, so there is just the last chance; he leads
    // again and gets the crown, but no second banner.
    EXPECT_THAT(follow(own, false),
                ElementsAre("crown", TextOf(GameEventMainHUDMessage::CurrentPlayerGetVudovaz({}, {}))));
    EXPECT_THAT(follow(other, false), ElementsAre("no crown"));
    EXPECT_THAT(follow(other, true), ElementsAre(TextOf(GameEventMainHUDMessage::LastChance())));
    EXPECT_THAT(follow(own, true), ElementsAre("crown"));
}

TEST_F(GameViewTest, OnlyTheOwnAssistIsPraised) {
    AddPlayer(1, 1, 6101, {});
    AddPlayer(2, 2, 6111, {3, 0});
    TakeNews();
    // Both get the same reward, and the other player comes first. A single message is expected, so
    // his must have been dropped.
    for (const uint8_t who : {2, 1})
        Domain().Get<Client::Fight::ActivityTracker>()->ScoreChanged().Call(
            {.NetPlayerId = who, .RewardValue = 5});
    EXPECT_THAT(TakeNews(),
                ElementsAre(TextOf(GameEventMainHUDMessage::FromActivityRewardParameter(5, false))));
}

TEST_F(GameViewTest, NothingLiesAboveTheResults) {
    Kill(AddPlayer(1, 1, 6101, {}));
    EXPECT_TRUE(IsOpen("MainHUDHatredViewModel"));
    // The screen of the death is still open when the match finishes, so closing has something to
    // remove.
    Set(Finishing);
    Domain().Get<GameView>()->CloseScreens();
    EXPECT_EQ(Screens->Names(), "");
}

} // namespace Game::Client::Engine::Fight::MatchView
