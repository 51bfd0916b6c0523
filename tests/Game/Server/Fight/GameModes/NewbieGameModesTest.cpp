/*
 * Checks two modes that end once a team reaches a count: the murbles its members carry together,
 * or the kills it has assisted. Each test first runs a few frames short of the goal to show that
 * the match goes on.
 */
#include "Game/Server/Fight/GameModes/NewbieGameModes.h"

#include "Game/Server/Fight/MatchLogic/ActivityTracker.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::GameModes {

using namespace Definitions::Models::GameModes;

TEST(NewbieGameModes, EndWhenATeamCarriesEnough) {
    TestMatch match(
        {11, 12}, [](auto&) {}, Core::ClassOf<NewbieCollectVudovazGameMode>());
    NewbieCollectVudovazConfig config;
    config.VudovazToCollect = 10;
    match.Get<MatchStaticParameters>().Config = config;
    // Both players now share a team, so 4 + 5 = 9 falls short and 4 + 6 = 10 is enough.
    match.Profile(1).Team()->AddPlayer(match.Player(2));
    match.Start();
    match.Player(1).SetVudovaz(4);
    match.Player(2).SetVudovaz(5);
    match.GoTo(4);
    EXPECT_FALSE(match.Match->IsFinished());
    match.Player(2).SetVudovaz(6);
    match.GoTo(6);
    EXPECT_TRUE(match.Match->IsFinished());
}

TEST(NewbieGameModes, EndWhenATeamHasHelpedToKillOftenEnough) {
    TestMatch match(
        {11, 12}, [](auto&) {}, Core::ClassOf<NewbieKillAssistsGameMode>());
    NewbieKillAssistsConfig config;
    config.KillAssistsCount = 1;
    config.KillAssistMurbleRewards = {3, 1};
    match.Get<MatchStaticParameters>().Config = config;
    match.Start();
    match.GoTo(4);
    EXPECT_FALSE(match.Match->IsFinished());
    auto& effect = match.Fight.Container.Create<KillAssistTrack::StatusEffectKillAssistance>();
    // Names player 2 as the helper, so the kill below is credited to him. He gets 3, the first of
    // the rewards, at once and not with the next frame.
    effect.KillAssistNetId = 2;
    match.Player(1).SpawnAt({});
    match.Player(1).ImpactHealth(-1000, &effect);
    EXPECT_EQ(match.Player(2).Vudovaz(), 3);
    match.GoTo(6);
    EXPECT_TRUE(match.Match->IsFinished());
    EXPECT_EQ(match.Profile(2).Team()->Score(), 1);
}

} // namespace Game::Server::Fight::GameModes
