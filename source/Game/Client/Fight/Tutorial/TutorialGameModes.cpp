/*
 * Ties a match to its scenario: the rows from Script are recorded when the mode starts, run when
 * the match begins, and end the match when they are through.
 */
#include "Game/Client/Fight/Tutorial/TutorialGameModes.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Client::Fight::Tutorial {

MEMBERS(TutorialGameMode);
MEMBERS(TutorialGameModeIntro);
MEMBERS(TutorialGameModeOutro);

TutorialGameMode::TutorialGameMode()
    : GameModeBase(Core::ClassOf<Server::Fight::GameModes::DefaultGameModeLogic>(),
                   Server::Fight::GameModes::Ranking::TotalVudovaz) {}

void TutorialGameMode::OnStart() {
    GameModeBase::OnStart();
    // Comes before Record, so the manager exists before any row is set up.
    Create<TutorialMatchScenarioManager>(*this);
    _scenario.Record(Node.RavuVeva->Container, Script());
}

void TutorialGameMode::OnBegin() {
    _scenario.Start([this] { End(); });
}

void TutorialGameMode::OnFinish() {
    _scenario.Dispose(Node.RavuVeva->Container);
    GameModeBase::OnFinish();
}

} // namespace Game::Client::Fight::Tutorial
