#include "Game/Common/Fight/Actors/Actor.h"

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
    mortal.SetIsDead(false);
    mortal.Die();
    mortal.Die();
    EXPECT_EQ(mortal.Deaths, 2);
}

} // namespace Game::Common::Fight::Actors
