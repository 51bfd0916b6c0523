/*
 * Checks that background work reports back on the main thread. An operation may be completed on
 * another thread, but its end, its result and its callbacks wait for MainThread::RunPosted.
 * Workers run jobs elsewhere and leave it to the main thread to let go of what the jobs held.
 */
#include "Kit/Base/AsyncOp.h"
#include "Core/Base/Guard.h"
#include "Kit/Base/Workers.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>
#include <thread>

namespace Kit {

TEST(AsyncOp, EndsOnTheMainThreadAndOnce) {
    const AsyncOp<int> op;
    std::string heard;
    op.WhenDone([&] { heard += std::to_string(op.Result()); });
    std::thread([op] {
        op.SetProgress(0.5f);
        op.Complete(7);
        // The first ending wins, so this failure is dropped.
        op.Fail("Late");
    }).join();
    EXPECT_EQ(op.Progress(), 0.5f);
    EXPECT_FALSE(op.IsDone());
    EXPECT_EQ(Core::KindOf([&] { op.Result(); }), Core::ErrorKind::InvalidOperation);

    MainThread::RunPosted();
    EXPECT_TRUE(op.IsDone());
    EXPECT_EQ(op.Error(), "");
    // Even on a finished operation the callback waits for the next RunPosted.
    op.WhenDone([&] { heard += " again"; });
    EXPECT_EQ(heard, "7");
    MainThread::RunPosted();
    EXPECT_EQ(heard, "7 again");
}

TEST(AsyncOp, ACancelledOneHasNoResult) {
    const AsyncOp<int> op;
    op.Cancel();
    EXPECT_TRUE(op.IsCancelled());
    op.Complete(7);
    MainThread::RunPosted();
    EXPECT_EQ(op.Error(), "Cancelled");
    EXPECT_EQ(Core::MessageOf([&] { op.Result(); }), "The operation has no result: Cancelled");
}

TEST(Workers, GiveBackWhatTheyHoldAndFinish) {
    MainThread::Clear();
    std::thread::id end;
    std::atomic<int> done = 0;
    for (int i = 0; i < 100; ++i) {
        const std::shared_ptr<int> held(new int(i), [&](const int* number) {
            // Records which thread let go of a number last; it must not be a worker.
            end = std::this_thread::get_id();
            delete number;
        });
        Workers::Run([&done, held] {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            ++done;
        });
    }
    while (done == 0) std::this_thread::yield();
    Workers::Finish();
    const int finished = done;
    // Finish drops jobs that haven't begun.
    EXPECT_LT(finished, 100);
    EXPECT_EQ(end, std::this_thread::get_id());
    end = {};
    MainThread::Clear();
    EXPECT_EQ(end, std::this_thread::get_id());
    EXPECT_EQ(done, finished);
}

} // namespace Kit
