#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenChampionshipSubModel.h"
#include "Game/Client/UserProfile/MetaTutorialStateModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;

class TitleScreenChampionshipSubViewModel : public ViewModelBase<TitleScreenChampionshipSubModel> {
    CLASS(TitleScreenChampionshipSubViewModel, ViewModelBase<TitleScreenChampionshipSubModel>)
    COMPUTED(IsChampionshipAvailable, bool) { return Model->IsChampionshipAvailable(); }
    COMPUTED(LeagueLabel, std::string);
    COMPUTED(LeagueSprite, std::string);
    COMPUTED(ChampionshipExpireTime, Core::DateTime) { return Model->ExpireTime(); }
    COMPUTED(IsTimerActive, bool) { return Model->IsRunning(); }
    COMPUTED(IsChampionshipNotificationActive, bool) { return Model->IsNewChampionship(); }
    /// Not before his first battle, to which the hub's own finger leads him, and never where he has been.
    COMPUTED(IsTutorialFingerVisible, bool) {
        return Model->IsUnseen() && Model->BattleCount() > 0 && Model->BattleCount() < 10 &&
               !_lessons->IsVisualStepActive() && !_teams->CurrentTeam(); // whose places it would cover
    }
    PROPERTY(Popup, Core::Ref<ModelBase>); // the window that it has opened by itself
    COMPUTED(IsPopupShown, bool) { return Popup() && Popup()->IsInitialized(); }
    COMPUTED(IsPopupReady, bool) { return Model->IsReadyToShowPopup() && !IsPopupShown() && IsShown(); }
    METHOD(ClickHandler);

public:
    /// False when none can be shown.
    bool ShowPopup();

protected:
    void OnFocusedChanged(bool isFocused) override { Model->OnFocusedChanged(isFocused); }

private:
    Core::Ref<ModelBase> OpenPopup();

    Core::Dep<UserProfile::MetaTutorialStateModel> _lessons = Core::Service;
    Core::Dep<Social::ISocialTeamService> _teams = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
