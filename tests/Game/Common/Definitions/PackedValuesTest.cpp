/*
 * Pins how pairs of small values are packed into one integer, that Decode undoes Encode also for
 * negative numbers, and how the pairs look as text.
 */
#include "Game/Common/Definitions/Enums/GameModeIdent.h"
#include "Game/Common/Definitions/Models/Resources/ResourceAmount.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions {

using Enums::GameModeCode, Enums::GameModeConfigSlot, Enums::GameModeIdent;
using Models::Stuff::StuffRewardDescription;

TEST(GameModeIdent, HoldsModeAndSlotInOneNumber) {
    const GameModeIdent second{.Mode = GameModeCode::BattleForVudovaz, .Slot = GameModeConfigSlot::C1};
    // 65556 is 1 * 65536 + 20, so mode and slot each have sixteen bits of their own.
    EXPECT_EQ(second.Encode(), 65556);
    EXPECT_EQ(GameModeIdent::Decode(65556), second);
    EXPECT_EQ(fmt::format("{}", second), "BattleForVudovaz:C1");
    EXPECT_EQ(GameModeIdent::DefaultFor(GameModeCode::Coop).Encode(), 100);
    // In -1 every bit is set, so both halves must come through without losing any.
    EXPECT_EQ(GameModeIdent::Decode(-1).Encode(), -1);
}

TEST(StuffRewardDescription, HoldsIdAndAmountInOneNumber) {
    const StuffRewardDescription reward{.StuffId = 100002, .Amount = 3};
    // The amount 3 is in the upper 32 bits and the id in the lower.
    EXPECT_EQ(reward.Encode(), (3ull << 32) + 100002);
    EXPECT_EQ(StuffRewardDescription::Decode(reward.Encode()), reward);
    // An id of -1 fills the lower half with ones; if its sign were carried upwards, it would
    // overwrite the amount -2.
    const StuffRewardDescription negative{.StuffId = -1, .Amount = -2};
    EXPECT_EQ(StuffRewardDescription::Decode(negative.Encode()), negative);
    // The space after the closing brace belongs to the text.
    EXPECT_EQ(fmt::format("{}", reward), "{ StuffId: 100002, Amount: 3} ");
}

TEST(ResourceAmount, HasTheAmountInTheLowerHalf) {
    const Models::Resources::ResourceAmount murbles{Enums::ResourceType::Vudovaz, 5};
    // The type is in the upper half here, as 1, and the amount 5 in the lower.
    EXPECT_EQ(murbles.Encode(), (1ull << 32) + 5);
    EXPECT_EQ(Models::Resources::ResourceAmount::Decode(murbles.Encode()), murbles);
    EXPECT_EQ(fmt::format("{}", murbles), "(Vudovaz, 5)");
}

} // namespace Game::Common::Definitions
