/*
 * Lets one of two players fill a hot spot until his team has the target score, which ends the
 * match without a call to End. The other stands just out of reach and keeps what he carries.
 */
#include "Game/Server/Fight/GameModes/CoopHotSpotGameMode.h"

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

TEST(CoopHotSpot, EndsWhenATeamHasFilledEnough) {
    const auto withHotSpot = [](Definitions::Models::Dto::DefinitionsDto& definitions) {
        definitions.LocationDefs[TestMatch::Location]->InteractiveObjectSettings->HotSpotCollectors = {
            Definitions::Models::Level::HotSpotCollectorInfo{
                .Id = 1, .Capacity = 10, .TransferPackSize = 4, .TransferPackLoadTimeMs = 100}};
    };
    TestMatch match({11, 12}, withHotSpot, Core::ClassOf<CoopHotSpotGameMode>());
    Definitions::Models::GameModes::CoopHotSpotConfig config;
    // Three packs of 4 cost the player 12 of his 20 murbles, yet only 4 + 4 + 2 = 10 are credited.
    config.TargetScore = 10;
    match.Get<MatchStaticParameters>().Config = config;
    std::vector<Entities::MatchResult::PlayerBattleRawStatsDto> results;
    match.Match->OnFinished.Add([&](const auto& rows) { results = rows; });

    match.Start();
    match.Player(1).SpawnAt({1, 0});
    match.Player(1).SetVudovaz(20);
    match.Player(2).SpawnAt({1.3f, 0}); // a step too far
    match.Player(2).SetVudovaz(20);
    // These 3 s leave ample room for three packs of 100 ms each.
    match.GoTo(60);
    ASSERT_EQ(results.size(), 2u);
    EXPECT_EQ(match.Player(1).Vudovaz(), 8); // of the last pack two were too many
    EXPECT_EQ(match.Player(2).Vudovaz(), 20);
    EXPECT_EQ(results[0].ProfileId, 11);
    EXPECT_EQ(results[0].VudovazTakenAway, 10);
    EXPECT_EQ(results[1].Place, 2);
}

} // namespace Game::Server::Fight::GameModes
