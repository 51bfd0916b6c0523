/*
 * Checks effects that live in the scene by frames alone, without a tick of the fight: a death that
 * turns into a grave, a shield fitted to an object, and explosions taken from a pool. Skeletons
 * come from the content through the skeleton manager. Whether an effect is over is read from its
 * handle or from whether its object is active.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/BulletExplosionView.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/PlayerDeathEffectView.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "tests/Game/Client/Engine/Fight/MatchStage.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

class EffectsTest : public MatchStage {
protected:
    EffectsTest() {
        // The views ask for these ids, and the skeletons of the shield and the flag owner are
        // given to them instead.
        Resources->AddName("spines_effects_playerdeath", "spines_effects_shield");
        Resources->AddName("spines_effects_grave", "spines_effects_flagowner");
    }
    void PassFrames(double seconds) {
        // Only frames pass here, unlike in Pass, which also ticks the fight.
        for (auto frames = std::lround(seconds / 0.05); frames > 0; --frames) Frame();
    }
    Core::Dep<Skeleton::ISkeletonManager> Skeletons() {
        return Services.Resolve<Skeleton::ISkeletonManager>();
    }
};

TEST_F(EffectsTest, ADeathLeavesAGraveUntilThePlayerComesBack) {
    // Within a second the death is gone and a grave stands in its place. The grave is still there
    // after 4 seconds in all and gone after 7.
    EffectView::Create<PlayerDeathEffectView>(*Skeletons(), "playerdeath", nullptr, {2, 1})->Appear();
    PassFrames(1);
    EXPECT_FALSE(Kit::Scene::FindFirst<PlayerDeathEffectView>());
    const auto grave = Kit::Scene::FindFirst<GraveEffectView>();
    ASSERT_TRUE(grave);
    EXPECT_EQ(grave->Transform()->Position().Flat(), Kit::Vector2(2, 1));
    PassFrames(3);
    EXPECT_TRUE(grave);
    PassFrames(3);
    // A handle turns false once its object is destroyed, so it can be asked after the end.
    EXPECT_FALSE(grave);
}

TEST_F(EffectsTest, AnEffectHidesWhatItIsPutOn) {
    const auto effect = EffectView::Create(*Skeletons(), "shield", nullptr, {});
    effect->Appear();
    Frame();
    // One wide and one tall object, covered in turn by the same effect, so the second fitting must
    // not build on the first.
    for (const Kit::Vector2 size : {Kit::Vector2{2, 1}, {1, 2}}) {
        const auto other = Kit::SceneObject::Create("Other");
        other->Transform().SetPosition({5, 3});
        other->Transform().SetLocalScale({size.X, size.Y, 1});
        const auto sprite = other->Add<Kit::SpriteRenderer>();
        sprite->SetSprite(Resources->PickFromCache<Kit::Sprite>("fxs_prefabs_battle_spark"));
        const auto covered = sprite->WorldBounds();
        effect->PutOnObject(*other);
        const auto seen = effect->Object()->GetBelow<Kit::SkeletonRenderer>()->WorldBounds();
        // The smaller of the two ratios is 1.3, so the effect reaches beyond the object in both
        // directions, and by no more than needed in the tighter one.
        EXPECT_NEAR(std::min(seen.Size.X / covered.Size.X, seen.Size.Y / covered.Size.Y), 1.3f, 0.01f);
        EXPECT_FLOAT_EQ(effect->Transform()->Position().Y, 3 - 0.15f * covered.Size.X);
    }
}

TEST_F(EffectsTest, OneExplosionServesTheNextBullet) {
    BulletExplosionPool pool("Explosions", Skeletons());
    const auto explode = [&](const char* animation) {
        const auto view = pool.Take("spines_effects_shield");
        view->PlayDeathAnimation({1, 1}, animation);
        Frame();
        return view;
    };
    const auto first = explode("disappear");
    EXPECT_TRUE(first->Object()->Active());
    // The first explosion still plays, so the pool has to hand out another view.
    EXPECT_NE(explode("disappear"), first);
    PassFrames(2);
    EXPECT_FALSE(first->Object()->Active());
    // An animation that doesn't exist leaves the view inactive at once, so nothing stays on the
    // screen.
    EXPECT_FALSE(explode("missing")->Object()->Active());
    // Three explosions were asked for and two views exist, so the third used one again. Finished
    // views are inactive and have to be included in the search.
    EXPECT_EQ(Kit::Scene::FindAll<BulletExplosionView>(Kit::Inactive::Include).size(), 2u);
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
