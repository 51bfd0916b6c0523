#pragma once

#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalCharacterInfoModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

/// A character with what he can, what he carries, and what makes him stronger.
class ArsenalCharacterInfoViewModel final : public ViewModelBase<ArsenalCharacterInfoModel> {
    CLASS(ArsenalCharacterInfoViewModel, ViewModelBase<ArsenalCharacterInfoModel>,
          Screen<"prefabs_screens_arsenalcharacterinfoscreen">)
    PROPERTY(Card, Core::Ref<CharacterCard>);
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    PROPERTY(IsUpgrading, bool) = false;
    COMPUTED(IsLocked, bool) { return !Character() || Character()->IsLocked(); }
    COMPUTED(IsSelectAvailable, bool) { return !IsLocked(); }
    COMPUTED(DescriptionLabel, std::string);
    COMPUTED(Vitality, int);
    COMPUTED(Attack, int);
    COMPUTED(Bully, int);

    COMPUTED(WeaponIcon, std::string);
    COMPUTED(RageWeaponIcon, std::string);
    COMPUTED(PerkIcon, std::string);
    COMPUTED(IsEquipmentWeaponLocked, bool) { return IsSlotLocked(InventoryItemType::MainWeapon); }
    COMPUTED(IsEquipmentRageLocked, bool) { return IsSlotLocked(InventoryItemType::RageWeapon); }
    COMPUTED(IsEquipmentPerkLocked, bool) { return IsSlotLocked(InventoryItemType::Perk); }

    COMPUTED(UpgradeCells, int) { return Character() ? Model->Run().Cells() : 0; }
    COMPUTED(UpgradeCellsFilled, int) { return Character() ? Model->Run().Done : 0; }
    COMPUTED(UpgradeSlot, std::string) { return Character() ? Core::NameOf(Model->Run().Slot) : ""; }
    COMPUTED(IsLevelMaximum, bool) { return Character() && Character()->IsLevelMaximum(); }
    COMPUTED(IsUpgradeShown, bool) { return !IsLocked() && !IsLevelMaximum(); }
    COMPUTED(HasCards, bool) { return Character() && Character()->Cards() >= Character()->RequireCards(); }
    COMPUTED(HasVudovaz, bool) {
        return Character() && Model->CurrentVudovaz() >= Character()->RequireVudovaz();
    }
    COMPUTED(IsUpgradeAvailable, bool) {
        return IsUpgradeShown() && !IsUpgrading() && HasCards() && HasVudovaz();
    }
    COMPUTED(UpgradePrice, int) { return Character() ? Character()->RequireVudovaz() : 0; }

    METHOD(NextCharacter) { Model->NextCharacter(); }
    METHOD(PreviousCharacter) { Model->PreviousCharacter(); }
    METHOD(SelectClickHandler);
    METHOD(CustomizeClickHandler);
    METHOD(UpgradeClickHandler);

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::ArsenalRoadOgUpgradeState);
    }

private:
    Core::Coroutines::Coroutine Celebrate(Core::Ref<RxArsenalCharacter> character, int before);
    const Core::Ref<RxArsenalCharacter>& Character() const { return Model->RxArsenalCharacter(); }
    bool IsSlotLocked(InventoryItemType slot) const { return !Character() || !Model->IsUnlocked(slot); }

    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
