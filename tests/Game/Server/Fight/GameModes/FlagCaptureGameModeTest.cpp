/*
 * Follows the flag from a first holder to a second one and then to the ground. Its holder is
 * credited with murbles at a rate that rises with time, is slowed in levels and gets a higher
 * limit of aggressive enemies. Handing the flag on or dying has to undo the effects on the holder.
 * Frames last 50 ms.
 */
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Pickup.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

TEST(FlagCapture, PaysWhoeverHoldsTheFlagUntilHeDies) {
    constexpr int16_t FlagTable = 1023, Flag = 20, Slower = 4;
    using enum Definitions::Models::Attributes::AttributeType;
    TestMatch match(
        {11, 12},
        [=](auto& definitions) {
            using namespace Definitions::Models;
            // The level values replace each other and do not add up: at the second level the speed
            // is lower by 2, not by 3.
            definitions.Attribute->AttributeModifiers[Slower] =
                Definitions::Models::Attributes::AttributeModifierDef{
                    .Id = Slower,
                    .ModifierType = Definitions::Models::Attributes::AttributeModifierType::ValueSum,
                    .AttributeType = PlayerMovementSpeed,
                    .LevelValues = {-1, -2}};
            definitions.BattleObject->PickupDefs[Flag] =
                Loot::PickupDef{.Id = Flag, .ResourceType = Definitions::Enums::ArenaResourceType::Flag};
            // With a single entry the table can yield nothing but the flag.
            definitions.BattleObject->PickupTableDefs[FlagTable] = Loot::PickupTableDef{
                .Id = FlagTable,
                .Items = {Loot::PickupItemDef{.PickupDefId = Flag, .Weight = 1, .Amount = 1}}};
        },
        Core::ClassOf<FlagCaptureGameMode>());
    FlagCaptureConfig config;
    // Far above the 49 murbles delivered here, so the amount does not end the match early.
    config.VudovazToCollect = 1000;
    config.OneMurbleTimingMs = {3000, 2000};
    config.FlagSpeedMarksTimingMs = {60'000, 120'000};
    config.FlagOwnerBuffs = {Slower};
    config.BuffsLevelTimingMs = {5000, 10'000};
    match.Get<MatchStaticParameters>().Config = config;
    match.Start();
    match.GoTo(1);
    auto& player = match.Player(1);
    player.SpawnAt({0, 0});
    match.Player(2).SpawnAt({20, 0});
    // Read before he gets the flag, as the measure for both later comparisons.
    const float speed = match.Profile(1).MoveSpeed();
    auto& logic = match.Get<FlagCaptureGameModeLogic>();
    logic.RegisterFlagForPlayer(player);
    const auto delivered = [&] { return match.Profile(1).Results()->TransferredVudovaz(); };
    match.GoTo(1150);
    EXPECT_EQ(delivered(), 18);
    match.GoTo(1195);
    EXPECT_EQ(delivered(), 19);
    // Past the mark of 60 s a murble comes every 2 s instead of every 3. The 60.5 s since frame
    // 1195 thus bring 30 more, and 19 + 30 = 49.
    match.GoTo(2405);
    EXPECT_EQ(delivered(), 49);
    EXPECT_EQ(player.ExtraMaxAggressiveEnemies, 5);

    // The other one takes it from him.
    EXPECT_EQ(match.Profile(1).MoveSpeed(), speed - 2) << "the second level";
    logic.RegisterFlagForPlayer(match.Player(2));
    EXPECT_EQ(match.Profile(1).MoveSpeed(), speed);
    EXPECT_EQ(player.ExtraMaxAggressiveEnemies, 0);
    EXPECT_EQ(match.Player(2).ExtraMaxAggressiveEnemies, 5);
    match.Player(2).SetVudovaz(5);
    // The holder leaves no grave and keeps his 5 murbles; what drops is the flag, as a pickup. No
    // frame passes before the checks, so all of this has to happen within Kill.
    match.Player(2).Kill(nullptr);
    EXPECT_FALSE(logic.FlagOwner());
    EXPECT_EQ(match.Player(2).ExtraMaxAggressiveEnemies, 0);
    EXPECT_EQ(match.Player(2).Vudovaz(), 5);
    EXPECT_TRUE(match.Fight.Domain.All<Actors::InteractiveObjects::Grave>().empty());
    const auto lies = [](auto pickup) { return !pickup->IsDead() && pickup->PickupDefId() == Flag; };
    EXPECT_EQ(std::ranges::count_if(match.Fight.Domain.All<Actors::InteractiveObjects::Pickup>(), lies), 1);
}

} // namespace Game::Server::Fight::GameModes
