/*
 * Checks the blocker that counts running operations by reason and forces a disconnect when
 * blocking lasts too long. The tests move the time themselves, and an exceeded limit shows up as a
 * code in Fatal. The cases put the limit between 19.5 and 20.1 seconds.
 */
#include "tests/Game/Client/ClientTest.h"

namespace Game::Client::AsyncOperationBlocker {

using enum AsyncOperationBlockerCode;

class AsyncOperationBlockerTest : public ClientTest {
protected:
    AsyncOperationBlockerTest() {
        States->FatalConnectionError.Add([this](auto code) { Fatal.push_back(code); });
    }
    std::vector<GameStates::DisconnectCodes> Fatal;
};

TEST_F(AsyncOperationBlockerTest, CountsReasons) {
    std::vector<int> told;
    Core::Rx::When<&IAsyncOperationBlocker::BlockCount>(Blocker).Subscribe(
        [&](int count) { told.push_back(count); });
    Blocker->IncrementBlockCount(RateUsDelay);
    Blocker->IncrementBlockCount(RateUsDelay);
    Blocker->IncrementBlockCount(PurchaseOperationAwaiter);
    EXPECT_EQ(Blocker->GetBlockCount(RateUsDelay), 2);
    EXPECT_EQ(Blocker->ToString(), "AsyncOperationBlocker: [PurchaseOperationAwaiter, 1];[RateUsDelay, 2]");
    Blocker->Free(RateUsDelay);
    Blocker->DecrementBlockCount(PurchaseOperationAwaiter);
    Blocker->DecrementBlockCount(PurchaseOperationAwaiter);
    // The stream follows the number of distinct reasons: the second RateUsDelay tells nothing,
    // Free drops both at once, and the surplus decrement only reaches the log.
    EXPECT_EQ(told, (std::vector{1, 2, 1, 0}));
    EXPECT_TRUE(Log.Contains("Trying to decrement block count for PurchaseOperationAwaiter"));
}

TEST_F(AsyncOperationBlockerTest, ABlockWithoutEndForcesADisconnect) {
    Blocker->IncrementBlockCount(RateUsDelay);
    Pass(19.5);
    Blocker->IncrementBlockCount(PurchaseOperationAwaiter); // overlaps, so the time goes on
    Blocker->DecrementBlockCount(RateUsDelay);
    EXPECT_TRUE(Fatal.empty());
    Pass(1.6);
    EXPECT_EQ(Fatal, std::vector{GameStates::DisconnectCodes::REQUEST_TIMEOUT_ERROR});

    Blocker->Reset();
    Blocker->IncrementBlockCount(RateUsDelay);
    Pass(19.5);
    Blocker->DecrementBlockCount(RateUsDelay);
    Pass(5);
    EXPECT_EQ(Fatal.size(), 1u);

    Blocker->IncrementBlockCount(RateUsDelay);
    // The clock decides, not the frame time: an update of 0 must still notice the 20.1 seconds.
    Clock.Advance(Core::TimeSpan::FromSeconds(20.1));
    Coroutines->Update(0); // as in a paused match
    EXPECT_EQ(Fatal.size(), 2u);
}

TEST_F(AsyncOperationBlockerTest, TheLimitCanBeSuspended) {
    Blocker->IncrementBlockCount(PurchaseOperationAwaiter);
    Blocker->SetInfinity(true);
    Pass(100);
    Blocker->ResetBlockTimeStart();
    Blocker->SetInfinity(false);
    Pass(10);
    EXPECT_TRUE(Fatal.empty());
    // Suspended time still counts unless the start is reset: 10 + 15 + 1.1 seconds make 26.1,
    // whereas 11.1 would stay within the limit.
    Blocker->SetInfinity(true);
    Pass(15);
    Blocker->SetInfinity(false);
    Pass(1.1);
    EXPECT_EQ(Fatal.size(), 1u);
}

} // namespace Game::Client::AsyncOperationBlocker
