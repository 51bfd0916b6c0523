/*
 * Leads a bubble from closed through opening and open to closing. ShowTooltip and Hide start the
 * movements, OnUpdate scales the content and ends them, and ForceClose cuts any state short. All
 * tooltips share _shown, by which a new one shuts its predecessor at once.
 */
#include "Code/Widgets/TooltipWidget.h"

#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/Tween/EasingFunction.h"
#include "Kit/Input/Input.h"
#include "Kit/Ui/Button.h"

namespace Code::Widgets {

using Game::Client::Engine::Tween::EasingFunction;

MEMBERS(TooltipWidget);

void TooltipWidget::OnWake() {
    ForceClose();
    if (const auto button = Object()->Get<Kit::Button>()) button->Click.Add([this] { ShowTooltip(); });
}

void TooltipWidget::ShowTooltip() {
    if (!IsEnable || _state != State::Closed) return;
    if (_shown && _shown.Get() != this) _shown->ForceClose();
    _shown = Kit::Handle<TooltipWidget>(*this);
    Content->SetActive(true);
    Turn(State::Opening);
    Core::Client::GameEventSystem::Publish<Game::Client::Engine::GameViewEvents::GameViewEventTooltip>();
}

void TooltipWidget::Hide() {
    // While the bubble is still opening, this does nothing.
    if (_state == State::Open) Turn(State::Closing);
}

void TooltipWidget::ForceClose() {
    _state = State::Closed;
    if (Content) Content->SetActive(false);
    // Only the tooltip entered here may clear the entry; otherwise disabling another would make
    // the visible one forgotten.
    if (_shown.Get() == this) _shown = {};
}

void TooltipWidget::Turn(State state) {
    _state = state;
    _time = 0;
    // The starting scale is set at once, so the content isn't drawn in its last size before the
    // first update.
    const float scale = state == State::Opening ? HiddenStateScale : ShownStateScale;
    Content->Transform().SetLocalScale({scale, scale, 1});
}

void TooltipWidget::OnUpdate() {
    if (_state == State::Closed) return;
    if (_state == State::Open) {
        for (const auto& pointer : Kit::Input::Pointers())
            if (pointer.Phase == Kit::PointerPhase::Began) return Hide();
        return;
    }
    _time += Kit::Time::UnscaledDelta();
    // Of 0.15 s, 0.06 s make a share of 0.4. The cap lets the movement end exactly on its final
    // scale, and a duration of 0 finishes in one update.
    const float share = AnimationDuration > 0 ? std::min(_time / AnimationDuration, 1.0f) : 1;
    const auto curve = EasingFunction::GetEasingFunction(EasingFunction::Ease::EaseInOutSine);
    const bool isOpening = _state == State::Opening;
    const float scale = isOpening ? curve(HiddenStateScale, ShownStateScale, share)
                                  : curve(ShownStateScale, HiddenStateScale, share);
    Content->Transform().SetLocalScale({scale, scale, 1});
    if (share < 1) return;
    if (isOpening)
        _state = State::Open;
    else
        ForceClose();
}

} // namespace Code::Widgets
