/*
 * Checks that what players see and hear of a fight follows the entities behind it: pickups,
 * bullets, enemies, collectors, graves, traps, walls, activatable objects and the goals of team
 * modes. A test creates an entity, changes it as the server would, lets time run with Tick, Frame,
 * Pass or PassGameTime, and then looks at the view's scene object, its animation tracks or the
 * recorded events. The events gather in Events->All for the whole test unless it clears them, so
 * the counts add up from step to step. Many views are used again for a later entity, which is why
 * tests hold on to a view or a part of it and check that nothing of the earlier life is left. The
 * classes lower down choose a location, and for team modes a kind of battle too, before the body
 * of a test creates its entities.
 */
#include "Game/Client/Engine/Fight/Activatables/ActivatableObjectView.h"
#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/AreaViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/MovingCollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PipeView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/SkeletonTrapView.h"
#include "Game/Client/Engine/Fight/MatchView/StatsTracker/GameEntityStatsTrackerView.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Kit/Draw/LineRenderer.h"
#include "Kit/Scene/ObjectLayers.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

#include <gmock/gmock.h>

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
    // Counts since the start of the test, or since Events->All was last cleared. A second check
    // that expects the same number therefore says that nothing was added in between.
    template <class Event> int Count() const {
        return static_cast<int>(
            std::ranges::count_if(Events->All, [](const auto& event) { return event.template As<Event>(); }));
    }
    // The position is set after the fill, so one set by the fill would be overwritten. Both happen
    // inside the creation callback, and the view exists by the time Create returns: several tests
    // ask for it without a tick in between.
    template <class T> T& Put(Common::Base::Vector2 at, auto fill) {
        return Entities().Create<T>([&](T& made) {
            fill(made);
            made.SetPosition(at);
        });
    }
    Pickup& PutMurble(Common::Base::Vector2 at) {
        return Put<Pickup>(at, [](auto& made) { made.SetPickupDefId(1); });
    }
    // Two calls differ in nothing but the level, which lets a test find out whether enemies of
    // different levels share a view. The descriptor has to be filled in during creation, because
    // the view is chosen from the settings it points to; where these are not found, there is no
    // view.
    Enemies::Enemy& PutEnemy(int level) {
        using enum SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
        return Entities().Create<Enemies::Enemy>([&](auto& made) {
            made.SetEnemyDescriptor({Wave, 1, 1, level});
            made.SetHealth(20);
        });
    }
    // Speed 12 and a reach of 6 give a flight of 0.5, of which Pass(0.1) uses up a fifth. The
    // bullet is still on its way when the test gets it.
    ServerStraightforwardBullet& Fire(Common::Base::Vector2 velocity = {12, 0}) {
        auto& bullet = Entities().Create<ServerStraightforwardBullet>([&](auto& made) {
            made.SetSourceWeaponDefId(2001);
            made.SetSourceWeaponSkinDefId(1);
            made.SetVelocity(velocity);
            made.SetMaxDistance(6);
        });
        // Activated only after it has been created, as a separate change, so that the view meets
        // the bullet at rest first and then sees it start.
        bullet.SetIsActive(true);
        Pass(0.1);
        return bullet;
    }
    // The call with the place comes before the bullet is switched off, so the explosion is told
    // while the bullet still counts as active. The entity itself is not destroyed.
    void Explode(ServerStraightforwardBullet& bullet, Common::Base::Vector2 at) {
        bullet.ServerExplode().Call(at);
        bullet.SetIsActive(false);
        Pass(0.1);
    }
    std::vector<Kit::Handle<Effects::ParticlesPoolableEffectView>> Splashes() const {
        return Kit::Scene::FindAll<Effects::ParticlesPoolableEffectView>();
    }
    /// Of the latest one.
    template <class Event> Core::Client::Engine::GameEventSystem::SoundCue CueOf() const {
        // Searches from the end, since an event of the same type may have been sent several times
        // and the last one tells how things stand.
        for (const auto& event : std::views::reverse(Events->All))
            if (const auto* found = event.template As<Event>()) return found->Cue;
        // Marks the test as failed without leaving it. The caller goes on with an empty cue, and
        // its own expectations may then fail as well.
        ADD_FAILURE() << "there was none";
        return {};
    }
    /// Begun, and not ended yet.
    template <class Event> int LoopsOn() const {
        // Each start adds one and each end takes one away. Zero means that as many loops ended as
        // began, which is also the result if there were none; an end too many would give -1.
        // Clearing Events->All between a start and its end would spoil the sum.
        int loops = 0;
        for (const auto& event : Events->All)
            if (const auto* loop = event.template As<Event>()) loops += loop->Cue.IsStart ? 1 : -1;
        return loops;
    }
    // Without an argument FindAll passes over inactive objects, so a copy that has landed and
    // waits to be used again isn't counted.
    size_t FlyingCopies() const { return Kit::Scene::FindAll<Effects::PickupEffectView>().size(); }
};

// Takes one murble through two lives and then a second one that is pulled by a magnet. The
// reference to the picture is fetched once, at the start, so the later checks also prove that the
// same scene object serves the second life.
TEST_F(ThingsTest, MurblesFallAndFlyToWhoeverTakesThem) {
    auto& player = AddPlayer(1, 1, 6101, {3, 0});
    PassGameTime(0.5);
    auto& murble = PutMurble({1, 0});
    const auto& picture = Only<PickupView>().Object()->GetBelow<Kit::SkeletonRenderer>()->Transform();
    Frame();
    EXPECT_GT(picture->LocalPosition().Y, 0.5f);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(picture->LocalPosition().Y, 0);

    // The picker is set before the death, so that whoever reacts to the death already finds the
    // player to whom the copy has to fly.
    murble.SetPickedBy(player);
    murble.SetIsDead(true);
    Tick();
    EXPECT_EQ(Count<GameViewEventPlayerPickup>(), 1);
    EXPECT_EQ(FlyingCopies(), 1u);
    PassGameTime(2);
    EXPECT_EQ(FlyingCopies(), 0u);

    // Moved and freed of its picker while it is still dead. When it comes to life it has to fall
    // in at the new place, with nothing shown at the old one.
    murble.SetPosition({-4, 0});
    murble.SetPickedBy(nullptr);
    murble.SetIsDead(false);
    Tick();
    Frame();
    EXPECT_GT(picture->LocalPosition().Y, 0.5f) << "the server has used it again";
    EXPECT_EQ(Only<PickupView>().Transform()->Position().Flat(), Vector2(-4, 0));

    // This one has a picker as well, yet the magnet makes the difference: the event count stays at
    // the 1 of the first murble, and no copy flies.
    auto& pulled = PutMurble({1, 0});
    pulled.SetIsPulledByMagnet(true);
    pulled.SetPickedBy(player);
    pulled.SetIsDead(true);
    Tick();
    EXPECT_EQ(Count<GameViewEventPlayerPickup>(), 1);
    EXPECT_EQ(FlyingCopies(), 0u);
}

