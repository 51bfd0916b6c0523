/*
 * Shows short-lived pictures that rise, turn and fade. ShowMessage takes a view of the wanted type
 * from the pool, or copies one through Make, and puts it at the end of the visible ones. OnUpdate
 * fades these from the oldest on and gives the finished ones back, as Clear does with all of them
 * at once.
 */
#include "Game/Client/Engine/Fight/GUI/Widgets/PlayerInformer/PlayerInformerMessagesWidget.h"

#include "Kit/Base/Random.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer {

MEMBERS(PlayerInformerMessagesView);
MEMBERS(PlayerInformerMessagesWidget);

void PlayerInformerMessagesView::Show() {
    // Half of the range to either side: 90 gives angles from -45 to 45.
    const auto draw = [this] { return (Kit::Random::Value() - 0.5f) * MaxAngleRandomRange; };
    _beginRotation = draw();
    _endRotation = draw();
    SetAlpha(1);
    Object()->SetActive(true);
}

void PlayerInformerMessagesView::SetAlpha(float alpha) {
    _alpha = Kit::Clamp01(alpha);
    Icon->Color.A = _alpha;
    // Alpha drives the whole motion: at 1 the picture is at its origin with the first angle, at 0
    // it is at full height with the second.
    Transform()->SetLocalPosition({0, MaxVerticalOffset * (1 - _alpha)});
    Transform()->SetLocalAngles({0, 0, Kit::Lerp(_endRotation, _beginRotation, _alpha)});
}

void PlayerInformerMessagesWidget::ShowMessage(PlayerInformerMessageType type) {
    const auto view = _pool.Take(type, [&] { return Make(type); });
    view->Show();
    _visible.push_back(view);
}

PlayerInformerMessagesWidget::View PlayerInformerMessagesWidget::Make(PlayerInformerMessageType type) const {
    // Copies hang below the same object, so a later search may find one of them instead of the
    // pattern. That does no harm, since Show sets alpha, place and angle anew.
    for (const auto& pattern : Object()->GetAllBelow<PlayerInformerMessagesView>(Kit::Inactive::Include))
        if (pattern->Type == type)
            return pattern->Object()->Copy({.Parent = Object()})->Get<PlayerInformerMessagesView>();
    Core::Fail(Core::ErrorKind::KeyNotFound, "There is no view for the message {0}", Core::NameOf(type));
}

void PlayerInformerMessagesWidget::Clear() {
    for (const auto& view : std::exchange(_visible, {})) _pool.Give(view->Type, view);
}

void PlayerInformerMessagesWidget::OnUpdate() {
    constexpr float Nothing = 0.001f;
    const float step = Kit::Time::ScaledDelta() / MessagesDuration;
    // With 3 messages the lead is 1 / 2, so the second begins to fade when the first is down to
    // half.
    const float lead = MessagesCount > 1 ? 1 / static_cast<float>(MessagesCount - 1) : 1;
    for (size_t i = 0; i < std::min(_visible.size(), static_cast<size_t>(MessagesCount)); ++i) {
        // A copy of the handle, since it is still needed after the entry is erased.
        const auto view = _visible[i];
        // Whatever comes later waits behind this one, so the loop ends here.
        if (i > 0 && view->Alpha() - _visible[i - 1]->Alpha() < lead - Nothing) return;
        view->SetAlpha(view->Alpha() - step);
        if (view->Alpha() > Nothing) continue;
        _visible.erase(_visible.begin() + static_cast<std::ptrdiff_t>(i));
        _pool.Give(view->Type, view);
    }
}

} // namespace Game::Client::Engine::Fight::GUI::Widgets::PlayerInformer
