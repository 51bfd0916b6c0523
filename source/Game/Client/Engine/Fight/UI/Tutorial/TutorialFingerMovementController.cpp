/*
 * Moves the picture a step towards its goal in each late update and fires the animator's trigger
 * once. The two flags carry the state between frames: which way it is going and whether the
 * trigger was fired. A changed property resets one of them, so a new animation name fires again.
 */
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialFingerMovementController.h"

#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

MEMBERS(TutorialFingerMovementController);

void TutorialFingerMovementController::OnEnable() {
    _isOnWayBack = false;
    FingerView->SetAnchoredPosition(StartPos());
}

void TutorialFingerMovementController::OnChanged(const Core::Member& member) {
    if (&member == &AnimationNameMember_())
        _isFired = false;
    else
        _isOnWayBack = false;
}

void TutorialFingerMovementController::OnLateUpdate() {
    Move();
    // The flag stays unset while the animator is missing or disabled, so the trigger is tried
    // again in the next frame.
    if (_isFired || !Animator || !Animator->Enabled()) return;
    _isFired = true;
    Animator->SetTrigger(AnimationName());
}

void TutorialFingerMovementController::Move() {
    const auto from = FingerView->AnchoredPosition();
    const auto way = (_isOnWayBack ? StartPos() : EndPos()) - from;
    const float distance = Length(way);
    if (distance < 1) { // it has arrived in the frame before
        // At the end a reversible movement turns back; any other jumps to the start, as does one
        // that has come back.
        _isOnWayBack = IsReversible() && !_isOnWayBack;
        if (!_isOnWayBack) FingerView->SetAnchoredPosition(StartPos());
        return;
    }
    // Taken from the whole way, not from what is left: 300 units in a period of 2 give 150 per
    // second. A period of 0 leaves the picture where it is.
    const float speed = Period() > 0 ? Length(EndPos() - StartPos()) / Period() : 0;
    // The scale counts twice: at half speed a finger goes at a quarter.
    const float step = speed * Kit::Time::ScaledDelta() * Kit::Time::Scale();
    // The limit of 1 keeps a long frame from carrying the picture past its goal.
    FingerView->SetAnchoredPosition(from + way * std::min(1.0f, step / distance));
}

} // namespace Game::Client::Engine::Fight::UI::Tutorial
