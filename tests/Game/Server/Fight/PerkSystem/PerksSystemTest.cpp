/*
 * Uses perks in a running match and checks whom they hit, what they leave behind and when. With
 * gives the one perk of the test content a kind and round numbers, Press feeds player 1's input,
 * and GoTo lets the match act on it some frames later. Results are read from the players' status
 * effects, their positions and the objects in the domain. Each participant has a team of his own,
 * so everybody else is an opponent.
 */
#include "Game/Server/Fight/PerkSystem/PerksSystem.h"

#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::PerkSystem {

using Definitions::Enums::AimingType;
using Definitions::Models::Inventory::AbilityLogic;
using Input::InputAxisState;
using StatusEffectsSystem::StatusEffectType;

namespace {

/// Thrown 5 far, it reaches 2 and lasts 4 s; who is hit feels a quarter of that.
TestMatch::Change With(AbilityLogic logic) {
    // The logic is captured by value, since the returned function is called after With has ended.
    return [logic](auto& definitions) {
        using enum Definitions::Models::Attributes::AttributeType;
        auto& perk = *definitions.Customization->PerkDefs[World::Content::Perk];
        perk.AbilityLogic = logic;
        perk.AimingType = AimingType::InPointRelease;
        // 120 ms are 2.4 ticks, so the perk takes effect in the third: pressed before frame 10
        // runs, it is still flying at 11 and has landed at 14.
        perk.AnimationDurationMs = 120;
        perk.AttributeBaseValues = {
            {PerkRadius, 2}, {PerkDistance, 5}, {PerkDurationMs, 4000}, {PerkCooldownMs, 100}};
        // Durations for others are divided by this: 4000 ms / 4 = 1000 ms.
        definitions.Attribute->Attributes[PlayerOthersPerkDuration]->BaseValue = 4;
    };
}

// Always throws to the right. The state stays set until the next call, so a single Press acts like
// a button held down.
void Press(TestMatch& match, InputAxisState state) {
    auto& input = *match.Profile(1).Input();
    input.SetPerkAxis({1, 0});
    input.SetPerkAxisState(state);
}

} // namespace

