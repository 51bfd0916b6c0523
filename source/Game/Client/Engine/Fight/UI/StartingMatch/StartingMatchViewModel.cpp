/*
 * Builds the goal text of the starting screen and publishes events for its opening and for the
 * beginning of the battle.
 */
#include "Game/Client/Engine/Fight/UI/StartingMatch/StartingMatchViewModel.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Engine::Fight::UI::StartingMatch {

MEMBERS(StartingMatchViewModel);

std::string StartingMatchViewModel::MatchGoalLabel() const {
    const auto text = Localize(Mode().Start.Goal);
    // Only a text with a place for it gets the target score. Others pass unchanged, and an empty
    // one stays empty, which IsMatchGoalShown checks.
    return text.find("{0}") != std::string::npos ? Core::Format(text, Model->TargetScore()) : text;
}

void StartingMatchViewModel::OnInitialize() {
    const auto mode = Model->GameMode();
    // Tutorials and an undefined mode skip this event, but not the one for the battle's start
    // below.
    if (mode != Common::Definitions::Enums::GameModeCode::Undefined &&
        !Common::Definitions::Enums::IsTutorial(mode))
        Publish<GameViewEvents::GameViewEventBattleInfo>();
    Model->BattleBegins.Add(Guard([] { Publish<GameViewEvents::GameViewEventBattleStart>(); }));
}

} // namespace Game::Client::Engine::Fight::UI::StartingMatch
