/*
 * Serves as the base of view models that show one character, with his card and whether he can be
 * bought, tried or is tired. A derived class chooses the model by TModel and has to call
 * FollowCharacter itself, as ArsenalCharacterViewModel does in OnInitialize; otherwise Card isn't
 * set here. After that call, each new character from the model gets a fresh card.
 */
#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestCounterSubViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/Models/Arsenal/CharacterOnScreenModel.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

using namespace Client::UI::Models::Arsenal;
using Core::Client::UI::Screen, Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase, Core::Client::UI::ViewModelCollection;

/// What a character's card in the list and his page show alike.
template <class TModel> class CharacterOnScreenViewModel : public ViewModelBase<TModel> {
    CLASS(CharacterOnScreenViewModel, ViewModelBase<TModel>)
    PROPERTY(Card, Core::Ref<CharacterCard>); // none until the character is known
    // This and PurchaseButton are bound by members of CharacterOnScreenModel, so TModel has to
    // derive from it.
    PROPERTY(QuestsCounter,
             SubViewModel<Quests::QuestCounterSubViewModel, &CharacterOnScreenModel::QuestsCounter>);
    PROPERTY(PurchaseButton, SubViewModel<ShopPurchasing::PurchaseButtonSubViewModel,
                                          &CharacterOnScreenModel::PurchaseButton>);
    // No character counts as locked, so a caller who finds this false may read Character().
    COMPUTED(IsLocked, bool) { return !Character() || Character()->IsLocked(); }
    COMPUTED(IsBuyAvailable, bool) { return IsLocked() && this->Model->IsDirectBuyAvailable(); }
    COMPUTED(IsTryAvailable, bool) { return this->Model->IsTryFeatureAvailable(); }
    COMPUTED(IsCharacterTired, bool) {
        return this->Model->CharacterTiredness().GetTirednessState() ==
               Common::Helpers::CharacterTirednessState::CharacterTired;
    }
    COMPUTED(NewEnergyTime, Core::DateTime) { return this->Model->CharacterTiredness().RestTime; }
    METHOD(TryClickHandler) { this->Model->TryCharacter(); }

protected:
    // Model is inherited from a base that depends on TModel, so it is found only through this.
    const Core::Ref<RxArsenalCharacter>& Character() const { return this->Model->RxArsenalCharacter(); }
    void FollowCharacter() {
        Core::Rx::Follow([this] { return Character(); },
                         [this](const auto& character) {
                             // The last card stays while the model has no character.
                             if (!character) return;
                             // The word template is needed because the type of _services depends
                             // on TModel; without it the < would be read as a comparison.
                             const auto card = this->_services->template Create<CharacterCard>();
                             card->SetCharacter(character);
                             // The card is handed out after it has its character, since its
                             // computed values read him unchecked.
                             SetCard(card);
                         })
            .AddTo(this->CompositeDisposable());
    }
};
template <class TModel> TEMPLATE_MEMBERS(CharacterOnScreenViewModel<TModel>)

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
