#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/ArsenalContext.h"

namespace Game::Client::UI::Models::Arsenal {

using Common::Definitions::Enums::FeatureCodes;
using Common::Protocol::UpdateInventoryStatus;
using Core::Client::UI::ModelBase;

/// A character on his card.
class ArsenalCharacterModel : public ModelBase {
    CLASS(ArsenalCharacterModel, ModelBase)
    PROPERTY(RxArsenalCharacter, Core::Ref<Contexts::RxArsenalCharacter>);
    COMPUTED(AttentionMarker, UserProfile::AttentionMarkerType) {
        return _profile->AttentionMarkersCalculator().GetMarkerForCharacter(RxArsenalCharacter()->Id());
    }
    COMPUTED(CharacterTiredness, UserProfile::CharacterTirednessData) {
        return _profile->GetCharacterTiredness(RxArsenalCharacter()->Id());
    }

public:
    Core::Rx::Observable<UpdateInventoryStatus> Select() {
        return _arsenal->SelectCharacter(RxArsenalCharacter()->Id());
    }

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Contexts::IArsenalContext> _arsenal = Core::Service;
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
