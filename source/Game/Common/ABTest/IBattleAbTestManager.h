#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Game::Common::ABTest {

/// Tells a fight which group of a test it and its players belong to.
class IBattleAbTestManager {
public:
    virtual ~IBattleAbTestManager() = default;
    virtual std::string GetUserTestGroup(int64_t userId, std::string_view testName) = 0;
    virtual std::string GetBattleTestGroup(std::string_view testName) = 0;
};

} // namespace Game::Common::ABTest
