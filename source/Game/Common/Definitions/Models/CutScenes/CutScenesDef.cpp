/*
 * Lists the record fields of cut scenes, their triggers and the set that holds them.
 */
#include "Game/Common/Definitions/Models/CutScenes/CutScenesDef.h"

namespace Game::Common::Definitions::Models::CutScenes {

FIELDS(CutSceneTriggerDef, BattleEvents);
// GameModeIdent isn't listed, as it is put together from GameModeCode and GameModeConfigSlot at
// each call.
FIELDS(CutSceneDef, Id, DurationMs, Triggers, GameModeCode, GameModeConfigSlot, CustomStopCheck, AbTestGroup);
FIELDS(CutScenesDef, CutScenes, NonUniqueCutSceneDelayMs, HasFocus, PauseStatus, IsPlaying);

} // namespace Game::Common::Definitions::Models::CutScenes
