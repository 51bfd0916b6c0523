/*
 * Shows bullets in flight and what happens when they hit. The base view builds the body from the
 * graphics id, puts it at the bullet's start, and answers the model's explosion with particles, a
 * sound event and a camera shake. The two final views call the base Rules first and then bind the
 * position: one follows the place that the model gives, the other turns a share of the flight into
 * a point on an arc.
 */
#include "Game/Client/Engine/Fight/MatchView/Bullets/BulletViews.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/GameCamera.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Engine::Fight::MatchView::Bullets {

using Common::Base::Vector2;
using Common::Definitions::Models::Inventory::WeaponDef;

template <class T> TEMPLATE_MEMBERS(BaseBulletView<T>) MEMBERS(StraightforwardBulletView);
MEMBERS(BallisticBulletView);

namespace {

// The two bullet types keep their start differently, one as a field and one behind a method. These
// overloads let the template ask both in the same way.
Vector2 StartOf(const ClientStraightforwardBullet& bullet) {
    return bullet.StartPosition;
}
Vector2 StartOf(const ClientBallisticBullet& bullet) {
    return bullet.StartPosition();
}

/// Where its picture's right side points: an icicle flies with its tip ahead. What falls stays upright.
Kit::Vector2 WayOf(const ClientStraightforwardBullet& bullet) {
    return ToEngine(bullet.Velocity);
}
Kit::Vector2 WayOf(const ClientBallisticBullet&) {
    return {1, 0};
}

} // namespace

template <class T> void BaseBulletView<T>::Rules(ListenerContext& context) {
    ModelView<T>::Rules(context);
    // If the effect can't be made, _body stays empty; the bullet still moves and explodes.
    Core::Guarded(_graphics, [&] {
        _body = Services::GraphicManager::CreateFxById(this->Resources(), _graphics);
        _body->Object()->SetParent(this->Object(), Kit::Keeping::LocalPlace);
    });
    // The model's Explode is the signal that is listened to, and it brings the place of the hit.
    // The Explode called in the handler is the view's own.
    this->OnModel(context, [](const T& bullet) { return bullet.Explode(); }).Called([this](Vector2 at) {
        Explode(at);
    });
}

template <class T> void BaseBulletView<T>::OnReturningToGame() {
    // The view may have flown before, so it is put at the start of the bullet it shows now.
    this->Transform()->SetPosition(ToEngine(StartOf(*this->Model())));
    const float scale = this->Model()->BulletGraphicsScale;
    if (_body) {
        _body->SetLocalScale({scale, scale, scale});
        // Only the body turns, not the view. A velocity of {0, 5} gives a quarter turn from {1,
        // 0}; a ballistic bullet gives {1, 0} itself and so no turn.
        _body->SetLocalRotation(Kit::Quaternion::Turn(Kit::SignedAngle({1, 0}, WayOf(*this->Model()))));
    }
    ModelView<T>::OnReturningToGame();
}

template <class T> void BaseBulletView<T>::Explode(Vector2 at) {
    const auto& bullet = *this->Model();
    _effects->CreateParticleExplosionEffect(bullet.BulletGraphicsExplosionAnimationResourceId, ToEngine(at),
                                            bullet.BulletGraphicsExplosionScale);
    const auto& weapon =
        Common::Definitions::BaseDataFacade::Instance().WeaponDefs().At(bullet.ParentWeaponId);
    // Only weapons with the area attack flag publish the hit. The name is built from the weapon's
    // postfix, so "Abc" becomes "Abc/BulletHit".
    if (Core::HasFlags(weapon.AttackTypesFlag, WeaponDef::AttackTypes::AOEAttack))
        Publish(GameViewEvents::GameViewEventBulletHit(
            {.Postfix = weapon.SoundPostfixForClient.String() + "/BulletHit", .Position = ToEngine(at)}));
    // The domain may have no camera, and then nothing shakes.
    if (const auto camera = this->Domain().template Get<GameCamera>())
        camera->Shake(bullet.BulletExplosionCameraShake, ToEngine(at), {});
}

// The template's methods are defined in this source file, so each bullet type needs its
// instantiation here. A new type without one would fail to link.
template class BaseBulletView<ClientStraightforwardBullet>;
template class BaseBulletView<ClientBallisticBullet>;

void StraightforwardBulletView::Rules(ListenerContext& context) {
    BaseBulletView::Rules(context);
    OnModel(context, [](const ClientStraightforwardBullet& bullet) {
        return std::optional(bullet.VisualPosition());
    }).BindToValue([this](std::optional<Vector2> at) {
        // An empty value leaves the view where it is.
        if (at) Transform()->SetPosition(ToEngine(*at));
    });
}

void BallisticBulletView::Rules(ListenerContext& context) {
    BaseBulletView::Rules(context);
    // Bound ahead of the position, whose handler reads _path. The arc is made anew from both ends
    // when they change.
    OnModel(context, [](const ClientBallisticBullet& bullet) {
        return std::optional(std::pair(bullet.StartPosition(), bullet.TargetPosition()));
    }).BindToValue([this](const std::optional<std::pair<Vector2, Vector2>>& ends) {
        if (ends)
            _path =
                BezierCurves::ParametricBezier2::Between(ToEngine(ends->first), ToEngine(ends->second), 0, 4);
    });
    OnModel(context, [](const ClientBallisticBullet& bullet) {
        return std::optional(bullet.OnCurvePosition());
    }).BindToValue([this](std::optional<float> share) {
        // A share outside 0 to 1 is held at the nearer end: 1.2 is drawn where 1 is, so the bullet
        // doesn't run past its target.
        if (share) Transform()->SetPosition(_path.PointAt(Kit::Clamp01(*share)));
    });
    // Hides the bullet once it is no longer active; otherwise the share that starts again at 0
    // would show it back at its start.
    OnModel(context, [](const auto& model) {
        return model.IsActive();
    }).RunOldNew([this](bool, bool isFlying) {
        if (!isFlying) Object()->SetActive(false); // it counts once more from 0 before it ends
    });
}

} // namespace Game::Client::Engine::Fight::MatchView::Bullets
