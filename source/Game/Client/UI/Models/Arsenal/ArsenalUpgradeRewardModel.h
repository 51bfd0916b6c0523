#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeStep.h"

namespace Game::Client::UI::Models::Arsenal {

/// Shows what a new level has brought: first the slot that it has opened, if any, then the number that grew.
class ArsenalUpgradeRewardModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalUpgradeRewardModel, Core::Client::UI::ModelBase)
public:
    MEMBER_ENUM(State, int, None, Equipment, Attribute);

    PROPERTY(CurrentState, State) = State::None;
    PROPERTY(Level, int) = 0;
    PROPERTY(Slot, InventoryItemType) = InventoryItemType::None;

public:
    UpgradeStep Step;

    void InitializeFromRxArsenalCharacter(const Contexts::RxArsenalCharacter& character) {
        const auto index = static_cast<size_t>(character.Level()) - 1;
        Step = UpgradeStep::Of(character, index);
        SetLevel(character.Level());
        SetSlot(character.CharacterDef().UpgradesByLevels[index]->UnlockedSlot);
        NextReward();
    }
    /// After the last one the window closes.
    void NextReward() {
        if (CurrentState() == State::Attribute) return Dispose();
        SetCurrentState(CurrentState() == State::None && Slot() != InventoryItemType::None
                            ? State::Equipment
                            : State::Attribute);
    }
};

} // namespace Game::Client::UI::Models::Arsenal
