#pragma once

#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Server::Fight::GameModes {

/// Makes the match entity of a mode. One that can't be played on a server is an error that names it.
GameModeBase& CreateGameMode(RavuVeva& fight, Definitions::Enums::GameModeCode code);

} // namespace Game::Server::Fight::GameModes
