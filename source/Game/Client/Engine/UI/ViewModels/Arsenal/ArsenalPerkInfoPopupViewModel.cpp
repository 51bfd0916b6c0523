/*
 * Decides what each card in the equipment popup shows and what a tap on it does. State() sorts an
 * item into one of four cases, and both the label at the card's foot and the click handler follow
 * it. Allowed taps go to the popup's model, which the cards share; refused ones end in a message
 * with the same reason as the label. The popup itself adds the header and a notification for
 * failures.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeViewModel.h"
#include "Game/Client/UI/Models/Arsenal/UpgradeRun.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/InventorySharedModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalPerkInfoViewModel);
MEMBERS(ArsenalPerkInfoPopupViewModel);

void ArsenalPerkInfoViewModel::OnInitialize() {
    // Set before the subscription, whose handler draws on this card whenever the info changes.
    SetCard(_services->Create<EquipmentCard>());
    Core::Rx::Follow([this] { return Model->Info(); },
                     [this](const EquipmentInfo& info) { Card()->Show(info); })
        .AddTo(CompositeDisposable());
}

// The order matters. A selected item counts as selected before locks are looked at, and a locked
// slot hides whether the item was received. NotReceived therefore implies that the slot is open.
EquipmentChoice ArsenalPerkInfoViewModel::State() const {
    if (Model->IsSelected()) return EquipmentChoice::Selected;
    if (!Model->IsEquipmentSlotUnlocked()) return EquipmentChoice::SlotLocked;
    return Model->IsEquipmentReceived() ? EquipmentChoice::Available : EquipmentChoice::NotReceived;
}

std::string ArsenalPerkInfoViewModel::FootLabel() const {
    const auto& popup = *Model->Popup;
    switch (State()) {
    case EquipmentChoice::Selected: return Localize("ARSENAL_EQUIPMENT_SELECTED");
    case EquipmentChoice::Available: return Localize("ARSENAL_EQUIPMENT_TAKE");
    case EquipmentChoice::NotReceived: {
        const auto& item =
            Common::Definitions::BaseDataFacade::Instance().InventoryModel().InventoryItems().At(Id());
        // The key comes from the item's way of receiving, so each way needs a text under its name
        // in capitals.
        return Localize("CUSTOMIZE_WAY_OF_RECEIVING_" + Core::ToUpper(Core::NameOf(item.WayOfReceiving)));
    }
    default:
        // Only SlotLocked gets here. If no level opens the slot, the label stays empty.
        const auto opens =
            LevelThatOpens(popup.RxArsenalCharacter()->CharacterDef(), popup.CurrentEquipments());
        // Levels count from 0 in the code and from 1 for the player: a slot opened at level 3 is
        // announced as level 4.
        return opens ? Core::Format(Localize("ARSENAL_EQUIPMENT_FROM_LEVEL"), *opens + 1) : "";
    }
}

void ArsenalPerkInfoViewModel::ClickHandler() {
    // A tap on the item already selected is passed on as well; the popup's model decides what
    // becomes of it.
    if (State() == EquipmentChoice::Selected || State() == EquipmentChoice::Available)
        return Model->Popup->Select(*Model);
    Refused.Invoke();
    Publish<GameViewEventRefused>();
    const char* why = State() == EquipmentChoice::SlotLocked ? "ARSENAL_EQUIPMENT_SLOT_LOCKED"
                                                             : "ARSENAL_EQUIPMENT_NOT_RECEIVED";
    // The foot label is put into the message, so the card and the message name the same level or
    // way of receiving.
    Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                      Core::Format(Localize(why), FootLabel()));
}

void ArsenalPerkInfoPopupViewModel::OnInitialize() {
    // Captures the screen manager by value and not this view model, so the handler needs nothing
    // else from here.
    Model->OnFailed.Add([screens = _services->Resolve<Core::Client::UI::IUIManager>()] {
        Core::Client::Engine::UI::Extensions::NonCriticalErrorNotification(*screens);
    });
}

std::string ArsenalPerkInfoPopupViewModel::HeaderLabel() const {
    // While no slot is set, the header is empty and no slot is looked up.
    const auto slot = Model->CurrentEquipments();
    return slot != InventoryItemType::None ? Localize(EquipmentSlot::Of(slot).Caption) : "";
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
