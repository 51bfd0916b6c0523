/*
 * Binds the title screen's arsenal button to the model's attention kind: whether a marker is
 * shown, which one, and whether the button is lit.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenArsenalSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;
using UserProfile::AttentionMarkerType;

class TitleScreenArsenalSubViewModel : public ViewModelBase<TitleScreenArsenalSubModel> {
    CLASS(TitleScreenArsenalSubViewModel, ViewModelBase<TitleScreenArsenalSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) {
        // Wider than the highlight: UpdateAvailable, for one, shows a marker without lighting the
        // button.
        return Model->AttentionMarkerType() != AttentionMarkerType::None;
    }
    COMPUTED(IsButtonHighlighted, bool);
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(ArsenalClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
