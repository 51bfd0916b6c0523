/*
 * Paints the developers' overlay into a scene object and counts what appears there: lines for
 * shapes, child objects for texts. Settings are switched between frames, so a test compares what
 * is shown before and after a switch.
 */
#include "Game/Client/Engine/DebugTools/MatchOverlay.h"

#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "tests/Core/Io/TempFolder.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::DebugTools {

using namespace Client::Fight::Actors::InteractiveObjects;

class MatchOverlayTest : public Fight::PlayersStage {
protected:
    MatchOverlayTest() {
        Shown->Paint = [this](Visualizer& to) { Overlay.Paint(to); };
    }
    /// How many texts one sees.
    int Texts() const { return Shown->Object()->ChildCount(); }

    Core::TempFolder Folder;
    // Members are built in the order they stand in: the settings need the folder's path, and the
    // overlay needs the settings.
    DevToolSettings Settings{Core::Make<Core::LocalPlayerPrefs>(Core::Files(Folder.Path))};
    MatchOverlay Overlay{Settings, {this->Fight, &this->Fight->Core}};
    Kit::Handle<Visualizer> Shown = Kit::SceneObject::Create("Debug")->Add<Visualizer>();
};

TEST_F(MatchOverlayTest, WallsAreDrawnAndTrapsDisturbNobody) {
    Entities().Create<Wall>([](Wall& wall) { wall.SetRadius(1); });
    Entities().Create<Trap>([](Trap& trap) { trap.SetTrapDefId(1); });
    Frame();
    EXPECT_EQ(Shown->Lines(), 0);
    Settings.CommonState.SetShowTraps(true);
    Frame();
    EXPECT_EQ(Shown->Lines(), 10 * 4);
}

TEST_F(MatchOverlayTest, FiguresStandBesideThoseWhoAreNear) {
    AddPlayer(1, 1, 6101, {0, 0});
    // The second player stands at x = 4.5 and the third at 4.7, so the edge of what counts as near
    // lies between them, and one of three players goes without a text.
    AddPlayer(2, 2, 6101, {1.5f + 3.0f, 0});
    AddPlayer(3, 2, 6101, {1.5f + 3.2f, 0});
    Settings.PlayerState.SetShowHealth(true);
    PassGameTime(0.1);
    EXPECT_EQ(Texts(), 2) << "at 1.5 and at 3.0, not at 3.2";
    // Switching off must also take away the texts that are already there.
    Settings.PlayerState.SetShowHealth(false);
    PassGameTime(0.1);
    EXPECT_EQ(Texts(), 0);
}

} // namespace Game::Client::Engine::DebugTools
