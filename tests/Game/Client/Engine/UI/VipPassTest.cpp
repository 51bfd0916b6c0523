#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

#include <gtest/gtest.h>

namespace Game::Client::Engine::UI::ViewModels::Vip {

TEST(VipPass, PlansCountInWholeMonths) {
    const std::pair<int, int> weeks[] = {{7, 1}, {30, 4}, {45, 8}, {75, 8}, {90, 13}, {180, 26}, {360, 52}};
    for (const auto& [days, count] : weeks) EXPECT_EQ(GetWeeksCount(days), count) << days;
}

} // namespace Game::Client::Engine::UI::ViewModels::Vip
