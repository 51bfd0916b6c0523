#include "Game/Client/Engine/Fight/Room/Binder.h"

#include "Game/Client/Engine/Fight/MatchView/ArenaView.h"
#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"
#include "Game/Client/Engine/Fight/MatchView/EnemyView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/PickupView.h"

namespace Game::Client::Engine::Fight::Room {

using namespace MatchView;
using namespace Common::Fight::WeaponSystem::Bullets;

MEMBERS(Binder);

namespace {

/// The bullet that a client draws for one of the server's.
template <class Drawn, class Told> void Fire(Entity& binder, Told& bullet) {
    CommonClientBulletDescriptor<Told> descriptor(bullet);
    if (const auto made = binder.Node.RavuVeva->GameNodeFactory.Create<Drawn>(&descriptor))
        GetSingleton<ClientBulletSystem>(binder).template RegisterBullet<Drawn>(*made);
}

} // namespace

void Binder::Rules(ListenerContext& context) {
    Bind<ArenaView>(context);
    Bind<ObstacleView>(context);
    Bind<InteractiveObjects::PickupView>(context);
    Bind<EnemyView>(context);
    Bind<InteractiveObjects::GraveView>(context);
    Bind<InteractiveObjects::CollectorView>(context, AllBut(BattleKind::FlagCapture));
    Bind<Bullets::StraightforwardBulletView>(context);
    Bind<Bullets::BallisticBulletView>(context);

    context.For<ServerStraightforwardBullet>()
        .On([](const ServerStraightforwardBullet& bullet) { return bullet.IsActive(); })
        .BindToValueFrom([this](ServerStraightforwardBullet& bullet, bool isActive) {
            if (!isActive) return;
            dynamic_cast<ServerStraightCumulativeBullet*>(&bullet) ? Fire<ClientCumulativeBullet>(*this, bullet)
                                                                   : Fire<ClientStraightforwardBullet>(*this, bullet);
        });
    context.For<ServerBallisticBullet>()
        .On([](const ServerBallisticBullet& bullet) { return bullet.IsActive(); })
        .BindToValueFrom([this](ServerBallisticBullet& bullet, bool isActive) {
            if (isActive) Fire<ClientBallisticBullet>(*this, bullet);
        });
}

} // namespace Game::Client::Engine::Fight::Room
