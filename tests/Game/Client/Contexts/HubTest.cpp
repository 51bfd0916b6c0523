/*
 * Checks features of the fully equipped hub: its start without warnings, the character it shows
 * and the rewards of the battle pass. The tests edit Entry, which stands for the profile on the
 * server, and call Push to send it to the client, then read the result from the contexts.
 */
#include "tests/Game/Client/Contexts/HubTest.h"
#include "Game/Client/Contexts/ITitleScreenContext.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/Contexts/Rewards/IBattlePassContext.h"

namespace Game::Client::Contexts {

TEST_F(HubTest, HasAllItsFeatures) {
    // The fixture has already started the hub, so the log holds whatever its contexts complained
    // of.
    for (const auto& line : Log.Lines())
        EXPECT_TRUE(line.starts_with("Info") || line.starts_with("Debug")) << line;
}

TEST_F(HubTest, ShowsTheSelectedCharacterAsHeIs) {
    const auto hub = Rooms->Current->RequestContext<ITitleScreenContext>();
    const auto arsenal = Rooms->Current->RequestContext<IArsenalContext>();
    Entry.Characters[6001]->Skin = 0; // the default one
    Entry.Characters[6001]->Level = 3;
    Push();
    // Skin 0 stands for the character's default skin, which is 6101 for character 6001.
    EXPECT_EQ(hub->PlayerDescriptor(), PlayerDescriptor::FromSkinId(6101));
    EXPECT_EQ(hub->PlayerLevel(), 3);
    EXPECT_EQ(arsenal->Characters().at(6001)->LeagueLevel(), 2);
    EXPECT_TRUE(arsenal->Characters().at(6003)->IsLocked());
    // With 0 no character is selected, and the hub falls back to an empty descriptor.
    Entry.InventorySlot->Character = 0;
    Push();
    EXPECT_EQ(hub->PlayerDescriptor(), PlayerDescriptor());
}

TEST_F(HubTest, RewardsOfThePassWaitTierByTier) {
    using Common::Entities::BattlePass::BattlePassTierEntry;
    const auto pass = Rooms->Current->RequestContext<IBattlePassContext>();
    ServerState->SetCurrentBattlePassSeasonId(1);
    Entry.BpTiers[101] = BattlePassTierEntry{.IsFreeRewardReceived = true};
    Entry.BpTiers[102] = BattlePassTierEntry{};
    Entry.BpFinalRewards[1] = 2;
    Push();
    EXPECT_EQ(pass->TierLevel(), 2);
    // Tier 101 has given its free reward, so tier 102 adds one and the final rewards add 2, which
    // makes 3.
    EXPECT_EQ(pass->GetNotReceivedFreeRewards(1).size(), 3u)
        << "one of a tier, two for what comes after the last";
    // Only the free reward of 101 was taken, so the paid ones of both tiers still wait.
    EXPECT_EQ(pass->GetNotReceivedPaidRewards(1).size(), 2u);
    EXPECT_EQ(pass->CurrentTierPrice(), 15);
}

} // namespace Game::Client::Contexts
