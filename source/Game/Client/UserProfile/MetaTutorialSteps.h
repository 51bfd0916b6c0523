#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::UserProfile {

/// What the tutorial of the menus teaches; the numbers are what the server keeps.
ENUM(MetaTutorialSteps, int, None, GetAndOpenChest, UpgradeCharacter, GetNewCharacterFromTR, ChangeCharacter,
     GetFreeReward, FirstAbilityOptionSelect);

struct MetaTutorialManagerConfig {
    static constexpr MetaTutorialSteps AvailableOrderedMetaTutorialSteps[] = {
        MetaTutorialSteps::GetAndOpenChest, MetaTutorialSteps::UpgradeCharacter,
        MetaTutorialSteps::FirstAbilityOptionSelect, MetaTutorialSteps::ChangeCharacter,
        MetaTutorialSteps::GetFreeReward};
    /// The player can't leave out the steps up to this one.
    static constexpr auto LastHardMetaTutorialStep = MetaTutorialSteps::ChangeCharacter;
};

} // namespace Game::Client::UserProfile
