#pragma once

#include "Core/Client/UI/ViewModelBase.h"

namespace Game::Client::Engine::UI::ViewModels::Matchmaking {

using Core::Client::UI::ModelBase;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

/// Where the players of a match gather.
class MatchmakingViewModel : public ViewModelBase<ModelBase> {
    CLASS(MatchmakingViewModel, ViewModelBase<ModelBase>, Screen<"prefabs_screens_matchmakingscreen">)
};

/// The same for two teams.
class CoopMatchmakingViewModel : public ViewModelBase<ModelBase> {
    CLASS(CoopMatchmakingViewModel, ViewModelBase<ModelBase>, Screen<"prefabs_screens_coopmatchmakingscreen">)
};

} // namespace Game::Client::Engine::UI::ViewModels::Matchmaking
