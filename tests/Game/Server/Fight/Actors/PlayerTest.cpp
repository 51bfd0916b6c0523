/*
 * Takes a player through damage, death, his grave and his return in one long match. Player 1 dies
 * with 10 Vudovaz, player 2 takes from the grave what he has room for, and player 1 comes back for
 * the rest. Each step builds on the frames and amounts of the one before, at 50 ms a tick, so a
 * changed number shifts what follows.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::Actors {

using Impacts::KillAssistTag;
using KillAssistTrack::StatusEffectKillAssistance;
using KillAssistTrack::StatusEffectType;
using ::testing::ElementsAre;
using ::testing::Pair;

namespace {

constexpr int GraveId = 5;

void WithGrave(Definitions::Models::Dto::DefinitionsDto& definitions) {
    using enum Definitions::Models::Attributes::AttributeType;
    auto grave = Definitions::WithId<Definitions::Models::Inventory::GraveDef>(GraveId);
    grave.TransferPackMultiplier = 0.3f;
    grave.TransferPackLoadTimeMs = 1000;
    definitions.Customization->GraveDefs = {{GraveId, grave}};
    auto& character = *definitions.Customization->CharacterDefs[World::Content::Character];
    character.DefaultItems->Grave = GraveId;
    for (const auto& [type, value] : std::initializer_list<std::pair<decltype(PlayerArmor), float>>{
             {PlayerMaxHealth, 1000},
             {PlayerArmor, 1.5f},
             {PlayerMurbleCapacity, 10},
             {PlayerRespawnShieldDurationMs, 2000}})
        character.AttributeBaseValues[type] = value;
}

// Damage dealt with this names no helper, so whatever credit is given comes from the player's own
// records.
class Nobody final : public Impacts::IKillAssistance {
public:
    uint8_t GetKillAssistNetId(uint8_t) const override { return 255; }
    Link<Entity> KillAssistReason() const override { return nullptr; }
};

} // namespace

TEST(ServerPlayer, LeavesWhatHeCarriesInAGraveAndTheCreditToWhoFrozeHim) {
    TestMatch match({1, 2}, WithGrave);
    auto& a = match.Player(1);
    auto& b = match.Player(2);
    match.Start();
    a.SpawnAt({3, 3});
    b.SpawnAt({3, 3});
    a.SetVudovaz(10);
    b.SetVudovaz(2);
    const Nobody nobody;

    a.ImpactHealth(-10, &nobody);
    // Armour divides the damage: 10 / 1.5 = 6.67, of which 6 are taken.
    EXPECT_EQ(a.Health(), 994);

    match.GoTo(201); // 10 s have passed
    a.KillAssistTrackSystem()->AddKillAssistTrack(
        1, match.Fight.Container.Create<StatusEffectKillAssistance>([](StatusEffectKillAssistance& freeze) {
            freeze.KillAssistNetId = 2;
            freeze.SetStatusEffectType(StatusEffectType::Freeze);
        }),
        3000);
    // 60 ticks or just 3000 ms later, the freeze still counts.
    match.GoTo(261);
    a.ImpactHealth(-5000, &nobody);
    EXPECT_TRUE(a.IsDead());
    EXPECT_EQ(a.Vudovaz(), 0);
    const auto& counters = a.GameActivityCounter()->Of(2);
    EXPECT_EQ(counters.KillAssists, 1);
    EXPECT_EQ(counters.KillAssistsByTags.size(), 2u);
    EXPECT_TRUE(counters.KillAssistsByTags.Contains(KillAssistTag::FreezeStatusEffect));

    std::vector<std::pair<int, int>> packs; // their ticks and sizes
    for (int frame = 262; frame < 400; ++frame) {
        const int before = b.Vudovaz();
        match.GoTo(frame);
        // A pack shows as a jump in what b carries.
        if (b.Vudovaz() != before) packs.emplace_back(frame, b.Vudovaz() - before);
    }
    ASSERT_EQ(packs.size(), 3u);
    const int first = packs[0].first;
    // A pack is 0.3 * 10 = 3. With 2 of his own b has room for 8, so the third pack is cut to 2.
    // They come 21 ticks apart, one more than the 1000 ms of loading.
    EXPECT_THAT(packs, ElementsAre(Pair(first, 3), Pair(first + 21, 3), Pair(first + 42, 2)));

    a.SpawnAt({3, 3});
    // Only coming back brings the shield: after his first spawn the same blow went through.
    EXPECT_TRUE(a.StatusEffectHolder().IsActive(StatusEffectType::Shield));
    a.ImpactHealth(-10, &nobody);
    EXPECT_EQ(a.Health(), 1000);
    match.GoTo(440);
    EXPECT_EQ(a.Vudovaz(), 2);
    EXPECT_FALSE(match.Fight.Domain.Get<InteractiveObjects::Grave>());
    // The counters were got through a but belong to player 2, who took 3 + 3 + 2. The remaining 2
    // went to player 1, and the empty grave is gone.
    EXPECT_EQ(counters.VudovazFromGraves, 8);
    EXPECT_EQ(a.GameActivityCounter()->Of(1).VudovazFromGraves, 2);
}

} // namespace Game::Server::Fight::Actors
