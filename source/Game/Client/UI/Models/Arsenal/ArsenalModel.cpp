/*
 * Fills the arsenal with a card for each character in the context and counts them. The counts go
 * over the context, not the cards, so they don't depend on OnInitialize.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalModel.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::UI::Models::Arsenal {

MEMBERS(ArsenalCharacterModel);
MEMBERS(ArsenalModel);

void ArsenalModel::OnInitialize() {
    Characters.AddRange(_arsenal->Characters(), [](ArsenalCharacterModel& card, const auto& character) {
        // Builds the card's sub models first; the character set next reaches them through the
        // Follow made there.
        card.Initialize();
        card.SetRxArsenalCharacter(character.second);
    });
}

int ArsenalModel::CurrentCharactersCount() const {
    return static_cast<int>(std::ranges::count_if(
        _arsenal->Characters(), [](const auto& character) { return !character.second->IsLocked(); }));
}

// Hidden characters get a card too but are left out here.
int ArsenalModel::MaxCharactersCount() const {
    return static_cast<int>(std::ranges::count_if(_arsenal->Characters(), [](const auto& character) {
        return !character.second->CharacterDef().IsHiddenInArsenal;
    }));
}

} // namespace Game::Client::UI::Models::Arsenal
