/*
 * Declares two one-way messages that carry a developer's commands, one for the account and one for
 * the dev mode; neither has a reply type.
 */
#pragma once

#include "Game/Common/Definitions/Enums/DevModeGameToolCommandCode.h"
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Protocol {

using Definitions::Enums::DevModeGameToolCommandCode;

/// What a developer may do to the own account.
ENUM(CheatMetaGameCommandCode, int, Unknown, ResetTutorial, ResetHandAll, HandAllCharacters, HandAllInventory,
     HandAllEquip, ResetCharacters, BoostResources, BoostCharacters, ChangeBattleLocation, ChangeBattleLeague,
     ToggleFeature, ActivateOffer, QuitRoom = 100);

struct CheatMetaGameC2S : PlayerMessage {
    VARIANT(CheatMetaGameC2S, PlayerMessage, Type::CheatMetaGameC2S);

    CheatMetaGameCommandCode Command = CheatMetaGameCommandCode::Unknown;
    // One number serves all commands, so its meaning depends on Command.
    int Value = 0;
};

struct CheatDevModeCommandC2S : PlayerMessage {
    VARIANT(CheatDevModeCommandC2S, PlayerMessage, Type::CheatDevModeCommandC2S);

    // The default is a real command, not a neutral one as in CheatMetaGameC2S, so set it before
    // sending.
    DevModeGameToolCommandCode Command = DevModeGameToolCommandCode::SpawnDefZombie;
};

} // namespace Game::Common::Protocol
