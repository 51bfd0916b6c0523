#include "tests/Program/AppStage.h"

#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Code {

using Game::Common::Definitions::Enums::GameModeCode;

class ModesTest : public AppStage {
protected:
    ModesTest() : AppStage(60) {}
};

/// Pictures lie below build/hud/.
TEST_F(ModesTest, EachMatchHasItsHud) {
    using enum GameModeCode;
    ASSERT_TRUE(ReachesTheHub());
    for (const auto mode : {BattleNewbieCollectVudovaz, BattleNewbieKillAssist, BattleForVudovaz,
                            BattleForVudovazHardcore, FlagCapture, CoopHotSpot, CoopLama, CoopTrain}) {
        SCOPED_TRACE(fmt::format("{}", mode));
        Local->ChangePlayer([&](auto& player) { player.Profile.CurrentGameMode = mode; });
        Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(Rooms::RoomTypeCode::Battle); }));
        EXPECT_TRUE(PlayUntil([] {
            const auto hud = Find("Canvas/BattleMain/MainHUD");
            return hud && hud->IsActiveInScene();
        }));
        PlayUntil([] { return false; }, 1); // the camera is on its way to the player
        SavePicture(fmt::format("hud/match-{}.png", mode));
        EXPECT_EQ(Errors(), std::vector<std::string>());
    }
}

} // namespace Code
