#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeStep.h"

namespace Game::Client::UI::Models::Arsenal {

/// Shows what a new level has brought: first the slot that it has opened, if any, then the number that grew.
class ArsenalUpgradeRewardModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalUpgradeRewardModel, Core::Client::UI::ModelBase)
public:
    MEMBER_ENUM(State, int, None, Equipment, Attribute);

    PROPERTY(CurrentState, State) = State::None;
    PROPERTY(Level, int) = 0;

public:
    UpgradeStep Step;
    EquipmentInfo Equipment; // what he came with for the new slot; empty when there is none

    void InitializeFromRxArsenalCharacter(const Contexts::RxArsenalCharacter& character);
    /// After the last one the window closes.
    void NextReward();
};

} // namespace Game::Client::UI::Models::Arsenal
