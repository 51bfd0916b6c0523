/*
 * Declares the view of a flying pickup and the pool that supplies it. Fly takes a view for the
 * resource id and starts it with FlyTo, which sets target, speed and height anew, so nothing of an
 * earlier flight remains.
 */
#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/SkeletonEffectPool.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// A thing that hops to whoever has taken it.
class PickupEffectView final : public Kit::Component {
    CLASS(PickupEffectView, Kit::Component)
public:
    void Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId);
    void FlyTo(Kit::Vector2 from, Kit::Handle<Kit::Transform> target);

    std::function<void()> GiveBack; // set by the pool

protected:
    void OnUpdate() override;

private:
    // Negative, as it pulls down; FlyTo takes the root of -2 times this and needs it so.
    static constexpr float Gravity = -100;

    SkeletonPart _skeleton;
    Kit::Handle<Kit::Transform> _target;
    float _speed = 0; // upwards
    // Falls on below 0 while the view still follows its target; the limit applies only to what is
    // drawn.
    float _height = 0;
};

/// All of a match.
class PickupEffects final {
    CLASS(PickupEffects)
public:
    explicit PickupEffects(Core::Dep<Skeleton::ISkeletonManager> skeletons)
        : _pool("PickupEffects", std::move(skeletons)) {}

    void Fly(const std::string& resourceId, Kit::Vector2 from, const Kit::Handle<Kit::Transform>& target) {
        // If the pool gives no view, the pickup just isn't shown.
        if (const auto view = _pool.Take(resourceId)) view->FlyTo(from, target);
    }

private:
    SkeletonEffectPool<PickupEffectView> _pool;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
