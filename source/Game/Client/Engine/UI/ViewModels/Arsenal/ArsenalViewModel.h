#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using namespace Client::UI::Models::Arsenal;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

/// Stored as a number.
ENUM(ArsenalSortingType, int, ByLevel, ByMaxRank, ByMinRank, ByReceiveTime, ByRareness);

class ArsenalCharacterViewModel final : public ViewModelBase<ArsenalCharacterModel> {
    CLASS(ArsenalCharacterViewModel, ViewModelBase<ArsenalCharacterModel>)
    PROPERTY(Card, Core::Ref<CharacterCard>);
    COMPUTED(Id, int) { return Model->RxArsenalCharacter()->Id(); }
    COMPUTED(IsAttentionMarkerActive, bool) {
        return Model->AttentionMarker() != UserProfile::AttentionMarkerType::None;
    }
    METHOD(ClickHandler);

protected:
    void OnInitialize() override {
        SetCard(_services->Create<CharacterCard>());
        Card()->SetCharacter(Model->RxArsenalCharacter());
    }
};

/// All characters, in the player's order.
class ArsenalViewModel final : public ViewModelBase<ArsenalModel> {
    CLASS(ArsenalViewModel, ViewModelBase<ArsenalModel>, Screen<"prefabs_screens_arsenalscreen">)
    PROPERTY(SortingType, ArsenalSortingType) = ArsenalSortingType::ByLevel;

public:
    /// Those whom he doesn't own come last.
    std::vector<Core::Ref<ArsenalCharacterModel>> SortedCharacters() const;

    PROPERTY(Characters, ViewModelCollection<ArsenalCharacterViewModel, &Self_::SortedCharacters>);
    COMPUTED(CounterLabel, std::string) {
        return fmt::format("{}/{}", Model->CurrentCharactersCount(), Model->MaxCharactersCount());
    }
    METHOD(Sort, ArsenalSortingType type);

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::DefaultState);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
