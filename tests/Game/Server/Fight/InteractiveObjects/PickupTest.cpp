/*
 * Checks how pickups are taken, reused and drawn from tables. The first test drops them where the
 * player stands and lets frames pass until he has taken them or their time is over. The second
 * asks directly for the drops of a table and for the places around a point, and needs no started
 * match. Both rely on the definitions made by WithPickups.
 */
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::InteractiveObjects {

using Definitions::Enums::ArenaResourceType;
using Definitions::Models::Loot::PickupDef;
using Definitions::Models::Loot::PickupItemDef;
using Definitions::Models::Loot::PickupTableDef;
using ::testing::ElementsAre;

namespace {

constexpr int Murble = 1, Healing = 2, Table = 7;

void WithPickups(Definitions::Models::Dto::DefinitionsDto& definitions) {
    using enum Definitions::Models::Attributes::AttributeType;
    definitions.Attribute->Attributes[PlayerMurbleCapacity]->BaseValue = 10;
    // Group by group the table holds 2 murbles, a healing that its weight of 0 rules out, 1
    // murble, and a healing without an amount. What comes out is a single entry of 2 + 1 = 3
    // murbles.
    definitions.BattleObject = Definitions::Models::Dto::DefinitionBattleObjectDto{
        .PickupDefs = {{Murble, PickupDef{.Id = Murble,
                                          .Name = "Vudovaz1",
                                          .ResourceType = ArenaResourceType::Vudovaz,
                                          .Value = 4}},
                       {Healing, PickupDef{.Id = Healing,
                                           .ResourceType = ArenaResourceType::Health,
                                           .Value = 25,
                                           .LifetimeMs = 1000}}},
        .PickupTableDefs = {
            {Table, PickupTableDef{
                        .Id = Table,
                        .Items = {PickupItemDef{.PickupDefId = Murble, .Weight = 1, .Amount = 2},
                                  PickupItemDef{.PickupDefId = Healing, .Group = 1, .Weight = 0, .Amount = 9},
                                  PickupItemDef{.PickupDefId = Murble, .Group = 2, .Weight = 5, .Amount = 1},
                                  PickupItemDef{.PickupDefId = Healing, .Group = 3, .Weight = 5}}}}}};
}

} // namespace

TEST(Pickup, IsTakenByWhoNeedsItAndComesBackForTheNextOfItsKind) {
    TestMatch match({1}, WithPickups);
    auto& player = match.Player(1);
    match.Start();
    player.SpawnAt({});
    // With a capacity of 10 he has room for only 3 of the 4 that the pickup is worth.
    player.SetVudovaz(7);
    auto& facade = *player.InteractiveObjectFacade();
    const auto drop = [&](int id) { return facade.Create(Descriptors::PickupDescriptor{.PickupDefId = id}); };

    const auto murble = drop(Murble);
    const auto healing = drop(Healing);
    match.GoTo(4);
    EXPECT_EQ(player.Vudovaz(), 10); // no more than he can carry
    EXPECT_TRUE(murble->IsDead());
    EXPECT_EQ(murble->PickedBy(), Link<Actors::Actor>(player));
    EXPECT_FALSE(healing->IsDead()); // he is well
    // Now he needs it: half of his health and the 25 of the pickup make 75.
    player.SetHealth(player.MaxHealth() / 2);
    match.GoTo(6);
    EXPECT_EQ(player.Health(), 75);

    const auto tooMuch = drop(Murble);
    // The dead pickup of the same kind is used again, so the old link now leads to the new drop,
    // with PickedBy cleared.
    const auto unwanted = drop(Healing);
    EXPECT_EQ(unwanted, healing);
    EXPECT_FALSE(unwanted->PickedBy());
    // At full health he leaves it alone, and the 24 frames until 30 exceed its lifetime of 1000
    // ms, which is 20 frames.
    player.SetHealth(player.MaxHealth());
    match.GoTo(30);
    EXPECT_FALSE(tooMuch->IsDead()); // he has no room
    EXPECT_TRUE(unwanted->IsDead()); // its time was over
}

TEST(PickupSpawnManager, DropsOneEntryOfEachGroupOnAHoneycomb) {
    TestMatch match({1}, WithPickups);
    auto& loot = *match.Player(1).PickupSpawnManager();

    const auto drops = loot.GeneratePickupsTable(Table);
    ASSERT_EQ(drops.size(), 1u);
    EXPECT_EQ(drops[0].PickupDefId, Murble);
    EXPECT_EQ(drops[0].Count, 3);
    EXPECT_TRUE(loot.OpenPickupTableInPoint(99, {}, 1).empty());

    // With a radius of 1 the places are 2 apart. The first ring of six starts on the left at 1 - 2
    // = -1 and goes on in steps of 60 degrees; the seventh place opens a ring twice as wide, at 1
    // - 4 = -3.
    const auto around = DropPositions(7, {1, 0}, 1);
    ASSERT_EQ(around.size(), 7u);
    EXPECT_TRUE(around[0].Equals({-1, 0}));
    EXPECT_LT(Base::Vector2::Distance(around[1], {0, -1.7320508f}), 1e-4f);
    for (int i = 0; i < 6; ++i) EXPECT_NEAR(Base::Vector2::Distance(around[i], {1, 0}), 2, 1e-4);
    EXPECT_TRUE(around[6].Equals({-3, 0}));
    // A radius of 0 puts all of them on the centre itself.
    for (const auto position : DropPositions(3, {1, 2}, 0)) EXPECT_TRUE(position.Equals({1, 2}));
    EXPECT_TRUE(DropPositions(0, {}, 1).empty());
}

} // namespace Game::Server::Fight::InteractiveObjects
