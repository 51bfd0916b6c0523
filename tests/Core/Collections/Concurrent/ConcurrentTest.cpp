/*
 * Exercises the concurrent collections: set algebra, adding from several threads, and two
 * dictionaries whose entries run out. The expiry tests move a TestClock by hand, so the order of
 * Advance and lookup decides what they see and no real time has to pass. An answer is worked out
 * from how often the loader was called, which tells a cached value from a fresh one.
 */
#include "Core/Collections/Concurrent/CachedDictionary.h"
#include "Core/Collections/Concurrent/ConcurrentHashSet.h"
#include "Core/Collections/Concurrent/ConcurrentList.h"
#include "Core/Collections/Concurrent/TimeoutDictionary.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Chron/TestClock.h"

#include <gtest/gtest.h>
#include <thread>

namespace Core {

const auto Second = TimeSpan::FromSeconds(1);

TEST(ConcurrentHashSet, SetAlgebra) {
    // Starts from a fresh {1, 2, 3} for each operation, so one change can't leak into the next
    // check.
    const auto after = [](auto change) {
        ConcurrentHashSet<int> set(SlotSet<int>{1, 2, 3});
        change(set, SlotSet<int>{3, 4});
        EXPECT_EQ(set.Count(), set.ToHashSet().size());
        return set.ToHashSet();
    };
    EXPECT_EQ(after([](auto& set, const auto& other) { set.UnionWith(other); }), (SlotSet<int>{1, 2, 3, 4}));
    EXPECT_EQ(after([](auto& set, const auto& other) { set.IntersectWith(other); }), SlotSet<int>{3});
    EXPECT_EQ(after([](auto& set, const auto& other) { set.ExceptWith(other); }), (SlotSet<int>{1, 2}));
    EXPECT_EQ(after([](auto& set, const auto& other) { set.SymmetricExceptWith(other); }),
              (SlotSet<int>{1, 2, 4}));

    const ConcurrentHashSet<int> set(SlotSet<int>{1, 2});
    EXPECT_TRUE(set.IsProperSubsetOf({1, 2, 3}));
    // Equal sets are subsets and supersets of each other, but not proper ones.
    EXPECT_FALSE(set.IsProperSupersetOf({1, 2}));
    EXPECT_TRUE(set.IsSupersetOf({1, 2}) && set.IsSubsetOf({1, 2}) && set.SetEquals({2, 1}));
    EXPECT_FALSE(set.Overlaps({3}));
}

TEST(ConcurrentList, AddsOnceFromManyThreads) {
    ConcurrentList<int> list;
    {
        // The inner scope matters: jthread joins when the vector goes, so the count below is read
        // after all four writers have finished.
        std::vector<std::jthread> threads;
        for (int i = 0; i < 4; ++i)
            threads.emplace_back([&] {
                for (int item = 0; item < 200; ++item) list.TryAddIfNotExists(item);
            });
    }
    EXPECT_EQ(list.Count(), 200u);
    EXPECT_TRUE(list.Remove(7));
    EXPECT_FALSE(list.Contains(7));
    // 199 items are left after the removal, so the last valid index is 198.
    EXPECT_THROW(list.Get(199), Error);
}

TEST(CachedDictionary, AsksAgainAfterTheTimeOut) {
    TestClock clock;
    int calls = 0;
    CachedDictionary<int, int> cache(
        [&](int key) {
            // The result carries the number of the call: key 5 gives 5 on call 1 and 15 on call 3.
            ++calls;
            return key > 0 ? std::optional(key * calls) : std::nullopt;
        },
        Second);
    EXPECT_EQ(cache.TryGetValue(5), 5);
    EXPECT_EQ(cache.TryGetValue(5), 5);
    EXPECT_EQ(cache.TryGetValue(6), 12) << "another entry of the same tick";
    clock.Advance(Second + TimeSpan(1));
    EXPECT_EQ(cache.TryGetValue(5), 15);
    EXPECT_EQ(cache.TryGetValue(6), 24);
    EXPECT_EQ(cache.TryGetValue(-1), std::nullopt);
    EXPECT_EQ(cache.TryGetValue(-1), std::nullopt);
    EXPECT_EQ(calls, 6) << "nothing is kept of a missing value";

    CachedDictionary<int, int> kept(TimeSpan::MaxValue);
    kept.Set(1, 10);
    kept.Set(1, 11);
    clock.Advance(TimeSpan::FromDays(1000));
    EXPECT_EQ(kept.TryGetValue(1), 11);
}

TEST(TimeoutDictionary, RefusesAKeyUntilSomebodyLooked) {
    TestClock clock;
    TimeoutDictionary<int, char> dictionary;
    dictionary.Add(1, 'a', Second);
    // The entry has run out by now but still holds its key; the lookup below is what frees it for
    // the second Add.
    clock.Advance(Second);
    EXPECT_EQ(KindOf([&] { dictionary.Add(1, 'b', Second); }), ErrorKind::Argument);
    EXPECT_EQ(dictionary.TryGetValue(1), std::nullopt);
    dictionary.Add(1, 'b', Second);
    EXPECT_EQ(dictionary.TryGetValue(1), 'b');
}

} // namespace Core
