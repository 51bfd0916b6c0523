/*
 * Gives the title screen a daily reward button that needs no model data of its own: its attention
 * marker is constantly off.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;

class TitleScreenDailyRewardSubViewModel : public ViewModelBase<ModelBase> {
    CLASS(TitleScreenDailyRewardSubViewModel, ViewModelBase<ModelBase>)
    COMPUTED(IsAttentionMarkerActive, bool) { return false; }
    METHOD(ClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