// The first bullet's view turns inactive after the explosion but isn't removed. The second bullet
// has to take it over, so the number of views stays at 1 and the reference fetched for the first
// remains good.
TEST_F(ThingsTest, OneViewServesOneBulletAfterTheOther) {
    auto& first = Fire();
    ASSERT_EQ(Domain().All<Bullets::StraightforwardBulletView>().size(), 1u) << TakeErrors();
    const auto& view = Only<Bullets::StraightforwardBulletView>();
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_FLOAT_EQ(view.Object()->Child(0)->Transform().LocalScale().X, 0.3f) << "as wide as the bullet";
    Explode(first, {4, 2});
    ASSERT_EQ(Splashes().size(), 1u);
    EXPECT_EQ(Splashes().front()->Transform()->Position().Flat(), Vector2(4, 2));
    PassGameTime(1.5);
    EXPECT_FALSE(view.Object()->Active());
    EXPECT_EQ(Count<GameViewEventBulletHit>(), 0) << "only areas are heard";
    // The first bullet flew along {12, 0}, which is an angle of 0. This one flies along {0, 12},
    // so the picture has to turn to 90 degrees, and a view that kept the old angle would be found
    // out.
    Fire({0, 12});
    EXPECT_EQ(Domain().All<Bullets::StraightforwardBulletView>().size(), 1u);
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_NEAR(view.Object()->Child(0)->Transform().LocalAngles().Z, 90, 0.1f) << "its tip goes ahead";
}

// The bomb flies from 0 to 10 in a time of 1, so after 0.5 it is near 5. Its height is drawn as Y:
// the view stands at 2 there, although the target lies at Y 0.
TEST_F(ThingsTest, ABombThatHasGoneOffDoesntFlyAgain) {
    auto& bomb =
        Entities().Create<Common::Fight::WeaponSystem::Bullets::ServerBallisticBullet>([](auto& made) {
            made.SetSourceWeaponDefId(2002);
            made.SetSourceWeaponSkinDefId(2);
            made.SetTargetPosition({10, 0});
            made.SetFlyDuration(1);
        });
    bomb.SetIsActive(true);
    Pass(0.5);
    const auto& view = Only<Bullets::BallisticBulletView>();
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_NEAR(view.Transform()->Position().X, 5, 0.6f);
    EXPECT_NEAR(view.Transform()->Position().Y, 2, 0.1f) << "at the top of its way";
    // Now the flight time is used up while the bomb still counts as active; it is switched off
    // afterwards. The view has to cope with both ends, one after the other, without starting the
    // flight again.
    Pass(0.5);
    bomb.SetIsActive(false);
    Pass(0.5);
    EXPECT_FALSE(view.Object()->Active());
}

// The counterpart to the plain bullet in OneViewServesOneBulletAfterTheOther: there one splash and
// no hit event, here no splash and one hit event. The attack type brings the event, and the
// emptied death animation takes the splash away.
TEST_F(ThingsTest, AnAreaIsHeardEvenIfNothingIsSeenOfIt) {
    const auto& definitions = Common::Definitions::BaseDataFacade::Instance();
    // Fire uses weapon 2001 with skin 1, so these are the definitions to change. It has to be done
    // before the shot, since the view is there as soon as the bullet has been created.
    auto& weapon = Change(definitions.WeaponDefs().At(2001));
    weapon.AttackTypesFlag = Common::Definitions::Models::Inventory::WeaponDef::AttackTypes::AOEAttack;
    weapon.GraphicsPostfixForClient = "drop";
    weapon.DeathPostfixForClient = "hit";
    auto& look = *Change(definitions.WeaponSkinDefs().At(1)).Bullet;
    look.GraphicsName = "fxs_prefabs_battle_";
    look.DeathAnimation = {};
    auto& bullet = Fire();
    EXPECT_TRUE(Only<Bullets::StraightforwardBulletView>().Object()->GetBelow<Kit::ParticleSystem>());
    Explode(bullet, {4, 2});
    EXPECT_EQ(Splashes().size(), 0u);
    EXPECT_EQ(Count<GameViewEventBulletHit>(), 1);
}

// Unlike a murble, this pickup sends its event when it appears, and no tick is needed for that.
// The mark is a part of its own below the view, on the layer of the minimap, and has to vanish at
// once when the flag is dead.
TEST_F(ThingsTest, TheFlagLiesOnTheMinimapToo) {
    auto& flag = Put<Pickup>({1, 0}, [](auto& made) { made.SetPickupDefId(20); });
    const auto mark = Only<PickupView>().Object()->Find("FlagInformer");
    ASSERT_TRUE(mark) << TakeErrors();
    EXPECT_EQ(mark->Layer(), Kit::ObjectLayers::Number("Minimap"));
    EXPECT_EQ(Count<GameViewEventPlayerPickup>(), 1) << "it is heard when it comes";
    flag.SetIsDead(true);
    EXPECT_FALSE(mark->IsActiveInScene());
}

