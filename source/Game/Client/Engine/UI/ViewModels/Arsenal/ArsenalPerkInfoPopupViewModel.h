/*
 * Declares the popup with the equipment for one slot of a character, and the card for each item in
 * it. The popup's cards mirror the model's InfoModels, and each card works out its own state from
 * its item. Closing disposes the model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/EquipmentCard.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalEquipmentInfoPopupModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using namespace Client::UI::Models::Arsenal;
using Core::Client::UI::ViewModelBase;

/// What a tap on a card does.
ENUM(EquipmentChoice, int, Selected, Available, NotReceived, SlotLocked);

// One item on offer. State is the single source for the foot label and for the outcome of a tap,
// so a new case has to be handled in both.
class ArsenalPerkInfoViewModel final : public ViewModelBase<ArsenalEquipmentInfoModel> {
    CLASS(ArsenalPerkInfoViewModel, ViewModelBase<ArsenalEquipmentInfoModel>)
    PROPERTY(Card, Core::Ref<EquipmentCard>);
    COMPUTED(Id, int) { return Model->Id(); }
    COMPUTED(State, EquipmentChoice);
    COMPUTED(FootLabel, std::string);
    // The developer settings are an optional service; without them the id stays hidden.
    COMPUTED(ShowStuffId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    // Raised by ClickHandler when the item can't be taken, before the message appears.
    EVENT(Refused);
    METHOD(ClickHandler);

protected:
    void OnInitialize() override;

private:
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

/// What there is for one slot of a character.
class ArsenalPerkInfoPopupViewModel final : public ViewModelBase<ArsenalEquipmentInfoPopupModel> {
    CLASS(ArsenalPerkInfoPopupViewModel, ViewModelBase<ArsenalEquipmentInfoPopupModel>,
          Core::Client::UI::Screen<"prefabs_screens_arsenalperkinfoscreen">)
    PROPERTY(Cards, Core::Client::UI::ViewModelCollection<ArsenalPerkInfoViewModel,
                                                          &ArsenalEquipmentInfoPopupModel::InfoModels>);
    // Names the slot, and is empty while none is set.
    COMPUTED(HeaderLabel, std::string);
    METHOD(Close) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
