/*
 * Declares what the screen of one character can read and do: his strengths, his three equipment
 * slots, the progress of his upgrades and the ways to other characters and screens. Getters that
 * depend on the character check for him first and fall back to zero, false, None or an empty
 * string, so the view may bind before one is set. The three slots share a few private helpers that
 * take the slot as an argument. Leafing to another character goes through one guard that looks at
 * the upgrade.
 */
#pragma once

#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterOnScreenViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalCharacterInfoModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

/// A character with what he can, what he carries, and what makes him stronger.
class ArsenalCharacterInfoViewModel final : public CharacterOnScreenViewModel<ArsenalCharacterInfoModel> {
    CLASS(ArsenalCharacterInfoViewModel, CharacterOnScreenViewModel<ArsenalCharacterInfoModel>,
          Screen<"prefabs_screens_arsenalcharacterinfoscreen">)
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    // Bound to the model's own Upgrade. Leaf asks it whether an upgrade is going on.
    PROPERTY(Upgrade, SubViewModel<ArsenalUpgradeViewModel, &ArsenalCharacterInfoModel::Upgrade>);
    COMPUTED(DescriptionLabel, std::string);
    COMPUTED(DifficultyLabel, std::string); // how hard it is to play him
    COMPUTED(Vitality, int) { return Character() ? Character()->CharacterDef().Vitality : 0; }
    COMPUTED(Attack, int) { return Character() ? Character()->CharacterDef().Attack : 0; }
    COMPUTED(Bully, int) { return Character() ? Character()->CharacterDef().Bully : 0; }
    COMPUTED(AttentionMarkerSprite, std::string) {
        return Character() ? MarkerSprite(Model->AttentionMarkerType()) : "";
    }
    // The counter may be null, which counts as having no quests.
    COMPUTED(HasQuests, bool) { return QuestsCounter() && QuestsCounter()->IsEnabled(); }

    COMPUTED(WeaponIcon, std::string) { return IconOf(InventoryItemType::MainWeapon); }
    COMPUTED(RageWeaponIcon, std::string) { return IconOf(InventoryItemType::RageWeapon); }
    COMPUTED(PerkIcon, std::string) { return IconOf(InventoryItemType::Perk); }
    COMPUTED(IsWeaponEquipmentUnlocked, bool) { return IsUnlocked(InventoryItemType::MainWeapon); }
    COMPUTED(IsRageWeaponEquipmentUnlocked, bool) { return IsUnlocked(InventoryItemType::RageWeapon); }
    COMPUTED(IsPerkEquipmentUnlocked, bool) { return IsUnlocked(InventoryItemType::Perk); }
    COMPUTED(HaveNewWeapon, bool) { return HasNew(InventoryItemType::MainWeapon); }
    COMPUTED(HaveNewRageWeapon, bool) { return HasNew(InventoryItemType::RageWeapon); }
    COMPUTED(HaveNewPerk, bool) { return HasNew(InventoryItemType::Perk); }

    // The run is asked for only when there is a character. Cells, filled cells and slot come from
    // the same Model->Run(), so they belong together: with 5 cells and Done at 2, two of five are
    // filled.
    COMPUTED(SausageCells, int) { return Character() ? Model->Run().Cells() : 0; }
    COMPUTED(SausageCellsFilled, int) { return Character() ? Model->Run().Done : 0; }
    COMPUTED(SausageEquipmentType, InventoryItemType) {
        return Character() ? Model->Run().Slot : InventoryItemType::None;
    }

    // Both directions hand Leaf a pointer to the model's method, so the guard is written once.
    METHOD(NextCharacter) { Leaf(&ArsenalCharacterInfoModel::NextCharacter); }
    METHOD(PreviousCharacter) { Leaf(&ArsenalCharacterInfoModel::PreviousCharacter); }
    METHOD(SelectClickHandler);
    METHOD(CustomizeClickHandler);
    METHOD(NumbersClickHandler);
    METHOD(SlotClickHandler, InventoryItemType slot);
    METHOD(RoadClickHandler);

protected:
    void OnInitialize() override;

private:
    // Does nothing while an upgrade is under way, so that the character isn't swapped in the
    // middle of it. A missing upgrade view model doesn't block. The parentheses around
    // (*Model).*way are needed, as a call binds tighter than .*.
    void Leaf(void (ArsenalCharacterInfoModel::*way)()) {
        if (!Upgrade() || !Upgrade()->IsUpgrading()) ((*Model).*way)();
    }
    std::string IconOf(InventoryItemType slot) const;
    // The character is tested first, so the model isn't asked about slots when there is none.
    // HasNew does the same.
    bool IsUnlocked(InventoryItemType slot) const { return Character() && Model->IsUnlocked(slot); }
    bool HasNew(InventoryItemType slot) const { return Character() && Model->HasNew(slot); }

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::DefaultState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
