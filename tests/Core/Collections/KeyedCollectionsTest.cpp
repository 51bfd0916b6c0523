/*
 * Checks two nested collections that drop an outer key together with the last thing stored under
 * it, so that looking the key up afterwards fails instead of finding an empty group. Removals run
 * in steps, since the first must leave the key and the last must take it away.
 */
#include "Core/Collections/DictionaryOfSet.h"
#include "Core/Collections/MultiKeyDictionary.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Core {

TEST(MultiKeyDictionary, DropsAFirstKeyWithItsLastEntry) {
    MultiKeyDictionary<int, int, char> dictionary;
    dictionary.Add(1, 2, 'a');
    dictionary.Add(1, 3, 'b');
    // Set overwrites where Add would raise DuplicateKey, so the entry ends up as 'c'.
    dictionary.Set(4, 5, 'x');
    dictionary.Set(4, 5, 'c');
    EXPECT_EQ(dictionary.Keys(), (std::vector<std::pair<int, int>>{{1, 2}, {1, 3}, {4, 5}}));
    EXPECT_EQ(dictionary.KeysFor(1), (std::vector{2, 3}));
    EXPECT_EQ(dictionary.At(4, 5), 'c');
    EXPECT_TRUE(dictionary.ContainsValue('b'));
    EXPECT_EQ(KindOf([&] { dictionary.Add(1, 2, 'a'); }), ErrorKind::DuplicateKey);
    EXPECT_EQ(MessageOf([&] { dictionary.At(1, 9); }),
              "The given key (1, 9) was not present in the dictionary.");

    EXPECT_TRUE(dictionary.Remove(1, 2));
    EXPECT_TRUE(dictionary.Remove(1, 3));
    EXPECT_FALSE(dictionary.Remove(1, 3));
    EXPECT_EQ(dictionary.Count(), 1u);
    // With 2 and 3 both removed, the first key 1 is gone as well, and the message names it alone
    // instead of a pair.
    EXPECT_EQ(MessageOf([&] { dictionary.KeysFor(1); }),
              "The given key 1 was not present in the dictionary.");

    const auto made = ToMultiKeyDictionary(
        std::vector{12, 34}, [](int i) { return i / 10; }, [](int i) { return i % 10; });
    EXPECT_EQ(made.At(3, 4), 34);
}

TEST(DictionaryOfSet, DropsAKeyWithItsLastValue) {
    DictionaryOfSet<int, int> sets;
    EXPECT_TRUE(sets.Add(1, 10));
    EXPECT_FALSE(sets.Add(1, 10));
    // Puts the one value 20 under both keys, 1 and 2.
    sets.ReverseAddRange(20, std::vector{1, 2});
    EXPECT_EQ(sets.Enumerate(1), (SlotSet<int>{10, 20}));
    // Key 2 held nothing but 20 and goes with it; key 1 still has 10.
    sets.ReverseRemove(20, std::vector{1, 2});
    EXPECT_FALSE(sets.Contains(2));
    EXPECT_TRUE(sets.Contains(1, 10));
    EXPECT_TRUE(sets.Remove(1, 10));
    EXPECT_FALSE(sets.Contains(1));
    // Adding an empty range still creates the key, so a key with an empty set can exist.
    sets.AddRange(1, std::vector<int>());
    EXPECT_TRUE(sets.Contains(1));
    EXPECT_TRUE(sets.Enumerate(1).empty());
}

} // namespace Core
