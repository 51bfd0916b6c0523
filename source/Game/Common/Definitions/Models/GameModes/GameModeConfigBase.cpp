/*
 * Names the fields that the configs of the game modes have in common.
 */
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigBase.h"

namespace Game::Common::Definitions::Models::GameModes {

FIELDS(GameModeConfigBase, KillAssistMurbleRewards, DropVudovazOnDeath, PlayerDeathLootTableIds);

} // namespace Game::Common::Definitions::Models::GameModes
