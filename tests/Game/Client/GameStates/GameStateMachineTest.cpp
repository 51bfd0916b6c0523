/*
 * Checks how the client's state machine reacts to connection attempts, errors and disconnects,
 * starting from a server marked as not connected. State names and fatal error codes go into one
 * list, Told, so a test sees the order between the two kinds of event as well as what was raised.
 */
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::GameStates {

class GameStateMachineTest : public ClientTest {
protected:
    GameStateMachineTest() {
        States->OnStateChanged.Add([this](GameState state) { Told.push_back(Core::NameOf(state)); });
        States->FatalConnectionError.Add(
            [this](DisconnectCodes code) { Told.push_back(Core::NameOf(code)); });
        Server->Connected = false;
    }
    std::vector<std::string> Told;
};

TEST_F(GameStateMachineTest, AnErrorIsToldAsTheStateItLeadsTo) {
    States->SetState(GameState::WaitForConnect);
    // The state is set already, so this makes no second attempt and adds nothing to Told.
    States->SetState(GameState::WaitForConnect);
    EXPECT_EQ(Server->Attempts, 1);
    Server->Error();
    // ConnectionFailed appears in the log, but listeners hear it as Disconnected, which is why
    // that name stands on both sides of the error code.
    EXPECT_EQ(Told, (std::vector<std::string>{"WaitForConnect", "Disconnected", "SERVER_COMMUNICATION_ERROR",
                                              "Disconnected"}));
    EXPECT_TRUE(Log.Contains("SM: WaitForConnect => ConnectionFailed"));
    EXPECT_TRUE(Log.Contains("SM: ConnectionFailed => Disconnected"));
}

TEST_F(GameStateMachineTest, ADisconnectCountsInEveryState) {
    States->SetState(GameState::WaitForConnect);
    Server->Connected = true;
    Server->Connect();
    States->SetState(GameState::RoomJoined);
    States->SetState(GameState::RoomEntered);
    Told.clear();
    Server->Disconnect();
    Server->Disconnect();
    EXPECT_EQ(Told, (std::vector<std::string>{"Disconnected", "DISCONNECTED_FROM_SERVER"}));
    EXPECT_FALSE(Server->Connected);
}

TEST_F(GameStateMachineTest, ListenersMayTryAgain) {
    int attempts = 3;
    // attempts falls from 3 to 2, 1 and 0 over the three disconnects: two retries follow the first
    // attempt, three in all, and the last disconnect stands.
    States->OnStateChanged.Add([&](GameState state) {
        if (state == GameState::Disconnected && --attempts > 0) States->SetState(GameState::WaitForConnect);
    });
    States->SetState(GameState::WaitForConnect);
    for (int i = 0; i < 3; ++i) Server->Disconnect();
    EXPECT_EQ(Server->Attempts, 3);
    EXPECT_EQ(States->State(), GameState::Disconnected);
    Server->Connected = true;
    States->SetState(GameState::WaitForConnect); // which needs no attempt
    EXPECT_EQ(States->State(), GameState::Connected);
    EXPECT_EQ(Server->Attempts, 3);
}

} // namespace Game::Client::GameStates