// An attack is first announced and takes place a moment later. The enemy is destroyed in between,
// so after a whole second there must be one delay event and no attack: what was planned for him
// may not outlive him, nor reach the next enemy in the same view.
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
    // The reference was fetched for the first enemy. That its model is now the second one, of
    // level 5 instead of 0, shows that the level plays no part in choosing a view to use again.
    EXPECT_EQ(view.Model(), Link<Enemies::Enemy>(second)) << "a level looks like the other";
    EXPECT_TRUE(view.Object()->Active());
    EXPECT_EQ(Count<GameViewEventEnemyAppear>(), 2) << "each once";
}

TEST_F(ThingsTest, AnEnemyBlinksWithEachHitButWincesSeldom) {
    auto& enemy = PutEnemy(0);
    PassGameTime(1);
    const auto body = Only<EnemyView>().Object()->GetBelow<Kit::SkeletonRenderer>();
    // Without the colour property the body has its usual look, which counts as not white. While it
    // blinks, the fourth component of the tint is below 1.
    const auto isWhite = [&] {
        const auto* tint = body->Properties().Find(Kit::ColorProperty());
        return tint && tint->W < 1;
    };
    // The blink is expected at once, without a tick, and must be over 0.3 later. The entry of
    // track 1 is taken before that time passes, because afterwards it may have ended.
    const auto hit = [&] {
        enemy.DamageReceived().Call();
        EXPECT_TRUE(isWhite());
        const auto plays = body->Tracks().Current(1);
        PassGameTime(0.3);
        EXPECT_FALSE(isWhite());
        return plays;
    };
    const auto first = hit();
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Name(), "damage");
    // The hits come at about 0, 0.3 and 0.6. The second may find the track empty, the first entry
    // still there, or an entry without a name; what it may not find is a new animation. By the
    // third the pause is over, and "damage" plays as a new entry.
    const auto second = hit();
    EXPECT_TRUE(!second || second == first || second->Name().empty());
    const auto third = hit();
    EXPECT_EQ(third->Name(), "damage");
    EXPECT_NE(third, first);
}

TEST_F(ThingsTest, AnAttackIsSeenAsFarAsItReaches) {
    const auto& definitions = Common::Definitions::BaseDataFacade::Instance();
    // Both the settings and the look are changed before an enemy is created. In the loop
    // SplashAttack alone differs, so the two sizes, 4.6 and 2.8, come from the same range and
    // radii.
    auto& settings = Change(definitions.Location().GetEnemySettings(201).Raw());
    settings.BasicEnemyStats->Range = 2;
    auto& subType = *settings.EnemyTypes[0]->SubTypes[0];
    auto& look = Change(subType.EnemyViewDef());
    look.EnemyVfxAttack = "fxs_prefabs_battle_splash";
    look.AoeEffectRadius = 1;
    look.ColliderRadius = 0.5f;
    for (const auto& [isAround, scale] : {std::pair(true, 4.6f), {false, 2.8f}}) {
        subType.SplashAttack = isAround;
        auto& enemy = PutEnemy(0);
        // The attack effect hangs beside the enemy's object and not below it, hence the search
        // from the parent. The enemy is destroyed at the end of each round, so that the next one
        // starts without him.
        const auto attack = Only<EnemyView>().Object()->Parent()->Find("Attack");
        ASSERT_TRUE(attack);
        EXPECT_FLOAT_EQ(attack->Transform().LocalScale().X, scale);
        Entities().Destroy(enemy);
    }
}

TEST_F(ThingsTest, AnEnemyWithoutSettingsIsNotShown) {
    using enum SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
    Entities().Create<Enemies::Enemy>([](auto& made) { made.SetEnemyDescriptor({Perk, 99, 0, 1}); });
    EXPECT_TRUE(Domain().All<EnemyView>().empty());
    // Looks at the last line of the log, so nothing else may be logged between the creation and
    // this check.
    EXPECT_NE(Log.Lines().back().find("has no settings, and isn't shown"), std::string::npos);
}

TEST_F(ThingsTest, NumbersRiseFromWhatConcernsTheOwnPlayer) {
    using namespace StatsTracker;
    using Common::Fight::StatsTracker::GameEntityStat;
    using Common::Fight::StatsTracker::GameEntityStatType;
    auto& own = AddPlayer(1, 1, 6101, {0, 0});
    auto& other = AddPlayer(2, 2, 6111, {3, 0});
    auto& enemy = PutEnemy(0);
    auto& server = Domain().NetPlayerManager->GetNetPlayerByNetPlayerId(NetPlayerManager::ServerNetPlayerId);
    // The stats carry nothing but ids. The entities are entered under the server's net player, so
    // that the view can find the owner and the reason that belong to an id.
    for (Entity* told : std::initializer_list<Entity*>{&own, &other, &enemy})
        server.Entities[told->Node.Id] = *told;
    auto& tracker = Entities().Create<Client::Fight::StatsTracker::GameEntityStatsTracker>();
    Entities().Create<GameEntityStatsTrackerView>();
    // Numbers that have faded stay as inactive objects. With Skip this counts what can be seen,
    // with Include the whole stock.
    const auto count = [](Kit::Inactive inactive) {
        return Kit::Scene::FindAll<GameEntityStatView>(inactive).size();
    };
    const auto tell = [&](const Core::List<GameEntityStat>& stats) { tracker.StatsSignal().Call(stats); };
    const auto stat = [](const Entity& owner, int delta, const Entity& reason) {
        return GameEntityStat{GameEntityStatType::HealthChange, owner.Node.Id, delta, reason.Node.Id};
    };

    // Five changes, three numbers. The own player's +15 and -20 are shown whoever caused them, and
    // so is the -5 that he deals to the enemy. The -6 by another player is left out, and so is the
    // -7 that he deals to the other player.
    tell({stat(own, 15, own), stat(own, -20, enemy), stat(enemy, -5, own), stat(enemy, -6, other),
          stat(other, -7, own)});
    std::vector<std::string> texts;
    for (const auto& number : Kit::Scene::FindAll<GameEntityStatView>())
        texts.push_back(number->Text->Text());
    EXPECT_THAT(texts, testing::UnorderedElementsAre("+15", "-20", "-5"));
    PassGameTime(1);
    EXPECT_EQ(count(Kit::Inactive::Skip), 0u);

    EXPECT_EQ(count(Kit::Inactive::Include), 20u);
    // The stock of 20 is too small for 25 numbers at once, so five are added in the first round.
    // The second round has to get by with the same 25; if numbers weren't used again, there would
    // be more.
    for (int i = 0; i < 2; ++i) {
        tell(std::vector(25, stat(own, -1, enemy)));
        EXPECT_EQ(count(Kit::Inactive::Skip), 25u);
        PassGameTime(1);
        EXPECT_EQ(count(Kit::Inactive::Include), 25u) << "five more, and they stay";
    }
}

