/*
 * Carries what a tutorial step points at into models for the screen. A list of mask parameters
 * replaces the former masks, and a shade without hint or finger can stand in between steps.
 */
#include "Game/Client/UI/Models/MetaTutorial/MetaTutorialModel.h"

namespace Game::Client::UI::Models::MetaTutorial {

MEMBERS(MetaTutorialMaskModel);
MEMBERS(MetaTutorialModel);

void MetaTutorialMaskModel::InitializeFromMaskParameters(const MaskParameters& parameters) {
    SetMaskType(parameters.MaskType);
    SetMaskOffset(parameters.MaskOffset);
    SetMaskMargin(parameters.MaskMargin);
    SetTargetUIPath(parameters.TargetUIPath);
}

void MetaTutorialModel::SetMaskParameters(const std::vector<MaskParameters>& parameters) {
    MaskModels.Clear();
    // Mask models are initialized before their values are set.
    MaskModels.AddRange(parameters, [](MetaTutorialMaskModel& mask, const MaskParameters& one) {
        mask.Initialize();
        mask.InitializeFromMaskParameters(one);
    });
}

// Hint text and offsets keep their old values; the None directions and the empty mask list do the
// work.
void MetaTutorialModel::ShowShadeAlone() {
    SetHintDirectionType(MetaTutorialHintDirectionType::None);
    SetFingerDirectionType(MetaTutorialFingerDirectionType::None);
    SetMaskParameters({});
    SetIsShadeShown(true);
}

} // namespace Game::Client::UI::Models::MetaTutorial
