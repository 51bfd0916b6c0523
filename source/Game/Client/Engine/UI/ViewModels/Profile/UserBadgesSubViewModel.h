#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

using Client::UI::Models::Profile::UserBadgesSubModel;
using Core::Client::UI::ViewModelBase;

/// The template "common/badges" shows a picture for each name.
class UserBadgesSubViewModel : public ViewModelBase<UserBadgesSubModel> {
    CLASS(UserBadgesSubViewModel, ViewModelBase<UserBadgesSubModel>)
    COMPUTED(Badges, Core::List<std::string>);
    /// By how long the player has had it; a sprite of the atlas "newcommon".
    COMPUTED(VipPassIcon, std::string);
};

} // namespace Game::Client::Engine::UI::ViewModels::Profile
