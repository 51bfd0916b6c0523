/*
 * Runs level objects through their states in a real match: an activator decides when a state is
 * over, and its logic then acts. The tests put the objects into the location's settings before the
 * match is built, start it, and then either damage the health activators directly or let time pass
 * with a player standing near. The outcome is read from player health, dropped pickups and the
 * state index.
 */
#include "Game/Server/Fight/Actors/Activatables/Activators.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::Actors::Activatables {

using namespace Definitions::Models::Level::Activatable;
using namespace Definitions::Models::Loot;
using Definitions::Enums::ActorType;
using Definitions::Enums::IdentityTag;
using InteractiveObjects::Pickup;

namespace {

ActivatorConfigHealth Health(int amount) {
    ActivatorConfigHealth config;
    config.InitialHealthAmount = amount;
    config.Radius = 0.5f;
    return config;
}

template <class A, class L> ActivatableObjectStateConfig State(const A& activator, const L& logic) {
    ActivatableObjectStateConfig state;
    state.Activator = activator;
    state.Logic = logic;
    return state;
}

// The activator belongs to the current state, so it is looked up anew for each hit. The cast to a
// reference throws if that state isn't waiting for damage.
ActivatorHealth& HealthOf(TestMatch& match, size_t object) {
    return dynamic_cast<ActivatorHealth&>(
        *match.Fight.Domain.All<ActivatableObject>()[object]->CurrentActivator());
}

} // namespace

TEST(ActivatableObject, NeighboursThatBlowEachOtherUpDoSoOnce) {
    TestMatch match({1}, [](auto& definitions) {
        // Enough health to survive both blasts, so that their number can be read from what is
        // left.
        definitions.Customization->CharacterDefs[World::Content::Character]
            ->AttributeBaseValues[Definitions::Models::Attributes::AttributeType::PlayerMaxHealth] = 1000;
        Definitions::Models::Level::Activatable::Logic::LogicConfigDamageOneHit blast;
        blast.DamageAmount = 200;
        blast.DamageRadius = 3;
        for (const float x : {0.0f, 1.0f}) {
            ActivatableObjectConfig barrel;
            barrel.Position = {x, 0};
            // After its blast a barrel is back in its first state and can be hit again, so the
            // neighbour's answer could set it off once more and the two would never stop.
            barrel.RepeatStates = true;
            barrel.States = {State(Health(100), blast)};
            definitions.LocationDefs[TestMatch::Location]
                ->InteractiveObjectSettings->ActivatableObjects.push_back(barrel);
        }
    });
    match.Start();
    match.GoTo(2);
    match.Player(1).SpawnAt({0.5f, 1});
    // 99 of 100 leaves the barrel 1 health, and nothing may happen yet.
    HealthOf(match, 0).Impact(
        Impacts::DamageImpactData{.SourceType = ActorType::Player, .SourceNetId = 1, .Damage = 99});
    EXPECT_EQ(match.Player(1).Health(), 1000);
    HealthOf(match, 0).Impact(
        Impacts::DamageImpactData{.SourceType = ActorType::Player, .SourceNetId = 1, .Damage = 1});
    // Two blasts of 200 from 1000: the first barrel's, and that of the second, which stands 1
    // away, within the radius of 3, and has only 100 health.
    EXPECT_EQ(match.Player(1).Health(), 600);
    // The second barrel was hit by the first, yet the credit stays with the player who began the
    // chain.
    EXPECT_EQ(match.Fight.Domain.All<ActivatableObject>()[1]->ActivatedByNetId, 1);
}

TEST(ActivatableObject, TheLastBoxHasTheJackpot) {
    constexpr int16_t Consolation = 2, Jackpot = 3;
    TestMatch match({1}, [=](auto& definitions) {
        for (const int16_t id : {Consolation, Jackpot}) {
            definitions.BattleObject->PickupDefs[id] = PickupDef{.Id = id};
            definitions.BattleObject->PickupTableDefs[id] = PickupTableDef{
                .Id = id, .Items = {PickupItemDef{.PickupDefId = id, .Weight = 1, .Amount = 1}}};
        }
        Definitions::Models::Level::Activatable::Logic::LogicConfigLotteryBox lottery;
        lottery.JackpotPickupTypeId = Jackpot;
        lottery.ConsolationPrizePickupTypeId = Consolation;
        // These weights leave nothing to chance: the first two boxes give the consolation prize
        // and the third the jackpot.
        lottery.JackpotDropRndWeights = {1, 0, 0};
        ActivatableObjectConfig box;
        box.Tags = {IdentityTag::LotteryBox};
        // The second state does nothing but move on, and the states don't repeat, so a box pays
        // out once.
        box.States = {
            State(Health(10), lottery),
            State(Health(10), Definitions::Models::Level::Activatable::Logic::LogicConfigNextState())};
        for (int i = 0; i < 3; ++i)
            definitions.LocationDefs[TestMatch::Location]
                ->InteractiveObjectSettings->ActivatableObjects.push_back(box);
    });
    match.Start();
    match.GoTo(2);
    std::vector<int> prizes;
    for (const size_t box : {0, 1, 2}) {
        HealthOf(match, box).Impact(Impacts::DamageImpactData{.Damage = 10});
        // No tick passes between the hit and this look, so the prize must lie there as soon as
        // Impact returns. Only new kinds are noted: the second consolation prize leaves the size
        // at 1, and the jackpot makes it 2.
        for (const auto pickup : match.Fight.Domain.All<Pickup>())
            if (!pickup->IsDead() && std::ranges::find(prizes, pickup->PickupDefId()) == prizes.end())
                prizes.push_back(pickup->PickupDefId());
        EXPECT_EQ(prizes.size(), box < 2 ? 1u : 2u) << box;
    }
    EXPECT_EQ(prizes, (std::vector<int>{Consolation, Jackpot}));
}

TEST(ActivatableObject, WhoStaysInAZoneIsNoticedInEachRound) {
    using namespace Definitions::Models::Level::Activatable::Logic;
    TestMatch match({1}, [](auto& definitions) {
        ActivatorConfigPlayerInZone zone;
        zone.Radius = 1;
        zone.ActivateDelayMs = 200;
        ActivatorConfigTime rest;
        rest.DurationMs = 200;
        ActivatorConfigPlayerInRotatedSector beam;
        // A full circle, so the player is inside it wherever the beam points.
        beam.SectorSize = 360;
        beam.SectorRadius = 1;
        ActivatableObjectConfig fountain;
        fountain.RepeatStates = true;
        fountain.States = {State(zone, LogicConfigNextState()), State(rest, LogicConfigNextState()),
                           State(beam, LogicConfigNextState())};
        definitions.LocationDefs[TestMatch::Location]
            ->InteractiveObjectSettings->ActivatableObjects.push_back(fountain);
    });
    match.Start();
    match.GoTo(2);
    match.Player(1).SpawnAt({0, 0});
    int rounds = 0;
    // The player never moves, so no activator sees him enter: each must notice that he is already
    // there when its state begins. A round is counted on the step into state 1, not for every tick
    // spent in it.
    for (int tick = 3, last = 0; tick < 60; ++tick) {
        match.GoTo(tick);
        const int state = match.Fight.Domain.All<ActivatableObject>()[0]->StateIndex();
        rounds += state == 1 && last != 1;
        last = state;
    }
    // At least three rounds in the 57 ticks; noticing him only once would end at one.
    EXPECT_GT(rounds, 2);
}

} // namespace Game::Server::Fight::Actors::Activatables
