#include "Game/Client/TimerLogic/ExpiryWatch.h"

#include "Game/Client/TimerLogic/TimerManager.h"
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::TimerLogic {

TEST(ExpiryWatch, AServerThatKeepsNamingThePastIsAskedEveryFiveSeconds) {
    struct Watching : ClientTest {
        void TestBody() override {
            using Core::DateTime, Core::TimeSpan;
            Services.Bind<GameServer::GameServerState>().ToSelf().Single();
            const auto state = Services.Resolve<GameServer::GameServerState>();
            const auto now = Core::PreciseDateTime::Now();
            state->SetTimeSync({now, now});
            Services.Bind<ITimerManager>().To<TimerManager>().Single();
            const auto watch = Services.Create<ExpiryWatch>();
            int calls = 0;
            watch->Set(DateTime(), [&] { ++calls; });
            std::function<void()> ask = [&] {
                ++calls;
                watch->Set(now - TimeSpan::FromSeconds(60), ask);
            };
            watch->Set(now + TimeSpan::FromSeconds(2), ask);
            Pass(1.5);
            EXPECT_EQ(calls, 0);
            Pass(1);
            EXPECT_EQ(calls, 1);
            Pass(16.5);
            EXPECT_EQ(calls, 4);
        }
    } test;
    test.TestBody();
}

} // namespace Game::Client::TimerLogic
