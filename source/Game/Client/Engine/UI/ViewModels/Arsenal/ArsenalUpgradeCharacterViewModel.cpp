/*
 * Keeps the character upgrade screen in step with its model. OnInitialize creates one card for
 * each of three equipment slots, then sets up followers that refill those cards, rebuild the rows
 * of numbers and replace the character's card when the model changes. A click on a slot goes the
 * other way and opens a popup that is told the character and the slot.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeCharacterViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(ArsenalUpgradeCharacterViewModel);

void ArsenalUpgradeCharacterViewModel::OnInitialize() {
    // The three cards have to exist before the follow calls below, which capture them by value.
    SetWeapon(_services->Create<EquipmentCard>());
    SetRageWeapon(_services->Create<EquipmentCard>());
    SetPerk(_services->Create<EquipmentCard>());
    const auto follow = [this](InventoryItemType slot, const Core::Ref<EquipmentCard>& card) {
        // The same card is refilled, not replaced. Without a character it gets an empty
        // EquipmentInfo, so nothing of the former one stays on it.
        Core::Rx::Follow([this, slot] { return Character() ? Model->Equipment(slot) : EquipmentInfo(); },
                         [card](const EquipmentInfo& info) { card->Show(info); })
            .AddTo(CompositeDisposable());
    };
    follow(InventoryItemType::MainWeapon, Weapon());
    follow(InventoryItemType::RageWeapon, RageWeapon());
    follow(InventoryItemType::Perk, Perk());
    Core::Rx::Follow([this] { return Character() ? Model->Numbers() : std::vector<ShownNumber>(); },
                     [this](const auto& numbers) {
                         SetNumbers(RowsOf(numbers, *_services->Resolve<Core::Client::ILocalizer>()));
                     })
        .AddTo(CompositeDisposable());
    Core::Rx::Follow([this] { return Character(); },
                     [this](const auto& character) {
                         // Without a character the last card stays; it isn't cleared as the
                         // equipment is.
                         if (!character) return;
                         const auto card = _services->Create<CharacterCard>();
                         card->SetCharacter(character);
                         SetCard(card);
                     })
        .AddTo(CompositeDisposable());
}

std::string ArsenalUpgradeCharacterViewModel::VitalityDescription() const {
    // Id 7 asks for CHARACTER_7_VITALITY_DESCRIPTION.
    return Character() ? Localize(fmt::format("CHARACTER_{}_VITALITY_DESCRIPTION", Character()->Id())) : "";
}

void ArsenalUpgradeCharacterViewModel::SlotClickHandler(InventoryItemType slot) {
    if (const auto choices = Open<ArsenalPerkInfoPopupViewModel>())
        choices->InitializeFromRxArsenalCharacter(Character(), slot);
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
