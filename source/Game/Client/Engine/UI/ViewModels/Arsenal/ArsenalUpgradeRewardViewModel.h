#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeRewardModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using namespace Client::UI::Models::Arsenal;

class ArsenalUpgradeRewardViewModel final
    : public Core::Client::UI::ViewModelBase<ArsenalUpgradeRewardModel> {
    CLASS(ArsenalUpgradeRewardViewModel, Core::Client::UI::ViewModelBase<ArsenalUpgradeRewardModel>,
          Core::Client::UI::Screen<"prefabs_screens_arsenalupgraderewardscreen">)
    using State = ArsenalUpgradeRewardModel::State;

    COMPUTED(LevelLabel, std::string) { return std::to_string(Model->Level() + 1); }
    COMPUTED(IsEquipment, bool) { return Model->CurrentState() == State::Equipment; }
    COMPUTED(IsAttribute, bool) { return Model->CurrentState() == State::Attribute; }
    COMPUTED(SlotLabel, std::string) { return Localize("ARSENAL_SLOT_OPEN_" + Core::NameOf(Model->Slot())); }
    COMPUTED(CaptionLabel, std::string) { return IsAttribute() ? Localize(Model->Step.Caption) : ""; }
    COMPUTED(Icon, std::string) { return IsAttribute() ? Model->Step.Icon : ""; }
    COMPUTED(BeforeLabel, std::string) { return IsAttribute() ? Model->Step.Before : ""; }
    COMPUTED(AfterLabel, std::string) { return IsAttribute() ? Model->Step.After : ""; }
    COMPUTED(DeltaLabel, std::string) { return IsAttribute() ? Model->Step.Delta : ""; }
    METHOD(NextReward) { Model->NextReward(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
