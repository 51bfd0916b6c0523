#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Player/ArsenalContext.h"
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

namespace Game::Client::UI::Models::Arsenal {

/// What a character is at his level, and what he carries, in numbers.
class ArsenalUpgradeCharacterModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalUpgradeCharacterModel, Core::Client::UI::ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);

public:
    void InitializeFromRxArsenalCharacter(Core::Ref<Contexts::RxArsenalCharacter> character) {
        SetRxArsenalCharacter(std::move(character));
    }
    std::vector<ShownNumber> Numbers() const;
    EquipmentInfo Equipment(InventoryItemType slot) const;
};

} // namespace Game::Client::UI::Models::Arsenal
