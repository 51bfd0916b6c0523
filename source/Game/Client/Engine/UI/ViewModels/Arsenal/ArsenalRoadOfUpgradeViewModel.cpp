/*
 * Lays out a character's upgrades as a row of steps, one for each entry in UpgradesByLevels. When
 * the model's character changes, the card and all steps are built anew; a mere level-up needs no
 * rebuild, since each step works out its state from the character's current level. Steps that open
 * a slot get an icon and a tap that opens the equipment popup.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalRoadOfUpgradeViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(RoadStep);
MEMBERS(RoadSlot);
MEMBERS(ArsenalRoadOfUpgradeViewModel);

RoadStepState RoadStep::State() const {
    const int level = Character->Level();
    // At level 2, steps 0 and 1 are taken, step 2 is next and step 3 onward is locked.
    return Index < level    ? RoadStepState::Taken
           : Index == level ? RoadStepState::Next
                            : RoadStepState::Locked;
}

void ArsenalRoadOfUpgradeViewModel::OnInitialize() {
    Core::Rx::Follow([this] { return Model->RxArsenalCharacter(); },
                     [this](const auto& character) {
                         // Without a character, what was last shown stays.
                         if (character) Show(character);
                     })
        .AddTo(CompositeDisposable());
}

std::string ArsenalRoadOfUpgradeViewModel::LevelLabel() const {
    const auto& character = Model->RxArsenalCharacter();
    // Each upgrade leads from one level to the next, so there is one level more than upgrades.
    // With 10 upgrades, level 3 reads "4/11".
    return character ? fmt::format("{}/{}", character->Level() + 1,
                                   character->CharacterDef().UpgradesByLevels.size() + 1)
                     : "";
}

void ArsenalRoadOfUpgradeViewModel::Show(const Core::Ref<RxArsenalCharacter>& character) {
    const auto card = _services->Create<CharacterCard>();
    card->SetCharacter(character);
    SetCard(card);
    const auto& def = character->CharacterDef();
    Core::List<Core::Ref<RoadStep>> steps = Core::New;
    for (const auto& change : def.UpgradesByLevels) {
        // Read before the push, so it is the position of the step about to be added.
        const auto index = steps.size();
        steps.push_back(change->UnlockedSlot == InventoryItemType::None
                            ? _services->Create<RoadStep>()
                            : MakeSlot(def, change->UnlockedSlot));
        // Character and index are filled in for both kinds of step, and before SetSteps hands them
        // to the view: a step's state and texts can't be computed without its character.
        auto& step = *steps.back();
        step.Character = character;
        step.Index = static_cast<int>(index);
    }
    SetSteps(std::move(steps));
    // Step numbers end one below the count. With 10 upgrades, level 10 has no next step and
    // scrolls to 9; without upgrades the result is -1, the property's starting value.
    SetScrollToIndex(std::min(character->Level(), static_cast<int>(def.UpgradesByLevels.size()) - 1));
}

// Returns the base type, so that both branches in Show have the same type.
Core::Ref<RoadStep> ArsenalRoadOfUpgradeViewModel::MakeSlot(const CharacterDef& character,
                                                            InventoryItemType type) const {
    const auto& slot = EquipmentSlot::Of(type);
    const auto step = _services->Create<RoadSlot>();
    step->SetSlotLabel(Localize(slot.Caption));
    // The icon is of the character's default item for the slot, not of what he wears now.
    step->SetEquipmentIcon(EquipmentInfo::Of(type, (*character.DefaultItems).*slot.Default, 0).Icon);
    // The slot is fixed when the step is made, but the character is read from the model at the
    // tap.
    step->OnClick = Guard([this, type] {
        if (const auto choices = Open<ArsenalPerkInfoPopupViewModel>())
            choices->InitializeFromRxArsenalCharacter(Model->RxArsenalCharacter(), type);
    });
    return step;
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
