/*
 * Checks closed integer ranges, the collection that maps disjoint ranges to values, and the parser
 * that reads ranges from text. The collection relies on the ordering of ranges: it can sort and
 * search them because no two share a point. Packing flattens it into a list of bounds, two for
 * each value, and a list of values.
 */
#include "Core/Collections/IntervalCollection.h"
#include "Core/Collections/IntervalParser.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Core {

using Range = Interval<int>;
using Prizes = IntervalCollection<int, int>;

TEST(Interval, OrdersDisjointRanges) {
    // Bounds given the wrong way round are swapped.
    EXPECT_EQ(Range(9, 2).ToString(), "[2,9]");
    // Both ends belong to the range, so sharing just the 5 is an intersection.
    EXPECT_TRUE(Range(1, 5).Intersects({5, 9}));
    EXPECT_EQ(Range(1, 5).CompareTo({6, 9}), -1);
    EXPECT_EQ(Range(6, 9).CompareTo({1, 5}), 1);
    EXPECT_EQ(Range(3, 7).CompareTo(2), 1);
    EXPECT_EQ(Range(3, 7).CompareTo(8), -1);
    EXPECT_TRUE(Range(3, 7).Contains(7));
}

TEST(IntervalCollection, KeepsRangesApart) {
    Prizes prizes;
    EXPECT_EQ(prizes.ToString(), "{}");
    EXPECT_EQ(MessageOf([&] { prizes.Bounds(); }), "Collection is empty");
    // Added out of order on purpose; the text below shows them sorted by range.
    prizes.Add({10, 20}, 2);
    prizes.Add({1, 5}, 1);
    prizes.Add({30, 40}, 3);
    EXPECT_EQ(prizes.ToString(), "{ [1,5]: 1, [10,20]: 2, [30,40]: 3 }");
    // Refused because of the shared 5, and the count below shows that the failed Add left nothing
    // behind.
    EXPECT_EQ(MessageOf([&] { prizes.Add({5, 9}, 4); }), "Interval [5,9] intersects with existing ones");
    EXPECT_EQ(prizes.Count(), 3u);
    EXPECT_EQ(prizes.TryGetValue(15)->Value, 2);
    EXPECT_FALSE(prizes.TryGetValue(7));
    EXPECT_FALSE(prizes.TryGetValue(41));
    // Runs from the lowest to the highest bound, the gaps included.
    EXPECT_EQ(prizes.Bounds(), Range(1, 40));
}

TEST(IntervalCollection, PacksIntoTwoLists) {
    const auto unpack = [](std::vector<int> keys, std::vector<int> values, bool validate = true) {
        return Prizes::Unpack(keys, values, validate);
    };
    // The keys are read in pairs, so 3, 1 becomes [1,3] and packs again as 1, 3.
    const auto prizes = unpack({3, 1, 4, 10}, {100, 50});
    EXPECT_EQ(prizes.ToString(), "{ [1,3]: 100, [4,10]: 50 }");
    EXPECT_EQ(prizes.Pack(), std::pair(std::vector{1, 3, 4, 10}, std::vector{100, 50}));
    EXPECT_EQ(MessageOf([&] { unpack({1, 5, 5, 9}, {1, 2}); }), "Wrong order at index 1");
    // Without validation the two ranges that share 5 are both kept, so the caller has to vouch for
    // the order.
    EXPECT_EQ(unpack({1, 5, 5, 9}, {1, 2}, false).Count(), 2u);
    EXPECT_THROW(unpack({1, 2, 3}, {1}), Error);
    EXPECT_EQ(unpack({}, {}).Count(), 0u);
}

TEST(IntervalParser, ReadsWhatPeopleWrite) {
    constexpr int min = std::numeric_limits<int>::min(), max = std::numeric_limits<int>::max();
    // A missing bound stands for the limit of the type. A minus sign may be a sign or the
    // separator: "-5" is one number, "5-" is open at the top, and "-5--3" is refused. Blanks are
    // accepted inside the brackets but not before them.
    const std::pair<const char*, std::optional<Range>> cases[] = {
        {"7", Range(7)},          {"-5", Range(-5)},          {"[1,10]", Range(1, 10)},
        {"10-1", Range(1, 10)},   {"[,10]", {{min, 10}}},     {"5-", Range(5, max)},
        {",", Range(min, max)},   {"[ 5 , 7 ]", Range(5, 7)}, {"[5]", std::nullopt},
        {"1,2,3", std::nullopt},  {"-5--3", std::nullopt},    {"a,b", std::nullopt},
        {" [5,7]", std::nullopt}, {"", std::nullopt},
    };
    for (const auto& [text, range] : cases) EXPECT_EQ(IntervalParser::TryParseInt32(text), range) << text;
    EXPECT_EQ(IntervalParser::TryParseDateTime("2024-03-05, 2024-03-06")->ToString(),
              "[2024-03-05T00:00:00.0000000,2024-03-06T00:00:00.0000000]");
}

} // namespace Core
