/*
 * Pins down the helper functions around the enums, mostly at their edges: the neutral members None
 * and Undefined, and values that look as if they belong to a group but do not. The functions
 * depend on their arguments alone, so no definitions are installed.
 */
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Enums/LicenceFlags.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Enums {

// The answer depends on mode and slot together. Slot C4 of BattleForVudovaz is onboarding, while
// Default and C10 of the same mode are not; a newbie mode is recognised separately and is not
// onboarding by itself.
TEST(GameModeExtension, OnboardingIsAboutSomeConfigurationsOnly) {
    EXPECT_TRUE(IsOnboardMode({GameModeCode::BattleForVudovaz, GameModeConfigSlot::C4}));
    EXPECT_FALSE(IsOnboardMode({GameModeCode::BattleForVudovaz, GameModeConfigSlot::Default}));
    EXPECT_FALSE(IsOnboardMode({GameModeCode::BattleForVudovaz, GameModeConfigSlot::C10}));
    EXPECT_FALSE(IsOnboardMode({GameModeCode::BattleNewbieKillAssist, GameModeConfigSlot::C1}));
    EXPECT_TRUE(IsTutorialOrNewbieMode({GameModeCode::BattleNewbieKillAssist, GameModeConfigSlot::C1}));
    EXPECT_FALSE(IsCoop(GameModeCode::Coop));
}

TEST(FeatureCodes, AreNumberedByTheirBits) {
    for (const auto& member : Core::EnumOf<FeatureCodes>().Members()) {
        const auto feature = static_cast<FeatureCodes>(member.Value);
        // None has no bit and so no place in the numbering; its id 0 is checked on its own below.
        if (feature != FeatureCodes::None)
            EXPECT_EQ(FromEntityId(ToEntityId(feature)), feature) << member.Name;
    }
    EXPECT_EQ(ToEntityId(FeatureCodes::MurblePass), 12);
    EXPECT_EQ(ToEntityId(FeatureCodes::None), 0);
}

TEST(LicenceFlags, HoldTheSubscriptionAsANumber) {
    // The flags are merged into one value, and the subscription number 2 can still be read back
    // with Vip set beside it.
    const auto flags = Aggregate(std::vector{LicenceFlags::Vip, LicenceFlags::ModSubscription2});
    EXPECT_EQ(GetSubscriptionModifier(flags), 2);
    // Without a subscription flag the number is 0, so 0 means "no subscription".
    EXPECT_EQ(GetSubscriptionModifier(LicenceFlags::Vip), 0);
    EXPECT_EQ(GetModifier(flags, LicenceFlags::RoleVipPass), 1);
    EXPECT_EQ(GetModifier(flags, LicenceFlags::None), 0);
}

TEST(BattleBoosterType, AreResourcesToo) {
    EXPECT_EQ(ConvertToResourceType(BattleBoosterType::VudovazInsurance),
              ResourceType::BattleBoosterVudovazInsurance);
    // The resource named BattleBooster is not itself counted as one of the boosters.
    EXPECT_FALSE(IsBattleBooster(ResourceType::BattleBooster));
    // Undefined belongs to no group, so it does not even match itself.
    EXPECT_FALSE(IsSameBoosterGroup(BattleBoosterType::Undefined, BattleBoosterType::Undefined));
}

} // namespace Game::Common::Definitions::Enums
