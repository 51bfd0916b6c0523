#pragma once

#include "Game/Common/Protocol/GameModeMessages.h"
#include "tools/GameService/Service.h"

/// The places of the choice of modes.
namespace Tools::GameService {

/// One for each mode that players choose. For those who begin as newcomers they open by and by.
Game::Common::Protocol::RefreshGmSlotsS2C SlotsOf(const Service& service, const Player& player);

/// Developers go anywhere.
bool IsModeOpen(const Service& service, const Player& player, Game::Common::Protocol::GameModeCode mode);

/// Choosing a mode, and the gift for looking in.
void AddModeAnswers(Service& service);

} // namespace Tools::GameService
