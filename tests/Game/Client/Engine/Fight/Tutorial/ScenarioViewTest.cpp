/*
 * Checks how the scenario's orders reach the HUD and the input, and how finished steps become
 * analytics events. The fixture makes the scenario manager first and hands it to the view as its
 * model; the tests then call the manager or a step and look at what came of it.
 */
#include "Game/Client/Engine/Fight/Tutorial/ScenarioView.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::Tutorial {

/// A tutorial that has begun, with neither a HUD nor a player yet. The test is its server.
class ScenarioViewTest : public UI::HudStage {
protected:
    ScenarioViewTest() {
        Services.Bind<MatchView::SkeletonAnimationObjectManager>().ToSelf().Single();
        Room->RoomType = Common::Entities::Room::RoomTypeCode::Tutorial;
        Scenario = &Entities().Create<TutorialMatchScenarioManager>();
        Entities().Create<ScenarioView>([&](ScenarioView& made) { made.SetModel(*Scenario); });
    }

    TutorialMatchScenarioManager* Scenario;
};

TEST_F(ScenarioViewTest, OrdersCountOnceThereAreAHudAndSticks) {
    // Automatic shooting is allowed and manual shooting is not, which the two flags below show in
    // reverse.
    Scenario->SetAttackStyle(true, false);
    Scenario->HideAllMainHudControls().Call();
    Scenario->ShowMoveStick().Call(true);
    // Time passes while there is nothing to carry the orders out, so the view has to keep them
    // until the player and the mode arrive.
    Pass(0.1);
    AddPlayer(1, 1, 6101, {});
    Screens->CanOpen = true;
    Begin<Client::Fight::GameModes::BattleForVudovazGameMode>(UI::GameModeCode::Tutorial);
    Pass(0.1);
    const auto sticks = Domain().Get<Common::Fight::Input::InputManagerTutorialEntity>();
    EXPECT_FALSE(sticks->IsAutoShootDisabled);
    EXPECT_TRUE(sticks->IsManualShootDisabled);
    // Equality, not a bit test: hiding everything must have counted before the stick was shown,
    // leaving no other part visible.
    EXPECT_EQ(Domain().Get<MatchView::GameView>()->Hud()->MainHudPartsVisibility(),
              static_cast<int>(MainHudPartsEnum::MovementStick));
}

TEST_F(ScenarioViewTest, StepsAreReportedWithTheTimeSinceTheFirst) {
    using enum Common::Fight::Tutorial::GameViewEventTutorialSteps;
    auto& step = Entities().Create<Client::Fight::Tutorial::ScenarioSteps::AnalyticScenarioStep>();
    const auto report = [&](auto done) {
        step.AnalyticsSignal().Call(done);
        return Events->Last<Analytics::GameViewEventTutorialStepCompleted>();
    };
    // None sends no event, nor does it start the clock, for the next step still reports 0.
    EXPECT_FALSE(report(None));
    EXPECT_EQ(report(IntroIsCompleted)->TimeMs, 0);
    // 2.5 seconds are 250 hundredths, counted from the first reported step.
    Frame(2.5f);
    EXPECT_EQ(report(ShootingBegins)->TimeMs, 250) << "hundredths of a second";
}

} // namespace Game::Client::Engine::Fight::Tutorial