// A view isn't free the moment its collector is destroyed, because it still has to leave. The
// second collector comes during that time and gets a view of its own, which makes 2. The third
// comes after 0.5, when the first view is free, and it stays at 2.
TEST_F(ThingsTest, ACollectorLeavesBeforeItsViewServesAnother) {
    const auto put = [&]() -> Collector& {
        return Put<Collector>({2, 0}, [](auto& made) { made.SetCollectorInfoId(1); });
    };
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

// The first grave is destroyed with an amount of 7 and in the middle of its transfer. The second
// has 0 and transfers nothing, so a count or a flow that the shared view kept from before would
// show.
TEST_F(ThingsTest, AGraveThatEndsWhileMurblesFlowLeavesNothingToTheNext) {
    const auto put = [&](int amount) -> Grave& {
        return Put<Grave>({1, 0}, [&](auto& made) {
            made.SetGraveDefId(5001);
            made.SetResourceAmount(amount);
            made.SetIsTransferring(amount > 0);
        });
    };
    auto& first = put(7);
    const auto& view = Only<GraveView>();
    const auto& tracks = view.Object()->GetBelow<Kit::SkeletonRenderer>()->Tracks();
    Tick();
    Entities().Destroy(first);
    // Checked without a tick: the farewell has to begin with the destruction itself. It gets 2 of
    // game time to finish before the next grave is put there, or else that one would find no free
    // view.
    EXPECT_EQ(tracks.Current(0)->Name(), "disappear");
    PassGameTime(2);
    put(0);
    ASSERT_EQ(Domain().All<GraveView>().size(), 1u);
    EXPECT_EQ(view.Object()->GetBelow<GUI::Widgets::InformerWidget>()->Count->Text(), "0");
}

// The second delivery comes while the animation of the first is running on track 1. The entries
// are compared and not their names, since an animation that had begun anew would be called "get"
// as well.
TEST_F(ThingsTest, EachDeliveryIsSeenThoughAnotherFollows) {
    auto& collector = Put<Collector>({2, 0}, [](auto& made) { made.SetCollectorInfoId(1); });
    const auto& tracks = Only<CollectorView>().Object()->GetBelow<Kit::SkeletonRenderer>()->Tracks();
    collector.SetCollectedCount(1);
    PassGameTime(0.1);
    const auto delivery = tracks.Current(1);
    ASSERT_EQ(delivery->Name(), "get");
    collector.SetCollectedCount(2);
    PassGameTime(0.05);
    EXPECT_EQ(tracks.Current(1), delivery) << "it doesn't begin anew";
}

// The states are set during creation, so no change follows that could tell the views about them.
// They have to read the state when they begin; one that waits for a change would stay idle.
TEST_F(ThingsTest, WhoComesLaterSeesWhatIsGoingOn) {
    const auto plays = [](const auto& view) {
        return view.Object()->template GetBelow<Kit::SkeletonRenderer>()->Tracks().Current(0)->Name();
    };
    Put<Collector>({2, 0}, [](auto& made) {
        made.SetCollectorInfoId(1);
        made.SetIsCollecting(true);
    });
    Put<Grave>({1, 0}, [](auto& made) {
        made.SetGraveDefId(5001);
        made.SetIsTransferring(true);
    });
    PassGameTime(1);
    EXPECT_EQ(plays(Only<CollectorView>()), "active");
    EXPECT_EQ(plays(Only<GraveView>()), "active");
}

// Waits first until the label is at rest at its normal size. The new amount is written and the
// label grows beyond 1.3 within 0.1, and it has to come back to exactly 1, or repeated changes
// would make it drift.
TEST_F(ThingsTest, TheCountOfAGraveBounces) {
    auto& grave = Put<Grave>({1, 0}, [](auto& made) { made.SetGraveDefId(5001); });
    const auto& count = *Only<GraveView>().Object()->GetBelow<GUI::Widgets::InformerWidget>()->Count;
    PassGameTime(2);
    EXPECT_EQ(count.Transform()->LocalScale().X, 1);
    grave.SetResourceAmount(7);
    PassGameTime(0.1);
    EXPECT_EQ(count.Text(), "7");
    EXPECT_GT(count.Transform()->LocalScale().X, 1.3f);
    PassGameTime(2);
    EXPECT_EQ(count.Transform()->LocalScale().X, 1);
}

// A radius of 1.5 gives a width of 3. The timer runs for 1000 ms; the view is still there after
// 0.7 and gone after 0.8, while the wall itself still exists.
TEST_F(ThingsTest, AWallGoesAMomentBeforeItsTimeIsOver) {
    const auto put = [&]() -> Wall& { return Put<Wall>({1, 1}, [](auto& made) { made.SetRadius(1.5f); }); };
    auto& wall = put();
    wall.TickTimer()->Start(1000);
    Tick();
    // A handle, because this view is removed and not kept for later: a reference would dangle,
    // while the handle turns false.
    const Kit::Handle<WallView> view(Only<WallView>());
    EXPECT_EQ(view->Object()->Child(0)->Transform().LocalScale().X, 3);
    PassGameTime(0.7);
    EXPECT_TRUE(view);
    PassGameTime(0.1);
    EXPECT_FALSE(view);

    auto& early = put();
    early.TickTimer()->Start(1000);
    Tick();
    // Here the wall goes long before its timer runs out. The view and its sound must end all the
    // same, and the sum of 0 covers both walls, since the events were not cleared in between.
    Entities().Destroy(early);
    Frame();
    EXPECT_TRUE(Domain().All<WallView>().empty());
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 0);
}

