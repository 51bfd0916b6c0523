/*
 * Backs two profile screens, the player's own and another player's, with the texts and flags that
 * a view can bind to. Both keep their numbers in the same small reactive object: Show fills a
 * column, and Compare marks where one set of stats is higher than another. Computed members derive
 * their values from Model, while plain properties hold what was last set on them. Click handlers
 * either act through the model or are defined outside the class body.
 */
#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/UserBadgesSubViewModel.h"
#include "Game/Client/Social/FriendInfoRx.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Profile/ProfileModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

using namespace Client::UI::Models::Profile;
using Client::Social::ShortUserInfoRx;
using Common::Definitions::Enums::FeatureCodes;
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
    PROPERTY(LeagueSprite, std::string);       // of the atlas with the leagues
    PROPERTY(Better, Core::List<std::string>); // what is higher than beside it: "BattlesCount" and the like

public:
    void Show(const ProfileStats& stats, int allCharacters, std::string league);
    void Compare(const ProfileStats& own, const ProfileStats& other);
};

class ProfileViewModel : public ViewModelBase<ProfileModel> {
    CLASS(ProfileViewModel, ViewModelBase<ProfileModel>, Screen<"prefabs_screens_profilescreen">)
    PROPERTY(Player, Core::Ref<ShortUserInfoRx>);
    // Made together with the view model, so there is an object to bind to before any stats have
    // been put into it.
    PROPERTY(Figures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    PROPERTY(UserBadges, SubViewModel<UserBadgesSubViewModel, &ProfileModel::UserBadges>);
    COMPUTED(ProfileIdLabel, std::string) { return Model->UserCode(); }
    COMPUTED(IsChampionshipUnlocked, bool) { return Model->Profile->HasFeatures(FeatureCodes::Champs); }
    // The threshold goes out as plain digits: std::to_string adds no grouping, so a whole number
    // like 1500 reads "1500".
    COMPUTED(ChampionshipToUnlockedValue, std::string) {
        return std::to_string(Model->Championships->UnlockReputation());
    }
    COMPUTED(IsNewAvatarsAvailable, bool) { return Model->IsNewAvatarsAvailable(); }
    COMPUTED(IsShareAvailable, bool) { return Model->Profile->HasFeatures(FeatureCodes::Sharing); }
    PROPERTY(IsPromocodePopupWasShown, bool) = false; // ever, on this device
    // Closing goes through the model: the handler disposes of it and touches no screen itself.
    METHOD(CloseClickHandler) { Model->SafeDispose(); }
    METHOD(CopyProfileIdClickHandler);
    METHOD(ChangeAvatarClickHandler);
    METHOD(ChangeNameClickHandler);
    METHOD(OpenPromoCodeClickHandler);

protected:
    void OnInitialize() override;

private:
    // Members are built in the order they are declared, so the top bar receives this object before
    // _nativeButtons and _prefs exist.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

class OtherProfileViewModel : public ViewModelBase<OtherProfileModel> {
    CLASS(OtherProfileViewModel, ViewModelBase<OtherProfileModel>,
          Screen<"prefabs_screens_profileotherscreen">)
    PROPERTY(Player, Core::Ref<ShortUserInfoRx>); // none until he is known
    PROPERTY(Figures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    // The second column is made up front as well, so both can be bound while Player is still none.
    PROPERTY(OwnFigures, Core::Ref<ProfileFigures>) = Core::Make<ProfileFigures>();
    PROPERTY(UserBadges, SubViewModel<UserBadgesSubViewModel, &OtherProfileModel::UserBadges>);
    // The entry may be missing, and the label is then empty; the test must come before the user
    // code is read.
    COMPUTED(ProfileIdLabel, std::string) { return Model->Entry() ? Model->Entry()->UserCode.String() : ""; }
    // Checked for a friend and also for an invitation that was merely sent, so this flag can't
    // tell the two apart.
    COMPUTED(IsFriendButtonChecked, bool) { return Model->IsFriend() || Model->IsInviteSent(); }
    COMPUTED(FriendButtonLabel, std::string);
    METHOD(AddFriendClickHandler);
    METHOD(CopyProfileIdClickHandler);

protected:
    void OnInitialize() override;

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Profile
