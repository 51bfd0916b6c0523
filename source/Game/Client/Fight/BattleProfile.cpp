#include "Game/Client/Fight/BattleProfile.h"

namespace Game::Client::Fight {

MEMBERS(PlayerTeam);
MEMBERS(PlayerScores);
MEMBERS(BattleProfile);

} // namespace Game::Client::Fight
