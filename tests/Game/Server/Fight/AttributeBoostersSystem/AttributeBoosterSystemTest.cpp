/*
 * Tests timed boosts without any real actors: a small target with one attribute stands in for
 * them. StartNewBoost only registers a boost; a later Tick applies it, and another one removes it
 * when its time is over. The target learns of both through OnAttributesChanged.
 */
#include "Game/Server/Fight/AttributeBoostersSystem/AttributeBoosterSystem.h"

#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight::AttributeBoostersSystem {

using namespace Attributes;

struct Boostable final : IBoostable {
    bool IsEnabled() const override { return IsAlive; }
    Attributes::AttributeSet& AttributeSet() override { return Values; }
    // Damage is a copy that changes only here, so the test also proves that the system reports
    // every change it makes.
    void OnAttributesChanged() override { Damage = Values.GetCurrentIntValue(AttributeType::EnemyDamage); }

    bool IsAlive = true;
    int Damage = 10;
    Attributes::AttributeSet Values{std::array{AttributeType::EnemyDamage},
                                    {{AttributeType::EnemyDamage, 10.0f}},
                                    Definitions::BaseDataFacade::Instance().Attributes()};
};

TEST(AttributeBoosterSystem, BoostsLastForTheirTimeOrUntilTheyAreStopped) {
    // Must be made before the targets, whose attribute sets read the definitions.
    const World::Content content([](auto& definitions) {
        auto& attributes = *definitions.Attribute;
        attributes.AttributeModifiers = {
            {5, AttributeModifierDef{.Id = 5,
                                     .ModifierType = AttributeModifierType::ValueSum,
                                     .AttributeType = AttributeType::EnemyDamage,
                                     .LevelValues = {1, 7}}}};
        attributes.AttributeBoosterDefs = {
            {2, Definitions::Models::Attributes::AttributeBoosterDef{2, {5, 99}}}};
    });
    World::Server match;
    AttributeBoosterSystem boosts;
    Boostable first, second, dead;
    dead.IsAlive = false;
    // The clock has to move first, as the boosts measure their time by it.
    const auto tick = [&] {
        match.Tick();
        boosts.Tick(match.Clock);
    };
    tick();
    for (auto* target : {&first, &second, &dead}) boosts.StartNewBoost(*target, 2, 1, 100);
    // There is no booster 3: starting it must change nothing.
    boosts.StartNewBoost(first, 3, 1, 100);
    EXPECT_EQ(first.Damage, 10);
    tick();
    // Level 1 picks the second value: 10 + 7 = 17.
    EXPECT_EQ(first.Damage, 17);
    EXPECT_EQ(second.Damage, 17);
    // A target that isn't enabled gets no boost.
    EXPECT_EQ(dead.Damage, 10);
    // Works at once, without a tick, and only for this holder.
    boosts.ForceStopBoostsForHolder(second);
    EXPECT_EQ(first.Damage, 17);
    EXPECT_EQ(second.Damage, 10);
    tick();
    EXPECT_EQ(first.Damage, 17);
    // Applied two ticks ago, the 100 ms are over.
    tick();
    EXPECT_EQ(first.Damage, 10);
}

} // namespace Game::Server::Fight::AttributeBoostersSystem
