/*
 * Leads a skeleton effect through appearing, idling and disappearing. Play starts the animation of
 * a phase and calls the next step when it stops, while OnUpdate counts the time until Disappear.
 * Both the run number and the time left are shared by all phases, so each new phase has to renew
 * them.
 */
#include "Game/Client/Engine/Fight/MatchView/Effects/EffectView.h"

#include "Core/Base/Ascii.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

MEMBERS(EffectView);

void EffectView::Build(Skeleton::ISkeletonManager& skeletons, std::string_view name, Kit::Vector2 place) {
    Transform()->SetLocalPosition(place);
    _skeleton = SkeletonPart(skeletons, Object(), "spines_effects_" + Core::ToLower(std::string(name)));
    Object()->SetActive(false);
}

void EffectView::Appear() {
    // A time left over from an earlier showing would otherwise end this one.
    _timeLeft.reset();
    Object()->SetActive(true);
    Play("appear", &EffectView::OnAppearComplete);
}

void EffectView::Appear(int durationMs) {
    if (durationMs < DisappearDurationMs)
        Core::Fail(Core::ErrorKind::InvalidData,
                   "Duration of effect {0} can't be less than disappear duration {1}", durationMs,
                   DisappearDurationMs);
    Appear();
    // Has to follow Appear, which clears the time. With 5000 ms the effect starts to go after 3.2
    // seconds, and the last 1.8 are for disappearing.
    DisappearIn(durationMs - DisappearDurationMs);
}

void EffectView::Disappear() {
    _timeLeft.reset();
    Play("disappear", &EffectView::OnDisappearComplete);
}

void EffectView::Play(std::string_view animation, void (EffectView::*next)()) {
    // The run number is raised before the new animation starts, so if that stops the old one, the
    // old callback already finds another number and does nothing. The handle covers a view that is
    // gone by then.
    const auto go = [view = Kit::Handle<EffectView>(*this), run = ++_run, next] {
        if (view && view->_run == run) ((*view).*next)();
    };
    if (!_skeleton->HasAnimation(animation)) return go();
    _skeleton->PlayOnce(animation, 0, {.OnStop = go});
}

void EffectView::ForceDisable() {
    ++_run;
    _timeLeft.reset();
    Object()->SetActive(false);
}

void EffectView::PutOnObject(const Kit::SceneObject& other) {
    constexpr float Margin = 1.3f, Sinks = 0.15f; // the second in widths of the other
    const auto covered = other.GetBelow<Kit::Renderer>();
    if (!covered || !_skeleton) return;
    const auto inner = covered->WorldBounds();
    const auto size = _skeleton->Skeleton()->WorldBounds().Size;
    if (size.X <= 0 || size.Y <= 0) return;
    // The larger ratio covers both sides. For an object of 2 by 3 and a skeleton of 4 by 4 that is
    // 0.75, and with the margin 0.975.
    const float factor = std::max(inner.Size.X / size.X, inner.Size.Y / size.Y) * Margin;
    // The size was measured in the world with the present scale in it, so the factor multiplies
    // that scale. A second call doesn't add up.
    Transform()->SetLocalScale(Transform()->LocalScale() * factor);
    Transform()->SetPosition(other.Transform().Position().Flat() - Kit::Vector2{0, Sinks * inner.Size.X});
    // Comes after the view has been moved, as that carries the skeleton along.
    _skeleton.Object()->Transform().SetPosition(inner.Center());
}

void EffectView::OnUpdate() {
    if (_timeLeft && (*_timeLeft -= Kit::Time::ScaledDelta()) < 0) Disappear();
}

} // namespace Game::Client::Engine::Fight::MatchView::Effects