// The line begins 1.3 above the receiver and ends at the grave itself, with its highest point at
// 2.7. When either end stops being fit for the flow, the line is switched off but kept, so one
// handle serves the whole test.
TEST_F(ThingsTest, MurblesFlowOverAnArcThatFollowsItsEnds) {
    auto& player = AddPlayer(1, 1, 6101, {0, 0});
    auto& grave = Put<Grave>({3, 0}, [](auto& made) { made.SetGraveDefId(5001); });
    auto& pipe = Entities().Create<MurbleReceiverGravePipe>([&](auto& made) {
        made.SetGrave(grave);
        made.SetReceiver(player);
    });
    Frame();
    const auto line = Only<GravePipeView>().Object()->GetBelow<Kit::LineRenderer>();
    const auto points = line->Points();
    const auto near = [](Vector2 a, Vector2 b) { return Distance(a, b) < 0.001f; };
    ASSERT_GT(points.size(), 2u);
    EXPECT_TRUE(near(points.front(), {0, 1.3f}));
    EXPECT_TRUE(near(points.back(), {3, 0}));
    EXPECT_NEAR(std::ranges::max(points, {}, &Vector2::Y).Y, 2.7f, 0.01f);

    // A step of 0.00005 is smaller than the tolerance of near, which would let a redrawn line
    // pass. The points are therefore compared exactly.
    grave.SetPosition({3.00005f, 0});
    Frame();
    EXPECT_EQ(line->Points(), points) << "too little to draw it anew";
    grave.SetPosition({4, 0});
    Frame();
    EXPECT_TRUE(near(line->Points().back(), {4, 0}));

    // A dead receiver turns off the drawing of the line and nothing more, so that it can come back
    // with him. The end of the pipe turns off the whole object.
    player.SetIsDead(true);
    Frame();
    EXPECT_FALSE(line->Enabled());
    player.SetIsDead(false);
    Frame();
    EXPECT_TRUE(line->Enabled()) << "it is seen whenever murbles can flow";
    Entities().Destroy(pipe);
    Frame();
    EXPECT_FALSE(line->Object()->IsActiveInScene());
}

// The radius of 2 gives a width of 4. Counting the frames alone, 5000 ms less 0.01 leave 4.99,
// written as "5.0", and another 1.2 leave 3.79, written as "3.8".
TEST_F(ThingsTest, ABaitCountsDown) {
    auto& bait = Entities().Create<EnemyBaitTrap>(
        [](auto& made) { made.SetDescriptor({{.AoeRadius = 2, .LifetimeMs = 5000, .TrapId = 4}}); });
    Tick();
    Frame(0.01f);
    const auto& view = *Only<EnemyBaitTrapView>().Object();
    EXPECT_EQ(view.Child(0)->Transform().LocalScale().X, 4);
    const auto text = view.GetBelow<Kit::Label>();
    EXPECT_EQ(text->Text(), "5.0");
    Frame(1.2f);
    EXPECT_EQ(text->Text(), "3.8");

    bait.SetIsDead(true);
    Tick();
    EXPECT_FALSE(view.Active());
    // The place changes while the bait is dead. The descriptor isn't set again, yet the countdown
    // has to start from the full 5.0 and not go on from 3.8.
    bait.SetPosition({3, 1});
    bait.SetIsDead(false);
    Tick();
    Frame(0.01f);
    EXPECT_TRUE(view.Active());
    EXPECT_EQ(view.Transform().Position().Flat(), Vector2(3, 1)) << "it has come to life elsewhere";
    EXPECT_EQ(text->Text(), "5.0");
}

// The loop has to follow the life of the trap: 1 while it lives, 0 when dead, 1 again after it is
// revived. Had the second life started a loop without the first one ending, the sum would be 2.
TEST_F(ThingsTest, ATrapMayComeToLifeAgain) {
    auto& trap = Put<Trap>({1, 0}, [](auto& made) {
        made.SetTrapDefId(3);
        made.SetScale({2, 2});
    });
    PassGameTime(0.1);
    const auto& view = *Only<SkeletonTrapView<Trap>>().Object();
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 1);
    trap.SetIsDead(true);
    PassGameTime(1);
    EXPECT_FALSE(view.Active());
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 0);
    trap.SetIsDead(false);
    PassGameTime(0.1);
    EXPECT_TRUE(view.Active());
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 1);
    // Destroyed without dying first. No time passes before the checks, so the view and its loop
    // have to end within the destruction itself.
    Entities().Destroy(trap);
    EXPECT_FALSE(view.Active());
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 0) << "though it was alive";
}

// The zone gets no position of its own. It is the player who moves, by way of his server state,
// and the view has to arrive where he is.
TEST_F(ThingsTest, AStealZoneGoesWithItsPlayer) {
    auto& player = AddPlayer(2, 1, 6101, {0, 0});
    PassGameTime(0.5);
    auto& zone = Entities().Create<StealZone>([&](auto& made) {
        made.SetOwnerPlayer(player);
        made.SetPerkDefId(1001);
        made.SetIsStealing(true);
    });
    player.ServerState()->SetPosition({2, 1});
    PassGameTime(1);
    EXPECT_EQ(Only<StealZoneActorView>().Transform()->Position().Flat(), Vector2(2, 1));
    EXPECT_EQ(LoopsOn<GameViewEventStealZoneActive>(), 1);
    zone.SetIsStealing(false);
    Tick();
    EXPECT_EQ(LoopsOn<GameViewEventStealZoneActive>(), 0);

    // The zone moves, so its hum has to be a dynamic loop that carries the view's transform; a
    // fixed position would leave the sound behind. Stealing has a loop of its own, which ends
    // while the hum goes on.
    EXPECT_EQ(LoopsOn<GameViewEventInteractiveObjectLoop>(), 0) << "one that stays where it began";
    ASSERT_EQ(LoopsOn<GameViewEventDynamicInteractiveObjectLoop>(), 1);
    const auto hum = CueOf<GameViewEventDynamicInteractiveObjectLoop>();
    EXPECT_EQ(hum.Postfix, "StealZone/Appear");
    EXPECT_EQ(hum.Transform, Only<StealZoneActorView>().Transform());
    Entities().Destroy(zone);
    EXPECT_EQ(LoopsOn<GameViewEventDynamicInteractiveObjectLoop>(), 0);
    EXPECT_EQ(CueOf<GameViewEventDynamicInteractiveObjectSingle>().Postfix, "StealZone/Disappear");
}

