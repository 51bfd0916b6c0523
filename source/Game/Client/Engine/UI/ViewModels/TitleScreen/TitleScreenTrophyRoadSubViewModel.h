/*
 * Declares what the trophy road tile binds to: values computed from the sub-model on request, with
 * no state kept here, and one click handler that leads to the full road.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenTrophyRoadSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Core::Client::UI::ViewModelBase;

class TitleScreenTrophyRoadSubViewModel : public ViewModelBase<TitleScreenTrophyRoadSubModel> {
    CLASS(TitleScreenTrophyRoadSubViewModel, ViewModelBase<TitleScreenTrophyRoadSubModel>)
    COMPUTED(IsNotificationShown, bool) { return Model->TrophyRoadNotificationCount() > 0; }
    COMPUTED(IsTrophyRoadHaveNewGoal, bool) { return Model->Place().HaveNewAvailableGoals; }
    COMPUTED(TrophyRoadReputationFillAmount, float);
    COMPUTED(ReputationProgressBarLabel, std::string);
    // Keeps its spaces and never gives way to the claim text; ReputationProgressBarLabel builds on
    // it and does both.
    COMPUTED(NewbieReputationProgressBarLabel, std::string);
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Place().Reward; }
    METHOD(TrophyRoadClickHandler);
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
