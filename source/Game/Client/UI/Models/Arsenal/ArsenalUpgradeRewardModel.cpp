/*
 * Steps through what a new level brought, from None through Equipment, if a slot was opened, to
 * Attribute, and then disposes itself.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeRewardModel.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalUpgradeRewardModel);

void ArsenalUpgradeRewardModel::InitializeFromRxArsenalCharacter(
    const Contexts::RxArsenalCharacter& character) {
    // The step to level 3 is at index 2, so the level must be at least 1.
    const auto index = static_cast<size_t>(character.Level()) - 1;
    const auto& def = character.CharacterDef();
    Step = UpgradeStep::Of(character, index);
    if (const auto slot = def.UpgradesByLevels[index]->UnlockedSlot; slot != InventoryItemType::None)
        Equipment =
            EquipmentInfo::Of(slot, (*def.DefaultItems).*EquipmentSlot::Of(slot).Default, character.Level());
    SetLevel(character.Level());
    // Comes last, because it chooses the first state by Equipment.Id.
    NextReward();
}

void ArsenalUpgradeRewardModel::NextReward() {
    if (CurrentState() == State::Attribute) return Dispose();
    SetCurrentState(CurrentState() == State::None && Equipment.Id != 0 ? State::Equipment : State::Attribute);
}

} // namespace Game::Client::UI::Models::Arsenal
