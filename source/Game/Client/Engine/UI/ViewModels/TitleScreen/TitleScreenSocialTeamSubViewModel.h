/*
 * Backs the team button of the title screen, which needs no model beyond ModelBase and asks the
 * profile controller about the player's features on a click.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;
using UserProfile::UserProfileController;

class TitleScreenSocialTeamSubViewModel : public ViewModelBase<ModelBase> {
    CLASS(TitleScreenSocialTeamSubViewModel, ViewModelBase<ModelBase>)
    PROPERTY(IsAttentionMarkerActive, bool) = false;
    METHOD(ClickHandler);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
