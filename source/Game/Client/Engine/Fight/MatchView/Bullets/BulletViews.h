/*
 * Declares the shared base of the bullet views and its two kinds. The base covers the body and the
 * explosion, while each kind adds its way of moving in its own Rules. SetKey and Inject have to
 * come before Rules and the first explosion, which use what they store.
 */
#pragma once

#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/RavuvevaEffectViewProvider.h"
#include "Game/Client/Engine/Fight/MatchView/FightView.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ClientBullets.h"

namespace Game::Client::Engine::Fight::MatchView::Bullets {

using namespace Common::Fight::WeaponSystem::Bullets;

/// What all bullets show: their body, and how they end.
template <class T> class BaseBulletView : public ModelView<T> {
    CLASS(BaseBulletView, ModelView<T>)
public:
    void Inject(Core::Dep<Effects::RavuvevaEffectViewProvider> effects) { _effects = effects; }

    // The key is the graphics id alone, so bullets of different weapons can share it. Scale,
    // explosion and weapon are therefore read from the model when they are needed, not kept in the
    // view.
    static const std::string& KeyOf(const T& bullet) { return bullet.BulletGraphicsResourceId; }
    void SetKey(std::string graphics) { _graphics = std::move(graphics); }
    void Rules(ListenerContext& context) override;
    void OnReturningToGame() override;

private:
    void Explode(Common::Base::Vector2 at);

    // Used by Explode without a check.
    Core::Ref<Effects::RavuvevaEffectViewProvider> _effects;
    std::string _graphics;
    Kit::Handle<Kit::Transform> _body; // none when the content lacks it
};

/// Also of bullets that grow on their way.
class StraightforwardBulletView final : public BaseBulletView<ClientStraightforwardBullet> {
    CLASS(StraightforwardBulletView, BaseBulletView<ClientStraightforwardBullet>)
public:
    void Rules(ListenerContext& context) override;
};

/// Flies over an arc.
class BallisticBulletView final : public BaseBulletView<ClientBallisticBullet> {
    CLASS(BallisticBulletView, BaseBulletView<ClientBallisticBullet>)
public:
    void Rules(ListenerContext& context) override;

private:
    // Set from the bullet's start and target by one binding in Rules, and read by the next one for
    // each new share of the flight.
    BezierCurves::ParametricBezier2 _path;
};

} // namespace Game::Client::Engine::Fight::MatchView::Bullets
