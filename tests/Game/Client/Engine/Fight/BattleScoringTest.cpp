/*
 * Checks the points that fly over the HUD when something is earned. A sequence is played through
 * the manager, and the tokens are counted as children of a bare HUD after some time has passed.
 * Tokens last only while the HUD is active and the match runs.
 */
#include "Game/Client/Engine/Fight/Services/BattleScoringManager.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::Services {

/// A HUD that has no more than a place where points appear, and one to which they fly.
class BattleScoringTest : public UI::HudStage {
protected:
    BattleScoringTest() {
        Hud->SetTag("BattleHUD");
        Kit::SceneObject::Create("Players", Hud);
    }
    // The child named Players is part of the HUD and not a token, so it is taken off.
    int Tokens() const { return Hud->ChildCount() - 1; }

    Kit::Handle<Kit::SceneObject> Hud = Kit::SceneObject::Create("HUD");
};

TEST_F(BattleScoringTest, MoreIsEarnedMorePointsFlyUnlessTheMatchPauses) {
    const auto manager = Services.Resolve<BattleScoringManager>();
    auto& mode =
        Begin<Client::Fight::GameModes::BattleForVudovazGameMode>(UI::GameModeCode::BattleForVudovaz);
    // An amount of zero is refused and logged.
    EXPECT_FALSE(manager->Play(0, BattleScoringSequenceId::KillAssistMurble));
    EXPECT_TRUE(Log.Contains("Invalid sequence configuration"));
    // The number of tokens goes by steps of the amount. Each play replaces the tokens before it:
    // if they added up, the second count would be 9 and not 6.
    for (const auto& [amount, tokens] : {std::pair(4, 3), {5, 6}, {15, 10}}) {
        EXPECT_TRUE(manager->Play(amount, BattleScoringSequenceId::KillAssistMurble));
        Pass(0.5);
        EXPECT_EQ(Tokens(), tokens) << "in place of those before";
    }
    Hud->SetActive(false); // he falls, or the match ends
    Pass(1);
    EXPECT_EQ(Tokens(), 0);
    EXPECT_FALSE(Log.Contains("Unable to find transform"));
    Hud->SetActive(true);
    manager->Play(4, BattleScoringSequenceId::KillAssistMurble);
    Pass(0.5);
    // The pause must be noticed by a tick and a frame; it removes the tokens for good, so going on
    // brings none back.
    mode.SetState(Common::Fight::MatchState::IsPaused);
    Tick();
    Frame();
    EXPECT_EQ(Tokens(), 0);
    mode.SetState(Common::Fight::MatchState::InProgress);
    Pass(1);
    EXPECT_EQ(Tokens(), 0) << "they don't come back";
}

TEST(FlyingPointsTest, SizesHaveTheirThresholds) {
    const Scoring::FlyingPointsConfig config;
    // Thresholds belong to the larger size: 100 is already Medium and 200 already Big.
    for (const auto& [amount, size] :
         {std::pair(99, "Small"), {100, "Medium"}, {199, "Medium"}, {200, "Big"}})
        EXPECT_STREQ(Scoring::FlyingPoints(config, amount).Size(), size) << amount;
}

} // namespace Game::Client::Engine::Fight::Services
