/*
 * Draws the server's bullets on a client. Initialize copies a server bullet's starting values and
 * keeps a link to it, the rules at the end pass on its later changes, and the processors move the
 * drawn bullet in each frame. Straight bullets follow the last known server position, while
 * ballistic ones run along their curve by their own clock. A drawn bullet may go on after the
 * server's has ended, and is released once it has finished too.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/ClientBullets.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

using Base::Vector2;

MEMBERS(BaseClientBullet);
MEMBERS(ClientStraightforwardBullet);
MEMBERS(ClientCumulativeBullet);
MEMBERS(ClientBallisticBullet);
MEMBERS(ClientBulletRules);

void BulletGraphics::SetGraphicsOf(const BaseServerBulletEntity& bullet) {
    const auto& definitions = Definitions::BaseDataFacade::Instance();
    const auto weapon = definitions.WeaponDefs().Get(bullet.SourceWeaponDefId());
    if (!weapon)
        Core::Fail(Core::ErrorKind::Argument, "No WeaponDef with Id = {0}", bullet.SourceWeaponDefId());
    const auto& skin = *definitions.WeaponSkinDefs().At(bullet.SourceWeaponSkinDefId()).Bullet;
    BulletGraphicsResourceId = skin.GraphicsName.String();
    BulletGraphicsResourceId += weapon->GraphicsPostfixForClient.String();
    BulletGraphicsExplosionAnimationResourceId = skin.DeathAnimation.String();
    // Without a death animation the id stays empty; the postfix alone would look like the name of
    // a resource.
    if (!skin.DeathAnimation.empty())
        BulletGraphicsExplosionAnimationResourceId += weapon->DeathPostfixForClient.String();
    // The scale is the diameter: a radius of 0.25 gives 0.5.
    BulletGraphicsScale = weapon->Bullet->Radius * 2;
    BulletGraphicsExplosionScale = skin.DeathAnimationScale;
    BulletExplosionCameraShake = skin.ExplosionCameraShake;
}

void BaseClientBullet::InitializeCommon(const BaseServerBulletEntity& serverBullet) {
    ParentWeaponId = serverBullet.SourceWeaponDefId();
    SetGraphicsOf(serverBullet);
    SetOwnerNetId(serverBullet.OwnerNetId());
}

namespace {

// Clearing the link makes a repeated call harmless, as it then finds no server bullet to dispose.
template <class T> void DisposeWithServerBullet(T& bullet) {
    if (const auto server = bullet.ServerBullet()) server->Dispose();
    bullet.SetServerBullet(nullptr);
}

} // namespace

void ClientStraightforwardBullet::Initialize(Core::Ptr<IGameNodeDescriptor> bulletDescriptor) {
    const auto descriptor =
        CastDescriptor<CommonClientBulletDescriptor<ServerStraightforwardBullet>>(*this, bulletDescriptor);
    if (!descriptor) return;
    auto& server = descriptor->ServerBullet;
    SetServerBullet(server);
    InitializeCommon(server);
    Position = server.Position();
    StartPosition = server.StartPosition();
    Velocity = server.Velocity();
    MaxDistance = server.MaxDistance();
    _speed = Velocity.Magnitude();
    const double perTick = Node.RavuVeva->LoopProvider.TickDuration.TotalSeconds() * _speed;
    // Limits are kept as squares, so the checks in each frame need no root. At speed 10 and ticks
    // of 0.05 seconds a bullet covers 0.5 per tick; an allowance of 3 ticks would be 1.5, stored
    // as 2.25.
    const auto square = [](double distance) { return static_cast<float>(distance * distance); };
    _maxSqrInterpolationDistanceDelay = square(perTick * AllowedInterpolationDelayTicks);
    _maxSqrExtrapolateDistance = square(perTick * AllowedExtrapolationTicks);
}

void ClientStraightforwardBullet::Dispose() {
    BaseClientBullet::Dispose();
    DisposeWithServerBullet(*this);
}

// Compares how far the drawn and the known position are from the start. Drawn at 2 and known at 3
// means it lags, so it catches up; level or ahead, it runs on by its velocity.
void ClientStraightforwardBullet::Advance(float deltaTime) {
    const float drawn = (StartPosition - VisualPosition()).SqrMagnitude();
    const float known = (Position - StartPosition).SqrMagnitude();
    drawn < known ? Interpolate(deltaTime) : Extrapolate(deltaTime);
}

void ClientStraightforwardBullet::Interpolate(float deltaTime) {
    // Too far behind, the bullet jumps to the largest allowed lag on the line of flight, instead
    // of trailing ever further.
    if (SqrDistanceToServer() > _maxSqrInterpolationDistanceDelay)
        SetVisualPosition(Position - Velocity.Normalized() * std::sqrt(_maxSqrInterpolationDistanceDelay));
    const float step = _speed * deltaTime;
    // At speed 10 and a frame of 0.02 seconds the step is 0.2. A gap of 0.5 leaves room for it; a
    // gap of 0.1 doesn't, so an active bullet runs past the known place and an ended one stops
    // exactly on it.
    if (SqrDistanceToServer() > step * step) {
        SetVisualPosition(VisualPosition() + Velocity * deltaTime);
    } else if (IsActive()) {
        Extrapolate(deltaTime);
    } else {
        SetVisualPosition(Position);
        IsReachFinish = true;
    }
}

// An active bullet that is too far ahead stands still until the server's position comes closer.
void ClientStraightforwardBullet::Extrapolate(float deltaTime) {
    if (!IsActive())
        IsReachFinish = true;
    else if (SqrDistanceToServer() < _maxSqrExtrapolateDistance)
        SetVisualPosition(VisualPosition() + Velocity * deltaTime);
}

template <class T> void BaseClientStraightBulletProcessor<T>::OnUpdate(float deltaTime) {
    for (size_t i = this->ActiveBullets.size(); i-- > 0;) {
        auto& bullet = *this->ActiveBullets[i];
        if (!bullet.IsReachFinish)
            bullet.Advance(deltaTime);
        else if (!bullet.IsActive())
            return this->Release(bullet); // one in a frame
    }
}

// The template's body is only in this source file, so the types that use it are instantiated here.
template class BaseClientStraightBulletProcessor<ClientStraightforwardBullet>;
template class BaseClientStraightBulletProcessor<ClientCumulativeBullet>;

void ClientCumulativeBulletProcessor::OnUpdate(float deltaTime) {
    // Moves and releases come first, so the values below belong to the bullets that remain, at
    // their new places. A bullet that flew 3 of 12 gets 0.25.
    BaseClientStraightBulletProcessor::OnUpdate(deltaTime);
    for (const auto bullet : ActiveBullets)
        bullet->SetCumulativeClientValue(Vector2::Distance(bullet->VisualPosition(), bullet->StartPosition) /
                                         bullet->MaxDistance);
}

void ClientBallisticBullet::Initialize(Core::Ptr<IGameNodeDescriptor> bulletDescriptor) {
    const auto descriptor =
        CastDescriptor<CommonClientBulletDescriptor<ServerBallisticBullet>>(*this, bulletDescriptor);
    if (!descriptor) return;
    auto& server = descriptor->ServerBullet;
    SetServerBullet(server);
    SetStartPosition(server.StartPosition());
    SetTargetPosition(server.TargetPosition());
    InitializeCommon(server);
}

// A bullet from the pool still has the time of its last flight, and would start part of the way
// along its curve.
void ClientBallisticBullet::OnReturningToGame() {
    LiveTime = 0;
    SetOnCurvePosition(0);
}

void ClientBallisticBullet::Dispose() {
    BaseClientBullet::Dispose();
    DisposeWithServerBullet(*this);
}

void ClientBallisticBulletProcessor::OnUpdate(float deltaTime) {
    ForEachBullet([&](ClientBallisticBullet& bullet) {
        // Both are needed: a bullet whose time is over stays while it is still active.
        if (bullet.IsReachLiveTime() && !bullet.IsActive()) return Release(bullet);
        bullet.LiveTime += deltaTime;
        // The share of the flight that has passed: 0.5 of 2 seconds gives 0.25.
        bullet.SetOnCurvePosition(bullet.LiveTime / bullet.FlyDuration());
    });
}

// Each rule reads one value through the link to the server bullet. Without a server bullet the
// optional is empty, and the client keeps what it has.
void ClientBulletRules::Rules(ListenerContext& context) {
    context.For<ClientStraightforwardBullet>()
        .On([](const ClientStraightforwardBullet& own) {
            return own.ServerBullet().Then(
                [](const ServerStraightforwardBullet& server) { return std::optional(server.IsActive()); });
        })
        .BindToValueFrom([](ClientStraightforwardBullet& own, std::optional<bool> isActive) {
            if (isActive) own.SetIsActive(*isActive);
        });
    context.For<ClientStraightforwardBullet>()
        .On([](const ClientStraightforwardBullet& own) {
            return own.ServerBullet().Then(
                [](const ServerStraightforwardBullet& server) { return std::optional(server.Position()); });
        })
        .BindToValueFrom([](ClientStraightforwardBullet& own, std::optional<Vector2> position) {
            // Once the bullet is inactive its position stays fixed, as the place where Interpolate
            // lets it finish.
            if (position && own.IsActive()) own.Position = *position;
        });
    context.For<ClientBallisticBullet>()
        .On([](const ClientBallisticBullet& own) {
            return own.ServerBullet().Then(
                [](const ServerBallisticBullet& server) { return std::optional(server.IsActive()); });
        })
        .BindToValueFrom([](ClientBallisticBullet& own, std::optional<bool> isActive) {
            if (!isActive) return;
            if (!*isActive) own.LiveTime = 0;
            own.SetIsActive(*isActive);
        });
}

} // namespace Game::Common::Fight::WeaponSystem::Bullets
