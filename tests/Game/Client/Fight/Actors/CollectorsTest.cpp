/*
 * Checks what the client works out from collectors and their leaders: which team owns the pulled
 * collector, where the remaining ones lie, and the best score of a team. Everything is made
 * directly in the guest's container, with no server. The entities react to each other's changes,
 * so the tests vary the order of creation and of changes to show that the result does not hang on
 * it.
 */
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"

#include "Game/Client/Fight/GameModes/GameModes.h"
#include "Game/Client/Service/MetatypeCacheService.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Client::Fight::Actors::InteractiveObjects {

using Common::Base::Vector2;
using GameModes::Logics::BattleForVudovazGameModeLogic;

class CollectorsTest : public testing::Test {
protected:
    // Builds a player from the inside out, since the battle profile needs its info and the player
    // needs the profile. Each call makes its own PlayerTeam, so two players with the same number
    // would still not share a team object or its score. The entities live in the container and go
    // with it.
    Player& Join(uint8_t team) {
        auto& info = Entities.Create<ProfileData>([](ProfileData& made) {
            made.SetSkinId(World::Content::Skin);
            made.SetMainWeaponDefId(World::Content::MainWeapon);
            made.SetRageWeaponDefId(World::Content::RageWeapon);
            made.SetPerkDefId(World::Content::Perk);
            made.SetLevel(1);
        });
        auto& profile = Entities.Create<BattleProfile>([&](BattleProfile& made) {
            made.SetInfo(info);
            made.SetTeam(Entities.Create<PlayerTeam>([&](PlayerTeam& created) { created.SetId(team); }));
            made.SetResults(Entities.Create<PlayerScores>());
        });
        return Entities.Create<Player>([&](Player& made) { made.SetProfile(profile); });
    }

    Core::RecordedLog Log;
    World::Content Content;
    World::Client Guest;
    Container& Entities = Guest.Core.Container;
};

TEST_F(CollectorsTest, ThePulledOneBelongsToTheTeamOfItsLeader) {
    auto& first = Join(2);
    auto& second = Join(1);
    first.SetIsCollectorLead(true);
    // Made after the leader was set, so it has to look for one that is already there and cannot
    // just wait for a change.
    const auto& collector = Entities.Create<PulledCollector>();
    EXPECT_EQ(collector.OwnerTeamId(), 2) << "though the other player doesn't lead";
    first.SetIsCollectorLead(false);
    // With no leader at all the owner is -1.
    EXPECT_EQ(collector.OwnerTeamId(), -1);
    second.SetIsCollectorLead(true);
    // The first player stopped leading above, so this repeats what is already set and must not
    // take the collector from the new leader.
    first.SetIsCollectorLead(false);
    EXPECT_EQ(collector.OwnerTeamId(), 1);
    first.SetIsCollectorLead(true); // the new leader's event comes before the old one's
    // The old leader's late change must not wipe out the team of the one who leads by now.
    second.SetIsCollectorLead(false);
    EXPECT_EQ(collector.OwnerTeamId(), 2);
}

TEST_F(CollectorsTest, TheModeKnowsThoseThatAreLeftAndTheBestScore) {
    const auto create = [&](Vector2 position) -> Collector& {
        return Entities.Create<Collector>([&](Collector& made) { made.SetPosition(position); });
    };
    // Made before the mode, while the next one comes after it: the mode has to gather those that
    // exist and also follow new ones.
    auto& early = create({1, 0});
    auto& mode = Entities.Create<GameModes::BattleForVudovazGameMode>(
        [&](auto& made) { made.SetGameModeLogic(Entities.Create<BattleForVudovazGameModeLogic>()); });
    create({2, 0});
    EXPECT_EQ(mode.GetCollectorPositions(), (std::vector<Vector2>{{1, 0}, {2, 0}}));
    Entities.Destroy(early);
    EXPECT_EQ(mode.GetCollectorPositions(), (std::vector<Vector2>{{2, 0}}));

    const auto& profile = *Join(1).Profile();
    // The lower score comes second, so the result shows that the maximum is kept and not the
    // latest value.
    for (const int score : {5, 3}) profile.Team()->SetScore(score);
    EXPECT_EQ(profile.Results()->MaxVudovaz(), 5);
}

TEST(ClientFight, ItsEntitiesFitTheProtocol) {
    // There is nothing to compare: the test passes if the initialisation goes through without an
    // error.
    Service::MetatypeCacheService().Initialize();
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
