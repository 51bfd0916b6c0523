#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::GUI::Widgets {

MEMBERS(InformerWidget);

void InformerWidget::SetFillAmount(float amount) {
    _fillAmount = Kit::Clamp01(amount);
    if (FillPivot) FillPivot->SetLocalScale({_fillAmount, 1, 1});
}

void InformerWidget::SetCount(int count) {
    if (Count) Count->SetText(fmt::format("{}", count));
}

void InformerWidget::OnUpdate() {
    if (!Fill || CriticalAmount <= 0) return;
    if (!std::exchange(_isColorKnown, true)) _color = Fill->Color;
    const float blink = Kit::PingPong(static_cast<float>(Kit::Time::Scaled()) * 2, 1);
    Fill->Color = _fillAmount > CriticalAmount ? _color : Lerp(_color, CriticalColor, Kit::SmoothStep(blink));
}

} // namespace Game::Client::Engine::Fight::GUI::Widgets
