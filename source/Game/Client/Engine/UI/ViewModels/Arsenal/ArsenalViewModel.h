/*
 * Backs the arsenal screen with one view model for the list and one for each character in it.
 * SortedCharacters orders the model's characters, and the Characters collection makes an
 * ArsenalCharacterViewModel of each. The order is read from the prefs on initialization and
 * changed by Sort.
 */
#pragma once

#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterOnScreenViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterOrder.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

class ArsenalCharacterViewModel final : public CharacterOnScreenViewModel<ArsenalCharacterModel> {
    CLASS(ArsenalCharacterViewModel, CharacterOnScreenViewModel<ArsenalCharacterModel>)
    COMPUTED(Id, int) { return Character()->Id(); }
    // IsLocked() is also true without a character, so asking it first keeps IsSelected() from
    // being called on an empty Ref.
    COMPUTED(IsSelectAvailable, bool) { return !IsLocked() && !Character()->IsSelected(); }
    COMPUTED(IsTryOffered, bool) { return IsLocked() && !Card()->IsSoonLabelShowed() && IsTryAvailable(); }
    METHOD(ClickHandler);
    METHOD(SelectClickHandler);

protected:
    // Without this call there would be no Card for ClickHandler and IsTryOffered to read.
    void OnInitialize() override { FollowCharacter(); }
};

/// All characters, in the player's order.
class ArsenalViewModel final : public ViewModelBase<ArsenalModel> {
    CLASS(ArsenalViewModel, ViewModelBase<ArsenalModel>, Screen<"prefabs_screens_arsenalscreen">)
    PROPERTY(SortingType, ArsenalSortingType) = ArsenalSortingType::ByLevel;

public:
    // Has to be declared above Characters, which names it as a template argument.
    std::vector<Core::Ref<ArsenalCharacterModel>> SortedCharacters() const {
        return Sorted(Model->Characters.Items(), SortingType());
    }

    PROPERTY(Characters, ViewModelCollection<ArsenalCharacterViewModel, &Self_::SortedCharacters>);
    COMPUTED(CounterLabel, std::string) {
        // Reads 12/40 for 12 characters out of 40.
        return fmt::format("{}/{}", Model->CurrentCharactersCount(), Model->MaxCharactersCount());
    }
    METHOD(Sort, ArsenalSortingType type);

protected:
    // Set directly and not by Sort, which would write the value just read back into the prefs.
    void OnInitialize() override { SetSortingType(StoredSortingType(*_prefs)); }
    void OnVisibilityChanged(bool isShown) override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::DefaultState};
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
