/*
 * Backs the friends button of the title screen: its marker comes from the model, and its click is
 * checked against the player's features through the profile controller.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenSocialFriendSubModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;
using UserProfile::UserProfileController;

class TitleScreenSocialFriendSubViewModel : public ViewModelBase<TitleScreenSocialFriendSubModel> {
    CLASS(TitleScreenSocialFriendSubViewModel, ViewModelBase<TitleScreenSocialFriendSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) {
        // Either reason is enough: one invite lights the marker with no gifts waiting.
        return Model->IsAnyNotReceivedGifts() || Model->InvitesCount() > 0;
    }
    METHOD(ClickHandler);

private:
    Core::Dep<UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
