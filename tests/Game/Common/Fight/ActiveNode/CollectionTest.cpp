/*
 * Checks the set, list and dictionary that an entity holds as its parts. Every element sits in a
 * slot with a joint id, either given by the caller or chosen by the collection, which uses
 * negative numbers. The first test compares and exchanges elements, the second keeps slots by
 * their joint ids.
 */
#include "Game/Common/Fight/ActiveNode/MDictionary.h"
#include "Game/Common/Fight/ActiveNode/MList.h"
#include "Game/Common/Fight/ActiveNode/MSet.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

class Tags final : public Entity {
    CLASS(Tags, Entity)
    PROPERTY(Set, Sub<MSet<int>>) = {};
    PROPERTY(List, Sub<MList<int>>) = {};
    PROPERTY(Dictionary, Sub<MDictionary<int, int>>) = {};
};
MEMBERS(Tags);

TEST(MSet, ComparesAndExchangesElements) {
    Server server;
    auto& set = *server.Core.Container.Create<Tags>().Set();
    set.UnionWith(std::vector{1, 2, 3});
    // Neither the order nor the repeated 1 matters.
    EXPECT_TRUE(set.SetEquals(std::vector{3, 1, 2, 1}));
    EXPECT_FALSE(set.SetEquals(std::vector{1, 2}));
    EXPECT_TRUE(set.Overlaps(std::vector{9, 3}));
    EXPECT_FALSE(set.IsSubsetOf(std::vector{1, 2, 4}));

    // 3 is in both and leaves, 4 is new and enters. The second 4 must not take it out again.
    set.SymmetricExceptWith(std::vector{3, 4, 4});
    EXPECT_TRUE(set.SetEquals(std::vector{1, 2, 4}));
    EXPECT_EQ(set.Class().ShortName(), "MSet<int>");
}

TEST(Collections, KeepOnlyTheSlotsThatAreNamed) {
    Server server;
    auto& tags = server.Core.Container.Create<Tags>();
    for (const int value : {1, 2, 3}) {
        tags.Set()->Add(value);
        tags.List()->Add(value);
        tags.Dictionary()->Add(value, 10 * value);
    }
    tags.Set()->AddByJointId(4, 77);
    // Slot 77 is taken by 4, so 5 doesn't get in; the same goes for key 5 in the dictionary.
    tags.Set()->AddByJointId(5, 77);
    // Put in front, the list is 4, 1, 2, 3, and what is kept must stay in that order: 4, 2.
    tags.List()->InsertWithJointId(0, 77, 4);
    tags.Dictionary()->AddByJointIdIfNotExist(77, 4, 40);
    tags.Dictionary()->AddByJointIdIfNotExist(77, 5, 50);

    // One list of ids serves all three collections because each numbers its own slots in the same
    // way.
    const std::vector kept{-3, 77}; // the second slot, and the given one
    tags.Set()->IntersectWithJointIds(kept);
    tags.List()->IntersectWithJointIds(kept);
    tags.Dictionary()->IntersectWithJointIds(kept);
    EXPECT_TRUE(tags.Set()->SetEquals(std::vector{2, 4}));
    EXPECT_EQ(std::vector(tags.List()->begin(), tags.List()->end()), (std::vector{4, 2}));
    EXPECT_EQ(tags.Dictionary()->Count(), 2);
    EXPECT_EQ(tags.Dictionary()->Get(4), 40);
}

} // namespace
} // namespace World
