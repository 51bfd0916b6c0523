#pragma once

#include "Game/Client/UserProfile/MetaTutorialSteps.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::UserProfile {

/// How far the player is in the tutorial of the menus, and whether a step of it is on the screen.
class MetaTutorialStateModel : public Core::Rx::ReactiveObject {
    CLASS(MetaTutorialStateModel, Core::Rx::ReactiveObject)
    COMPUTED(IsTutorialFinished, bool);
    COMPUTED(IsHardTutorialFinished, bool);
    PROPERTY(IsVisualStepActive, bool) = false;
    PROPERTY(IsWaitingProceedSignal, bool) = false; // a step waits for the hub to let it go on

public:
    explicit MetaTutorialStateModel();

    /// No step is at work: a restart may have cut one short.
    void Initialize();
    void StartWaitingProceed() { SetIsWaitingProceedSignal(true); }
    /// Lets the step that waits go on.
    void Proceed() { _proceed->OnNext(true); }
    Core::Rx::Observable<bool> ProceedSignal() const { return Core::Rx::Observable<bool>(_proceed); }
    void StartVisualMaskStep();
    void OnVisualStepHandled() { SetIsVisualStepActive(false); }

private:
    bool IsSaved(MetaTutorialSteps step) const;

    Core::Dep<UserProfileController> _profile = Core::Service;
    Core::Ref<Core::Rx::ISubject<bool>> _proceed;
};

} // namespace Game::Client::UserProfile
