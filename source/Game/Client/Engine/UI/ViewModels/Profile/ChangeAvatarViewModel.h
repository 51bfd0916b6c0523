/*
 * Presents the avatars of the profile as a list with tabs, one selected avatar and an optional
 * purchase button for each. The view models hold hardly any state: they compute what is shown from
 * their models, and clicks go back to the models as a selection of an avatar or a tab. What the
 * screen shows then changes because the model did.
 */
#pragma once

#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Profile/ChangeAvatarModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

using namespace Client::UI::Models::Profile;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class AvatarViewModel : public ViewModelBase<AvatarModel> {
    CLASS(AvatarViewModel, ViewModelBase<AvatarModel>)
    COMPUTED(AvatarId, int) { return Model->Id(); }
    COMPUTED(IsAvailable, bool) { return Model->IsAvailable(); }
    COMPUTED(IsTemporary, bool) { return Model->IsTemporary(); }
    COMPUTED(IsEquipped, bool) { return Model->IsEquipped(); }
    COMPUTED(IsNew, bool) { return Model->IsNew(); }
    COMPUTED(WayOfReceivingLabel, std::string);
    PROPERTY(PurchaseButton,
             SubViewModel<ShopPurchasing::PurchaseButtonSubViewModel, &AvatarModel::PurchaseButton>);
    // Needs both an offer and an avatar not yet available; the button's view model can be absent.
    COMPUTED(IsDirectBuyAvailable, bool) { return PurchaseButton() && !IsAvailable(); }
    // The settings are an optional service, and without them the debug info stays hidden.
    COMPUTED(IsDebugInfoVisible, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    // Sets nothing here; IsSelected reads the result back from the model.
    METHOD(ClickHandler) { Model->Select(); }

private:
    Core::Maybe<DebugTools::DevToolSettings> _developers = Core::Service;
};

class ChangeAvatarViewModel : public ViewModelBase<ChangeAvatarModel> {
    CLASS(ChangeAvatarViewModel, ViewModelBase<ChangeAvatarModel>,
          Screen<"prefabs_screens_profilechangeavatarscreen">)
    PROPERTY(Avatars, ViewModelCollection<AvatarViewModel, &ChangeAvatarModel::Avatars>);
    PROPERTY(SelectedAvatar, SubViewModel<AvatarViewModel, &ChangeAvatarModel::SelectedAvatar>);
    COMPUTED(CurrentTab, AvatarTag) { return Model->CurrentTab(); }
    COMPUTED(IsFreeTabNew, bool) { return IsNew(AvatarTag::Free); }
    COMPUTED(IsMurblePassTabNew, bool) { return IsNew(AvatarTag::MurblePass); }
    COMPUTED(IsSuperLeagueTabNew, bool) { return IsNew(AvatarTag::SuperLeague); }
    METHOD(FreeTabClickHandler) { Model->SelectTab(AvatarTag::Free); }
    METHOD(MurblePassTabClickHandler) { Model->SelectTab(AvatarTag::MurblePass); }
    METHOD(SuperLeagueTabClickHandler) { Model->SelectTab(AvatarTag::SuperLeague); }

private:
    // The model keeps the marked tabs as flags in one value, so several tabs can be marked as new
    // at the same time.
    bool IsNew(AvatarTag tab) const { return Core::HasAny(Model->TabsWithNewMarker(), tab); }

    // Bound to this screen and, as a member, destroyed together with it.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Profile
