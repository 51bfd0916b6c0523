/*
 * Presents the rewards for watching videos, computed afresh from the model's steps. The last step
 * is the main reward and the others form the row, so both views of the list have to agree on where
 * it is cut. The embedded ad button works on a model that AdTvModel holds.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/AdTv/AdTvModel.h"

namespace Game::Client::Engine::UI::ViewModels::AdTv {

using Client::UI::Models::AdTv::AdTvModel;
using Client::UI::Models::AdTv::AdTvReward;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// Videos, and what each of them brings today.
class AdTvViewModel : public ViewModelBase<AdTvModel> {
    CLASS(AdTvViewModel, ViewModelBase<AdTvModel>, Screen<"prefabs_screens_adtvscreen">)
    COMPUTED(Rewards, Core::List<Core::Ref<AdTvReward>>);
    // Null without steps; with a single step this is that step, and Rewards is empty.
    COMPUTED(MainReward, Core::Ref<AdTvReward>) {
        return Model->Steps().empty() ? nullptr : Model->Steps().back();
    }
    COMPUTED(CurrentRewardIndex, int) { return Model->CurrentRewardIndex(); }
    COMPUTED(ProgressBarFillAmount, float); // the main reward lies behind its end
    PROPERTY(ShopButton, Core::Client::UI::SubViewModel<AdButton::AdButtonViewModel, &AdTvModel::ShopButton>);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    // Asks for a top bar with none of its parts.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::AdTv
