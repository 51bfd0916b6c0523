#include "Game/Client/Engine/Fight/MatchView/Effects/EffectView.h"

#include "Core/Base/Ascii.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(EffectView);

Kit::Handle<EffectView> EffectView::Create(Skeleton::ISkeletonManager& skeletons, std::string_view name,
                                           const Kit::Handle<Kit::SceneObject>& parent, Kit::Vector2 place) {
    const auto view = Kit::SceneObject::Create(std::string(name), parent)->Add<EffectView>();
    view->Transform()->SetLocalPosition(place);
    view->_skeleton =
        SkeletonPart(skeletons, view->Object(), "spines_effects_" + Core::ToLower(std::string(name)));
    view->Object()->SetActive(false);
    return view;
}

void EffectView::Appear() {
    _timeLeft.reset();
    Object()->SetActive(true);
    _skeleton->PlayOnce("appear", 0, {.OnStop = [view = Kit::Handle<EffectView>(*this), run = ++_run] {
                            if (view && view->_run == run) view->_skeleton->SwitchTo("idle");
                        }});
}

void EffectView::Appear(int durationMs) {
    if (durationMs < DisappearDurationMs)
        Core::Fail(Core::ErrorKind::InvalidData,
                   "Duration of effect {0} can't be less than disappear duration {1}", durationMs,
                   DisappearDurationMs);
    Appear();
    _timeLeft = static_cast<float>(durationMs - DisappearDurationMs) / 1000;
}

void EffectView::Disappear() {
    _timeLeft.reset();
    const int run = ++_run;
    if (!_skeleton || !_skeleton->HasAnimation("disappear")) return ForceDisable();
    _skeleton->PlayOnce("disappear", 0, {.OnStop = [view = Kit::Handle<EffectView>(*this), run] {
                            if (view && view->_run == run) view->ForceDisable();
                        }});
}

void EffectView::ForceDisable() {
    ++_run;
    _timeLeft.reset();
    Object()->SetActive(false);
}

void EffectView::OnUpdate() {
    if (_timeLeft && (*_timeLeft -= Kit::Time::ScaledDelta()) < 0) Disappear();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
