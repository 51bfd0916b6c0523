/*
 * Plays the end of a bullet once at a given place and then hands the view back. Build has to come
 * first, since the skeleton is used unchecked.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/BulletExplosionView.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(BulletExplosionView);

void BulletExplosionView::Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId) {
    SetLayer(Object(), SortingLayer::VfxAlphaBlend, 0);
    _skeleton = SkeletonPart(skeletons, Object(), resourceId);
}

void BulletExplosionView::PlayDeathAnimation(Kit::Vector2 at, std::string_view animation) {
    Transform()->SetPosition(at);
    Object()->SetActive(true);
    const auto death = _skeleton->PlayOnce(animation, 1);
    // Without an animation the time is 0, so the next update gives the view back.
    _timeLeft = death ? death->Duration() : 0;
}

void BulletExplosionView::OnUpdate() {
    if ((_timeLeft -= Kit::Time::ScaledDelta()) <= 0) GiveBack();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
