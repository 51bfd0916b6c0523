#include "Game/Client/Engine/Fight/GUI/Widgets/InformerWidget.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::GUI::Widgets {

MEMBERS(InformerWidget);
MEMBERS(HotSpotCollectorInformerWidget);

void InformerWidget::SetFillAmount(float amount) {
    _fillAmount = Kit::Clamp01(amount);
    if (FillPivot) FillPivot->SetLocalScale({_fillAmount, 1, 1});
}

void InformerWidget::SetText(std::string text) {
    if (Count) Count->SetText(std::move(text));
}

void InformerWidget::OnUpdate() {
    if (!Fill || CriticalAmount <= 0) return;
    if (!std::exchange(_isColorKnown, true)) _color = Fill->Color;
    const float blink = Kit::PingPong(static_cast<float>(Kit::Time::Scaled()) * 2, 1);
    Fill->Color = _fillAmount > CriticalAmount ? _color : Lerp(_color, CriticalColor, Kit::SmoothStep(blink));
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
