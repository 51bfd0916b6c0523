/*
 * Checks the text made from objects, records, tuples and containers, with absent values shown as
 * <null>.
 */
#include "Core/Reflection/PrettyPrint.h"
#include "tests/Core/Reflection/Samples.h"

#include <gtest/gtest.h>

namespace Demo {

struct P {
    RECORD(P);
    int X = 1;
    Core::List<std::optional<int>> Y = {1, std::nullopt};
};
FIELDS(P, X, Y);

TEST(PrettyPrint, ShowsObjectsTuplesAndCollections) {
    CornerShop shop;
    shop.SetNeighbour(Core::Make<CornerShop>());
    // The shop's own members come before those of its base, and the neighbour appears by type name
    // only, not with its contents.
    EXPECT_EQ(Core::PrettyPrint(shop),
              "CornerShop { Open: False, Neighbour: Demo.IPriced, Price: 50, Total: 150, "
              "Caption: \"shop\" }");
    EXPECT_EQ(Core::PrettyPrint(P()), "P { X: 1, Y: [1, <null>] }");
    // A reference to a record is followed and shown by its fields.
    EXPECT_EQ(Core::PrettyPrint(std::vector{Core::Make<const P>(), Core::Ref<const P>()}),
              "[P { X: 1, Y: [1, <null>] }, <null>]");
    EXPECT_EQ(Core::PrettyPrint(Core::Make<Slot<int>>()), "Slot<int> { Item: 0 }");
    const std::optional<int> none;
    EXPECT_EQ(Core::PrettyPrint(std::vector{std::tuple(1, none, std::string("a"))}), "[(1, <null>, \"a\")]");
    EXPECT_EQ(Core::PrettyPrint(std::map<int, std::vector<int>>{{1, {2}}, {3, {}}}), "{ 1: [2], 3: [] }");
    // Both inner spaces stay when there is nothing between them.
    EXPECT_EQ(Core::PrettyPrint(std::map<int, int>()), "{  }");
}

} // namespace Demo
