#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

using Client::UI::Models::Profile::UserBadgesSubModel;
using Core::Client::UI::ViewModelBase;

/// A template shows a picture for each name: "Active": { "of": "Badges", "is": "VipPass" }.
class UserBadgesSubViewModel : public ViewModelBase<UserBadgesSubModel> {
    CLASS(UserBadgesSubViewModel, ViewModelBase<UserBadgesSubModel>)
    COMPUTED(Badges, Core::List<std::string>);
    COMPUTED(HasBadges, bool) { return !Badges().empty(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Profile
