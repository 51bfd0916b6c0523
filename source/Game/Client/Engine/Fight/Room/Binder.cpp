/*
 * Decides which view each entity of a match gets, and turns the server's bullets into what the
 * client draws. Rules registers listeners for created entities, leaving out views that don't
 * belong to the match's kind; Show in the header then takes a view from its pool or makes a new
 * one. Bullets go another way: FollowBullets watches their activity and either fires a client
 * bullet, which has views of its own, or shows a hit at the target at once.
 */
#include "Game/Client/Engine/Fight/Room/Binder.h"

#include "Game/Client/Engine/Fight/Activatables/ActivatableObjectView.h"
#include "Game/Client/Engine/Fight/CutScenes/CutSceneManagerView.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/ArenaView.h"
#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/AreaViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/MovingCollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PipeView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/SkeletonTrapView.h"
#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Engine::Fight::Room {

using namespace MatchView;
using namespace Common::Fight::WeaponSystem::Bullets;

MEMBERS(Binder);

namespace {

/// The bullet that a client draws for one of the server's.
template <class Drawn, class Told> void Fire(Entity& binder, Told& bullet) {
    CommonClientBulletDescriptor<Told> descriptor(bullet);
    // The descriptor lives on the stack, so it serves for the time of Create. When Create gives
    // nothing, no bullet is registered and none is drawn.
    if (const auto made = binder.Node.RavuVeva->GameNodeFactory.Create<Drawn>(&descriptor))
        GetSingleton<ClientBulletSystem>(binder).template RegisterBullet<Drawn>(*made);
}

} // namespace

// Kind is compared here, once, while the listeners are registered, so it must be set beforehand;
// changing it later doesn't alter the table.
void Binder::Rules(ListenerContext& context) {
    using namespace InteractiveObjects;
    Bind<ArenaView>(context);
    Bind<ObstacleView>(context);
    Bind<PickupView>(context);
    Bind<EnemyView>(context);
    Bind<GraveView>(context);
    Bind<GravePipeView>(context);
    Bind<CollectorPipeView>(context);
    Bind<PlayerPipeView>(context);
    Bind<Activatables::ActivatableObjectView>(context);
    Bind<TrapView>(context);
    Bind<EnemyTrapView>(context);
    Bind<EnemyBaitTrapView>(context);
    Bind<SkeletonTrapView<Trap>>(context);
    Bind<SkeletonTrapView<EnemyTrap>>(context);
    Bind<SkeletonTrapView<EnemyBaitTrap>>(context);
    Bind<CutScenes::CutSceneManagerView>(context);

    // Kinds without a line of their own get no such view. In a Train match, for example, this line
    // and the next three register nothing, and the two Pushed lines do. Newbie is in both this
    // line and the next.
    Bind<CollectorView>(context, BattleKind::Normal | BattleKind::Newbie);
    Bind<HotSpotCollectorView>(context, BattleKind::HotSpot | BattleKind::Newbie);
    // A lone kind has to be cast by hand, while joining two by `|` gives what Bind takes.
    Bind<PulledCollectorView>(context, static_cast<int>(BattleKind::Lama));
    Bind<PulledCollectorGoalZoneView>(context, static_cast<int>(BattleKind::Lama));
    Bind<PushedCollectorView>(context, static_cast<int>(BattleKind::Train));
    Bind<PushedCollectorCheckpointView>(context, static_cast<int>(BattleKind::Train));
    Bind<WallView>(context);
    Bind<MagnetView>(context, AllBut(BattleKind::Newbie));
    Bind<StealZoneActorView>(context, AllBut(BattleKind::Newbie));
    Bind<StealCloudView>(context, AllBut(BattleKind::Newbie));

    Bind<Bullets::StraightforwardBulletView>(context);
    Bind<Bullets::BallisticBulletView>(context);
    FollowBullets(context);
}

void Binder::FollowBullets(ListenerContext& context) {
    // The trigger is the change of IsActive, not creation, so a bullet object that becomes active
    // again is fired again. Turning inactive is ignored here: the client's bullet isn't ended by
    // it.
    context.For<ServerStraightforwardBullet>()
        .On([](const ServerStraightforwardBullet& bullet) { return bullet.IsActive(); })
        .BindToValueFrom([this](ServerStraightforwardBullet& bullet, bool isActive) {
            if (!isActive) return;
            // Cumulative bullets come through this same listener, so the real class is asked for
            // to choose what to draw. Both branches pass the bullet as a
            // ServerStraightforwardBullet.
            dynamic_cast<ServerStraightCumulativeBullet*>(&bullet)
                ? Fire<ClientCumulativeBullet>(*this, bullet)
                : Fire<ClientStraightforwardBullet>(*this, bullet);
        });
    context.For<ServerBallisticBullet>()
        .On([](const ServerBallisticBullet& bullet) { return bullet.IsActive(); })
        .BindToValueFrom([this](ServerBallisticBullet& bullet, bool isActive) {
            if (isActive) Fire<ClientBallisticBullet>(*this, bullet);
        });
    context.For<ServerDelayedEffectBullet>()
        .On([](const ServerDelayedEffectBullet& bullet) { return bullet.IsActive(); })
        .BindToValueFrom([this](ServerDelayedEffectBullet& bullet, bool isActive) {
            if (isActive) GoOff(bullet);
        });
}

/// It doesn't fly: one sees where it will hit.
void Binder::GoOff(const ServerDelayedEffectBullet& bullet) {
    const auto at = ToEngine(bullet.TargetPosition());
    BulletGraphics graphics;
    graphics.SetGraphicsOf(bullet);
    // Effects are optional; without them the hit is still heard, as the sound event below doesn't
    // depend on them.
    if (_effects)
        _effects->CreateParticleExplosionEffect(graphics.BulletGraphicsResourceId, at,
                                                graphics.BulletGraphicsScale);
    const auto& weapon =
        Common::Definitions::BaseDataFacade::Instance().WeaponDefs().At(bullet.SourceWeaponDefId());
    // The weapon's postfix becomes the first part of the sound's name: "Abc" gives
    // "Abc/BulletHit".
    Publish(GameViewEvents::GameViewEventBulletHit(
        {.Postfix = weapon.SoundPostfixForClient.String() + "/BulletHit", .Position = at}));
}

} // namespace Game::Client::Engine::Fight::Room