TEST_F(ThingsTest, WhatIsActiveFromTheStartIsHeardOnceWhereItStands) {
    // The type_identity argument is there to let the event type be deduced, as a lambda can't be
    // called with plain template arguments. ElementsAre with a single place fails on a second
    // start as well as on a wrong position. Clearing the events afterwards lets the next check see
    // nothing but its own.
    const auto expectHeardAt = [&]<class Event>(std::type_identity<Event>, Vector2 place) {
        std::vector<Vector2> places;
        for (const auto& event : Events->All)
            if (const auto* loop = event.template As<Event>(); loop && loop->Cue.IsStart)
                places.push_back(loop->Cue.Position->Flat());
        EXPECT_THAT(places, testing::ElementsAre(place));
        Events->All.clear();
    };
    for (const Common::Base::Vector2 at :
         {Common::Base::Vector2(2, 1), {-3, 0}}) { // the second in the view of the first
        auto& collector = Put<Collector>(at, [](auto& made) {
            made.SetCollectorInfoId(1);
            made.SetIsCollecting(true);
        });
        Tick();
        expectHeardAt(std::type_identity<GameViewEventCollectorActive>(), ToEngine(at));
        auto& grave = Put<Grave>(at, [](auto& made) {
            made.SetGraveDefId(5001);
            made.SetIsTransferring(true);
        });
        Tick();
        expectHeardAt(std::type_identity<GameViewEventGraveActive>(), ToEngine(at));
        Entities().Destroy(collector);
        Entities().Destroy(grave);
        // Gives both views time to leave, so that the second round can use them again, and then
        // drops the events of their farewell. A sound that kept the old position would be heard at
        // {2, 1} instead of {-3, 0}.
        PassGameTime(2);
        Events->All.clear();
    }
}

// Both entities are destroyed while animations are running, the enemy with an attack and his death
// at the same time. After 2 of game time their tracks must be empty, or the next user of the view
// would begin with a remnant.
TEST_F(ThingsTest, AViewThatIsUsedAgainPlaysNothingOfTheLastOne) {
    // Looks at inactive objects too, because a view that waits for its next entity is inactive.
    // Tracks 0 to 2 are read, and those without an entry are left out.
    const auto playing = [] {
        std::vector<std::string> names;
        for (const auto& skeleton : Kit::Scene::FindAll<Kit::SkeletonRenderer>(Kit::Inactive::Include))
            for (size_t track = 0; track < 3; ++track)
                if (const auto entry = skeleton->Tracks().Current(track)) names.emplace_back(entry->Name());
        return names;
    };
    auto& collector = Put<Collector>({2, 1}, [](auto& made) { made.SetCollectorInfoId(1); });
    auto& enemy = PutEnemy(0);
    PassGameTime(0.5);
    collector.SetCollectedCount(3);
    enemy.AttackPerformed().Call();
    enemy.SetState(Common::Fight::Actors::EnemyState::Dying);
    PassGameTime(0.1);
    EXPECT_FALSE(playing().empty());
    Entities().Destroy(collector);
    Entities().Destroy(enemy);
    PassGameTime(2);
    EXPECT_THAT(playing(), testing::ElementsAre());
}

/// Things that wait for something, in the location that has one of each kind.
class ActivatableTest : public ThingsTest {
protected:
    // The ids given to PutObject belong to this location, so it is set in the constructor, before
    // a test can create an object.
    ActivatableTest() { Domain().Get<MatchStaticParameters>()->SetLocationId(901); }

    Activatables::ActivatableObject& PutObject(int config) {
        return Put<Activatables::ActivatableObject>({0, 0}, [&](auto& made) { made.SetConfigId(config); });
    }
    template <class Activator>
    Activator& Await(Activatables::ActivatableObject& object, int state, auto fill) {
        // The activator gets its owner and index during creation and is complete when the object
        // makes it the current one. An earlier activator isn't destroyed; it merely stops being
        // current. The short wait lets the view change over to the new state.
        auto& activator = Entities().Create<Activator>([&](Activator& made) {
            made.SetOwner(object);
            made.SetIndex(state);
            fill(made);
        });
        object.SetCurrentActivator(activator);
        PassGameTime(0.05);
        return activator;
    }
    // Looks for the widget anew with each call, because it depends on the current activator. The
    // handle is empty if that one has nothing to show, so a test that expects a widget has to be
    // in the right state first.
    Kit::Handle<GUI::Widgets::InformerWidget> Widget() {
        return Only<Fight::Activatables::ActivatableObjectView>()
            .Object()
            ->GetBelow<GUI::Widgets::InformerWidget>();
    }
};

