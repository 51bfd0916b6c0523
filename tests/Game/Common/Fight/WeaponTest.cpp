/*
 * Runs a weapon on a server match through its attack states, its refusals and the descriptors of
 * what its shots do. The helper changes the definition of the main weapon first, then builds the
 * match and joins a user, so the weapon is made from the changed values. Later changes go through
 * the weapon's attributes.
 */
#include "Game/Common/Fight/WeaponSystem/AttackDescriptors.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace World {
namespace {

using Game::Common::Definitions::Models::Inventory::WeaponDef;
using WeaponSystem::WeaponServerStates;
using enum Game::Common::Definitions::Models::Attributes::AttributeType;

/// A user with a main weapon of some kind.
struct Armed {
    explicit Armed(const std::function<void(WeaponDef&)>& change)
        : Definitions([&](auto& all) { change(*all.Customization->WeaponDefs[Content::MainWeapon]); }) {}

    // The order of these members matters: they are built from top to bottom, the match needs the
    // definitions, and Main refers into User.
    Content Definitions;
    Server Match;
    Participant User = Join(Match.Core, 1, {0, 0});
    Weapon& Main = User.Main;

    /// A letter for the state in each tick: aims, waits, shoots, pauses, cools down.
    std::string Attack(bool isAuto, bool isAttackContinues = false) {
        std::string states;
        EXPECT_TRUE(Main.ServerPerformMainAttack(isAuto, isAttackContinues));
        // The comma updates first and then tests the state, so the closing Idle leaves no letter.
        // The letters are picked by the number of the state and must keep the order of the enum.
        while (Main.ServerWeaponUpdate(), Main.CurrentServerState() != WeaponServerStates::Idle)
            states += "?iawspc"[static_cast<int>(Main.CurrentServerState())];
        return states;
    }
};

TEST(Weapon, GoesThroughTheStatesOfItsKind) {
    const auto burst = [](WeaponDef& weapon) { weapon.AttributeBaseValues[WeaponBurstCount] = 3; };
    const auto slowBurst = [&](WeaponDef& weapon) {
        burst(weapon);
        // With 50 ms ticks, the 80 ms between shots round up to two p and the 50 ms after the last
        // make one c. Without a delay the whole burst fits into a single sss.
        weapon.AttributeBaseValues[WeaponBurstDelayMs] = 80;
        weapon.AfterShootDelayMs = 50;
    };
    const auto aimed = [](WeaponDef& weapon) {
        // Aiming takes 200 ms, four a, but just for an automatic attack that doesn't continue an
        // earlier one.
        weapon.HasDelayForAutoAim = true;
        weapon.AttributeBaseValues[WeaponAimDelayMs] = 200;
    };
    const struct {
        std::function<void(WeaponDef&)> Kind;
        bool IsAuto, IsAttackContinues;
        const char* States;
        int Shots;
    } cases[] = {
        {[](WeaponDef&) {}, true, false, "wwsss", 1},
        {burst, false, false, "wwsss", 3},
        {slowBurst, false, false, "wwsssppsssppsssc", 3},
        {aimed, true, false, "aaaawwsss", 1},
        {aimed, true, true, "wwsss", 1},
        {aimed, false, false, "wwsss", 1},
    };
    for (const auto& [kind, isAuto, isAttackContinues, states, shots] : cases) {
        Armed armed(kind);
        EXPECT_EQ(armed.Attack(isAuto, isAttackContinues), states);
        EXPECT_EQ(armed.Main.Shots, shots) << states;
    }
}

TEST(Weapon, ObeysItsPlayer) {
    Armed armed([](WeaponDef&) {});
    armed.User.Input.SetAttackAxis({0.6f, 0.8f});
    EXPECT_TRUE(armed.Main.ServerPerformMainAttack(false, false));
    EXPECT_FALSE(armed.Main.ServerPerformMainAttack(false, false)) << "one after the other";
    EXPECT_EQ(armed.Main.AttackVector(), Vector2(0.6f, 0.8f));

    // A cancel shows as Canceled for one update before Idle, and the pending attack never fires.
    armed.Main.ServerCancelActions();
    armed.Main.ServerWeaponUpdate();
    EXPECT_EQ(armed.Main.CurrentServerState(), WeaponServerStates::Canceled);
    armed.Main.ServerWeaponUpdate();
    EXPECT_EQ(armed.Main.CurrentServerState(), WeaponServerStates::Idle);
    EXPECT_EQ(armed.Main.Shots, 0);

    // With the main weapon as the sole capability left, a rage attack is refused.
    armed.User.Player.SetCurrentCapabilities(Actors::Capabilities::UseMainWeapon);
    EXPECT_FALSE(armed.User.Rage.ServerPerformRageAttack(false));
}

TEST(Weapon, TellsWhatItsShotsDo) {
    Armed armed([](WeaponDef& weapon) {
        weapon.AttackTypesFlag = static_cast<WeaponDef::AttackTypes>(1 | 2 | 16 | 32);
        weapon.AttributeBaseValues[WeaponDamage] = 40;
        weapon.AttributeBaseValues[WeaponAoeSize] = 2.7f;
        weapon.AttributeBaseValues[WeaponDotDelayMs] = 10;
        weapon.AttributeBaseValues[WeaponDotDurationMs] = 500;
        weapon.AttributeBaseValues[WeaponClipCells] = 1;
        weapon.AttributeBaseValues[WeaponBurstCount] = 3;
        weapon.AttributeBaseValues[WeaponBurstDelayMs] = 50;
    });
    using namespace WeaponSystem;
    // The direction is scaled to length 1: (3, 4) has length 5 and gives (0.6, 0.8).
    armed.Main.SetAttackVector({3, 4});
    const auto attacks = AttackDescriptorFactory::GetDescriptorsForWeapon(armed.Main);
    ASSERT_EQ(attacks->size(), 3u) << "a push replaces the straight attack";
    const auto push = Core::As<RangePushDescriptor>((*attacks)[0]);
    const auto area = Core::As<AoeAttackDescriptor>((*attacks)[1]);
    EXPECT_EQ(push->AttackDirection, Vector2(0.6f, 0.8f));
    // The size 2.7 loses its fraction.
    EXPECT_EQ(area->AoeSize, 2);
    EXPECT_EQ(area->FirstDamageValue, 40);
    EXPECT_EQ(Core::As<SlowAttackDescriptor>((*attacks)[2])->SlowDurationMs, 500);

    armed.Main.AttributeSet().AddModifiers(std::vector{
        Attributes::AttributeModifier(0, {.ModifierType = Attributes::AttributeModifierType::ValueSum,
                                          .AttributeType = WeaponDamage,
                                          .LevelValues = {10}})});
    armed.Main.SetAttackVector({-1, 0});
    // Refreshes the existing descriptors in place, so the pointers taken above see the damage of
    // 40 + 10 and the new direction.
    AttackDescriptorFactory::UpdateDescriptorsForWeapon(armed.Main, attacks);
    EXPECT_EQ(area->FirstDamageValue, 50);
    EXPECT_EQ(push->AttackDirection, Vector2(-1, 0));
    // The wait of 100 ms, three shots of 120 and the two pauses between them: 560 ms.
    EXPECT_EQ(armed.Main.ClipCellSuspendTimeMs(), 100 + 3 * 120 + 2 * 50);
}

} // namespace
} // namespace World
