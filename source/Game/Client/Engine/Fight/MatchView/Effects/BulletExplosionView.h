#pragma once

#include "Game/Client/Engine/Fight/MatchView/Effects/SkeletonEffectPool.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// The end of a bullet that is drawn as a skeleton. It lies there for as long as its animation lasts.
class BulletExplosionView final : public Kit::Component {
    CLASS(BulletExplosionView, Kit::Component)
public:
    void Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId);
    void PlayDeathAnimation(Kit::Vector2 at, std::string_view animation);

    std::function<void()> GiveBack; // set by the pool

protected:
    void OnUpdate() override;

private:
    SkeletonPart _skeleton;
    float _timeLeft = 0;
};

using BulletExplosionPool = SkeletonEffectPool<BulletExplosionView>;

} // namespace Game::Client::Engine::Fight::MatchView::Effects
