/*
 * Applies the MEMBERS macro to the base and to each of the ten modes declared in the header; there
 * is no logic here.
 */
#include "Game/Client/Fight/GameModes/GameModes.h"

namespace Game::Client::Fight::GameModes {

MEMBERS(GameModeBase);
MEMBERS(BattleForVudovazGameMode);
MEMBERS(CoopHotSpotGameMode);
MEMBERS(CoopLamaGameMode);
MEMBERS(CoopTrainGameMode);
MEMBERS(DevModeGameMode);
MEMBERS(FlagCaptureGameMode);
MEMBERS(TutorialGameModeIntro);
MEMBERS(TutorialGameModeOutro);
MEMBERS(NewbieCollectVudovazGameMode);
MEMBERS(NewbieKillAssistsGameMode);

} // namespace Game::Client::Fight::GameModes
