/*
 * Registers the fields of the game-mode slots, their schedule and the offered modes; GameModeEntry
 * is a plain struct and has none here.
 */
#include "Game/Common/Entities/Modes/GameModeSlotDto.h"

namespace Game::Common::Entities::Modes {

FIELDS(UserGameModeSlotEntry, ExpireTime);
FIELDS(AntiGameModeDto, Mode, IsHidden, Locations);
FIELDS(GameModeSlotScheduleItemDto, GameMode, ActivationTime);
FIELDS(GameModeSlotDto, Index, CurrentGameMode, IsAvailable, LockOrUnlockTime, UnlockCondition, UnlockAmount,
       RewardExpireTime, SwitchTime, ShowAllGameModes, NextModes);

} // namespace Game::Common::Entities::Modes
