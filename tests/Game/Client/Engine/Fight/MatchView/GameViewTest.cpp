#include "Game/Client/Engine/Fight/MatchView/GameView.h"

#include "Game/Client/Fight/ActivityTracker.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Kit/Base/Time.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::MatchView {

using enum Common::Fight::MatchState;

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
    ~GameViewTest() override { Kit::Time::SetScale(1); }

    void Set(Common::Fight::MatchState state) {
        Mode->SetState(state);
        Tick();
    }
    void Kill(Player& player) {
        Domain().Get<Client::Fight::ActivityTracker>()->PlayerDead().Call({.Victim = *player.Profile()});
        player.SetIsDead(true);
        Tick();
    }
    bool IsOpen(std::string_view screen) const { return Screens->Names().find(screen) != std::string::npos; }
    bool IsHudSeen() {
        const auto& hud = Domain().Get<GameView>()->Hud();
        return hud && hud->IsVisible();
    }

    Client::Fight::GameModes::GameModeBase* Mode;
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

TEST_F(GameViewTest, NothingLiesAboveTheResults) {
    Kill(AddPlayer(1, 1, 6101, {}));
    EXPECT_TRUE(IsOpen("MainHUDHatredViewModel"));
    Set(Finishing);
    Domain().Get<GameView>()->CloseScreens();
    EXPECT_EQ(Screens->Names(), "");
}

} // namespace Game::Client::Engine::Fight::MatchView
