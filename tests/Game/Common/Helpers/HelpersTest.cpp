#include "Game/Common/Helpers/BattleWinLogic.h"
#include "Game/Common/Helpers/LocationIdHelper.h"
#include "Game/Common/Helpers/UserProfileName.h"

#include <gtest/gtest.h>

namespace Game::Common::Helpers {

TEST(BattleWinLogic, PlacesThatWin) {
    using enum Definitions::Enums::GameModeCode;
    EXPECT_TRUE(BattleWinLogic::IsWinPlace(2, BattleForVudovaz));
    EXPECT_FALSE(BattleWinLogic::IsWinPlace(3, BattleForVudovaz));
    EXPECT_FALSE(BattleWinLogic::IsWinPlace(2, CoopHotSpot));
    EXPECT_TRUE(BattleWinLogic::IsWinPlace(7, CoopTrain));
}

TEST(LocationIdHelper, SplitsTheId) {
    EXPECT_EQ(LocationIdHelper::DecodeLocationId(1203), std::pair(12, 3));
    EXPECT_EQ(LocationIdHelper::DecodeLocationId(-105), std::pair(-1, -5));
}

TEST(UserProfileName, CountsAsTheServerDoes) {
    using enum ChangeProfileNameResultCode;
    struct Case {
        const char* Name;
        const char* Fixed;
        ChangeProfileNameResultCode Status;
    };
    const Case cases[] = {
        {"  abcd ", "abcd", Success},
        {"abc", "abc", InvalidLength},
        {"abcdefghijklm", "abcdefghijklm", InvalidLength},
        {" abcdefghijkl ", "abcdefghijkl", Success},
        {"", "", InvalidLength},
        {"\u0416\u0416\u0416", "\u0416\u0416\u0416", InvalidLength},
        {"\U0001F600\U0001F600", "\U0001F600\U0001F600", Success},
    };
    for (const auto& [name, fixed, status] : cases) {
        const auto result = UserProfileName::TryFixAndValidate(name);
        EXPECT_EQ(result.NameFixed, fixed);
        EXPECT_EQ(result.Status, status) << name;
    }
}

} // namespace Game::Common::Helpers
