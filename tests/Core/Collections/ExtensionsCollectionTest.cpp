/*
 * Checks the free functions over lists, sets and maps, and the exact order that TopologicalSort
 * gives. Failures are compared by message or kind through MessageOf and KindOf. Several checks
 * build on the state left by the one before, so their order within a test matters.
 */
#include "Core/Collections/ExtensionsCollection.h"
#include "Core/Collections/SlotMap.h"
#include "Core/Collections/TopologicalSort.h"
#include "tests/Core/Base/Raised.h"

#include <deque>
#include <gtest/gtest.h>

namespace Core {

/// "a b" stands for the nodes a and b, "ab" for the edge from a to b.
std::string Sorted(std::string_view nodeNames, std::initializer_list<const char*> edgeNames) {
    // Nodes go in as written, so the order of the letters decides their slots and thereby how ties
    // are broken.
    SlotSet<char> nodes(nodeNames.begin(), nodeNames.end());
    SlotSet<std::pair<char, char>> edges;
    for (const auto* edge : edgeNames) edges.insert({edge[0], edge[1]});
    const auto sorted = TopologicalSort(nodes, edges);
    return std::string(sorted.begin(), sorted.end());
}

TEST(TopologicalSort, BreaksTiesBySlot) {
    // After a is taken, c gets its slot 0 and d a new one behind b, hence c, b, d.
    EXPECT_EQ(Sorted("abcd", {"ac", "ad"}), "acbd");
    // Taking a and then b frees slots 0 and 1. The slot freed last goes first: x gets 1 and y gets
    // 0, so y comes before x.
    EXPECT_EQ(Sorted("abcxy", {"bx", "by"}), "abyxc");
    EXPECT_EQ(Sorted("pqrs", {"pr", "ps", "qs"}), "prqs");
    EXPECT_EQ(Sorted("pqs", {"ps", "qs"}), "pqs");
    EXPECT_EQ(Sorted("a", {"az"}), "az") << "a target that is no node comes too";
    EXPECT_EQ(Sorted("", {}), "");
    EXPECT_EQ(MessageOf([] { Sorted("ab", {"ab", "ba"}); }), "Cycle references where found!\n(a, b),(b, a)");
    // The edge into z starts at a, which is no node, so z never becomes ready and the edge is left
    // over, just as in a cycle.
    EXPECT_EQ(MessageOf([] { Sorted("z", {"az"}); }), "Cycle references where found!\n(a, z)");
}

TEST(ExtensionsCollection, Lists) {
    const std::vector list{10, 20, 30};
    EXPECT_EQ(IndexOf(list, 20), 1);
    EXPECT_EQ(IndexOf(list, [](int item) { return item > 20; }), 2);
    EXPECT_FALSE(Contains(std::vector<int>(), [](int) { return true; }));
    EXPECT_EQ(GetClampedOrDefault(list, -1), 10);
    EXPECT_EQ(GetClampedOrDefault(list, 5), 30);
    EXPECT_EQ(GetClampedOrDefault(std::vector<int>(), 0), 0);
    EXPECT_EQ(Batch(std::vector{1, 2, 3, 4, 5}, 2), (std::vector<std::vector<int>>{{1, 2}, {3, 4}, {5}}));

    EXPECT_EQ(BinarySearch(list, 20, std::identity()), 1);
    // A miss returns the complement of the place where the item would go: 5 belongs at index 0.
    EXPECT_EQ(BinarySearch(list, 5, std::identity()), ~0);
    // Searches one item from index 1, so 25 is compared with 20 alone and belongs at index 2.
    EXPECT_EQ(BinarySearch(list, 1, 1, 25, std::identity()), ~2);
    EXPECT_EQ(MessageOf([&] { BinarySearch(list, 2, 2, 0, std::identity()); }), "Invalid offset");

    auto shuffled = OrderByRandom(list);
    // The order is random, so sorting shows that nothing was lost or doubled.
    std::ranges::sort(shuffled);
    EXPECT_EQ(shuffled, list);
    // The capture draws once; drawing inside the body would pick another element for each item
    // compared.
    EXPECT_TRUE(Contains(list, [drawn = RandomElement(list)](int item) { return item == drawn; }));
}

TEST(ExtensionsCollection, SetsAndMaps) {
    SlotSet<int> set{5, 7, 9};
    EXPECT_EQ(TryDequeue(set), 5);
    // Toggle tells whether the set changed: 7 is already there, so switching it on does nothing.
    EXPECT_FALSE(Toggle(set, 7, true));
    EXPECT_TRUE(Toggle(set, 7, false));
    EXPECT_EQ(set, SlotSet<int>{9});
    std::deque<int> queue{1};
    EXPECT_EQ(TryDequeue(queue), 1);
    EXPECT_EQ(TryDequeue(queue), std::nullopt);
    EXPECT_EQ(Difference(SlotSet<int>{1, 2, 3}, SlotSet<int>{2, 3, 4}),
              std::pair(SlotSet<int>{1}, SlotSet<int>{4}));

    SlotMap<int, std::string> map{{1, "a"}, {3, "c"}};
    // Key 2 has no entry and is skipped rather than filled with a default.
    EXPECT_EQ(Resolve(map, std::vector{1, 2, 3}), (std::vector<std::string>{"a", "c"}));
    EXPECT_EQ(GetOrDefault(map, 2), "");
    EXPECT_EQ(TryRemove(map, 3), "c");
    RemoveWhere(map, [](int key, const std::string& value) { return key == 1 && value == "a"; });
    EXPECT_TRUE(map.empty());

    const auto byLength = [](const std::string& text) { return text.size(); };
    const std::vector<std::string> texts{"ccc", "a"};
    EXPECT_EQ(ToSortedDictionary(texts, byLength), (std::map<size_t, std::string>{{1, "a"}, {3, "ccc"}}));
    // Both texts get the key 0, which is refused instead of overwriting the first.
    EXPECT_EQ(KindOf([&] { ToSortedDictionary(texts, [](auto&) { return 0; }); }), ErrorKind::DuplicateKey);
}

} // namespace Core
