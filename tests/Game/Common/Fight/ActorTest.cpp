/*
 * Checks that an actor dies once per life and that the domain finds an actor by its interface.
 */
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::Actors {

class Mortal final : public Actor {
    CLASS(Mortal, Actor)
public:
    int Deaths = 0;

private:
    void OnDie() override {
        EXPECT_FALSE(IsDead()) << "who watches that sees what this has done";
        ++Deaths;
    }
};
MEMBERS(Mortal);

TEST(Actor, DiesOnce) {
    Mortal mortal;
    mortal.Die();
    EXPECT_TRUE(mortal.IsDead());
    // Brought back to life, the actor can die again. The third Die finds it dead and does nothing,
    // hence two deaths.
    mortal.SetIsDead(false);
    mortal.Die();
    mortal.Die();
    EXPECT_EQ(mortal.Deaths, 2);
}

class Landmark final : public Actor, public IIdentityActor {
    CLASS(Landmark, Actor, IIdentityActor)
public:
    Definitions::Enums::ActorType IdentityType() const override { return {}; }
    std::span<const Definitions::Enums::IdentityTag> IdentityTags() const override { return {}; }
};
MEMBERS(Landmark);

// Landmark adds an interface of its own to Actor, and the search for IActor must still return it
// exactly once.
TEST(Actor, IsFoundWhateverElseItIs) {
    World::Server match;
    match.Core.Container.Create<Landmark>();
    EXPECT_EQ(match.Core.Domain.All<IActor>().size(), 1u);
}

} // namespace Game::Common::Fight::Actors
