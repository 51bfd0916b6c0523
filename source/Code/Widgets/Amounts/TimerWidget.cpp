/*
 * Runs one routine that rewrites the label until the moment has passed. Enabling or changing a
 * property starts it anew, so a later moment is picked up even after the count has ended.
 */
#include "Code/Widgets/Amounts/TimerWidget.h"

#include "Game/Client/UI/Extensions/TimeTexts.h"

#include <cmath>

namespace Code::Widgets {

MEMBERS(TimerWidget);

void TimerWidget::Restart() {
    if (!_localizer || !IsActive()) return;
    StopRoutines();
    StartRoutine(Count());
}

int TimerWidget::GetRemainingSeconds() const {
    const auto now =
        Format == TimeFormat::ServerTime ? _server->TimeSync().GetServerNow() : Core::PreciseDateTime::Now();
    // 0.2 seconds left give 1, and half a second past gives 0. Only a full second past gives -1,
    // which ends the count.
    const double seconds = std::ceil((ExpireTime() - now).TotalSeconds());
    return static_cast<int>(std::clamp(seconds, -1.0, double(std::numeric_limits<int>::max())));
}

Kit::Routine TimerWidget::Count() {
    const auto label = TargetText ? TargetText : Object()->Get<Kit::Label>();
    for (;;) {
        const int seconds = GetRemainingSeconds();
        label->SetText(Game::Client::UI::Extensions::SecondsToUIFormat(std::max(seconds, 0), *_localizer));
        if (seconds < 0) co_return;
        co_yield Kit::Wait::UnscaledSeconds(0.3);
    }
}

} // namespace Code::Widgets
