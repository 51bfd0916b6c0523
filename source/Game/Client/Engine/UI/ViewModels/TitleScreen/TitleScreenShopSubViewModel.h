/*
 * Derives the title screen's shop button from two facts in the model. A free reward lights the
 * button and shows a marker; a reward for an ad shows a marker alone.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenShopSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenShopSubViewModel : public ViewModelBase<TitleScreenShopSubModel> {
    CLASS(TitleScreenShopSubViewModel, ViewModelBase<TitleScreenShopSubModel>)
    COMPUTED(IsButtonHighlighted, bool) { return Model->IsFreeRewardAvailable(); }
    COMPUTED(IsAttentionMarkerActive, bool) {
        return Model->IsFreeRewardAvailable() || Model->IsAdRewardAvailable();
    }
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(ShopClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
