/*
 * Shows one reward of an upgrade at a time, either an opened equipment slot or a changed
 * attribute. The model's state decides which: IsEquipment and IsAttribute are never both true, and
 * the labels of the kind not on show are empty strings.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/EquipmentCard.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeRewardModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using Client::UI::Models::Arsenal::ArsenalUpgradeRewardModel;

class ArsenalUpgradeRewardViewModel final
    : public Core::Client::UI::ViewModelBase<ArsenalUpgradeRewardModel> {
    CLASS(ArsenalUpgradeRewardViewModel, Core::Client::UI::ViewModelBase<ArsenalUpgradeRewardModel>,
          Core::Client::UI::Screen<"prefabs_screens_arsenalupgraderewardscreen">)
    using State = ArsenalUpgradeRewardModel::State;

    // Levels count from 0 in the model and from 1 on the screen, so level 4 reads 5.
    COMPUTED(LevelLabel, std::string) { return std::to_string(Model->Level() + 1); }
    COMPUTED(IsEquipment, bool) { return Model->CurrentState() == State::Equipment; }
    COMPUTED(IsAttribute, bool) { return Model->CurrentState() == State::Attribute; }
    COMPUTED(SlotLabel, std::string) {
        // The slot's name goes into the key as it is spelled, without a change of case.
        return IsEquipment() ? Localize("ARSENAL_SLOT_OPEN_" + Core::NameOf(Model->Equipment.Slot)) : "";
    }
    COMPUTED(EquipmentIcon, std::string) { return IsEquipment() ? Model->Equipment.Icon : ""; }
    COMPUTED(EquipmentLabel, std::string) { return IsEquipment() ? Localize(Model->Equipment.Name) : ""; }
    COMPUTED(CaptionLabel, std::string) { return IsAttribute() ? Localize(Model->Step.Caption) : ""; }
    COMPUTED(Icon, std::string) { return IsAttribute() ? Model->Step.Icon : ""; }
    // Before, After and Delta come from the step as finished text; unlike the caption they aren't
    // localized here.
    COMPUTED(BeforeLabel, std::string) { return IsAttribute() ? Model->Step.Before : ""; }
    COMPUTED(AfterLabel, std::string) { return IsAttribute() ? Model->Step.After : ""; }
    COMPUTED(DeltaLabel, std::string) { return IsAttribute() ? Model->Step.Delta : ""; }
    METHOD(NextReward);

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine Read();

    bool _isReading = false; // a new slot can't be tapped away at once
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
