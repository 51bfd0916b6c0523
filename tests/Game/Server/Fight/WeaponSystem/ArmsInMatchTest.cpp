/*
 * Follows a participant's input through a real match: it fires his main weapon, then his rage
 * weapon, and the match itself moves the bullets.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"
#include "tests/Game/Server/Fight/TestMatch.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight::WeaponSystem {

TEST(ArmsInMatch, AParticipantsInputFiresHisWeapons) {
    TestMatch match({7});
    match.GoTo(1);
    match.Start();
    auto& player = match.Player(1);
    player.SpawnAt({0, 0});
    auto& input = *match.Profile(1).Input();
    input.SetAttackAxis({1, 0});
    input.SetAttackAxisState(Input::InputAxisState::ManualShoot);
    input.SetShootWasMade(true);
    const auto bullets = [&] { return match.Fight.Domain.All<Bullets::ServerBallisticBullet>().size(); };

    input.SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
    // The session doesn't update bodies of users who send nothing, so the test does it before each
    // tick. The four updates, with the trigger held throughout, give one bullet.
    for (int frame = 2; frame < 6; ++frame) {
        player.SharedUpdate(false);
        match.GoTo(frame);
    }
    EXPECT_EQ(bullets(), 1u);

    input.SetAttackAxisCurrentType(Input::ActiveAttackAxis::Rage);
    // Without energy the rage shot would not come; a single update spends all of it and counts one
    // usage.
    match.Profile(1).RageModel()->SetCurrentEnergyCount(100);
    player.SharedUpdate(false);
    EXPECT_EQ(match.Profile(1).RageModel()->CurrentEnergyCount(), 0);
    EXPECT_EQ(match.Profile(1).RageModel()->GameActivityCounter()->Of(1).RageUsages, 1);

    const auto bullet = match.Fight.Domain.Get<Bullets::ServerBallisticBullet>();
    // Only the match runs from here on, without updates of the player.
    match.GoTo(30);
    EXPECT_FALSE(bullet->IsActive()) << "the match flies them until they land";
}

} // namespace Game::Server::Fight::WeaponSystem
