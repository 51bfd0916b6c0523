#include "Game/Client/TimerLogic/TimerManager.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::TimerLogic {

using Core::PreciseDateTime;
using Core::TimeSpan;

class TimerManagerTest : public ClientTest {
protected:
    TimerManagerTest() {
        Services.Bind<GameServer::GameServerState>().ToObject(State);
        State->Init(PreciseDateTime::Now() + TimeSpan::FromSeconds(100), 0, {}, 0);
        Timers = Services.Create<TimerManager>();
    }
    Core::Ref<GameServer::GameServerState> State = Core::Make<GameServer::GameServerState>();
    Core::Ref<TimerManager> Timers;
};

TEST_F(TimerManagerTest, CountsDownByEitherClock) {
    const auto client = Timers->GetClientTimer(PreciseDateTime::Now() + TimeSpan::FromSeconds(2));
    const auto server = Timers->GetClientServerTimer(PreciseDateTime::Now() + TimeSpan::FromSeconds(101));
    EXPECT_EQ(client->TimeLeft(), TimeSpan::FromSeconds(2));
    EXPECT_EQ(server->TimeLeft(), TimeSpan::FromMilliseconds(1001));
    std::vector<std::string> told;
    Core::Rx::When<&ClientTimer::IsExpired>(server).Subscribe([&](bool) {
        told.push_back("server");
        Timers->GetClientTimer(PreciseDateTime::Now() + TimeSpan::FromSeconds(9));
        Core::Fail(Core::ErrorKind::Plain, "the others go on");
    });
    Core::Rx::When<&ClientTimer::IsExpired>(client).Subscribe([&](bool) { told.push_back("client"); });
    Pass(1.5);
    EXPECT_EQ(told, std::vector<std::string>{"server"});
    EXPECT_TRUE(Log.Contains("error in timer subscriptions | the others go on"));
    Pass(1);
    EXPECT_EQ(told.size(), 2u);
    EXPECT_EQ(client->TimeLeft(), TimeSpan::Zero);
}

TEST_F(TimerManagerTest, StandsStillOnceDisposed) {
    const auto inTen = PreciseDateTime::Now() + TimeSpan::FromSeconds(10);
    const auto disposed = Timers->GetClientTimer(inTen);
    const auto forgotten = Timers->GetClientTimer(inTen);
    disposed->Dispose();
    Pass(1);
    EXPECT_EQ(disposed->TimeLeft(), TimeSpan::FromSeconds(10));
    EXPECT_LT(forgotten->TimeLeft(), TimeSpan::FromSeconds(9.5));
    Timers->Reset();
    const auto left = forgotten->TimeLeft();
    Pass(1);
    EXPECT_EQ(forgotten->TimeLeft(), left);

    const auto next = Timers->GetClientTimer(inTen);
    Coroutines->Reset(); // stops the manager's loop, which the next timer starts again
    Timers->GetClientTimer(inTen);
    Pass(9);
    EXPECT_TRUE(next->IsExpired());
}

} // namespace Game::Client::TimerLogic
