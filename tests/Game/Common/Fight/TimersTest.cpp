/*
 * Checks the match clock, timers that count ticks, timers that measure time, and timers kept by
 * name. The fixture moves the clock of a server match by hand, so no test waits for real time.
 */
#include "Game/Common/Fight/NamedTimers.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {

class Timers : public testing::Test {
protected:
    template <class T> T& Create() { return Match.Core.Container.Create<T>(); }
    // The division drops any part of a tick, so times should be multiples of TickMs.
    void GoTo(int ms) { Match.Clock.SetGameTick(ms / TickMs); }

    Server Match;
};

TEST_F(Timers, TheClockLeavesPausesOut) {
    const auto tickTo = [&](int tick) {
        while (Match.Core.LoopProvider.CurrentTick() < tick) Match.Tick();
    };
    tickTo(100);
    Match.Clock.OnPauseChanged(true);
    tickTo(130);
    EXPECT_EQ(Match.Clock.GameTick(), 100);
    Match.Clock.OnPauseChanged(false);
    tickTo(131);
    EXPECT_EQ(Match.Clock.GameTick(), 101);
    // 101 ticks of 50 ms; the 30 ticks under pause don't count.
    EXPECT_EQ(Match.Clock.GameTime().TotalMilliseconds(), 5050);
}

TEST_F(Timers, TickTimersEndAfterTheirLastTick) {
    auto& timer = Create<FightTickTimer>();
    GoTo(10 * TickMs);
    // 170 ms counts as 3 ticks. Started at tick 10, the timer is still in progress at 13 and
    // finished at 14, one tick past its end.
    timer.Start(3 * TickMs + 20);
    GoTo(13 * TickMs);
    EXPECT_TRUE(timer.IsInProgress());
    EXPECT_EQ(timer.Progress(), 1);
    GoTo(14 * TickMs);
    EXPECT_TRUE(timer.IsFinished());
    EXPECT_EQ(timer.RemainedMs(), -TickMs);
    timer.Stop();
    EXPECT_FALSE(timer.IsFinished() || timer.IsInProgress());
    timer.Start(10);
    EXPECT_EQ(timer.DurationInGameTicks(), 1);
}

TEST_F(Timers, TimeTimersEndWithTheirTime) {
    auto& timer = Create<Timer>();
    GoTo(2000);
    timer.Start(Core::TimeSpan(Core::TimeSpan::TicksPerSecond));
    // The clock goes back behind the start, yet elapsed time must not turn negative.
    GoTo(1000);
    EXPECT_EQ(timer.Elapsed(), Core::TimeSpan::Zero);
    GoTo(2950);
    EXPECT_TRUE(timer.IsInProgress());
    GoTo(3000);
    EXPECT_TRUE(timer.IsFinished());
    EXPECT_EQ(timer.Progress(), 1);
}

TEST_F(Timers, NamedTimersWaitOrGoAtOnce) {
    auto& timers = Create<NamedTimers>();
    std::string cooldown, delay;
    // The 500 ms are 10 ticks from tick 20, so both are over at tick 31, which is 1550 ms. A
    // cooldown also says yes on its first call, a delay doesn't.
    for (const int ms : {1000, 1400, 1500, 1550, 1600}) {
        GoTo(ms);
        cooldown += timers.Cooldown("shot", 500) ? '+' : '-';
        delay += timers.Delay("breath", 500) ? '+' : '-';
    }
    EXPECT_EQ(cooldown, "+--+-");
    EXPECT_EQ(delay, "---+-");
    timers.Reset("shot");
    EXPECT_FALSE(timers.IsInProgress("shot"));
    EXPECT_FALSE(timers.IsFinished("shot", 0));
}

} // namespace World
