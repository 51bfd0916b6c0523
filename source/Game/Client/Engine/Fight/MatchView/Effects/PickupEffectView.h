#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Kit/Base/KeyedPool.h"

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
    static constexpr float Gravity = -100;

    SkeletonPart _skeleton;
    Kit::Handle<Kit::Transform> _target;
    float _speed = 0; // upwards
    float _height = 0;
};

/// All of a match, by their skeletons.
class PickupEffects final {
    CLASS(PickupEffects)
public:
    explicit PickupEffects(Core::Dep<Skeleton::ISkeletonManager> skeletons);

    void Fly(const std::string& resourceId, Kit::Vector2 from, const Kit::Handle<Kit::Transform>& target);

private:
    using View = Kit::Handle<PickupEffectView>;

    const Core::Dep<Skeleton::ISkeletonManager> _skeletons;
    Kit::Handle<Kit::SceneObject> _root;
    Kit::KeyedPool<std::string, View> _pool;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
