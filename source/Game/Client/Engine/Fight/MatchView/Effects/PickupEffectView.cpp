/*
 * Lets a picked up thing hop towards its target and gives it back on arrival. The view itself
 * slides over the ground, while only the skeleton below it is raised by the height of the hop.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/PickupEffectView.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(PickupEffectView);
MEMBERS(PickupEffects);

void PickupEffectView::Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId) {
    SetLayer(Object(), SortingLayer::VfxAlphaBlend, 0);
    _skeleton = SkeletonPart(skeletons, Object(), resourceId);
    _skeleton->SwitchTo("idle");
}

void PickupEffectView::FlyTo(Kit::Vector2 from, Kit::Handle<Kit::Transform> target) {
    _target = std::move(target);
    // Enough to rise by 1 before Gravity stops it: the root of 200 is about 14.1, and from 0.1 the
    // top is near 1.1.
    _speed = std::sqrt(-2 * Gravity);
    _height = 0.1f;
    Transform()->SetPosition(from);
    Object()->SetActive(true);
}

void PickupEffectView::OnUpdate() {
    const auto place = Transform()->Position().Flat();
    // It also ends when the target is gone. The height must have fallen below 0, so a target close
    // by doesn't cut the hop short.
    if (!_target || (_height < 0 && Distance(place, _target->Position().Flat()) < 0.5f)) return GiveBack();
    const float seconds = Kit::Time::ScaledDelta();
    // Covers a part of the remaining way: a tenth in 0.02 seconds. The clamp keeps a long frame
    // from overshooting.
    Transform()->SetPosition(Kit::Lerp(place, _target->Position().Flat(), Kit::Clamp01(seconds * 5)));
    _speed += Gravity * seconds;
    _height += _speed * seconds;
    // The height is held at -0.4 and lifted by 0.4, so the skeleton doesn't sink below its view:
    // 0.1 is drawn at 0.5, and -1 at 0.
    if (_skeleton) _skeleton.Object()->Transform().SetLocalPosition({0, std::max(_height, -0.4f) + 0.4f});
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
