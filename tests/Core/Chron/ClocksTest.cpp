/*
 * Checks the program's clock, the box time that lies at a set offset from UTC, and the helpers for
 * Unix time, text, weeks and saturating arithmetic. The clock's source and the box offset are
 * static state: TestClock gives back the real source when it goes out of scope, and the box test
 * sets its offset back to zero itself.
 */
#include "Core/Chron/BoxDateTime.h"
#include "Core/Chron/ExtensionsDateTime.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Chron/TestClock.h"

#include <gtest/gtest.h>

namespace Core {

constexpr auto Utc = DateTimeKind::Utc;

TEST(PreciseDateTime, NeverGoesBack) {
    const auto first = PreciseDateTime::Now();
    EXPECT_GE(PreciseDateTime::Now(), first);
    EXPECT_EQ(first.Kind(), Utc);
    EXPECT_LT(std::abs(ToUnixSecondsUtc(first) - time(nullptr)), 5);

    TestClock clock;
    const auto start = PreciseDateTime::Now();
    clock.Advance(TimeSpan::FromHours(1));
    EXPECT_EQ(PreciseDateTime::Now() - start, TimeSpan::FromHours(1));
}

TEST(BoxDateTime, StaysWithinTheRange) {
    BoxDateTime::Initialize(TimeSpan::FromHours(1));
    // Conversions stop at the ends of the range: the offset of an hour would carry this value 59
    // minutes past the maximum and the next one 30 minutes below the minimum. Now raises an error
    // instead.
    EXPECT_EQ(BoxDateTime::UtcToBoxTime(DateTime::MaxValue - TimeSpan::FromMinutes(1)), DateTime::MaxValue);
    EXPECT_EQ(BoxDateTime::BoxTimeToUtc(DateTime(1, 1, 1, 0, 30, 0)), DateTime::MinValue);
    TestClock clock(DateTime::MaxValue.WithKind(Utc));
    EXPECT_THROW(BoxDateTime::Now(), Error);
    BoxDateTime::Initialize(TimeSpan::Zero);
}

TEST(ExtensionsDateTime, UnixTime) {
    EXPECT_EQ(ToUnixSecondsUtc(DateTime::UnixEpoch + TimeSpan::FromSeconds(0.9)), 0);
    // Seconds are rounded down, not toward zero, so half a second before the epoch is -1.
    EXPECT_EQ(ToUnixSecondsUtc(DateTime::UnixEpoch - TimeSpan::FromSeconds(0.5)), -1);
    EXPECT_EQ(AsUnixSecondsUtc(253'402'300'799), DateTime(9999, 12, 31, 23, 59, 59));
    EXPECT_EQ(AsUnixMillisecondsUtc(" -1500 ").ToIso8601(), "1969-12-31T23:59:58.5000000Z");

    const auto kindOf = [](std::string_view text) { return KindOf([&] { AsUnixMillisecondsUtc(text); }); };
    EXPECT_EQ(kindOf("12x"), ErrorKind::Format);
    EXPECT_EQ(kindOf("9223372036854775808"), ErrorKind::Overflow);
    // This is the first millisecond of the year 10000: it fits 64 bits but no DateTime. The next
    // number would also overflow when turned into ticks.
    EXPECT_EQ(kindOf("253402300800000"), ErrorKind::ArgumentOutOfRange);
    EXPECT_EQ(kindOf("9223372036854775807"), ErrorKind::ArgumentOutOfRange);
}

TEST(ExtensionsDateTime, TextsAndWeeks) {
    const std::pair<DateTime, const char*> cases[] = {
        {DateTime(2024, 3, 5), "2024-03-05"},
        {DateTime(2024, 3, 5, 10, 20, 30) + TimeSpan::FromSeconds(0.5), "2024-03-05T10:20:30.5"},
        {DateTime(2024, 3, 5, 10, 20, 0), "2024-03-05T10:20:00"},
        {DateTime(2024, 3, 5, Utc), "2024-03-05.0000000Z"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(ToIso8601Trimmed(value), text);

    // 10 March 2024 is a Sunday and belongs to the week that began on Monday the 4th.
    const auto monday = StartOfWeek(DateTime(2024, 3, 10, 15, 0, 0, Utc));
    EXPECT_EQ(monday.ToIso8601(), "2024-03-04T00:00:00.0000000Z");
    EXPECT_EQ(StartOfWeek(DateTime(2024, 3, 4, 9, 0, 0)), monday);
}

TEST(ExtensionsDateTime, SafeArithmetic) {
    const auto day = TimeSpan::FromDays(1);
    EXPECT_EQ(SafeAdd(DateTime::MaxValue - day, day + day), DateTime::MaxValue);
    EXPECT_EQ(SafeAdd(DateTime(2024, 1, 1), TimeSpan::MaxValue), DateTime::MaxValue);
    EXPECT_EQ(SafeAdd(DateTime(2024, 1, 1), TimeSpan::MinValue), DateTime::MinValue);
    EXPECT_EQ(SafeSub(DateTime::MinValue + day, day + day), DateTime::MinValue);
    EXPECT_EQ(SafeAdd(DateTime(2024, 1, 1, Utc), day).Kind(), Utc);
    // TimeSpan::MinValue has no positive counterpart in 64 bits, so it can't be negated, and
    // subtracting it raises an error.
    EXPECT_THROW(SafeSub(DateTime(2024, 1, 1), TimeSpan::MinValue), Error);
    EXPECT_EQ(AsMilliseconds(-1), TimeSpan(-10'000));
}

} // namespace Core
