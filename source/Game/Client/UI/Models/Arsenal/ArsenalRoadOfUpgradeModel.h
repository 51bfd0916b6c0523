/*
 * Wraps an upgrade model for the page with all levels of a character. The character is kept in
 * that sub model alone, so reading and setting him both go through it.
 */
#pragma once

#include "Game/Client/UI/Models/Arsenal/ArsenalUpgradeModel.h"

namespace Game::Client::UI::Models::Arsenal {

/// All levels of a character, and what each brings.
class ArsenalRoadOfUpgradeModel : public Core::Client::UI::ModelBase {
    CLASS(ArsenalRoadOfUpgradeModel, Core::Client::UI::ModelBase)
    PROPERTY(Upgrade, Core::Ref<ArsenalUpgradeModel>);

public:
    // Needs OnInitialize to have run, since that creates the sub model dereferenced here.
    void InitializeFromArsenalCharacterModel(Core::Ref<Contexts::RxArsenalCharacter> character) {
        Upgrade()->SetRxArsenalCharacter(std::move(character));
    }
    const Core::Ref<Contexts::RxArsenalCharacter>& RxArsenalCharacter() const {
        return Upgrade()->RxArsenalCharacter();
    }

protected:
    void OnInitialize() override { SetUpgrade(CreateSubModel<ArsenalUpgradeModel>()); }
};

} // namespace Game::Client::UI::Models::Arsenal
