/*
 * Tests a listener that turns server messages into client error codes and log lines, and a state
 * object that reports its changed properties by name. The listener works between Initialize and
 * Dispose, and the messages are fed to it through Server->Receive.
 */
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/GameServer/GlobalMessagesListener.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::GameServer {

class GlobalMessagesTest : public ClientTest {};

TEST_F(GlobalMessagesTest, TheEndOfARoomIsAnError) {
    const auto listener = Services.Create<GlobalMessagesListener>();
    listener->Initialize();
    Common::Protocol::QuitRoomS2C quit;
    quit.Reason = Common::Protocol::QuitRoomReason::CriticalPing;
    Server->Receive(quit);
    EXPECT_EQ(Errors->Codes, std::vector{App::AppExceptionCode::ForceToDefaultRoom_CriticalPing});

    Common::Protocol::ServerErrorF2C error;
    error.Code = Common::Protocol::ServerErrorCode::Inactivity;
    Server->Receive(error);
    EXPECT_TRUE(Log.Contains("ErrorServer disconnect: Inactivity"));

    listener->Dispose();
    // Arrives after Dispose, so it must add no second code.
    Server->Receive(quit);
    EXPECT_EQ(Errors->Codes.size(), 1u);
}

TEST_F(GlobalMessagesTest, StateTellsWhatHasChanged) {
    GameServerState state;
    std::vector<std::string> told;
    const auto watch = state.PropertyChanged([&](const auto& member) { told.emplace_back(member.Name); });
    const auto server = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(10);
    const AntiGameModeList modes{Core::New};
    state.Init(server, 7, modes, 2);
    EXPECT_EQ(told, (std::vector<std::string>{"TimeSync", "PrivacyPolicyVersion", "CurrentBattlePassSeasonId",
                                              "AntiGameModes"}));
    Clock.Advance(Core::TimeSpan::FromSeconds(5));
    EXPECT_EQ(state.TimeSync().GetServerNow(), server + Core::TimeSpan::FromSeconds(5));
    // The arguments are the same, but the clock has moved on by 5 seconds, so this server time no
    // longer fits the earlier one. One more property is told, not four.
    state.Init(server, 7, modes, 2);
    EXPECT_EQ(told.size(), 5u);
}

} // namespace Game::Client::GameServer
