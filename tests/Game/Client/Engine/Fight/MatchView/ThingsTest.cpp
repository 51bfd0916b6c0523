#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/AreaViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PipeView.h"
#include "Kit/Draw/LineRenderer.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Client::Fight::Actors;
using namespace Client::Fight::Actors::InteractiveObjects;
using namespace GameViewEvents;
using namespace InteractiveObjects;
using Common::Fight::WeaponSystem::Bullets::ServerStraightforwardBullet;
using Kit::Vector2;

/// What lies, stands and flies between the players.
class ThingsTest : public PlayersStage {
protected:
    template <class Event> int Count() const {
        return static_cast<int>(
            std::ranges::count_if(Events->All, [](const auto& event) { return event.template As<Event>(); }));
    }
    template <class T> T& Put(Common::Base::Vector2 at, auto fill) {
        return Entities().Create<T>([&](T& made) {
            fill(made);
            made.SetPosition(at);
        });
    }
    Pickup& PutMurble(Common::Base::Vector2 at) {
        return Put<Pickup>(at, [](auto& made) { made.SetPickupDefId(1); });
    }
    Enemies::Enemy& PutEnemy(int level) {
        using enum SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
        return Entities().Create<Enemies::Enemy>([&](auto& made) {
            made.SetEnemyDescriptor({Wave, 1, 1, level});
            made.SetHealth(20);
        });
    }
    size_t FlyingCopies() const { return Kit::Scene::FindAll<Effects::PickupEffectView>().size(); }
};

TEST_F(ThingsTest, MurblesFallAndFlyToWhoeverTakesThem) {
    auto& player = AddPlayer(1, 1, 6101, {3, 0});
    PassGameTime(0.5);
    auto& murble = PutMurble({1, 0});
    const auto& picture = Only<PickupView>().Object()->GetBelow<Kit::SkeletonRenderer>()->Transform();
    Frame();
    EXPECT_GT(picture->LocalPosition().Y, 0.5f);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(picture->LocalPosition().Y, 0);

    murble.SetPickedBy(player);
    murble.SetIsDead(true);
    Tick();
    EXPECT_EQ(Count<GameViewEventPlayerPickup>(), 1);
    EXPECT_EQ(FlyingCopies(), 1u);
    PassGameTime(2);
    EXPECT_EQ(FlyingCopies(), 0u);

    auto& pulled = PutMurble({1, 0});
    pulled.SetIsPulledByMagnet(true);
    pulled.SetPickedBy(player);
    pulled.SetIsDead(true);
    Tick();
    EXPECT_EQ(Count<GameViewEventPlayerPickup>(), 1);
    EXPECT_EQ(FlyingCopies(), 0u);
}

TEST_F(ThingsTest, OneViewServesOneBulletAfterTheOther) {
    const auto fire = [&]() -> ServerStraightforwardBullet& {
        auto& bullet = Entities().Create<ServerStraightforwardBullet>([](auto& made) {
            made.SetSourceWeaponDefId(2001);
            made.SetSourceWeaponSkinDefId(1);
            made.SetVelocity({12, 0});
            made.SetMaxDistance(6);
        });
        bullet.SetIsActive(true);
        Pass(0.1);
        return bullet;
    };
    auto& first = fire();
    ASSERT_EQ(Domain().All<Bullets::StraightforwardBulletView>().size(), 1u) << TakeErrors();
    const auto& view = Only<Bullets::StraightforwardBulletView>();
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_FLOAT_EQ(view.Object()->Child(0)->Transform().LocalScale().X, 0.3f) << "as wide as the bullet";
    first.ServerExplode().Call({4, 2});
    first.SetIsActive(false);
    PassGameTime(1.5);
    EXPECT_FALSE(view.Object()->Active());
    EXPECT_EQ(Count<GameViewEventBulletHit>(), 0) << "only areas are heard";
    fire();
    EXPECT_EQ(Domain().All<Bullets::StraightforwardBulletView>().size(), 1u);
    EXPECT_TRUE(view.Object()->Active());
}

TEST_F(ThingsTest, NothingIsLeftOfTheLastEnemy) {
    auto& first = PutEnemy(0);
    Tick();
    auto& view = Only<EnemyView>();
    first.AttackPerformed().Call();
    Tick();
    Entities().Destroy(first);
    PassGameTime(1);
    EXPECT_EQ(Count<GameViewEventEnemyAttackDelay>(), 1);
    EXPECT_EQ(Count<GameViewEventEnemyAttack>(), 0) << "he was gone before";
    auto& second = PutEnemy(5);
    EXPECT_EQ(view.Model(), Link<Enemies::Enemy>(second)) << "a level looks like the other";
    EXPECT_TRUE(view.Object()->Active());
}

TEST_F(ThingsTest, ACollectorLeavesBeforeItsViewServesAnother) {
    const auto put = [&]() -> Collector& { return Put<Collector>({2, 0}, [](auto& made) { made.SetCollectorInfoId(1); }); };
    auto& first = put();
    auto& view = Only<CollectorView>();
    const auto pivot = view.Object()->GetBelow<GUI::Widgets::InformerWidget>()->FillPivot;
    first.SetCollectedCount(16);
    Tick();
    EXPECT_FLOAT_EQ(pivot->LocalScale().X, 0.4f) << "16 of 40";
    Entities().Destroy(first);
    EXPECT_TRUE(view.Object()->Active());
    put();
    EXPECT_EQ(Domain().All<CollectorView>().size(), 2u);
    PassGameTime(0.5);
    EXPECT_FALSE(view.Object()->Active());
    put();
    EXPECT_EQ(Domain().All<CollectorView>().size(), 2u);
}

TEST_F(ThingsTest, AWallGoesAMomentBeforeItsTimeIsOver) {
    const auto put = [&]() -> Wall& { return Put<Wall>({1, 1}, [](auto& made) { made.SetRadius(1.5f); }); };
    auto& wall = put();
    wall.TickTimer()->Start(1000);
    Tick();
    const Kit::Handle<WallView> view(Only<WallView>());
    EXPECT_EQ(view->Object()->Child(0)->Transform().LocalScale().X, 3);
    PassGameTime(0.7);
    EXPECT_TRUE(view);
    PassGameTime(0.1);
    EXPECT_FALSE(view);

    auto& early = put();
    early.TickTimer()->Start(1000);
    Tick();
    Entities().Destroy(early);
    Frame();
    EXPECT_TRUE(Domain().All<WallView>().empty());
    int sounds = 0;
    for (const auto& event : Events->All)
        if (const auto* loop = event.As<GameViewEventInteractiveObjectLoop>()) sounds += loop->Cue.IsStart ? 1 : -1;
    EXPECT_EQ(sounds, 0);
}

} // namespace Game::Client::Engine::Fight::MatchView
