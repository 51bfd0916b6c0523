/*
 * Runs the debug component for battle scoring inside a started match and saves pictures of the
 * flying points at even steps. The component is driven by its public fields, and the test ends by
 * checking that it has cleared both flags itself.
 */
#include "Game/Client/Engine/DebugTools/BattleScoringTest.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/Code/MatchScreen.h"

namespace Code {

using Engine::DebugTools::BattleScoringTest;

/// For whoever changes a curve or a message. Pictures lie below build/scoring/.
class BattleScoringPictureTest : public MatchScreen {};

TEST_F(BattleScoringPictureTest, PointsFlyAndAMessageTells) {
    using namespace Game::Common::Definitions::Models::GameModes;
    Start<Game::Client::Fight::GameModes::BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz,
                                                                    BattleForMurbleConfig());
    Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDMessageContainerViewModel>();
    const auto tester = Kit::SceneObject::Create("Scoring")->Add<BattleScoringTest>();
    // Amount and Config are set before the flags, so the run finds them ready.
    tester->Amount = 15;
    tester->Config = Engine::Fight::Services::BattleScoringSequenceId::KillAssistMurble;
    tester->RunTest = tester->ShowAssistMessage = true;
    for (int i = 0; i < 50; ++i) {
        Skip(0.1f);
        // Saves steps 0, 4 and so on up to 48, which makes 13 pictures over 50 skips of 0.1, or 5
        // in all.
        if (i % 4 == 0) SavePicture(fmt::format("scoring/{}.png", i));
    }
    EXPECT_FALSE(tester->RunTest);
    EXPECT_FALSE(tester->ShowAssistMessage) << "its turn comes when the test has ended";
    EXPECT_EQ(FirstError(), "");
}

} // namespace Code
