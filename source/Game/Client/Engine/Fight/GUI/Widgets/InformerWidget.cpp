/*
 * Drives a small bar or counter: the setters write scale and text at once, and OnUpdate plays the
 * blink and the bounce from the state they leave behind. The collector's widget passes a team's
 * progress on to one of two such bars.
 */
#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"

#include "Game/Client/Engine/Tween/EasingFunction.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::GUI::Widgets {

MEMBERS(InformerWidget);
MEMBERS(HotSpotCollectorInformerWidget);

void InformerWidget::SetFillAmount(float amount) {
    _fillAmount = Kit::Clamp01(amount);
    if (FillPivot) FillPivot->SetLocalScale({_fillAmount, 1, 1});
}

void InformerWidget::SetCount(int count) {
    SetText(fmt::format("{}", count));
    // Zero starts the bounce, or starts it over; an empty value means that none is running.
    if (Icon) _bouncingFor = 0;
}

void InformerWidget::SetText(std::string text) {
    if (Count) Count->SetText(std::move(text));
}

void InformerWidget::OnStart() {
    // Without a localizer the header is emptied, so the bare key is not shown.
    if (Header) Header->SetText(_localizer ? _localizer->Localize(Header->Text()) : "");
}

void InformerWidget::OnUpdate() {
    Blink();
    Bounce();
}

void InformerWidget::Blink() {
    if (!Fill || CriticalAmount <= 0) return;
    // The sprite's own colour is read once, before the first write below; read later, it could
    // already be a blended one.
    if (!std::exchange(_isColorKnown, true)) _color = Fill->Color;
    // Twice the time in a ping-pong up to 1 takes half a second each way, so one blink lasts a
    // second.
    const float blink = Kit::PingPong(static_cast<float>(Kit::Time::Scaled()) * 2, 1);
    Fill->Color = _fillAmount > CriticalAmount ? _color : Lerp(_color, CriticalColor, Kit::SmoothStep(blink));
}

void InformerWidget::Bounce() {
    constexpr float Duration = 1.5f, Size = 1.5f;
    if (!_bouncingFor) return;
    using Tween::EasingFunction;
    static const auto ease = EasingFunction::GetEasingFunction(EasingFunction::Ease::EaseOutBounce);
    const float progress = Kit::Clamp01((*_bouncingFor += Kit::Time::ScaledDelta()) / Duration);
    const float size = ease(Size, 1, progress);
    Count->Transform()->SetLocalScale({size, size, 1});
    // The icon starts at 1 / 1.5, about 0.67 of its height, while the number starts at 1.5; both
    // settle at 1.
    Icon->SetLocalScale({1, ease(1 / Size, 1, progress), 1});
    if (progress >= 1) _bouncingFor.reset();
}

void HotSpotCollectorInformerWidget::SetProgress(float progress, bool isMyTeam) {
    const auto& bar = isMyTeam ? MyTeam : EnemyTeam;
    const auto& sign = isMyTeam ? MyTeamDoneSign : EnemyTeamDoneSign;
    const bool isDone = progress >= 1;
    if (sign) sign->SetActive(isDone);
    if (!bar) return;
    bar->SetFillAmount(progress);
    bar->Transform()->SetLocalScale({1, isDone ? 1.25f : 1, 1});
}

} // namespace Game::Client::Engine::Fight::GUI::Widgets
