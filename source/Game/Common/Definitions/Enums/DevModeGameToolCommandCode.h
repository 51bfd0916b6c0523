#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// Commands of a developer to the running match.
ENUM(DevModeGameToolCommandCode, int, SpawnDefZombie, KillAllEnemy, GodEnemy, GiveMeRage, UnlimitedRage,
     StartZombie, StopZombie, SpeedupEnemy, SlowdownEnemy, ApplyInkOnMe, ApplySleepOnMe, ApplyFreezeOnMe,
     ApplyWallOnMe, ApplyBaitOnMe, ApplyNemoNetOnMe, ApplySodaCurseOnMe, ApplySodaBlessOnMe, ApplyBlurOnMe,
     GiveVudovazToAll, KillAllPlayers, SetMatchTimerToMinute, NextLeader, PauseToggle, FinishBattle,
     WinFinishBattle, GodMode);

} // namespace Game::Common::Definitions::Enums
