/*
 * Backs a window in which universal cards are spent on a character of the player's choice. The
 * handler view model lists the characters and shows how many cards there are, while each row
 * passes its click back to the window's model with the id of its character. The rows are sorted on
 * reading, so their order comes from the chosen sorting type.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterOrder.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Rewards/UniversalCardRewardHandlerModel.h"

namespace Game::Client::Engine::UI::ViewModels::Rewards {

using Client::UI::Models::Rewards::UniversalCardCharacterModel;
using Client::UI::Models::Rewards::UniversalCardRewardHandlerModel;
using Core::Client::UI::ViewModelBase;

class UniversalCardCharacterViewModel final : public ViewModelBase<UniversalCardCharacterModel> {
    CLASS(UniversalCardCharacterViewModel, ViewModelBase<UniversalCardCharacterModel>)
    PROPERTY(Card, Core::Ref<Arsenal::CharacterCard>);
    // The row reaches the window through its own model, so both Window and the character must be
    // set by the time of a click.
    METHOD(ClickHandler) { Model->Window->SpendUniversalCards(Model->RxArsenalCharacter()->Id()); }

protected:
    void OnInitialize() override;
};

/// Cards that can be anybody's, and who can use them, in the order of the arsenal.
class UniversalCardRewardHandlerViewModel final : public ViewModelBase<UniversalCardRewardHandlerModel> {
    CLASS(UniversalCardRewardHandlerViewModel, ViewModelBase<UniversalCardRewardHandlerModel>,
          Core::Client::UI::Screen<"prefabs_screens_universalcardsscreen">)
    PROPERTY(SortingType, Arsenal::ArsenalSortingType) = Arsenal::ArsenalSortingType::ByLevel;

public:
    // Characters below takes its rows from this method instead of the model's own collection; the
    // result is a separate vector, and the model keeps its order.
    std::vector<Core::Ref<UniversalCardCharacterModel>> SortedCharacters() const {
        return Arsenal::Sorted(Model->Characters.Items(), SortingType());
    }

    PROPERTY(Characters, Core::Client::UI::ViewModelCollection<UniversalCardCharacterViewModel,
                                                               &Self_::SortedCharacters>);
    COMPUTED(UniversalCardsAmount, int) { return Model->UniversalCardsAmount(); }
    COMPUTED(HeaderLabel, std::string);
    METHOD(Close) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::Visible};
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Rewards
