/*
 * Checks set comparisons and the symmetric difference on an MSet that lives as a property of a
 * created entity.
 */
#include "Game/Common/Fight/ActiveNode/MSet.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

class Tags final : public Entity {
    CLASS(Tags, Entity)
    PROPERTY(Set, Sub<MSet<int>>) = {};
};
MEMBERS(Tags);

TEST(MSet, ComparesAndExchangesElements) {
    Server server;
    auto& set = *server.Core.Container.Create<Tags>().Set();
    set.UnionWith(std::vector{1, 2, 3});
    EXPECT_TRUE(set.SetEquals(std::vector{3, 1, 2, 1}));
    EXPECT_FALSE(set.SetEquals(std::vector{1, 2}));
    EXPECT_TRUE(set.Overlaps(std::vector{9, 3}));
    EXPECT_FALSE(set.IsSubsetOf(std::vector{1, 2, 4}));

    // 3 is in both and leaves, 4 is new and enters. The repeated 4 must not take it out again, so
    // {1, 2, 4} remains.
    set.SymmetricExceptWith(std::vector{3, 4, 4});
    EXPECT_TRUE(set.SetEquals(std::vector{1, 2, 4}));
    EXPECT_EQ(set.Class().ShortName(), "MSet<int>");
}

} // namespace
} // namespace World
