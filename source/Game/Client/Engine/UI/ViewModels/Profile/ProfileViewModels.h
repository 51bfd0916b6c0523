#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Social/FriendInfoRx.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Profile/ProfileModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

using namespace Client::UI::Models::Profile;
using Client::Social::ShortUserInfoRx;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;

/// A column of figures.
class ProfileFigures : public Core::Rx::ReactiveObject {
    CLASS(ProfileFigures, Core::Rx::ReactiveObject)
    PROPERTY(CharactersCountLabel, std::string);
    PROPERTY(BattlesCountLabel, std::string);
    PROPERTY(VictoriesCountLabel, std::string);
    PROPERTY(TrophiesCountLabel, std::string);
    PROPERTY(LeagueLabel, std::string);

public:
    void Show(const ProfileStats& stats, int allCharacters, std::string league);
};

class ProfileViewModel : public ViewModelBase<ProfileModel> {
    CLASS(ProfileViewModel, ViewModelBase<ProfileModel>, Screen<"prefabs_screens_profilescreen">)
    PROPERTY(Player, Core::Ref<ShortUserInfoRx>);
    PROPERTY(Figures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

class OtherProfileViewModel : public ViewModelBase<OtherProfileModel> {
    CLASS(OtherProfileViewModel, ViewModelBase<OtherProfileModel>,
          Screen<"prefabs_screens_profileotherscreen">)
    PROPERTY(Player, Core::Ref<ShortUserInfoRx>); // none until he is known
    PROPERTY(Figures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    PROPERTY(OwnFigures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    COMPUTED(ProfileIdLabel, std::string) { return Model->Entry() ? Model->Entry()->UserCode.String() : ""; }
    COMPUTED(IsFriendButtonChecked, bool) { return Model->IsFriend() || Model->IsInviteSent(); }
    COMPUTED(FriendButtonLabel, std::string);
    METHOD(AddFriendClickHandler) { Model->InviteFriend(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::TrophyRoadState);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Profile
