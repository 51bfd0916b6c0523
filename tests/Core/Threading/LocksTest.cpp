/*
 * Tests that SmartLockSlim refuses requests a thread could never be granted, that its writers
 * exclude readers and each other, and that InterlockedDisposable runs OnDispose once. The refusals
 * are checked from a table on a single thread; the other tests start threads and join them before
 * looking at the counters.
 */
#include "Core/Base/Error.h"
#include "Core/Threading/InterlockedDisposable.h"
#include "Core/Threading/SmartLockSlim.h"

#include <gtest/gtest.h>
#include <list>

namespace Core {

using enum SmartLockSlim::LockType;
using LockType = SmartLockSlim::LockType;

TEST(SmartLockSlim, RefusesWhatWouldHang) {
    struct Case {
        std::vector<LockType> Held;
        LockType Asked;
        bool IsRefused;
        bool IsRefusedWhenRecursive;
    };
    // Going from Read up to UpgradeableRead or Write is refused even by a recursive lock, since
    // two readers doing so could wait for each other forever. Going from UpgradeableRead to Write
    // is the permitted way up.
    const Case cases[] = {
        {{Read}, Read, true, false},
        {{Read}, UpgradeableRead, true, true},
        {{Read}, Write, true, true},
        {{UpgradeableRead}, Read, false, false},
        {{UpgradeableRead}, UpgradeableRead, true, false},
        {{UpgradeableRead}, Write, false, false},
        {{UpgradeableRead, Read}, Write, true, false},
        {{Write}, Read, true, false},
        {{Write}, UpgradeableRead, true, false},
        {{Write}, Write, true, false},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        for (const bool isRecursive : {false, true}) {
            SmartLockSlim lock(isRecursive);
            // A list builds its elements in place and never moves them. Declared after the lock,
            // it releases what is held before the lock goes.
            std::list<SmartLockSlim::Locker> held;
            for (const auto type : cases[i].Held) held.emplace_back(lock, type);
            bool refused = false;
            try {
                SmartLockSlim::Locker asked(lock, cases[i].Asked);
            } catch (const Error& error) {
                refused = error.Kind() == ErrorKind::LockRecursion;
            }
            EXPECT_EQ(refused, isRecursive ? cases[i].IsRefusedWhenRecursive : cases[i].IsRefused)
                << "case " << i << (isRecursive ? ", recursive" : "");
        }
    }
}

TEST(SmartLockSlim, WritersAreAlone) {
    SmartLockSlim lock;
    int first = 0, second = 0;
    std::atomic<int> torn = 0;
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < 6; ++i) {
            threads.emplace_back([&, i] {
                for (int round = 0; round < 2'000; ++round) {
                    if (i < 3) {
                        const auto reading = lock.Read();
                        torn += first != second;
                    } else {
                        const auto looking = lock.UpgradeableRead();
                        // The value is read before Write is asked for. That loses no increment
                        // only because one thread at a time holds UpgradeableRead: three writers
                        // with 2,000 rounds each must arrive at 6,000.
                        const int next = first + 1;
                        const auto writing = lock.Write();
                        first = next;
                        second = next;
                    }
                }
            });
        }
    }
    EXPECT_EQ(first, 6'000);
    EXPECT_EQ(torn, 0);
}

TEST(InterlockedDisposable, DisposesOnce) {
    struct Counted : InterlockedDisposable {
        std::atomic<int> Count = 0;
        void OnDispose() override { ++Count; }
    } counted;
    {
        // The thread's destructor joins at the end of this block, so both calls are over before
        // the count is read.
        std::jthread other([&] { counted.Dispose(); });
        counted.Dispose();
    }
    EXPECT_EQ(counted.Count, 1);
}

} // namespace Core