// One hit from 100 to 60 gives a bar of 0.6, one event, and a "damage" animation that falls back
// to "idle" by itself.
TEST_F(ActivatableTest, ACrateShowsItsHealthAndThatItIsHit) {
    using Activatables::Activator::ActivatorHealth;
    auto& crate = PutObject(5);
    auto& health = Await<ActivatorHealth>(crate, 0, [](auto& made) { made.SetHealth(100); });
    const auto& tracks = Only<Fight::Activatables::ActivatableObjectView>()
                             .Object()
                             ->GetBelow<Kit::SkeletonRenderer>()
                             ->Tracks();
    EXPECT_EQ(tracks.Current(0)->Name(), "idle");
    health.SetHealth(60);
    PassGameTime(0.05);
    EXPECT_FLOAT_EQ(Widget()->FillPivot->LocalScale().X, 0.6f);
    EXPECT_EQ(tracks.Current(0)->Name(), "damage");
    EXPECT_EQ(Count<GameViewEventActivatables>(), 1);
    PassGameTime(1);
    EXPECT_EQ(tracks.Current(0)->Name(), "idle");

    Await<Activatables::Activator::ActivatorTime>(crate, 1, [](auto&) {});
    EXPECT_FALSE(Widget()) << "nothing to tell";
    // A new activator begins with 50, and that becomes its own full measure: 50 of 50 is 1.
    // Measured against the 100 of the earlier one, the bar would stand at 0.5.
    Await<ActivatorHealth>(crate, 0, [](auto& made) { made.SetHealth(50); });
    EXPECT_EQ(Widget()->FillPivot->LocalScale().X, 1) << "full again, with less";
}

TEST_F(ActivatableTest, AGateTellsHowLongItStaysShut) {
    const auto& time = Await<Activatables::Activator::ActivatorTime>(PutObject(1), 0, [](auto&) {});
    // Started after Await, whose wait of 0.05 would otherwise be missing from the result. Of 4000
    // ms one second passes, which leaves "3.00" and a bar of 3 / 4 = 0.75.
    time.Timer()->Start(4000);
    PassGameTime(1);
    EXPECT_EQ(Widget()->Count->Text(), "Time: 3.00");
    EXPECT_EQ(Widget()->FillPivot->LocalScale().X, 0.75f);
}

TEST_F(ActivatableTest, ALampShowsWhereItBurns) {
    using Activatables::Activator::ActivatorPlayerInRotatedSector;
    auto& lamp = Await<ActivatorPlayerInRotatedSector>(PutObject(3), 0, [](auto&) {});
    const auto beam = Widget()->Object()->GetBelow<GUI::Widgets::PlayerInformer::AimCone>();
    EXPECT_EQ(beam->Radius(), 3);
    EXPECT_EQ(beam->Transform()->Position(), Kit::Vector2());
    EXPECT_FLOAT_EQ(beam->Transform()->LocalAngles().Z, 90 + 15);
    // The cone is turned to the start angle plus 15: 30 gives 45, just as 90 gave 105 before. The
    // angle changes while the lamp is in use, so the view has to follow it and not just read it
    // once.
    lamp.SetClientSectorStartAngle(30);
    PassGameTime(0.05);
    EXPECT_FLOAT_EQ(beam->Transform()->LocalAngles().Z, 45);
}

/// Matches in which a team fills or leads something; the own player is of team 1.
class CoopTest : public PlayersStage {
protected:
    // The location and the kind of battle are settled here, ahead of the test body, so that its
    // entities and their views are created in a match that already knows its mode.
    CoopTest(Room::BattleKind kind, int location) : PlayersStage(false, false) {
        Domain().Get<MatchStaticParameters>()->SetLocationId(location);
        Entities().Create<Room::Binder>([&](auto& made) { made.Kind = kind; });
    }
    // Finds the first object of that name, inactive ones included, since a test may want a part
    // before it is shown. The handle is empty if there is none, so the view that brings the part
    // has to exist already.
    Kit::Handle<Kit::SceneObject> Part(std::string_view name) {
        for (const auto& part : Kit::Scene::FindAll<Kit::Transform>(Kit::Inactive::Include))
            if (part->Object()->Name() == name) return part->Object();
        return {};
    }
};

class HotSpotTest : public CoopTest {
protected:
    HotSpotTest() : CoopTest(Room::BattleKind::HotSpot, 501) {}
};

// The score refers to the collector by id, which is why the collector is created first. A score of
// 5 out of 10 fills half the bar. At 10 the sign appears, one message is sent, and "to_block"
// leads over to a lasting "block".
TEST_F(HotSpotTest, ItIsBlockedOnceTheOwnTeamHasFilledIt) {
    using Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
    AddPlayer(1, 1, 6101, {0, 0});
    auto& spot = Entities().Create<HotSpotCollector>([](auto& made) {
        made.SetCollectorInfoId(1);
        made.SetCapacity(10);
    });
    auto& score = Entities().Create<HotSpotCollectorTeamScore>([&](auto& made) {
        made.SetCollectorId(spot.Node.Id);
        made.SetTeamId(1);
        made.SetMaxScore(10);
    });
    const auto& view = *Only<HotSpotCollectorView>().Object();
    const auto teams = view.GetBelow<GUI::Widgets::HotSpotCollectorInformerWidget>();
    const auto& tracks = view.GetBelow<Kit::SkeletonRenderer>()->Tracks();
    spot.SetIsCollecting(true);
    score.SetCurrentScore(5);
    PassGameTime(0.5);
    EXPECT_EQ(tracks.Current(0)->Name(), "get");
    EXPECT_EQ(teams->MyTeam->FillPivot->LocalScale().X, 0.5f);
    EXPECT_FALSE(teams->MyTeamDoneSign->Active());

    score.SetCurrentScore(10);
    spot.SetIsCollecting(false);
    Tick();
    EXPECT_TRUE(teams->MyTeamDoneSign->Active());
    EXPECT_EQ(std::ranges::count_if(Events->All,
                                    [](auto& event) { return event.template As<GameEventMainHUDMessage>(); }),
              1);
    EXPECT_EQ(tracks.Current(0)->Name(), "to_block");
    PassGameTime(2);
    EXPECT_EQ(tracks.Current(0)->Name(), "block");
    spot.SetIsCollecting(true); // the others go on
    Tick();
    EXPECT_EQ(tracks.Current(0)->Name(), "block");
}

class TrainTest : public CoopTest {
protected:
    TrainTest() : CoopTest(Room::BattleKind::Train, 303) {}
};

