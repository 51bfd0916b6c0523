/*
 * Answers each question about test groups with the default group, for players and battles alike.
 * It holds no state and ignores its arguments.
 */
#pragma once

#include "Game/Common/ABTest/AbTestNames.h"
#include "Game/Common/ABTest/IBattleAbTestManager.h"

namespace Game::Common::ABTest {

/// Everybody is in the default group.
class DummyBattleAbTestManager : public IBattleAbTestManager {
public:
    std::string GetUserTestGroup(int64_t, std::string_view) override {
        return std::string(AbTestConst::DefaultGroup);
    }
    std::string GetBattleTestGroup(std::string_view) override {
        return std::string(AbTestConst::DefaultGroup);
    }
};

} // namespace Game::Common::ABTest
