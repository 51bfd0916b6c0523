#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"

namespace Game::Common::Entities::Modes {

using Definitions::Enums::GameModeCode;

struct UserGameModeSlotEntry {
    RECORD(UserGameModeSlotEntry);

    Core::DateTime ExpireTime;
};

/// A game mode that the server offers, and where it is played.
struct AntiGameModeDto {
    RECORD(AntiGameModeDto);

    GameModeCode Mode = GameModeCode::Undefined;
    bool IsHidden = false;
    Core::List<int> Locations;
};

/// What unlocks a slot of the game-mode screen.
ENUM(ClientGmSlotUnlockConditionType, int, None, HiddenLogic, Timer, Reputation);

struct GameModeSlotScheduleItemDto {
    RECORD(GameModeSlotScheduleItemDto);

    GameModeCode GameMode = GameModeCode::Undefined;
    Core::DateTime ActivationTime;
};

/// A place of the game-mode screen, which holds one mode after another.
struct GameModeSlotDto {
    RECORD(GameModeSlotDto);

    int Index = 0;
    GameModeCode CurrentGameMode = GameModeCode::Undefined;
    bool IsAvailable = false;
    Core::DateTime LockOrUnlockTime; // when the slot changes between locked and available
    ClientGmSlotUnlockConditionType UnlockCondition = ClientGmSlotUnlockConditionType::None;
    int UnlockAmount = 0;            // of what the condition counts
    Core::DateTime RewardExpireTime; // from then on the slot holds a reward
    Core::DateTime SwitchTime;
    bool ShowAllGameModes = false; // the screen lists the next modes too
    Core::List<Core::Box<GameModeSlotScheduleItemDto>> NextModes;
};

/// With what a match starts.
struct GameModeEntry {
    GameModeCode GameMode = GameModeCode::Undefined;
    int DurationInSeconds = 0;
};

} // namespace Game::Common::Entities::Modes
