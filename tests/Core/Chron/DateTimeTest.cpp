/*
 * Checks the calendar, text and time zone rules of DateTime and TimeSpan, both counted in ticks of
 * 100 nanoseconds. Arithmetic that leaves the range raises an error, while Parse answers
 * unreadable text with an empty optional. Equality compares the time and not the kind, so the kind
 * is checked separately.
 */
#include "Core/Chron/DateTime.h"

#include "Core/Base/Error.h"

#include <gtest/gtest.h>

namespace Core {

TEST(DateTime, KnowsTheCalendar) {
    const DateTime leapDay(2024, 2, 29, 23, 59, 58, DateTimeKind::Utc);
    EXPECT_EQ(leapDay.Ticks(), 638'448'479'980'000'000);
    const auto next = leapDay + TimeSpan::FromSeconds(2);
    EXPECT_EQ(next, DateTime(2024, 3, 1));
    EXPECT_EQ(next.Kind(), DateTimeKind::Utc) << "arithmetic keeps the kind";
    EXPECT_EQ(next.DayOfWeek(), 5);
    EXPECT_EQ(fmt::format("{0}", DateTime()), "0001-01-01T00:00:00.0000000");
    EXPECT_EQ(fmt::format("{0}", DateTime::MaxValue), "9999-12-31T23:59:59.9999999");
    EXPECT_THROW(DateTime(2023, 2, 29), Error);
}

TEST(DateTime, RefusesWhatLiesOutside) {
    EXPECT_THROW(DateTime(-1), Error);
    EXPECT_THROW(DateTime::MaxValue + TimeSpan(1), Error);
    // This sum and the next leave the 64-bit range as well, so a check made after adding could see
    // a wrapped value.
    EXPECT_THROW(DateTime::MaxValue + TimeSpan::MaxValue, Error);
    EXPECT_THROW(DateTime::MinValue - TimeSpan::MinValue, Error);
}

TEST(DateTime, ReadsItsOwnText) {
    const DateTime utc(2024, 3, 5, 10, 20, 30, DateTimeKind::Utc);
    for (const auto value :
         {utc, utc.WithKind(DateTimeKind::Unspecified), utc.ToLocalTime(), DateTime::MaxValue}) {
        const auto read = DateTime::Parse(value.ToIso8601());
        ASSERT_TRUE(read) << value.ToIso8601();
        EXPECT_EQ(*read, value);
        EXPECT_EQ(read->Kind(), value.Kind());
    }
    EXPECT_EQ(DateTime::Parse("2024-03-05T13:20:30.5+03:00")->ToUniversalTime(),
              utc + TimeSpan::FromSeconds(0.5));
    EXPECT_EQ(DateTime::Parse("2024-03-05 10:20:30"), utc);
    EXPECT_EQ(DateTime::Parse("2024-03-05"), utc.Date());
    for (const auto* text :
         {"", "2024-3-5", "2024-02-30", "2024-03-05T25:00", "2024-03-05x", "2024-03-05T10:20:30Zz"})
        EXPECT_EQ(DateTime::Parse(text), std::nullopt) << text;
}

TEST(DateTime, KnowsTheTimeOfTheZone) {
    const char* before = getenv("TZ");
    // The text is copied because setenv may invalidate the pointer that getenv returned.
    const std::string zone = before ? before : "";
    // Five hours behind UTC in winter and four in summer, so both cases fall on the evening
    // before. tzset makes the C library read the variable again.
    setenv("TZ", "EST5EDT,M3.2.0,M11.1.0", 1);
    tzset();
    const std::pair<DateTime, const char*> cases[] = {
        {DateTime(2024, 1, 5, 2, 0, 0, DateTimeKind::Utc), "2024-01-04T21:00:00.0000000-05:00"},
        {DateTime(2024, 7, 5, 2, 0, 0, DateTimeKind::Utc), "2024-07-04T22:00:00.0000000-04:00"},
    };
    for (const auto& [utc, local] : cases) {
        EXPECT_EQ(utc.ToLocalTime().ToIso8601(), local);
        EXPECT_EQ(utc.ToLocalTime().ToUniversalTime(), utc);
    }
    before ? setenv("TZ", zone.c_str(), 1) : unsetenv("TZ");
    tzset();
}

TEST(TimeSpan, ReadsItsOwnText) {
    for (const auto value : {TimeSpan(-1), TimeSpan::MinValue, TimeSpan::MaxValue, TimeSpan::FromDays(1.5)})
        EXPECT_EQ(TimeSpan::Parse(value.ToString()), value);
    // MaxValue ends in 5807, so the text ending in 5808 is one tick too long. Hours stop at 23,
    // and the parts need two digits.
    for (const auto* text :
         {"", "5", "24:00:00", "10675199.02:48:05.4775808", "99999999999.00:00:00", "0:0:0"})
        EXPECT_EQ(TimeSpan::Parse(text), std::nullopt) << text;
}

TEST(TimeSpan, ArithmeticAndText) {
    const auto span = TimeSpan::FromDays(1) + TimeSpan::FromHours(2) + TimeSpan::FromMilliseconds(1500.5);
    EXPECT_EQ(fmt::format("{0}", span), "1.02:00:01.5005000");
    EXPECT_EQ(fmt::format("{0}", TimeSpan::FromMinutes(-61)), "-01:01:00");
    EXPECT_EQ(span.Milliseconds(), 500);
    // The double nearest to 0.41 lies a little below it, and times ten million it comes out just
    // under 4'100'000. Cutting off the fraction would lose a tick, so it is rounded.
    EXPECT_EQ(TimeSpan::FromSeconds(0.41).Ticks(), 4'100'000);
    EXPECT_THROW(-TimeSpan::MinValue, Error);
    EXPECT_THROW(TimeSpan::FromDays(1e10), Error);
}

} // namespace Core
