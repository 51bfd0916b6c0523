#include "Game/Server/Fight/PerkSystem/PerksSystem.h"

#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::PerkSystem {

using Definitions::Enums::AimingType;
using Definitions::Models::Inventory::AbilityLogic;
using Input::InputAxisState;
using StatusEffectsSystem::StatusEffectType;

namespace {

/// Thrown 5 far, it reaches 2 and lasts 4 s; who is hit feels a quarter of that.
TestMatch::Change With(AbilityLogic logic) {
    return [logic](auto& definitions) {
        using enum Definitions::Models::Attributes::AttributeType;
        auto& perk = *definitions.Customization->PerkDefs[World::Content::Perk];
        perk.AbilityLogic = logic;
        perk.AimingType = AimingType::InPointRelease;
        perk.AnimationDurationMs = 120;
        perk.AttributeBaseValues = {{PerkRadius, 2}, {PerkDistance, 5}, {PerkDurationMs, 4000},
                                    {PerkCooldownMs, 100}};
        definitions.Attribute->Attributes[PlayerOthersPerkDuration]->BaseValue = 4;
    };
}

void Press(TestMatch& match, InputAxisState state) {
    auto& input = *match.Profile(1).Input();
    input.SetPerkAxis({1, 0});
    input.SetPerkAxisState(state);
}

} // namespace

TEST(PerksSystem, HitsWhoStandsThereWhenItArrives) {
    for (const bool diesMeanwhile : {false, true}) {
        TestMatch match({1, 2, 3, 4}, With(AbilityLogic::Sodapop));
        match.Start();
        match.Player(1).SpawnAt({0, 0});
        match.Player(2).SpawnAt({6.9f, 0});
        match.Player(3).SpawnAt({7.1f, 0});
        match.Player(4).SpawnAt({5, 1});
        match.Player(4).StatusEffectHolder().ApplyStatusEffect(4, StatusEffectType::Shield, 10'000);
        match.GoTo(10);
        Press(match, InputAxisState::ManualShoot);
        Press(match, InputAxisState::None);
        Press(match, InputAxisState::ManualShoot);
        match.GoTo(11);
        const auto has = [&](uint8_t netId, StatusEffectType type) {
            return match.Player(netId).StatusEffectHolder().IsActive(type);
        };
        EXPECT_FALSE(has(2, StatusEffectType::Weaknesses)) << "it flies";
        if (diesMeanwhile) match.Player(1).Kill(nullptr);
        match.GoTo(14);
        ASSERT_TRUE(has(2, StatusEffectType::Weaknesses));
        EXPECT_EQ(match.Player(2).StatusEffectHolder().TryGetStatusEffect(StatusEffectType::Weaknesses)->DurationMs(),
                  1000);
        EXPECT_FALSE(has(3, StatusEffectType::Weaknesses)) << "too far";
        EXPECT_FALSE(has(4, StatusEffectType::Weaknesses)) << "shielded";
        EXPECT_TRUE(has(1, StatusEffectType::Vigour));
        EXPECT_EQ(match.Player(1).GameActivityCounter()->Of(1).PerkUsages, 1);
    }
}

TEST(PerksSystem, AimsForWhoDoesNot) {
    TestMatch match({1, 2, 3}, With(AbilityLogic::Sodapop));
    match.Start();
    match.Player(1).SpawnAt({0, 0});
    const auto& perk = *match.Player(1).Item(0);
    const auto aim = [&] { return ResolveAutoAim(match.Player(1), perk); };
    EXPECT_EQ(aim(), Base::Vector2(5, 0)) << "nobody there: to the right";
    match.Player(2).SpawnAt({-3, 0});
    match.Player(3).SpawnAt({0, 6});
    EXPECT_EQ(aim(), Base::Vector2(-3, 0)) << "the nearest";
    match.Player(3).SetHealth(1);
    EXPECT_EQ(aim(), Base::Vector2(0, 5)) << "the wounded, as far as it flies";
}

TEST(PerksSystem, TeleportHandsOverWhatHinders) {
    TestMatch match({1, 2}, With(AbilityLogic::Teleporter));
    match.Start();
    match.Player(1).SpawnAt({0, 0});
    match.Player(2).SpawnAt({5, 0});
    match.GoTo(10);
    Press(match, InputAxisState::ManualShoot);
    match.Player(1).StatusEffectHolder().ApplyStatusEffect(2, StatusEffectType::Stun, 2000);
    match.GoTo(14);
    EXPECT_EQ(match.Player(1).Position(), Base::Vector2(5, 0));
    EXPECT_EQ(match.Player(2).Position(), Base::Vector2(0, 0));
    EXPECT_FALSE(match.Player(1).StatusEffectHolder().IsActive(StatusEffectType::Stun));
    EXPECT_TRUE(match.Player(1).StatusEffectHolder().IsActive(StatusEffectType::ShieldAfterTeleport));
    EXPECT_TRUE(match.Player(2).StatusEffectHolder().IsActive(StatusEffectType::Stun));
}

} // namespace Game::Server::Fight::PerkSystem
