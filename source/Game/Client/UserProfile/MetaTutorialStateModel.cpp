/*
 * Derives the tutorial's progress from the steps saved in the profile, and keeps the flags of the
 * step on screen.
 */
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

#include "Core/Rx/RxExtensions.h"

namespace Game::Client::UserProfile {

MEMBERS(MetaTutorialStateModel);

MetaTutorialStateModel::MetaTutorialStateModel() : _proceed(Core::Rx::RxExtensions::CreateSubject<bool>()) {}

// Steps are saved as bytes, hence the cast.
bool MetaTutorialStateModel::IsSaved(MetaTutorialSteps step) const {
    const auto& saved = _profile->SavedMetaTutorialScenarios();
    return std::ranges::find(saved, static_cast<uint8_t>(step)) != saved.end();
}

// The last step in the configured order is enough, whether or not earlier ones were saved.
bool MetaTutorialStateModel::IsTutorialFinished() const {
    return _profile->IsMetaTutorialSkipped() ||
           IsSaved(std::rbegin(MetaTutorialManagerConfig::AvailableOrderedMetaTutorialSteps)[0]);
}

bool MetaTutorialStateModel::IsHardTutorialFinished() const {
    return IsTutorialFinished() || IsSaved(MetaTutorialManagerConfig::LastHardMetaTutorialStep);
}

void MetaTutorialStateModel::Initialize() {
    SetIsVisualStepActive(false);
    SetIsWaitingProceedSignal(false);
}

// Clears the waiting flag too, as a step that shows its mask no longer waits for the hub.
void MetaTutorialStateModel::StartVisualMaskStep() {
    SetIsVisualStepActive(true);
    SetIsWaitingProceedSignal(false);
}

} // namespace Game::Client::UserProfile
