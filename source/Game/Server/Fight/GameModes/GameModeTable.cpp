/*
 * Turns a game mode code into the match entity that plays it, created in the container of the
 * given fight. The entity's class brings its logic and ranking along, so the choice made in this
 * one switch settles those as well.
 */
#include "Game/Server/Fight/GameModes/GameModeTable.h"

#include "Game/Server/Fight/GameModes/BattleForVudovazGameMode.h"
#include "Game/Server/Fight/GameModes/CoopHotSpotGameMode.h"
#include "Game/Server/Fight/GameModes/CoopLamaGameMode.h"
#include "Game/Server/Fight/GameModes/CoopTrainGameMode.h"
#include "Game/Server/Fight/GameModes/DevModeGameMode.h"
#include "Game/Server/Fight/GameModes/FlagCaptureGameMode.h"
#include "Game/Server/Fight/GameModes/NewbieGameModes.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Enums::GameModeCode;

MEMBERS(DevModeGameMode);

GameModeBase& CreateGameMode(RavuVeva& fight, GameModeCode code) {
    auto& container = fight.Container;
    switch (code) {
    // Both codes get the same class and the code itself isn't passed on, so the entity can't tell
    // them apart by this call.
    case GameModeCode::BattleForVudovaz:
    case GameModeCode::BattleForVudovazHardcore: return container.Create<BattleForVudovazGameMode>();
    case GameModeCode::CoopHotSpot: return container.Create<CoopHotSpotGameMode>();
    case GameModeCode::CoopLama: return container.Create<CoopLamaGameMode>();
    case GameModeCode::CoopTrain: return container.Create<CoopTrainGameMode>();
    case GameModeCode::FlagCapture: return container.Create<FlagCaptureGameMode>();
    case GameModeCode::BattleNewbieCollectVudovaz: return container.Create<NewbieCollectVudovazGameMode>();
    case GameModeCode::BattleNewbieKillAssist: return container.Create<NewbieKillAssistsGameMode>();
    case GameModeCode::DevMode: return container.Create<DevModeGameMode>();
    // A new code ends here until it gets a case of its own. Core::Fail must not return, since no
    // value follows it.
    default: Core::Fail(Core::ErrorKind::Argument, "No match can be made for game mode {0}", code);
    }
}

} // namespace Game::Server::Fight::GameModes
