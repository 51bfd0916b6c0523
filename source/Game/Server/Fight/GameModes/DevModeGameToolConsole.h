#pragma once

#include "Game/Common/Definitions/Enums/DevModeGameToolCommandCode.h"
#include "Game/Server/Fight/GameModes/GameModeBase.h"

namespace Game::Server::Fight::GameModes {

using Definitions::Enums::DevModeGameToolCommandCode;

/// What developers do to a match. Whoever hosts it sees to their rights.
class DevModeGameToolConsole {
public:
    explicit DevModeGameToolConsole(GameModeBase& match) : _match(match) {}

    /// Nothing for somebody who isn't in the match.
    void RunCommand(int64_t playerId, DevModeGameToolCommandCode commandCode);

private:
    void SpawnDefZombie(const Actors::Player& player);
    void NextLeader();
    void SetMatchTimerToMinute();
    void WinFinishBattle(Actors::Player& player);

    GameModeBase& _match;
    size_t _enemySpawnIndex = 0; // among all sub types of the location
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<DevModeGameToolConsole>();
};

} // namespace Game::Server::Fight::GameModes
