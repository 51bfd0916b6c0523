/*
 * Plays a match of bots in a server's battle with one guest listening, then paints the developers'
 * drawings of it all at once. The battle hands its messages to the guest's network, and the
 * overlay reads the guest's fight, so what is drawn is what a client was told. The picture is
 * saved for people to look at; the checks ask only for enough lines and for living enemies.
 */
#include "Game/Client/Engine/DebugTools/MatchOverlay.h"
#include "Kit/Draw/Camera.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Engine/Fight/MatchStage.h"
#include "tests/tools/GameService/Guest.h"
#include "tools/GameService/Players/Player.h"

namespace Game::Client::Engine::DebugTools {

using namespace Tools::GameService;

/// Half a minute of a match against bots, as its client knows it, with nothing but the developers' lines to
/// see.
class WholeMatchTest : public Fight::MatchStage {
protected:
    WholeMatchTest() : MatchStage(true) {}

    static BattlePlan Plan() {
        const auto matches = Tools::PackDefinitions::ReadMatches("content/matches.jsonc");
        const auto match =
            std::ranges::find(matches, Common::Definitions::Enums::GameModeCode::BattleForVudovaz,
                              [](const auto& each) { return each.GameMode.Mode; });
        // The 180 seconds outlast the 600 ticks played below, so the time doesn't run out before
        // the picture is taken.
        return {.Room = MakeRoom(*match, Tools::GameService::Player().Profile, 1),
                .DurationInSeconds = 180,
                .Seed = 1};
    }

    Core::TempFolder Folder;
    DevToolSettings Settings{Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path))};
};

TEST_F(WholeMatchTest, EverythingStandsWhereItShould) {
    // The battle's callback needs the guest and the guest needs the battle, so the guest begins
    // empty and is filled in before the first tick.
    std::optional<Guest> guest;
    Battle battle(Plan(), [&](uint8_t, const PlayerMessage& message) { guest->Network->Hear(message); });
    guest.emplace(uint8_t(1), battle);
    guest->Start();
    for (int tick = 1; tick <= 600; ++tick) {
        // The battle goes first, so the guest's tick comes after the messages of the same step.
        battle.Tick();
        guest->Tick(tick);
    }
    Settings.CommonState.SetShowObstacles(true);
    Settings.CommonState.SetShowEnemySpawns(true);
    Settings.PlayerState.SetShowHealth(true);
    Settings.PlayerShapeState.SetShowRadius(true);
    Settings.PlayerShapeState.SetShowServerPosition(true);
    Settings.ZombieState.SetShowHealth(true);
    Settings.ZombieShapeState.SetShowRadius(true);
    MatchOverlay overlay(Settings, {Core::Ref<Guest>(), &guest->Fight()});
    const auto shown = Kit::SceneObject::Create("Debug")->Add<Visualizer>();
    shown->Paint = [&](Visualizer& to) { overlay.Paint(to); };
    const auto camera = Kit::SceneObject::Create("Camera")->Add<Kit::Camera>();
    camera->Size = 10.5f;
    camera->Background = {0.8f, 0.8f, 0.75f};
    Frame();
    SavePicture("match.png");
    // The bound is 6 * 4 + 4 * 16 = 88, and it must be exceeded, so obstacles and players alone
    // don't pass.
    EXPECT_GT(shown->Lines(), 6 * 4 + 4 * 16) << "six obstacles and four players, and enemies besides";
    EXPECT_GT(overlay.CountAliveEnemies(), 0);
    // Paint refers to the overlay on this stack, so the object must go before the test returns.
    shown->Object()->Destroy();
}

} // namespace Game::Client::Engine::DebugTools
