/*
 * Marks the referral button while there are unclaimed rewards or while the player hasn't seen the
 * info yet.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenReferralBonusSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenReferralBonusSubViewModel : public ViewModelBase<TitleScreenReferralBonusSubModel> {
    CLASS(TitleScreenReferralBonusSubViewModel, ViewModelBase<TitleScreenReferralBonusSubModel>)
    COMPUTED(IsAttentionMarkerActive, bool) { return Model->HaveUnclaimedRewards() || !IsInfoShown(); }
    // False until the preferences are read, so the marker is on at first.
    PROPERTY(IsInfoShown, bool) = false; // the player has been at the screen behind it
    METHOD(ClickHandler);

protected:
    // Reads the stored flag at once by the same path as a return of focus, instead of waiting for
    // the first change.
    void OnInitialize() override { OnFocusedChanged(true); }
    void OnFocusedChanged(bool isFocused) override;

private:
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