// The view covers half of the remaining way with each frame: from 0 towards 4 it stands at 2 and
// then at 3. The load is written at once and doesn't glide.
TEST_F(TrainTest, ItGlidesAfterItsPlaceAndCountsItsLoad) {
    auto& train = Entities().Create<PushedCollector>([](auto& made) { made.SetCollectorInfoId(1); });
    Tick();
    const auto& view = Only<PushedCollectorView>();
    train.SetPosition({4, 0});
    train.SetCollectedCount(12);
    Tick();
    Frame();
    EXPECT_EQ(view.Transform()->Position().X, 2);
    Frame();
    EXPECT_EQ(view.Transform()->Position().X, 3);
    EXPECT_EQ(view.Object()->GetBelow<GUI::Widgets::InformerWidget>()->Count->Text(), "12");
}

TEST_F(TrainTest, AStationTellsWhyTheClockJumps) {
    const auto banners = [&] {
        return std::ranges::count_if(Events->All, [](auto& event) {
            return event.template As<UI::MainHUD::GameEventMainHUDMessage>();
        });
    };
    // The count of messages runs on through both rounds, so the station that sends none comes
    // first. In the other order the silent one would be checked against the message before it. A
    // station counts as passed when its entity is destroyed.
    for (const auto& [station, told] : {std::pair(2, 0), {1, 1}}) { // the last one gives nothing
        auto& passed =
            Entities().Create<PushedCollectorCheckpoint>([&](auto& made) { made.SetInfoId(station); });
        Tick();
        Entities().Destroy(passed);
        Tick();
        EXPECT_EQ(banners(), told) << station;
    }
}

TEST_F(HotSpotTest, WhoComesLaterSeesThatItIsBlocked) {
    AddPlayer(1, 1, 6101, {0, 0});
    Entities().Create<HotSpotCollectorTeamScore>([](auto& made) {
        made.SetCollectorId(-1); // until the collector is there
        made.SetTeamId(1);
        made.SetMaxScore(10);
        made.SetCurrentScore(10);
    });
    auto& score = Only<HotSpotCollectorTeamScore>();
    // The id of the collector is known once it is being made, so the score is pointed at it from
    // within the callback. The score is then full from the collector's first moment, and the view
    // has to show "block" without having seen the change.
    Entities().Create<HotSpotCollector>([&](auto& made) {
        made.SetCollectorInfoId(1);
        made.SetCapacity(10);
        score.SetCollectorId(made.Node.Id);
    });
    PassGameTime(1);
    EXPECT_EQ(
        Only<HotSpotCollectorView>().Object()->GetBelow<Kit::SkeletonRenderer>()->Tracks().Current(0)->Name(),
        "block");
}

/// The lama stands between the bases of two teams.
class LamaTest : public CoopTest {
protected:
    // Both bases are there before a test creates the lama, so the compass has a goal to point at
    // from the start.
    LamaTest() : CoopTest(Room::BattleKind::Lama, 601) {
        for (const int id : {1, 2})
            Entities().Create<PulledCollectorGoalZone>([&](auto& made) { made.SetZoneInfoId(id); });
    }
};

// It is already walking when it is created, so no change announces it. Speed 1 goes with "move1",
// as speed 2 does with "move2" in the next test.
TEST_F(LamaTest, MayBeOnItsWayWhenItIsSeenFirst) {
    Entities().Create<PulledCollector>([](auto& made) {
        made.SetCollectorInfoId(1);
        made.SetIsCollecting(true);
        made.SetMovementSpeed(1);
    });
    Pass(0.5);
    EXPECT_EQ(
        Only<PulledCollectorView>().Object()->GetBelow<Kit::SkeletonRenderer>()->Tracks().Current(0)->Name(),
        "move1");
}

TEST_F(LamaTest, ShowsItsPaceAndTheWayHome) {
    auto& player = AddPlayer(1, 1, 6101, {0, 0});
    auto& lama = Entities().Create<PulledCollector>([](auto& made) { made.SetCollectorInfoId(1); });
    Tick();
    Frame();
    // These parts come with the view, so they are fetched after the first tick and frame, and the
    // search has to include inactive ones: the compass is hidden at this time.
    const auto go = Part("Go"), compass = Part("Compass");
    const auto skeleton = Only<PulledCollectorView>().Object()->GetBelow<Kit::SkeletonRenderer>();
    EXPECT_FALSE(compass->Active());
    player.SetIsCollectorLead(true);
    lama.SetIsCollecting(true);
    lama.SetMovementSpeed(2);
    // A tiny step to the left is enough to tell the direction. After 0.3 the view hasn't decided
    // yet that the lama is moving; after 0.5 in all it has, and it shows pace, direction and
    // compass together.
    lama.SetPosition({-0.1f, 0});
    Pass(0.3);
    EXPECT_FALSE(go->Active()) << "it takes a moment to decide";
    Pass(0.2);
    EXPECT_TRUE(go->Active());
    EXPECT_EQ(skeleton->Tracks().Current(0)->Name(), "move2");
    EXPECT_TRUE(skeleton->Body().IsMirrored) << "it looks where it goes";
    ASSERT_TRUE(compass->Active());
    const auto arrow = compass->Child(0)->Transform().Position();
    EXPECT_LT(arrow.X, -2) << "the base lies on the left";

    player.SetIsCollectorLead(false);
    Pass(0.5);
    EXPECT_FALSE(compass->Active());

    // The sounds of the walk are dropped, so that the list below holds nothing but the farewell.
    // ElementsAre checks the order too: first the happy sound, then the one of vanishing. The view
    // ends up inactive but can still be found.
    Events->All.clear();
    Entities().Destroy(lama);
    Pass(3);
    std::vector<std::string> heard;
    for (const auto& event : Events->All)
        if (const auto* sound = event.As<GameViewEventInteractiveObjectSingle>())
            heard.push_back(sound->Cue.Postfix);
    EXPECT_THAT(heard, testing::ElementsAre("Lama/Happy", "Lama/Disappear"));
    EXPECT_FALSE(Only<PulledCollectorView>().Object()->Active());
}

} // namespace Game::Client::Engine::Fight::MatchView
