/*
 * Tests the object pools, the double buffer, the timed cache and the queue that evicts by last
 * use. Tool carries the evidence for the pools: how many threads use it at once and how often it
 * was disposed.
 */
#include "Core/Threading/CachedValue.h"
#include "Core/Threading/DoubleBufferArray.h"
#include "Core/Threading/LruQueue.h"
#include "Core/Threading/ObjectPool.h"
#include "Core/Threading/SingleThreadObjectPool.h"
#include "tests/Core/Chron/TestClock.h"

#include <gtest/gtest.h>
#include <thread>

namespace Core {

struct Tool {
    std::atomic<int> Users = 0;
    int Disposals = 0;
    void Dispose() { ++Disposals; }
};

TEST(ObjectPool, LendsEachObjectToOneThread) {
    std::atomic<int> made = 0, shared = 0;
    ObjectPool<Tool> pool(
        [&] {
            ++made;
            return Make<Tool>();
        },
        4);
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < 8; ++i) {
            threads.emplace_back([&] {
                for (int round = 0; round < 100'000; ++round) {
                    const auto tool = pool.Use();
                    // fetch_add returns the count before the increment, so anything but zero means
                    // that another thread holds the same tool.
                    shared += tool->Users.fetch_add(1) != 0;
                    --tool->Users;
                }
            });
        }
    }
    EXPECT_EQ(shared, 0);

    std::vector<Ref<Tool>> idle;
    // Takes tools until the pool has to make one. That last tool is new, so the size less one is
    // what lay idle: at most 5 for a pool of size 4.
    for (const int before = made; made == before;) idle.push_back(pool.Get());
    EXPECT_LE(idle.size() - 1, 5u);
}

TEST(ObjectPool, DropsWhatFindsNoRoom) {
    ObjectPool<Tool> pool(&Make<Tool>, 1);
    const auto a = pool.Get(), b = pool.Get(), c = pool.Get();
    // A pool of size 1 keeps two tools, here a and b; c finds no room and is dropped.
    for (const auto& tool : {a, b, c}) pool.Return(tool);
    EXPECT_EQ(pool.Get(), a);
    EXPECT_EQ(pool.Get(), b);
    EXPECT_NE(pool.Get(), c);
    EXPECT_THROW(ObjectPool<Tool>(&Make<Tool>, 0), Error);
}

TEST(SingleThreadObjectPool, LastInFirstOut) {
    std::vector<Ref<Tool>> made;
    SingleThreadObjectPool<Ref<Tool>> pool([&] { return made.emplace_back(Make<Tool>()); });
    pool.Increase(3);
    // Filling the pool already disposes each object once; disposing the pool does it again for
    // those still inside.
    for (const auto& tool : made) EXPECT_EQ(tool->Disposals, 1);
    const auto last = pool.GetObject();
    EXPECT_EQ(last, made[2]);
    pool.Dispose();
    EXPECT_EQ(made[0]->Disposals, 2);
    pool.PutObject(last);
    EXPECT_FALSE(pool.GetObject());
}

TEST(DoubleBufferArray, OneFillsWhileTheOtherIsRead) {
    DoubleBufferArray<char> buffer(4);
    buffer.Add('a');
    buffer.Swap();
    buffer.Add('b');
    EXPECT_EQ(buffer.Idle(), std::vector{'a'});
    EXPECT_EQ(buffer.Active(), std::vector{'b'});
    buffer.Swap();
    EXPECT_EQ(buffer.Idle(), std::vector{'b'});
    // Swap also empties the buffer that becomes active, otherwise 'a' would show up again.
    EXPECT_TRUE(buffer.Active().empty());
}

TEST(CachedValue, ComputesAgainAfterTheTimeOut) {
    TestClock clock;
    int calls = 0;
    CachedValue<int> value(TimeSpan::FromSeconds(1), [&] {
        if (++calls == 3) Fail(ErrorKind::Plain, "no answer");
        return calls;
    });
    EXPECT_EQ(value.Value(), 1);
    clock.Advance(TimeSpan::FromSeconds(0.5));
    EXPECT_EQ(value.Value(), 1);
    clock.Advance(TimeSpan::FromSeconds(1));
    // The clock is now 1.5 seconds past the first computation, beyond the limit of one second. The
    // 0.5 before it was not.
    EXPECT_EQ(value.Value(), 2);
    clock.Advance(TimeSpan::FromSeconds(2));
    EXPECT_THROW(value.Value(), Error);
    EXPECT_EQ(value.Value(), 4) << "after a failure the next read tries again";
}

TEST(LruQueue, EvictsTheItemUsedLongestAgo) {
    LruQueue<std::string> queue(2);
    EXPECT_EQ(queue.Enqueue("a"), std::nullopt);
    EXPECT_EQ(queue.Enqueue("b"), std::nullopt);
    // Using "a" again evicts nothing but makes "b" the oldest, so "c" pushes out "b".
    EXPECT_EQ(queue.Enqueue("a"), std::nullopt);
    EXPECT_EQ(queue.Enqueue("c"), "b");
    EXPECT_THROW(LruQueue<int>(0), Error);
}

} // namespace Core
