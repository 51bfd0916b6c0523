/*
 * Gives the starting screen its message state and goal, both taken from the HudMode that belongs
 * to the model's game mode.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Fight/UI/StartingMatch/StartingMatchModel.h"

namespace Game::Client::Engine::Fight::UI::StartingMatch {

class StartingMatchViewModel final
    : public Core::Client::UI::ViewModelBase<Client::Fight::UI::StartingMatch::StartingMatchModel> {
    CLASS(StartingMatchViewModel,
          Core::Client::UI::ViewModelBase<Client::Fight::UI::StartingMatch::StartingMatchModel>,
          Core::Client::UI::Screen<"prefabs_screens_startingmatchscreen">)
    COMPUTED(StartingMessageStates, std::string) { return std::string(Mode().Start.State); }
    COMPUTED(MatchGoalLabel, std::string);
    // The model's consent isn't enough: a mode without a goal text would otherwise show an empty
    // label.
    COMPUTED(IsMatchGoalShown, bool) { return Model->IsMatchGoalShown() && !MatchGoalLabel().empty(); }

protected:
    void OnInitialize() override;

private:
    const Client::Fight::UI::MainHUD::HudMode& Mode() const {
        // Looked up on each call and not stored, so the texts follow the model's current game
        // mode.
        return Client::Fight::UI::MainHUD::HudMode::Of(Model->GameMode());
    }
};

} // namespace Game::Client::Engine::Fight::UI::StartingMatch
