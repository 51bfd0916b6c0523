/*
 * Gives the title screen its customize button, with a marker for new or obtainable customizations.
 * A click goes to the Collection section.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenCustomizeSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Client::UI::Models::Customize::CustomizationSection;
using Core::Client::UI::ViewModelBase;

class TitleScreenCustomizeSubViewModel : public ViewModelBase<TitleScreenCustomizeSubModel> {
    CLASS(TitleScreenCustomizeSubViewModel, ViewModelBase<TitleScreenCustomizeSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool);
    COMPUTED(AttentionMarkerSprite, std::string);
    METHOD(CustomizeClickHandler) { OpenCustomizeWindow(CustomizationSection::Collection); }

public:
    // Public, so that other code can open the window at a section of its choice; the click handler
    // uses it too.
    void OpenCustomizeWindow(CustomizationSection section);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
