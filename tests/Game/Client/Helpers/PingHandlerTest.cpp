/*
 * Plays the server's side of the ping exchange as simulated time passes, and checks the measured
 * latency and how a connection is rated bad, critical and finally lost. Initialize sends ping 0 at
 * once and the next ones follow a second apart; a test answers the last one or leaves it open. The
 * results show in the handler's properties, in the Latency that a later ping carries and in the
 * error codes.
 */
#include "Game/Client/Helpers/PingHandler.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::Helpers {

using Common::Protocol::PingDtoA2A;

class PingHandlerTest : public ClientTest {
protected:
    PingHandlerTest() { Pings->Initialize(); }

    int LastId() const { return Server->Last<PingDtoA2A>()->RequestId; }
    void Answer(int id) {
        PingDtoA2A pong;
        pong.RequestId = id;
        std::thread([&] { Server->Receive(pong); }).join();
    }
    /// To the next ping, whose predecessor is answered after so long.
    void Second(double roundTrip) {
        // The parts add up to one second, the distance between pings: with 0.1 the answer comes
        // after 0.1 and another 0.9 leads to the next ping.
        Pass(roundTrip);
        Answer(LastId());
        Pass(1 - roundTrip);
    }

    Core::Ref<PingHandler> Pings = Services.Create<PingHandler>();
};

TEST_F(PingHandlerTest, MeasuresTheBestOfFive) {
    std::vector<int> values;
    for (int i = 0; i < 6; ++i) {
        values.push_back(Pings->PingValueMs());
        Second(i % 2 == 0 ? 0.1 : 0.15);
    }
    // Each value is read before its second is played, so the sixth read is the first with five
    // answers behind it and gives the least of 100 and 150.
    EXPECT_EQ(values, (std::vector{0, 0, 0, 0, 0, 100}));
    EXPECT_EQ(Server->Last<PingDtoA2A>()->Latency, 150);
    EXPECT_FALSE(Pings->IsBadConnection());
}

TEST_F(PingHandlerTest, SilenceMakesTheConnectionBadThenCriticalThenLost) {
    std::vector<std::string> told;
    Core::Rx::When<&PingHandler::IsBadConnection>(Pings).Subscribe(
        [&](bool is) { told.push_back(is ? "bad" : "good"); });
    Pass(1);
    EXPECT_EQ(told, std::vector<std::string>{"bad"});
    Pass(4);
    EXPECT_EQ(Server->Last<PingDtoA2A>()->Latency, 5000);
    EXPECT_FALSE(Pings->IsCriticalPing());
    Pass(1);
    EXPECT_TRUE(Pings->IsCriticalPing());
    Pass(24);
    EXPECT_TRUE(Errors->Codes.empty());
    Pass(2);
    // One code for each second past 30: 31 and 32.
    EXPECT_EQ(Errors->Codes, std::vector(2, App::AppExceptionCode::Network_PingTimeoutByDisconnectDuration));

    Answer(LastId()); // which answers the older ones as well
    Pass(1);
    EXPECT_FALSE(Pings->IsBadConnection());
    Pass(1);
    Pings->Dispose();
    EXPECT_EQ(told, (std::vector<std::string>{"bad", "good", "bad", "good"}));
}

TEST_F(PingHandlerTest, ABadConnectionGetsCriticalInTime) {
    for (int i = 0; i < 5; ++i) Second(0.6);
    EXPECT_TRUE(Pings->IsBadConnection());
    // Five answers of 600 ms have made the connection bad; it takes until the sixteenth to become
    // critical.
    for (int i = 0; i < 10; ++i) Second(0.6);
    EXPECT_FALSE(Pings->IsCriticalPing());
    Second(0.6);
    EXPECT_TRUE(Pings->IsCriticalPing());
}

TEST_F(PingHandlerTest, WhoHearsOfABadConnectionMayDisposeIt) {
    Core::Rx::When<&PingHandler::IsBadConnection>(Pings).Subscribe([&](bool isBad) {
        if (isBad) Pings->Dispose();
    });
    Clock.Advance(Core::TimeSpan::FromSeconds(40)); // the program has stood still
    Pass(1);
    Pings->Initialize();
    EXPECT_EQ(LastId(), 0);
    Pass(5);
    // Ping 0 goes out with Initialize and ping 1 a second later; then the listener hears of the
    // bad connection and disposes, so the remaining seconds send nothing.
    EXPECT_EQ(Server->Count<PingDtoA2A>(), 4) << "two each time";
    EXPECT_FALSE(Pings->IsCriticalPing());
    EXPECT_TRUE(Errors->Codes.empty());
}

TEST_F(PingHandlerTest, GoesOnAfterAllCoroutinesWereStopped) {
    Pass(3);
    Coroutines->Reset();
    Pass(3);
    // These are the pings at 0, 1, 2 and 3 seconds; the reset ended the loop while the handler
    // still counts as initialized.
    EXPECT_EQ(Server->Count<PingDtoA2A>(), 4);
    ASSERT_TRUE(Pings->IsInitialized());
    Pings->Initialize();
    Pings->Initialize();
    Pass(3);
    // Four more, as after a fresh start: calling Initialize twice does not set up two loops.
    EXPECT_EQ(Server->Count<PingDtoA2A>(), 8);

    Pings->Dispose();
    Pass(3);
    EXPECT_EQ(Server->Count<PingDtoA2A>(), 8);
    Pings->Initialize();
    EXPECT_EQ(LastId(), 0);
}

} // namespace Game::Client::Helpers
