/*
 * Applies status effects directly to a bare target and checks when they end, what they block and
 * how they hurt. The fixture links a StatusEffectHolder to a Victim and moves the clock with
 * TickTo; the tests then look at the holder, at the target's capabilities and at the hits it has
 * noted. Durations given to the holder are used as they are. Shortening them is the work of
 * StatusEffectMath, which has a test of its own.
 */
#include "Game/Server/Fight/StatusEffectsSystem/StatusEffectHolder.h"

#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight::StatusEffectsSystem {

using Actors::Capabilities;

/// Notes who has hurt it.
class Victim final : public Actors::TargetableActor, public Actors::IAggrTarget, public IBurnable {
    CLASS(Victim, Actors::TargetableActor, Actors::IAggrTarget, IBurnable)
public:
    bool IsDead() const override { return TargetableActor::IsDead(); }
    bool IsEnabled() const override { return true; }
    float BodyRadius() const override { return 0.3f; }
    float StatusEffectDurationMultiplier() const override { return 0.25f; }
    Base::Vector2 Position() const override { return TargetableActor::Position(); }
    Base::Rect AggrBorder() const override { return {}; }
    // Only takes notes and lowers no health, so burning can't kill the victim before its time is
    // over.
    void OnAttackReceived(uint8_t ownerId, int damage, float, bool) override {
        Hits.emplace_back(ownerId, damage);
    }
    std::vector<std::pair<int, int>> Hits;
};
MEMBERS(Victim);

class StatusEffectHolderTest : public testing::Test {
protected:
    StatusEffectHolderTest() {
        // The target must own the capabilities first; the tests check that they are blocked and
        // come back.
        Target.SetCurrentCapabilities(Capabilities::PlayerCapabilitySet);
        Holder.Target = Target;
        Holder.AggrTarget = &Target;
    }
    // Does nothing when the clock has already reached that tick.
    void TickTo(int gameTick) {
        while (Match.Clock.GameTick() < gameTick) Match.Tick();
    }

    // Members are built from top to bottom: the definitions first, then the server, then the
    // objects that its container creates.
    World::Content Content{[](auto& definitions) {
        auto& aggr = *(definitions.Battle->CommonSettings->Aggr = Core::New);
        aggr.StatusEffectsReaggrSettings[StatusEffectType::Stun] =
            Definitions::Models::CommonSettings::StatusEffectReaggrSettings{2, 3};
    }};
    World::Server Match;
    Victim& Target = Match.Core.Container.Create<Victim>();
    StatusEffectHolder& Holder = Match.Core.Container.Create<StatusEffectHolder>();
};

TEST_F(StatusEffectHolderTest, WhatTwoEffectsBlockComesBackWithTheLast) {
    TickTo(1);
    Holder.ApplyStatusEffect(1, StatusEffectType::Stun, 5000);
    // The first stun lasts 5000 ms, 100 ticks from tick 1, and the second 20 ticks from 81. Both
    // run to 101 and are gone at 102. The net lasts 60 ticks from 81, so movement stays blocked
    // until 142.
    TickTo(81);
    Holder.ApplyStatusEffect(2, StatusEffectType::Stun, 1000);
    Holder.ApplyStatusEffect(2, StatusEffectType::NetTrap, 3000);
    EXPECT_EQ(Holder.TryGetStatusEffect(StatusEffectType::Stun)->InitiatorId(), 2);
    EXPECT_EQ(Target.ExtraMaxAggressiveEnemies, 3) << "the same effect, so they count once";

    TickTo(101);
    EXPECT_TRUE(Holder.IsActive(StatusEffectType::Stun));
    TickTo(102);
    EXPECT_FALSE(Holder.IsActive(StatusEffectType::Stun));
    EXPECT_EQ(Target.ExtraMaxAggressiveEnemies, 0);
    TickTo(141);
    EXPECT_TRUE(Target.IsBlocked(Capabilities::Movement));
    TickTo(142);
    EXPECT_TRUE(Target.IsAllEnabled(Capabilities::Movement));
}

TEST_F(StatusEffectHolderTest, BurningHurtsWheneverItsDelayHasPassed) {
    Holder.ApplyStatusEffect(7, StatusEffectType::FlamethrowerBurning, 500, [](BaseStatusEffect& effect) {
        auto& burning = dynamic_cast<FlamethrowerBurningStatusEffect&>(effect);
        burning.Damage = 4;
        burning.DamageDelayMs = 120;
    });
    const int start = Match.Clock.GameTick();
    std::vector<int> hurtIn;
    for (int tick = 1; tick <= 15; ++tick) {
        const auto before = Target.Hits.size();
        TickTo(start + tick);
        if (Target.Hits.size() > before) hurtIn.push_back(tick);
    }
    // 120 ms are rounded up to 3 ticks and counted anew from each hit. Multiples of 120 ms would
    // give 3, 5, 8 and 10 instead. The next hit, at 12, would come after the 500 ms, which are 10
    // ticks.
    EXPECT_EQ(hurtIn, (std::vector{3, 6, 9}));
    EXPECT_EQ(Target.Hits.front(), std::pair(7, 4));
}

TEST_F(StatusEffectHolderTest, EverythingCanBeCleared) {
    for (const auto& kind : StatusEffectKinds) Holder.ApplyStatusEffect(1, kind.Type, 1000);
    EXPECT_TRUE(Target.IsAllActionsBlocked());
    // No kind has this number, so it is refused and not silently ignored.
    EXPECT_THROW(Holder.ApplyStatusEffect(1, static_cast<StatusEffectType>(16), 1000), Core::Error);
    Holder.ClearAllEffects();
    EXPECT_EQ(Holder.StatusEffects()->Count(), 0);
    EXPECT_TRUE(Target.IsAllEnabled(Capabilities::PlayerCapabilitySet));
    EXPECT_EQ(Target.ExtraMaxPassiveEnemies, 0);
    // A tick with nothing left to update must pass without an error.
    Match.Tick();
}

TEST_F(StatusEffectHolderTest, OnlyNegativeEffectsGrowShorter) {
    const auto duration = [&](StatusEffectType type, int ms) {
        return StatusEffectMath::CalculateDurationMs(type, ms, Target);
    };
    EXPECT_EQ(duration(StatusEffectType::Freeze, 4000), 1000);
    // 3 / 4 = 0.75 becomes 1, so a very short effect does not vanish.
    EXPECT_EQ(duration(StatusEffectType::Freeze, 3), 1);
    for (const auto kind : {StatusEffectType::Shield, StatusEffectType::Mark, StatusEffectType::Boost})
        EXPECT_EQ(duration(kind, 4000), 4000);
}

} // namespace Game::Server::Fight::StatusEffectsSystem
