/*
 * A bare match with the default logic, so it keeps no score, and with no time limit of its own. It
 * adds a Leader that can be set from outside, and its type is what developer commands test for
 * before they touch the timer or the leader.
 */
#pragma once

#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Server::Fight::GameModes {

/// For developers: it goes on until somebody ends it.
class DevModeGameMode final : public GameModeBase, public IDevModeGameMode {
    CLASS(DevModeGameMode, GameModeBase, IDevModeGameMode,
          Code<Protocol::EntityTypeCode::DevModeGameMode, Side::Server>)
    PROPERTY(Leader, Link<Actors::PlayerCommon>) = {};

public:
    // Ranks by total, as the default logic leaves team scores alone.
    DevModeGameMode() : GameModeBase(Core::ClassOf<DefaultGameModeLogic>(), Ranking::TotalVudovaz) {}
};

} // namespace Game::Server::Fight::GameModes
