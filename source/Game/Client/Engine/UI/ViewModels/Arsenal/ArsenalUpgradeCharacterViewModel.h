/*
 * Backs the character upgrade screen with properties that OnInitialize and its followers fill, and
 * with computed values read straight from the character's definition. Both kinds start from
 * Character(), which may be empty, so the computed ones have a fallback.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/EquipmentCard.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeCharacterModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Client::UI::Models::Arsenal::ArsenalUpgradeCharacterModel;
using Client::UI::Models::Arsenal::InventoryItemType;

/// A character and what he carries in numbers.
class ArsenalUpgradeCharacterViewModel final
    : public Core::Client::UI::ViewModelBase<ArsenalUpgradeCharacterModel> {
    CLASS(ArsenalUpgradeCharacterViewModel, Core::Client::UI::ViewModelBase<ArsenalUpgradeCharacterModel>,
          Core::Client::UI::Screen<"prefabs_screens_arsenalupgradecharacterscreen">)
    PROPERTY(Card, Core::Ref<CharacterCard>);
    // Begins as an empty list that can be read before the first numbers come.
    PROPERTY(Numbers, CardRows) = Core::New;
    // This card and the two below are set once in OnInitialize; afterwards their contents change,
    // not the cards.
    PROPERTY(Weapon, Core::Ref<EquipmentCard>);
    PROPERTY(RageWeapon, Core::Ref<EquipmentCard>);
    PROPERTY(Perk, Core::Ref<EquipmentCard>);
    COMPUTED(VitalityDescription, std::string);
    // Vitality, Attack and Bully are the definition's own figures, with no level added here.
    COMPUTED(Vitality, int) { return Character() ? Character()->CharacterDef().Vitality : 0; }
    COMPUTED(Attack, int) { return Character() ? Character()->CharacterDef().Attack : 0; }
    COMPUTED(Bully, int) { return Character() ? Character()->CharacterDef().Bully : 0; }
    METHOD(SlotClickHandler, InventoryItemType slot);
    METHOD(Close) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    const Core::Ref<RxArsenalCharacter>& Character() const { return Model->RxArsenalCharacter(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
