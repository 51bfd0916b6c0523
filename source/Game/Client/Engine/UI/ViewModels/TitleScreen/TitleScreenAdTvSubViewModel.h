/*
 * Derives the look of the title screen's ad TV button from its model: the number of rewards left,
 * the timer until the refresh, or the new state. While the model is new, both the number and the
 * timer are hidden.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenAdTvSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenAdTvSubViewModel : public ViewModelBase<TitleScreenAdTvSubModel> {
    CLASS(TitleScreenAdTvSubViewModel, ViewModelBase<TitleScreenAdTvSubModel>)
    COMPUTED(IsButtonActive, bool) { return Model->IsAvailable(); }
    COMPUTED(IsAmountMarkerActive, bool) {
        // With 2 of 5 watched the marker is on and the label says 3; with 5 of 5 it is off.
        return Model->WatchedCount() < Model->TotalCount() && !Model->IsNew();
    }
    COMPUTED(AvailableRewardsAmountLabel, std::string) {
        return std::to_string(Model->TotalCount() - Model->WatchedCount());
    }
    COMPUTED(IsTimerActive, bool) { return !Model->IsAvailable() && !Model->IsNew(); }
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime(); }
    COMPUTED(IsNewState, bool) { return Model->IsNew(); }
    METHOD(ClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
