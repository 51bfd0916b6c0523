#pragma once

#include "Kit/Motion/Animator.h"
#include "Kit/Scene/UiRect.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

/// Moves a picture from one place to another, again and again.
class TutorialFingerMovementController final : public Kit::Component {
    CLASS(TutorialFingerMovementController, Kit::Component)
    FIELD(FingerView, Kit::Handle<Kit::UiRect>) = {}; // the picture
    FIELD(Animator, Kit::Handle<Kit::Animator>) = {};
    PROPERTY(StartPos, Kit::Vector2);
    PROPERTY(EndPos, Kit::Vector2);
    PROPERTY(Period, float) = 1;          // seconds for the way
    PROPERTY(IsReversible, bool) = false; // it comes back before it begins anew
    PROPERTY(AnimationName, std::string); // a trigger of the animator, fired once

protected:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnChanged(const Core::Member& member) override;

private:
    void Move();

    bool _isOnWayBack = false;
    bool _isFired = false;
};

} // namespace Game::Client::Engine::Fight::UI::Tutorial
