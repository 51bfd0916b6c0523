/*
 * Checks that picking by highest or lowest score keeps the first of equals, and how filters narrow
 * the choice.
 */
#include "Game/Common/Fight/Selection.h"

#include <cmath>
#include <gtest/gtest.h>
#include <string>
#include <vector>

namespace Game::Common::Fight {

TEST(Selection, TakesTheFirstOfTheBest) {
    struct Item {
        std::string Name;
        float Score = 0;
    };
    // The NaN comes first on purpose: comparisons with it are false, so a search that simply
    // started from the first item would never leave it.
    const std::vector<Item> items{{"nan", std::nanf("")}, {"a", 4}, {"b", 12}, {"c", 9}, {"d", 12}, {"e", 4}};
    const auto score = [](const Item& item) { return item.Score; };
    EXPECT_EQ(WithMax(items, score).Name, "b");
    EXPECT_EQ(WithMaxFiltered(
                  items, [](float score) { return score < 10; }, score)
                  .Name,
              "c");
    EXPECT_EQ(WithMin(items, score).Name, "a");
    EXPECT_EQ(WithMin(items, score, [](const Item& item) { return item.Name > "a"; }).Name, "e");
    EXPECT_EQ(WithMin(items, score, [](const Item&) { return false; }).Name, "");
}

} // namespace Game::Common::Fight