TEST(PerksSystem, HitsWhoStandsThereWhenItArrives) {
    // The second round kills the thrower in mid-flight; the outcome must be the same, down to his
    // own Vigour.
    for (const bool diesMeanwhile : {false, true}) {
        TestMatch match({1, 2, 3, 4}, With(AbilityLogic::Sodapop));
        match.Start();
        match.Player(1).SpawnAt({0, 0});
        // The perk lands at (5, 0) and reaches 2, that is to x = 7. So 6.9 is just inside and 7.1
        // just outside, while player 4 is only 1 away and relies on his shield.
        match.Player(2).SpawnAt({6.9f, 0});
        match.Player(3).SpawnAt({7.1f, 0});
        match.Player(4).SpawnAt({5, 1});
        match.Player(4).StatusEffectHolder().ApplyStatusEffect(4, StatusEffectType::Shield, 10'000);
        match.GoTo(10);
        // Pressed, let go and pressed again before a single tick has run: this must count as one
        // use, which PerkUsages confirms at the end.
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
        EXPECT_EQ(match.Player(2)
                      .StatusEffectHolder()
                      .TryGetStatusEffect(StatusEffectType::Weaknesses)
                      ->DurationMs(),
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
    // Evaluated anew at each call, so the same expression follows the players as they appear and
    // lose health.
    const auto aim = [&] { return ResolveAutoAim(match.Player(1), perk); };
    EXPECT_EQ(aim(), Base::Vector2(5, 0)) << "nobody there: to the right";
    match.Player(2).SpawnAt({-3, 0});
    match.Player(3).SpawnAt({0, 6});
    // Player 2 is 3 away and within the distance of 5, so the aim is exactly his place and not the
    // full throw.
    EXPECT_EQ(aim(), Base::Vector2(-3, 0)) << "the nearest";
    match.Player(3).SetHealth(1);
    // Low health outweighs nearness. Player 3 stands 6 away, so the aim keeps his direction but is
    // cut to 5.
    EXPECT_EQ(aim(), Base::Vector2(0, 5)) << "the wounded, as far as it flies";
}

TEST(PerksSystem, TeleportHandsOverWhatHinders) {
    TestMatch match({1, 2}, With(AbilityLogic::Teleporter));
    match.Start();
    match.Player(1).SpawnAt({0, 0});
    match.Player(2).SpawnAt({5, 0});
    match.GoTo(10);
    Press(match, InputAxisState::ManualShoot);
    // The stun comes after the press but before the tick that handles it. It must not stop the
    // teleport, and it ends up on the player with whom the places are swapped.
    match.Player(1).StatusEffectHolder().ApplyStatusEffect(2, StatusEffectType::Stun, 2000);
    match.GoTo(14);
    EXPECT_EQ(match.Player(1).Position(), Base::Vector2(5, 0));
    EXPECT_EQ(match.Player(2).Position(), Base::Vector2(0, 0));
    EXPECT_FALSE(match.Player(1).StatusEffectHolder().IsActive(StatusEffectType::Stun));
    EXPECT_TRUE(match.Player(1).StatusEffectHolder().IsActive(StatusEffectType::ShieldAfterTeleport));
    EXPECT_TRUE(match.Player(2).StatusEffectHolder().IsActive(StatusEffectType::Stun));
}

TEST(PerksSystem, KnowsAStepForEachComponent) {
    // A component that got the same number as None would fail the strict comparison below, so a
    // new enum value needs a step of its own.
    const int steps = ExecutionOrder(PerkComponentTypes::None); // behind the last
    for (const auto& [name, type] : Core::EnumOf<PerkComponentTypes>().Members())
        if (type != 0) EXPECT_LT(ExecutionOrder(static_cast<PerkComponentTypes>(type)), steps) << name;
}

TEST(PerksSystem, EachKindDoesItsOwn) {
    using Effect = StatusEffectType;
    using namespace Actors::InteractiveObjects;
    using Actors::Enemies::Enemy;
    // One row of the table: the effect expected on the opponent, if there is one, and how many
    // objects of a kind must exist. Rows without an object keep the defaults, which compare 0 with
    // 0.
    struct Case {
        AbilityLogic Logic;
        std::optional<Effect> OnOpponent;
        std::function<size_t(const Domain&)> Made = [](const Domain&) { return size_t(0); };
        size_t Count = 0;
    };
    // The argument only carries the type T, as a lambda's template parameter can't be named
    // comfortably in a call. The result is a counter for that type.
    const auto count = []<class T>(std::type_identity<T>) {
        return [](const Domain& domain) { return domain.All<T>().size(); };
    };
    const auto enemies = count(std::type_identity<Enemy>());
    const auto puddles = count(std::type_identity<Trap>());
    const Case cases[] = {
        {AbilityLogic::Bait, Effect::Bait},
        {AbilityLogic::Bedwetter, Effect::Sleep, puddles, 1},
        {AbilityLogic::Lollipop, {}, enemies, 3},
        {AbilityLogic::Freezie, Effect::Freeze, puddles, 1},
        {AbilityLogic::Pooper, Effect::Ink},
        {AbilityLogic::Dislike, {}, count(std::type_identity<Magnet>()), 1},
        {AbilityLogic::Chakra, Effect::Wall, count(std::type_identity<Wall>()), 1},
        {AbilityLogic::Nemo, Effect::NetTrap, puddles, 1},
        {AbilityLogic::Sodapop, Effect::Weaknesses, puddles, 1},
        {AbilityLogic::Tweech, {}, count(std::type_identity<StealZone>()), 1},
        {AbilityLogic::Crafter, {}, enemies, 1},
        {AbilityLogic::Barista, {}, puddles, 1},
        {AbilityLogic::StealCloudAll, {}, count(std::type_identity<StealCloud>()), 1},
        {AbilityLogic::Teleporter, Effect::Weaknesses, enemies, 1},
        {AbilityLogic::Delvo, {}, count(std::type_identity<EnemyTrap>()), 1},
        {AbilityLogic::DelvoAlt, {}, enemies, 1},
        {AbilityLogic::TeacherAlt, Effect::Blur},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(Core::Format("{0}", each.Logic));
        // The order matters: With replaces the whole attribute map and sets the duration divisor
        // to 4, so the additions and the divisor of 1 have to come after it.
        TestMatch match({1, 2}, [&](auto& definitions) {
            using enum Definitions::Models::Attributes::AttributeType;
            constexpr int Puddle = 3, DelvosTrap = 15;
            WithWalkers(definitions);
            With(each.Logic)(definitions);
            definitions.Attribute->Attributes[PlayerOthersPerkDuration]->BaseValue = 1;
            auto& perk = *definitions.Customization->PerkDefs[World::Content::Perk];
            perk.AttributeBaseValues[PerkTrapId] = Puddle;
            perk.AttributeBaseValues[PerkSpawnMaxHealth] = 50;
            perk.AttributeBaseValues[PerkSpawnMaxSpeed] = 0.1f;
            // Far longer than the 15 frames, 750 ms, that each case is given.
            perk.AttributeBaseValues[PerkSpawnDelayMs] = 5000;
            // Refers to the view with id 1 that WithWalkers has defined.
            perk.EnemySettings = Definitions::Models::Inventory::PerkEnemySettings{.PerkEnemyViewId = 1};
            // The perk names trap 3 through PerkTrapId; 15 is not set on the perk, yet needs a
            // definition as well.
            for (const int id : {Puddle, DelvosTrap})
                definitions.BattleObject->TrapDefs[id] =
                    Definitions::Models::Level::TrapDef{.Id = id, .Size = {3, 3}};
        });
        match.Start();
        match.Player(1).SpawnAt({0, 0});
        // Exactly where a throw of 5 to the right lands.
        match.Player(2).SpawnAt({5, 0});
        match.GoTo(10);
        Press(match, InputAxisState::ManualShoot);
        // The button is still down and the cooldown of 100 ms has long passed, yet the counts of 1
        // allow for a single use only.
        match.GoTo(25);
        if (each.OnOpponent) EXPECT_TRUE(match.Player(2).StatusEffectHolder().IsActive(*each.OnOpponent));
        EXPECT_EQ(each.Made(match.Fight.Domain), each.Count);
    }
}

} // namespace Game::Server::Fight::PerkSystem
