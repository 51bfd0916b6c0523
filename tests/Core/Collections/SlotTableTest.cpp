/*
 * Pins down how the slot containers order, reuse and keep their items. Iteration follows the
 * slots, an insertion takes the slot freed last, and items stay at their address when the
 * container grows or is moved. A long random run against std::set covers the plain set behaviour.
 */
#include "Core/Collections/SlotMap.h"
#include "Core/Collections/SlotSet.h"

#include <gtest/gtest.h>
#include <random>
#include <set>

namespace Core {

std::vector<int> Order(const SlotSet<int>& set) {
    return {set.begin(), set.end()};
}

TEST(SlotSet, TakesTheSlotFreedLast) {
    SlotSet<int> set{1, 2, 3, 4, 5};
    // Frees slot 3 and then slot 1, so 6 goes to slot 1, 7 to slot 3 and 8 to the new slot 5.
    set.erase(4);
    set.erase(2);
    EXPECT_TRUE(set.insert(6).second);
    EXPECT_FALSE(set.insert(6).second);
    set.insert(7);
    set.insert(8);
    EXPECT_EQ(Order(set), (std::vector{1, 6, 3, 7, 5, 8}));
    EXPECT_EQ(set, SlotSet<int>({8, 7, 6, 5, 3, 1})) << "equality leaves the order out";

    // Walks a copy, as the set changes underneath. If freed slots were still reused here, 9 would
    // land behind 10.
    for (const int item : Order(set)) set.erase(item);
    set.insert(9);
    set.insert(10);
    EXPECT_EQ(Order(set), (std::vector{9, 10})) << "an emptied set starts again at slot 0";
}

TEST(SlotSet, AgreesWithAPlainSet) {
    // The fixed seed makes a failure repeatable.
    std::mt19937 random(7);
    SlotSet<int> set;
    std::set<int> plain;
    for (int i = 0; i < 20'000; ++i) {
        // Just 500 different keys, so that repeated inserts and successful erases are frequent;
        // all of them share their low ten bits.
        const int item = static_cast<int>(random() % 500) * 1024;
        if (random() % 2)
            ASSERT_EQ(set.insert(item).second, plain.insert(item).second);
        else
            ASSERT_EQ(set.erase(item), plain.erase(item));
        ASSERT_EQ(set.contains(item), plain.contains(item));
        ASSERT_EQ(set.size(), plain.size());
    }
    auto copy = set;
    EXPECT_EQ(std::set<int>(copy.begin(), copy.end()), plain);
    // erase returns the next position, so the loop must not advance after it.
    for (auto at = set.begin(); at != set.end();) at = *at % 2048 ? set.erase(at) : ++at;
    std::erase_if(plain, [](int item) { return item % 2048; });
    EXPECT_EQ(std::set<int>(set.begin(), set.end()), plain);
    copy.clear();
    EXPECT_EQ(copy, SlotSet<int>());
    copy.insert(plain.begin(), plain.end());
    EXPECT_EQ(copy, set);

    const auto moved = std::move(set);
    set.insert(1);
    EXPECT_EQ(Order(set), std::vector{1}) << "the slots that were free went along";
    EXPECT_EQ(moved, copy);
}

TEST(SlotMap, KeepsItemsInPlace) {
    SlotMap<std::string, std::vector<int>> map;
    // This reference has to survive the hundred insertions and the move below.
    auto& first = map["first"];
    for (int i = 0; i < 100; ++i) map[std::to_string(i)].push_back(i);
    first.push_back(-1);
    EXPECT_EQ(map.at(std::string_view("first")), std::vector{-1});
    EXPECT_EQ(map.begin()->first, "first");

    auto moved = std::move(map);
    EXPECT_EQ(&moved.at("first"), &first);
    // The source is used after the move on purpose: it must be left empty.
    EXPECT_TRUE(map.empty());
    EXPECT_FALSE(moved.insert_or_assign("99", {5}).second);
    EXPECT_EQ(moved.at("99"), std::vector{5});
    EXPECT_THROW(moved.at("100"), Error);
    // Clears through the moved map, and the old reference sees it because the item is the same
    // object.
    for (auto& [key, item] : moved) item.clear();
    EXPECT_TRUE(first.empty());
    EXPECT_FALSE((SlotMap<int, int>{{1, 1}} == SlotMap<int, int>{{1, 1}, {2, 2}}));
}

} // namespace Core
