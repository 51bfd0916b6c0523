#pragma once

#include "Game/Client/UI/Models/Arsenal/CharacterOnScreenModel.h"

namespace Game::Client::UI::Models::Arsenal {

/// A character on his card.
class ArsenalCharacterModel : public CharacterOnScreenModel {
    CLASS(ArsenalCharacterModel, CharacterOnScreenModel)
protected:
    /// With what he comes with.
    UserProfile::WornItems ToTry() const override {
        return UserProfile::WornItems::Of(RxArsenalCharacter()->Id(), {});
    }
};

/// All characters of the game, owned or not.
class ArsenalModel : public ModelBase {
    CLASS(ArsenalModel, ModelBase)
    COMPUTED(CurrentCharactersCount, int); // the player's own
    COMPUTED(MaxCharactersCount, int);     // that there are to have

public:
    Core::Client::UI::ModelCollection<ArsenalCharacterModel> Characters{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override { Characters.Clear(); }

private:
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
};

} // namespace Game::Client::UI::Models::Arsenal
