#include "Kit/Base/AsyncOp.h"
#include "Core/Base/Guard.h"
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
        op.Fail("Late");
    }).join();
    EXPECT_EQ(op.Progress(), 0.5f);
    EXPECT_FALSE(op.IsDone());
    EXPECT_EQ(Core::KindOf([&] { op.Result(); }), Core::ErrorKind::InvalidOperation);

    MainThread::RunPosted();
    EXPECT_TRUE(op.IsDone());
    EXPECT_EQ(op.Error(), "");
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

} // namespace Kit
